/*
 * Turns the recorded answers of a quiz into the counts, times and text of a report, and puts
 * recorded marks back on the quizzes of the study unit. Listening and grammar quizzes are matched
 * with their answers by quiz number. The quiz step is instead split into its four rounds by the
 * points each answer earned, and these rounds feed several parts of the report. Each kind of quiz
 * has its own mark for a right answer: "T" for listening, "O" for grammar and "true" for the quiz
 * step.
 */
#include "records/QuizReport.h"

#include "foundation/Numbers.h"
#include "records/StepAnswers.h"

#include <algorithm>
#include <cmath>

namespace
{

/// All quizzes with their answers, which are recorded by the quiz's number; none where that is missing.
QList<std::pair<std::shared_ptr<KXQuiz>, const UserAnswer *>> answeredQuizzes(
    const LearningManager &study, const LearningStepHistory &history)
{
    // The answers are plain pointers that do not own anything, so the history has to outlive this
    // list.
    QList<std::pair<std::shared_ptr<KXQuiz>, const UserAnswer *>> quizzes;
    for (const auto &script : study.currentContents()->studyUnit().scriptList()) {
        for (const auto &quiz : script->quizList) {
            const auto question = history.getStepQuestion(QString::number(quiz->quizIndex));
            quizzes.append({quiz, question ? question->firstAnswer() : nullptr});
        }
    }
    return quizzes;
}

// The empty line at the end lets the paragraphs simply be strung together.
QString paragraph(const QString &question, const QString &right, const QString &student)
{
    return "문제 : " + question + "\n정답 : " + right + "\n학생 : " + student + "\n\n";
}

// Works because the eight values in HomeworkQuizPoints all differ: -7 is found only in {15, -7}
// and gives index 2. Points that match no round count for round 0.
int roundOf(const UserAnswer &answer)
{
    const auto isOfRound = [&answer](const QuizPoints &points) {
        return answer.kxLearingPoint() == points.right || answer.kxLearingPoint() == points.wrong;
    };
    const auto found = std::ranges::find_if(HomeworkQuizPoints, isOfRound);
    return found == HomeworkQuizPoints.end() ? 0 : int(found - HomeworkQuizPoints.begin());
}

/// The record doesn't know how long each round has taken, only all together: that is shared out by their questions.
QuizRounds roundsOf(LearningStepHistory &history)
{
    QuizRounds rounds;
    const auto &questions = history.stepQuestions().values();
    for (const auto &question : questions) {
        const UserAnswer *answer = question->firstAnswer();
        if (!answer)
            continue;
        QuizRound &round = rounds.at(roundOf(*answer));
        ++round.items;
        round.right += answer->correct == "true";
        // With a learning time of 300 and 20 questions, each answer adds 15 to its round. The
        // share of a question without an answer goes to no round. The divisor cannot be zero
        // inside this loop.
        round.seconds += history.learningTime() / double(questions.size());
    }
    return rounds;
}

} // namespace

QuizReportEntity QuizReport::ofRounds(const QuizRounds &rounds, const LearningStepHistory &history)
{
    // The names depend on the order of the rounds, which has to stay that of HomeworkQuizPoints.
    // The parts of the report overlap: 10 words, 5 missing words, 4 sentences and 3 orders give 10
    // vocabulary, 12 reading, 8 grammar and 3 dictation items, so they must not be added up.
    const auto &[words, missingWord, sentences, order] = rounds;
    // Rounds the finished sum, not its parts: 2.4 and 2.4 give 5, where rounding each first would
    // give 4.
    const auto seconds = [](double sum) { return std::round(sum); };
    QuizReportEntity report;
    report.vocaItemCnt = words.items;
    report.vocaAnswerCnt = words.right;
    report.vocaStudyTime = seconds(words.seconds);
    report.readingItemCnt = missingWord.items + sentences.items + order.items;
    report.readingAnswerCnt = missingWord.right + sentences.right + order.right;
    report.readingStudyTime = seconds(missingWord.seconds + sentences.seconds + order.seconds);
    report.grammaItemCnt = missingWord.items + order.items;
    report.grammaAnswerCnt = missingWord.right + order.right;
    report.grammaStudyTime = seconds(missingWord.seconds + order.seconds);
    report.dictationItemCnt = order.items;
    report.dictationAnswerCnt = order.right;
    report.dictationStudyTime = seconds(order.seconds);
    for (const auto &question : history.stepQuestions().values()) {
        const UserAnswer *answer = question->firstAnswer();
        report.quizBody += paragraph(question->qText, question->correctAnswer, answer ? answer->answer : QString());
    }
    return report;
}

void QuizReport::restoreMarks(LearningManager &study)
{
    const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::ListeningQuiz);
    if (!history)
        return;
    for (const auto &[quiz, answer] : answeredQuizzes(study, *history)) {
        // A quiz without a recorded answer keeps the mark and the choice it has.
        if (!answer)
            continue;
        quiz->correct = answer->correct;
        // as recorded: its number, and its text, which may stand elsewhere today
        const QStringList &examples = quiz->exampleList;
        // The choice is counted from 0. Without examples a recorded "3" becomes 2. With examples
        // only the text after the first dot is looked up, later dots included: "1.at 5.30"
        // searches for "at 5.30" and takes its position in today's list, or -1 when it is gone.
        quiz->userCheckIndex = examples.isEmpty() ? leadingInteger(answer->answer) - 1
                                                  : int(examples.indexOf(answer->answer.section('.', 1)));
    }
}

// Only the first history found is reported, in the order listening quiz, grammar quiz, quiz step;
// the others are then not looked at.
QuizReportEntity QuizReport::ofHistory(LearningManager &study)
{
    QuizReportEntity report;
    if (const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::ListeningQuiz)) {
        report.listeningStudyTime = history->learningTime();
        for (const auto &[quiz, answer] : answeredQuizzes(study, *history)) {
            // Quizzes with choices count as items even when they were not answered, while the text
            // below takes only answered ones.
            report.listeningItemCnt += quiz->choiceCount() > 0;
            report.listeningAnswerCnt += answer && answer->correct == "T";
            if (answer && !quiz->question.isEmpty() && !answer->correct.isEmpty() && !answer->answer.isEmpty())
                report.quizBody += paragraph(quiz->question, answer->correct, answer->answer);
        }
    } else if (const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::GrammarQuiz)) {
        report.grammaStudyTime = history->learningTime();
        for (const auto &[quiz, answer] : answeredQuizzes(study, *history)) {
            // The cast gives null for a missing answer as well as for one of another type; the
            // student's line then stays empty, but the quiz is still counted and listed.
            const auto *grammarAnswer = dynamic_cast<const GrammarUserAnswer *>(answer);
            ++report.grammaItemCnt;
            report.grammaAnswerCnt += answer && answer->correct == "O";
            report.quizBody +=
                paragraph(quiz->question, quiz->answerText, grammarAnswer ? grammarAnswer->userCorrect : QString());
        }
    } else if (const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::Quiz)) {
        report = ofRounds(roundsOf(*history), *history);
    }
    return report;
}
