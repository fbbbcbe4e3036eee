#include "journeys/Screen.h"
#include "pages/dictation/DictationPage.h"
#include "popups/PopupLayer.h"

#include <gtest/gtest.h>

using dictation::DictationPage;

namespace
{

/// A listening homework of nothing but dictation.
struct DictationJourney : testing::Test {
    DictationJourney()
    {
        screen.academy.change(
            "update USER_HOMEWORK_TRX set LC_STUDY_CD = 'FD', OPT_HOMEWORK = '<HOMEWORK><FLOW SMODE=\"Normal\">"
            "<LOGICALSTEP USE_YN=\"Y\"><PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"LIDT\"/></LOGICALSTEP></FLOW></HOMEWORK>'"
            " where RAWID = 9008");
        open();
    }

    void open()
    {
        screen.study({.contents = "10000", .homework = "9008"});
        page = &screen.page<DictationPage>();
        if (!screen.press("btnConfirm") || !isAsked())
            qFatal("the dictation does not come");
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

    Screen screen;
    DictationPage *page = nullptr;
    int points = 0;
};

} // namespace

TEST_F(DictationJourney, IsLeftHalfWayAndHandedInWithTheRightPoints)
{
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

    open();
    EXPECT_EQ(page->number(), 4);
    EXPECT_EQ(page->chat()->count(), 7) << "what was said before is there again";
    while (!screen.sees("btn_EndStudy") && !HasFatalFailure()) {
        while (page->phase() == page->Answering && !HasFatalFailure())
            finishSentence();
        ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
        ASSERT_TRUE(screen.press("btn_nextStudy"));
        ASSERT_TRUE(screen.waitFor([this] { return screen.sees("btn_EndStudy") || screen.sees("btnHint"); }));
    }
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9008"), "100");
    EXPECT_EQ(screen.academy.value("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = 9008"),
        QString::number(points + 150));
}
