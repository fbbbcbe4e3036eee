/*
 * Picks the class of answer for a step by its code; only Reading also depends on
 * isReadingFollowReading.
 */
#include "records/LearningUserAnswerFactory.h"

#include "records/DCUserAnswer.h"
#include "records/LearningStepHistoryFactory.h"
#include "records/StepAnswers.h"

std::shared_ptr<UserAnswer> LearningUserAnswerFactory::createUserAnswer(StudyStepCodeEnum stepCode)
{
    using enum StudyStepCodeEnum;
    switch (stepCode) {
    case VocaSpeak:
        return std::make_shared<VocaUserAnswer>();
    case WritingComposition:
    case DictationComposition:
        return std::make_shared<DCUserAnswer>();
    case Reading:
        // Has to be the same test as in LearningStepHistoryFactory, or a follow-reading history
        // would be given plain reading answers.
        if (LearningStepHistoryFactory::isReadingFollowReading())
            return std::make_shared<FollowReadingUserAnswer>();
        return std::make_shared<ReadingUserAnswer>();
    case FollowReading:
        return std::make_shared<FollowReadingUserAnswer>();
    case LineUp:
        return std::make_shared<LineUpUserAnswer>();
    case SpeakingSentence:
        return std::make_shared<SpeakingSentenceUserAnswer>();
    // This class and the one for SpeakingSentence are two types, although their names differ only
    // in word order.
    case SpeakingSpeechRecognition:
        return std::make_shared<SentenceSpeakingUserAnswer>();
    case Listening:
    // Takes this class for any user, while the history for ListeningOriginal also depends on study
    // type and user.
    case ListeningOriginal:
    case VDListening:
        return std::make_shared<ListeningPageUserAnswer>();
    case FocusListeningMiddle:
        return std::make_shared<FLMUserAnswer>();
    case DictationSentence:
    case DictationScrSent:
        return std::make_shared<DictationScriptSentenceUserAnswer>();
    case GrammarQuiz:
    case GrammarQuestionSolve:
        return std::make_shared<GrammarUserAnswer>();
    case Translation:
        return std::make_shared<TranslationNewUserAnswer>();
    case Dictation:
        return std::make_shared<DictationCompositionUserAnswer>();
    // VocaView and VocabTyping, for example, end here although their questions have a class of
    // their own.
    default:
        return std::make_shared<UserAnswer>();
    }
}
