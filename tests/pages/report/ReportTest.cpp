#include "pages/report/ReportPage.h"

#include "globals/CodeManager.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "support/TestAcademy.h"

using report::ReportPage;

namespace
{

/// A save whose end the test decides.
struct OpenSave : IStoreHistory {
    void saveLearningHistory(bool) override { m_isComplete = false; }
    void end() { m_isComplete = true; }
};

/// Minjun's study of the fable, and its save.
struct Report : PageTest {
    Report()
    {
        AppGlobalInfos::getInstance().setCodeManager(std::make_unique<CodeManager>());
        study.record().contentsRawid = "1000";
        study.record().classRawid = "21";
        study.record().subjectDate = clock.now().addDays(2);
        auto store = std::make_unique<OpenSave>();
        save = store.get();
        study->setStoreLearingHistory(std::move(store));
        academy.change("delete from USER_POINT_TRX");
    }
    /// A classmate's row of the ranking; who finished it when, in minutes.
    void finished(const char *user, int total, int learned, int minute, const char *isLate = "N")
    {
        academy.change("insert into USER_POINT_TRX (USER_RAWID, HOMEWORK_RAWID, CONTENTS_RAWID, CLASS_RAWID,"
                       " ACADEMY_RAWID, COMPLETE_YN, TOTAL_POINT, STUDY_POINT, EXCEPTION_RANK_YN, CREATE_DT)"
                       " values (?, 9001, 1000, 21, 1, 'Y', ?, ?, ?, to_date(?, 'yyyy-mm-dd hh24:mi:ss'))",
            {user, total, learned, isLate, QString("2026-03-01 17:%1:00").arg(minute)});
    }
    /// Each classmate with points and the numbers of his medals, the one for his rank first.
    static QString lines(const QList<report::KXPointGroup *> &rows)
    {
        QStringList lines;
        for (const auto *row : rows) {
            const auto medal = [](const QString &picture) {
                return picture.isEmpty() ? "-" : picture.section("medal", 1).left(1);
            };
            lines.append(row->userName + QString::number(row->kxPoint) + medal(row->pointImg) + medal(row->timeImg)
                + row->etcText + (row->isLearner ? "!" : ""));
        }
        return lines.join(' ');
    }

    TestAcademy academy;
    const TestStudy study{"MVC MVCCU/VCCU MVCMS/VCMS\nMTR MTRLT/TRLT\nMXX MLRRD/LRRD"};
    OpenSave *save;
};

} // namespace

TEST_F(Report, AddsUpWhatWasEarned)
{
    study->bonusPointAtCompleteLearing = 100;
    for (const char *step : {"VCCU", "VCMS", "TRLT", "LRRD"})
        study.answer(step, 4, 4, 5);
    study.history("VCCU")->maxKXPoint = 20;
    study.history("VCMS")->maxKXPoint = 20;
    study.history("TRLT")->maxKXPoint = 15; // what is above it counts as points for answering again
    ReportPage page;
    QStringList gauges;
    ASSERT_TRUE(clock.advanceUntil([&] { return page.totalKXPoint() > 0; }));
    for (const auto *gauge : page.gauges() + QList{page.sum()})
        gauges.append(QString("%1:%2/%3+%4=%5")
                          .arg(gauge->id)
                          .arg(gauge->kxPoint())
                          .arg(gauge->maxKXPoint())
                          .arg(gauge->retryKXPoint())
                          .arg(gauge->barWidth()));
    // the group that has no gauge counts in the sum
    EXPECT_EQ(gauges.join(' '),
        "MVC:40/40+0=130 MLR:0/0+0=0 MDC:0/0+0=0 MTR:15/15+5=130 MSP:0/0+0=0 MQUIZ:0/0+0=0"
        " sumKXPoint:75/55+5=130");
    EXPECT_EQ(page.totalKXPoint(), 180);
}

TEST_F(Report, ShowsWhatWrongAnswersCost)
{
    study.answer("VCCU", 4, 4, 5);
    study.answer("TRLT", 4, 4, -5);
    study.history("TRLT")->maxKXPoint = 80;
    ReportPage page;
    PageWindow window(page);
    clock.advance(1000);
    const auto shown = [&](const char *gauge) {
        const QObject *points = window.item(gauge)->findChild<QObject *>("lbl_KXPoint");
        return points ? points->property("text").toString() : "none";
    };
    EXPECT_EQ(shown("MTR"), "-20");
    EXPECT_EQ(shown("MLR"), "none");
    EXPECT_EQ(shown("sumKXPoint"), "0");
}

TEST_F(Report, ShowsAllOfEightGroups)
{
    QStringList groups;
    for (const char group : QByteArray("ABCDEFGH"))
        groups.append(QString("M%1 %1/VCCU").arg(QChar(group)));
    const TestStudy writing(groups.join('\n'), StudyTypeEnum::WritingStudy);
    ReportPage page;
    PageWindow window(page);
    window.picture();
    const QQuickItem &last = *window.item("MH");
    EXPECT_LE(last.mapToScene({0, last.height()}).y(), window.item("sumKXPoint")->mapToScene({}).y());
}

TEST_F(Report, RanksTheClassOnceTheLearnersOwnPointsAreSaved)
{
    finished("102", 90, 50, 30);
    finished("103", 80, 50, 50);
    finished("104", 70, 40, 20);
    finished("201", 60, 40, 40);
    finished("202", 55, 30, 55);
    finished("203", 99, 35, 10, "Y");
    study->storeLearingHistory()->saveLearningHistory(true);
    ReportPage page;
    clock.advance(5000);
    EXPECT_EQ(page.ranking().size(), 0);
    finished("101", 50, 20, 45);
    save->end();
    ASSERT_TRUE(clock.advanceUntil([&] { return !page.ranking().isEmpty(); }));
    EXPECT_EQ(lines(page.ranking()), "최서연9012 한지우801- 강도윤7021 윤하은60-3 임시우553- 이민준50--!");
    EXPECT_EQ(lines(page.lateness()), "조예린35--기한초과");
}

TEST_F(Report, AsksForNoRankingWithoutADueDateAndAfterItsEnd)
{
    finished("102", 90, 50, 30);
    study->storeLearingHistory()->saveLearningHistory(true);
    auto page = std::make_unique<ReportPage>();
    clock.advance(1000);
    page.reset();
    save->end();
    clock.advance(1000);

    study.record().subjectDate = {};
    page = std::make_unique<ReportPage>();
    clock.advance(5000);
    EXPECT_EQ(page->ranking().size(), 0);
    study->addUserStudyHomeworkInfo(nullptr);
    page = std::make_unique<ReportPage>();
    clock.advance(5000);
    EXPECT_EQ(page->ranking().size(), 0);
}

TEST_F(Report, ItsButtonAsksToCloseTheApplication)
{
    ReportPage page;
    QList<std::optional<SPGCommandEnums>> commands;
    page.listen(SPGCommandEvent::SPGCommands, &page,
        [&](SPGCommandEvent &event) { commands.append(event.command.commandEnums); });
    PageWindow window(page);
    clock.advance(1000);
    window.click(880, 660);
    EXPECT_EQ(commands, QList{std::optional(SPGCommandEnums::CloseApp)});
}
