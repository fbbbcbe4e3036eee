/*
 * Picks the class of question for a step by its code alone, so the same code gives the same class
 * in any study.
 */
#include "records/LearningStepQuestionFactory.h"

std::shared_ptr<StepQuestion> LearningStepQuestionFactory::createStepQuestion(
    StudyStepCodeEnum stepCode, const QString &qId)
{
    using enum StudyStepCodeEnum;
    switch (stepCode) {
    case VocaCheckUp:
    case VocaView:
    case VocaView2:
    case VocaMeanNSpelling:
    case VocabEngKorQuiz:
    case VocabKorEngQuiz:
    case VocabTyping:
        return std::make_shared<VocaStepQuestion>(qId);
    case GrammarQuiz:
    case GrammarQuestionSolve:
        return std::make_shared<GrammarStepQuestion>(qId);
    case SpeakingParagraph:
        return std::make_shared<ParagraphStepQuestion>(qId);
    // A step code that is not named above gets the plain class.
    default:
        return std::make_shared<StepQuestion>(qId);
    }
}
