#include "records/QuizReport.h"

#include "foundation/Numbers.h"
#include "records/StepAnswers.h"

namespace
{

/// All quizzes with their answers, which are recorded by the quiz's number; none where that is missing.
QList<std::pair<std::shared_ptr<KXQuiz>, const UserAnswer *>> answeredQuizzes(
    const LearningManager &study, const LearningStepHistory &history)
{
    QList<std::pair<std::shared_ptr<KXQuiz>, const UserAnswer *>> quizzes;
    for (const auto &script : study.currentContents()->studyUnit().scriptList()) {
        for (const auto &quiz : script->quizList) {
            const auto question = history.getStepQuestion(QString::number(quiz->quizIndex));
            quizzes.append({quiz, question ? question->firstAnswer() : nullptr});
        }
    }
    return quizzes;
}

QString paragraph(const QString &question, const QString &right, const QString &student)
{
    return "문제 : " + question + "\n정답 : " + right + "\n학생 : " + student + "\n\n";
}

} // namespace

void QuizReport::restoreMarks(LearningManager &study)
{
    const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::ListeningQuiz);
    if (!history)
        return;
    for (const auto &[quiz, answer] : answeredQuizzes(study, *history)) {
        if (!answer)
            continue;
        quiz->correct = answer->correct;
        // as recorded: its number, and its text, which may stand elsewhere today
        const QStringList &examples = quiz->exampleList;
        quiz->userCheckIndex = examples.isEmpty() ? leadingInteger(answer->answer) - 1
                                                  : int(examples.indexOf(answer->answer.section('.', 1)));
    }
}

QuizReportEntity QuizReport::ofHistory(LearningManager &study)
{
    QuizReportEntity report;
    if (const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::ListeningQuiz)) {
        report.listeningStudyTime = history->learningTime();
        for (const auto &[quiz, answer] : answeredQuizzes(study, *history)) {
            report.listeningItemCnt += quiz->choiceCount() > 0;
            report.listeningAnswerCnt += answer && answer->correct == "T";
            if (answer && !quiz->question.isEmpty() && !answer->correct.isEmpty() && !answer->answer.isEmpty())
                report.quizBody += paragraph(quiz->question, answer->correct, answer->answer);
        }
    } else if (const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::GrammarQuiz)) {
        report.grammaStudyTime = history->learningTime();
        for (const auto &[quiz, answer] : answeredQuizzes(study, *history)) {
            const auto *grammarAnswer = dynamic_cast<const GrammarUserAnswer *>(answer);
            ++report.grammaItemCnt;
            report.grammaAnswerCnt += answer && answer->correct == "O";
            report.quizBody +=
                paragraph(quiz->question, quiz->answerText, grammarAnswer ? grammarAnswer->userCorrect : QString());
        }
    }
    return report;
}
