/*
 * Plays the dictation of two scripts through the real screen, with the fixture preparing homework,
 * sounds and account. open() goes to the dictation page, pick() presses one offered word, and
 * handIn() fills the blanks that are left and submits. The tests leave between scripts, tap the
 * current step again, and take the scripts away or bring them back, then look at the page or at
 * what the database holds. Since open() starts a new application, the page pointer is good only
 * until the next start.
 */
#include "journeys/Screen.h"
#include "pages/scriptdictation/DictationScriptSentenceMobilePage.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QDir>

using Page = scriptdictation::DictationScriptSentenceMobilePage;

namespace
{

/// A learner whose homework is the dictation of two scripts.
struct ScriptDictationJourney : testing::Test {
    ScriptDictationJourney()
    {
        screen.academy.change(
            "update USER_HOMEWORK_TRX set LC_STUDY_CD = 'FD', OPT_HOMEWORK = '<HOMEWORK><FLOW"
            " SMODE=\"Normal\"><LOGICALSTEP USE_YN=\"Y\"><PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"LIDTSS\"/>"
            "</LOGICALSTEP></FLOW></HOMEWORK>' where RAWID = ?",
            {call.homework});
        const QString folder = screen.academy.filesFolder() + "/data/contents/study/SR/SUN/";
        // QFile::copy() does not create folders, so the path has to exist first.
        QDir().mkpath(folder);
        for (const char *script : {"13001", "13002"}) // without its sound a wrong guess costs nothing
            QFile::copy(makeSound("script.mp3", 60'000), folder + "SUN_TALK2_1_" + script + ".mp3");
    }
    void open()
    {
        screen.study(call);
        page = &screen.page<Page>();
        ASSERT_TRUE(screen.press("btnConfirm"));
    }
    /// False when no words are offered.
    bool pick(bool isRight = true)
    {
        // Takes the first row that offers words. Buttons are named from 1: with the answer at
        // index 3 of four, the right press is choice4 and the wrong one (3 + 1) % 4 + 1, which is
        // choice1.
        for (const scriptdictation::SentenceMobileControl *row : page->rows()) {
            if (row->choices().isEmpty())
                continue;
            const auto answer = row->choices().indexOf(row->answer());
            return screen.press("choice" + QString::number((isRight ? answer : (answer + 1) % 4) + 1));
        }
        return false;
    }
    bool isMissing() const
    {
        // A negative emptyBlank() means that the row has no blank left.
        return std::ranges::any_of(page->rows(), [](const auto *row) { return row->emptyBlank() >= 0; });
    }
    /// The script at hand, with the right words in all blanks that are left.
    void handIn()
    {
        // A failed pick leaves the method through ASSERT, so the loop can't go on forever when no
        // words are offered.
        while (isMissing())
            ASSERT_TRUE(pick());
        ASSERT_TRUE(screen.press("btnSubmit"));
    }
    // The statement needs exactly one question mark, which stands for the homework of the call.
    QString row(const QString &sql) { return screen.academy.value(sql, {call.homework}); }

    Screen::Call call{.user = "haeun", .contents = "13000", .homework = "9014", .level = "MID"};
    Screen screen;
    Page *page = nullptr;
};

} // namespace

TEST_F(ScriptDictationJourney, IsLeftBetweenTwoScriptsAndHandedIn)
{
    open();
    ASSERT_TRUE(screen.press("btnSkip"));
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(pick(false));
    handIn();
    ASSERT_TRUE(screen.press("btnResult"));
    for (int wrong = 0; wrong < 3; ++wrong)
        ASSERT_TRUE(pick(false));
    // The next words are not offered at once after the third wrong one. pick() returns false until
    // they are, and so serves as the condition itself.
    ASSERT_TRUE(screen.waitFor([this] { return pick(); }));
    // The first script is done but btnFinish is not pressed, so the second visit has to find out
    // by itself that script 2 is next.
    ASSERT_TRUE(screen.sees("btnFinish"));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    open();
    EXPECT_EQ(page->walk()->number(), 2);
    ASSERT_TRUE(screen.press("btnStart"));
    handIn();
    ASSERT_TRUE(screen.press("btnFinish"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(row("select PROGRESS from USER_HOMEWORK_TRX where RAWID = ?"), "100");
    constexpr int Sentences = 13;
    constexpr int PointsOfHomework = 150;
    // 13 sentences at 20 points make 260, less 15 for wrong guesses, plus 150 for the homework:
    // 395.
    EXPECT_EQ(row("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = ?"),
        QString::number(Sentences * 20 - 15 + PointsOfHomework));
}

TEST_F(ScriptDictationJourney, ATapOnTheStepAtHandCostsNothing)
{
    // Gives the study without a homework a menu of this one step, so that the tap below can meet
    // the step at hand.
    screen.academy.change("update TEMPLETE_MST set TEMPLETE_XML = '<TEMPLETE><MENU><LOGICALSTEP MENUCD=\"MLIDTSS\">"
                          "<PHYSICALSTEP MENUCD=\"MLIDTSS\" STEPCD=\"LIDTSS\" USE_YN=\"Y\"/></LOGICALSTEP></MENU>"
                          "</TEMPLETE>'");
    call.homework = "-1";
    open();
    ASSERT_TRUE(screen.press("btnSkip"));
    ASSERT_TRUE(screen.press("btnStart"));
    handIn();
    ASSERT_TRUE(screen.press("btnFinish"));
    // The page pointer is not fetched again for the second script, which holds only while the page
    // stays the same.
    ASSERT_EQ(page->walk()->number(), 2) << "the same page goes on";
    ASSERT_TRUE(screen.press("btnStart"));
    ASSERT_TRUE(pick());
    // A copy, so that it keeps the state from before the tap even if the page begins anew.
    const QStringList picks = page->rows().first()->picks();
    ASSERT_TRUE(screen.choose("Script Dictation"));
    EXPECT_EQ(page->rows().first()->picks(), picks);
    EXPECT_EQ(page->phase(), Page::Listening);
}

TEST_F(ScriptDictationJourney, IsCompleteOnceItsScriptsHaveGone)
{
    open();
    ASSERT_TRUE(screen.press("btnSkip"));
    ASSERT_TRUE(screen.press("btnStart"));
    handIn();
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    // One of two scripts is not enough. This makes sure that the 100 below comes from the second
    // visit.
    EXPECT_NE(row("select PROGRESS from USER_HOMEWORK_TRX where RAWID = ?"), "100");

    screen.academy.change("delete from CT_SCRIPT_LINK_MST");
    // Uses study() and not open(), since without scripts he meets the button that ends the study
    // instead of a dictation to confirm.
    screen.study(call);
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(row("select PROGRESS from USER_HOMEWORK_TRX where RAWID = ?"), "100");
}

TEST_F(ScriptDictationJourney, CanBeOpenedWhenItsScriptsCameAfterTheFirstVisit)
{
    const auto turnScripts = [this] { // away, or back
        // Changing the sign is its own reverse: 13000 becomes -13000, which no study asks for, and
        // the second call makes it 13000 again.
        screen.academy.change("update CT_SCRIPT_LINK_MST set CONTENTS_RAWID = -CONTENTS_RAWID");
    };
    turnScripts();
    screen.study(call);
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    turnScripts();
    screen.study(call);
    // The first visit ended without a script, so the step is now opened from the menu. That
    // btnSkip can be pressed shows that the dictation has come.
    ASSERT_TRUE(screen.choose("Script Dictation"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_TRUE(screen.press("btnSkip"));
}
