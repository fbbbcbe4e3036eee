#include "records/QuizReport.h"

#include "records/StepAnswers.h"

namespace
{

/// The quizzes of all scripts with their answers, in the order in which they were asked; an answer may be missing.
QList<std::pair<std::shared_ptr<KXQuiz>, std::shared_ptr<UserAnswer>>> answeredQuizzes(
    const LearningManager &study, const LearningStepHistory &history)
{
    QList<std::shared_ptr<UserAnswer>> answers;
    for (const auto &question : history.stepQuestions().values())
        answers += question->userAnswers().values();
    QList<std::pair<std::shared_ptr<KXQuiz>, std::shared_ptr<UserAnswer>>> quizzes;
    for (const auto &script : study.currentContents()->studyUnit().scriptList()) {
        for (const auto &quiz : script->quizList)
            quizzes.append({quiz, answers.value(quizzes.size())});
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
        if (answer)
            quiz->correct = answer->correct;
    }
}

QuizReportEntity QuizReport::ofHistory(LearningManager &study)
{
    QuizReportEntity report;
    if (const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::ListeningQuiz)) {
        report.listeningStudyTime = history->learningTime();
        for (const auto &[quiz, answer] : answeredQuizzes(study, *history)) {
            ++report.listeningItemCnt;
            report.listeningAnswerCnt += answer && answer->correct == "T";
            if (answer && !quiz->question.isEmpty() && !answer->correct.isEmpty() && !answer->answer.isEmpty())
                report.quizBody += paragraph(quiz->question, answer->correct, answer->answer);
        }
    } else if (const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::GrammarQuiz)) {
        report.grammaStudyTime = history->learningTime();
        for (const auto &[quiz, answer] : answeredQuizzes(study, *history)) {
            const auto *grammarAnswer = dynamic_cast<const GrammarUserAnswer *>(answer.get());
            ++report.grammaItemCnt;
            report.grammaAnswerCnt += answer && answer->correct == "O";
            report.quizBody +=
                paragraph(quiz->question, quiz->answerText, grammarAnswer ? grammarAnswer->userCorrect : QString());
        }
    }
    return report;
}
