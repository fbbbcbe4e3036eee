#include "journeys/Screen.h"
#include "pages/dictation/SentencePage.h"
#include "popups/PopupLayer.h"

#include <gtest/gtest.h>

using dictation::SentencePage;

namespace
{

/// A learner who does a homework of a single step.
struct DictationJourney : testing::Test {
    void open(const Screen::Call &call, const QString &step)
    {
        screen.academy.change("update USER_HOMEWORK_TRX set LC_STUDY_CD = 'FD', OPT_HOMEWORK = '<HOMEWORK><FLOW"
                              " SMODE=\"Normal\"><LOGICALSTEP USE_YN=\"Y\">"
                + step + "</LOGICALSTEP></FLOW></HOMEWORK>' where RAWID = ?",
            {call.homework});
        screen.study(call);
        page = &screen.page<SentencePage>();
        if (!screen.press("btnConfirm") || !isAsked())
            qFatal("no sentence comes");
    }
    bool isAsked()
    {
        return screen.waitFor([this] { return page->phase() == page->Answering || page->phase() == page->Over; });
    }
    void pick(bool isRight)
    {
        const QStringList &examples = page->selectExample()->acExample();
        const auto answer = examples.indexOf(page->blankSentence()->selectedWord());
        const auto place = isRight ? answer : (answer + 1) % examples.size();
        ASSERT_TRUE(screen.press("example" + QString::number(place + 1)));
    }
    /// `lost`: what mistakes and hints have cost.
    void finishSentence(int lost = 0)
    {
        points += (20 - lost) * page->chat()->bubbles().last()->bonus();
        while (page->phase() == page->Answering && !HasFatalFailure())
            pick(true);
        ASSERT_TRUE(isAsked());
    }
    /// Until the report comes, and past that.
    void finishHomework()
    {
        while (!screen.sees("btn_EndStudy") && !HasFatalFailure()) {
            while (page->phase() == page->Answering && !HasFatalFailure()) {
                if (screen.sees("start")) // composition follows dictation
                    ASSERT_TRUE(screen.press("start"));
                finishSentence();
            }
            ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
            ASSERT_TRUE(screen.press("btn_nextStudy"));
            ASSERT_TRUE(screen.waitFor([this] { return screen.sees("btn_EndStudy") || screen.sees("btnHint"); }));
        }
        ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    }
    QString row(const QString &sql, const Screen::Call &call) { return screen.academy.value(sql, {call.homework}); }

    Screen screen;
    SentencePage *page = nullptr;
    int points = 0;
};

constexpr auto Progress = "select PROGRESS from USER_HOMEWORK_TRX where RAWID = ?";
constexpr auto Points = "select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = ?";
constexpr int PointsOfHomework = 150;

} // namespace

TEST_F(DictationJourney, IsLeftHalfWayAndHandedInWithTheRightPoints)
{
    const Screen::Call call{.contents = "10000", .homework = "9008"};
    const QString step = "<PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"LIDT\"/>";
    open(call, step);
    pick(false);
    finishSentence(5);
    ASSERT_TRUE(screen.press("btnHint"));
    ASSERT_TRUE(isAsked());
    finishSentence(3);
    for (int wrong = 0; wrong < 3; ++wrong)
        pick(false);
    ASSERT_TRUE(isAsked());
    finishSentence(15);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    open(call, step);
    EXPECT_EQ(page->number(), 4);
    EXPECT_EQ(page->chat()->count(), 7) << "what was said before is there again";
    finishHomework();
    EXPECT_EQ(row(Progress, call), "100");
    EXPECT_EQ(row(Points, call), QString::number(points + PointsOfHomework));
}

TEST_F(DictationJourney, LeadsFromDictationToCompositionAtTheMiddleLevel)
{
    const Screen::Call call{.user = "haeun", .contents = "3000", .homework = "9011", .level = "MID"};
    const QString step = "<PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"DTCP\"><OPTIONS><OPTION id=\"dtcp_type\" value=\"ALL\"/>"
                         "<OPTION id=\"dictation_rate\" value=\"60\"/></OPTIONS></PHYSICALSTEP>";
    open(call, step);
    ASSERT_TRUE(screen.press("btnHint"));
    ASSERT_TRUE(isAsked());
    finishSentence(3);
    for (int wrong = 0; wrong < 3; ++wrong)
        pick(false);
    ASSERT_TRUE(isAsked());
    finishSentence(); // it began anew
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    open(call, step);
    EXPECT_EQ(page->number(), 3);
    finishHomework();
    EXPECT_EQ(row(Progress, call), "100");
    EXPECT_EQ(row(Points, call), QString::number(points + PointsOfHomework));
}
