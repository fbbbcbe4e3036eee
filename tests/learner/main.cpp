/*
 * A homework is played to its end without any pages, by calling the records directly, and its
 * progress is printed for another process to compare. open() builds the user, contents, script and
 * homework record that study() reaches through the current LearningManager, so it has to run
 * first. main() then takes one step after another from the menu and gives it to play(), which adds
 * answers, saves at random and lets the event loop turn in pass(). The save listener prints what
 * had been asked to be saved, held in one shared string. dieAfter() may kill the process at any
 * such turn, so a later run can be checked against the last lines.
 */
#include "content/GetStudyXMLDataQuery.h"
#include "foundation/Chance.h"
#include "globals/AppGlobalInfos.h"
#include "globals/SaveComplete.h"
#include "link/SQLExecutor.h"
#include "records/HomeworkQuery.h"
#include "records/LearningManager.h"
#include "records/MenuFlow.h"
#include "records/StoreLearningHistory3.h"

#include <QAbstractEventDispatcher>
#include <QCoreApplication>
#include <QEventLoop>

#include <csignal>
#include <cstdio>

namespace
{

QString asked; ///< the study when it was last asked to be saved

// Dereferenced without a test, so a LearningManager must have been set, as open() does.
LearningManager &study()
{
    return *LearningManager::current();
}

/// All that a learner would miss: how far each step is, its points, and the script.
QString state()
{
    const auto menu = study().currentMenuStep();
    // The script index comes first and the steps follow: script 2 with MLIDT at 50 percent and 8
    // points reads "2,MLIDT:50%:8".
    QStringList steps{QString::number(study().currentContents()->studyUnit().currentScriptIndex)};
    for (const auto &group : menu->submenus().values()) {
        for (const auto &step : group->submenus().values()) {
            // a quiz is kept when it is complete
            const bool isKept = !step->learningStepHistory->isSaveOnlyStepInfo;
            // A step that is not kept yet is shown with zeros, as a later run would find it. Its
            // real progress would look like a loss after a kill.
            steps.append(QStringLiteral("%1:%2%:%3")
                             .arg(step->menuCode)
                             .arg(isKept ? step->progressRate() : 0)
                             .arg(isKept ? step->kxpoint() : 0));
        }
    }
    return steps.join(',');
}

void say(const char *what, const QString &state)
{
    std::printf("%s %s\n", what, qPrintable(state));
    // SIGKILL leaves no chance to write out a buffer, so each line is flushed at once. Otherwise a
    // killed run would lose the very lines it is judged by.
    std::fflush(stdout);
}

QueryResultEntity resultOf(const std::function<void(QueryCallback)> &ask)
{
    QEventLoop loop;
    QueryResultEntity result;
    ask({&loop, [&](const QueryResultEntity &received) {
             result = received;
             loop.quit();
         }});
    // Turns a call with a callback into one that waits. The answer has to come from within the
    // loop, because a quit() before exec() has no effect and the wait would not end. Both locals
    // outlive the callback for the same reason.
    loop.exec();
    return result;
}

/// Leaves everything as the start-up does before the first step.
void open(const QString &contentsId, const QString &homeworkId, const QString &essayId)
{
    auto user = std::make_unique<UserEntity>();
    user->userRawid = "101";
    user->academyRawid = "1";
    user->userType = UserTypeEnum::Student;
    AppGlobalInfos::getInstance().setCurrentUser(std::move(user));

    const QueryResultEntity row = resultOf([&](const QueryCallback &done) {
        GetStudyXMLDataQuery::GetContentsList(done, contentsId, "101", UserTypeEnum::Student);
    });
    const auto entity = std::make_shared<ContentsEntity>();
    // value(0) gives an empty row if the query found nothing, so unknown contents do not stop the
    // program at this point.
    entity->setData(row.rowset.value(0));
    BookEntity book;
    book.setData(row.rowset.value(0));
    auto contents = std::make_unique<KXContents>(book, SeriesEntity(), entity);
    contents->MakeContentsToKXContent();
    auto manager = std::make_unique<LearningManager>();
    manager->addContents(std::move(contents));
    AppGlobalInfos::getInstance().setLearningManager(std::move(manager));

    QEventLoop loop;
    auto unit = std::make_unique<KXStudyUnit>();
    // The listener is in place before the unit is asked for, so the completion cannot be missed.
    unit->listen(KXStudyUnit::SCRIPT_SETTING_COMPLETED, &loop, [&loop](Event &) { loop.quit(); });
    unit->getStudyUnit(contentsId);
    loop.exec();
    study().currentContents()->setStudyUnit(std::move(unit));

    const QueryResultEntity homework =
        resultOf([&](const QueryCallback &done) { HomeworkQuery::getHomeworkByRawid(done, homeworkId); });
    auto record = std::make_unique<UserStudyHomeworkInfo>();
    record->setData(homework.rowset.value(0));
    // Without an essay the record gets no essay entity, and play() later tells the two cases apart
    // by the writing rawid.
    if (!essayId.isEmpty()) {
        record->essayEntity = std::make_shared<EssayEntity>();
        record->setWritingRawid(essayId);
    }
    study().addUserStudyHomeworkInfo(std::move(record));
    study().bonusPointAtCompleteLearing = 150;

    auto store = std::make_unique<StoreLearningHistory3>();
    store->isSaveRankingInfo = store->isSaveStatisticInfo = store->isSaveQuizResultInfo = true;
    // Prints the state at the time of asking and not the present one, since answers may have been
    // added while the save was on its way.
    store->eventDispatcher.listen(SaveComplete::SAVE_Complete, store.get(), [](SaveComplete &event) {
        if (event.isSuccess)
            say("saved", asked);
    });
    study().setStoreLearingHistory(std::move(store));
}

/// Kills this process when its event loop has turned this often; 0 = never.
void dieAfter(int turns)
{
    // The count lives in the lambda and goes down at each wake-up: 3 kills at the third one, while
    // 0 becomes -1 at the first and so does not meet the test for zero.
    QObject::connect(QAbstractEventDispatcher::instance(), &QAbstractEventDispatcher::awake, [turns]() mutable {
        if (--turns == 0)
            std::raise(SIGKILL);
    });
}

void pass(int ms)
{
    say("now", state()); // whatever is saved meanwhile
    QEventLoop loop;
    // Even a wait of 0 ms goes through the event loop, which gives pending answers from the server
    // and the count of dieAfter() their turn.
    Clock::instance().later(ms, &loop, [&loop] { loop.quit(); });
    loop.exec();
}

void save(bool complete)
{
    // Set before the save begins, because the listener prints this string when the save has
    // succeeded.
    asked = state();
    study().saveLearingHistory(complete);
}

std::shared_ptr<UserAnswer> answerTo(const LearningStepHistory &step, int question)
{
    XmlElement element("UserAnswer");
    // Each text is split at its '=': "r_kx=2" becomes the attribute r_kx with the value 2.
    for (const char *attribute : {"answer=A", "correct=T", "r_kx=2", "currentRepeatCount=1", "userHintCount=1"})
        element.setAttribute(QString(attribute).section('=', 0, 0), QString(attribute).section('=', 1));
    // The points differ by question, 5 for the first and 7 for the third, so an answer that is
    // lost or mixed up changes the sum.
    element.setAttribute("kx", QString::number(5 + question));
    const auto answer = step.createUserAnswer();
    answer->readFromXMLNode(element);
    answer->detailSave = step.stepCode != StudyStepCodeEnum::Reading;
    return answer;
}

/// What a page does from its start to its end.
void play(const MenuStepInfo &step)
{
    static const QStringList ofScript{"MLIFOLI", "MLIDT", "MSPSR", "MSPSE"};
    const KXStudyUnit &unit = study().currentContents()->studyUnit();
    // These four menu codes work on the sentences of the current script, if there is one. Other
    // steps get three made-up questions.
    const bool isOfScript = unit.scriptCount() > 0 && ofScript.contains(step.menuCode);
    QStringList ids{"0", "1", "2"};
    if (isOfScript)
        ids = unit.sentenceIds(study().isOnlyWrongScripts(), unit.currentScriptIndex);

    LearningStepHistory &history = *step.learningStepHistory;
    history.selectedQuestCount = isOfScript ? study().studyTextCount(step.menuCode) : int(ids.size());
    history.maxKXPoint = 100;
    // A quiz stays unkept until its last question, and state() shows it as zero for that long.
    history.isSaveOnlyStepInfo = history.stepCode == StudyStepCodeEnum::Quiz;
    history.start();
    for (int question = 0; question < ids.size(); ++question) {
        const QString &id = ids.at(question);
        // After a kill the resumed history already knows some questions. Answering them again
        // would change the points.
        if (history.isDoneQuest(id))
            continue;
        history.addUserAnswer(id, answerTo(history, question));
        // Index 0 and 2 of three questions are answered twice and index 1 once.
        if (question % 2 == 0) // once more, for the retry points
            history.addUserAnswer(id, answerTo(history, question));
        if (question + 1 == ids.size()) {
            // Cleared before the save that may follow, so that a save after the last question
            // includes the quiz.
            history.isSaveOnlyStepInfo = false;
            if (step.menuCode == "MLIQUIZ") // who has an essay to write makes no mistakes
                MenuFlow::afterListeningQuiz(
                    *study().currentMenuStep(), !study().currentUserStudyInfo()->writingRawid().isEmpty());
        }
        // One question in three is followed by a save, on average. The choice comes from the
        // seeded Chance, so the same seed asks for the same sequence of numbers.
        if (Chance::below(3) == 0)
            save(false);
        pass(Chance::below(5));
    }
    history.end();
}

} // namespace

/// learner PORT CONTENTS HOMEWORK SEED TURNS [ESSAY]: plays a homework of the sample academy to its end by calls alone,
/// unless it is killed before. It says how it finds the study ("resumed"), how it stands ("now") and what is saved for
/// certain ("saved").
int main(int argc, char **argv)
{
    QCoreApplication application(argc, argv);
    const QStringList arguments = application.arguments();
    const ServerInfo server{"127.0.0.1", arguments.value(1).toUShort()};
    AppGlobalInfos::getInstance().setClassSeverInfo(server);
    SQLExecutor::getInstance().setServerInfo(server);
    Chance::seed(arguments.value(4).toUInt());

    // value() gives an empty string for an argument that was left out, which is how ESSAY can be
    // optional.
    open(arguments.value(2), arguments.value(3), arguments.value(6));
    say("resumed", state());
    // Placed after open(), so the turns spent on loading are not counted and "resumed" is printed
    // before any kill.
    dieAfter(arguments.value(5).toInt());
    QString menuCode;
    // The empty code asks for the first step to be done, and later each code asks for the one
    // after it. A null step ends the loop.
    while (const auto step = study().getNextMenuInCurrentContents(menuCode)) {
        play(*step);
        menuCode = step->menuCode;
    }
    save(true);
    // The last save is still on its way here. Leaving main() now would end the process before its
    // outcome is known, and the exit code depends on it.
    while (!study().storeLearingHistory()->isComplete())
        pass(1);
    return study().storeLearingHistory()->isSuccess() ? 0 : 1;
}
