#include "academy/SpokenVoice.h"
#include "journeys/Screen.h"
#include "pages/speaking/FollowReadingMobilePage.h"
#include "pages/speaking/SpeakParagraphMobilePage.h"
#include "pages/speaking/SpeakingSentenceMobilePage.h"
#include "pages/speaking/WordSpeakMobilePage.h"
#include "popups/PopupLayer.h"

#include <gtest/gtest.h>

using speaking::FollowReadingMobilePage;
using speaking::SpeakingSentenceMobilePage;
using speaking::SpeakParagraphMobilePage;
using speaking::WordSpeakMobilePage;

namespace
{

struct Speaking : testing::Test {
    /// Has a homework ask these steps.
    void ask(const QString &steps, const QString &homework = "9001")
    {
        screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = ?",
            {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y">)" + steps + "</LOGICALSTEP></FLOW></HOMEWORK>",
                homework});
    }
    /// Says the word that is asked, or something else, each of three times.
    void sayWord(WordSpeakMobilePage &page, bool isRight)
    {
        voice.say(isRight ? page.englishWord() : "My father bought a new car last week.");
        const qsizetype said = page.spokenWords().size();
        while (page.spokenWords().size() == said) {
            ASSERT_TRUE(screen.waitFor([&] { return page.phase() == WordSpeakMobilePage::Speaking; }));
            screen.clock.advance(2000);
            ASSERT_TRUE(screen.press("ibeRecordingEnd"));
            ASSERT_TRUE(screen.waitFor([&] { return page.phase() != WordSpeakMobilePage::Speaking; }));
        }
    }
    void readSentence(FollowReadingMobilePage &page, bool isRight = true)
    {
        ASSERT_TRUE(screen.waitFor([&] { return page.phase() == FollowReadingMobilePage::Listening; }));
        voice.say(isRight ? page.sentences().at(page.sentence())->textEN() : "Seven.");
        ASSERT_TRUE(screen.waitFor([&] { return page.phase() == FollowReadingMobilePage::Reading; }));
        screen.clock.advance(needed);
        page.finishReading();
        ASSERT_TRUE(screen.waitFor([&] { return page.phase() != FollowReadingMobilePage::Waiting; }));
    }
    /// Says it after the native speaker, until the learner is told how it was.
    void saySentence(SpeakingSentenceMobilePage &page, bool isRight = true)
    {
        ASSERT_TRUE(screen.waitFor([&] { return page.phase() == SpeakingSentenceMobilePage::Listening; }));
        voice.say(isRight ? page.sentences().at(page.sentence())->textEN() : "Seven.");
        ASSERT_TRUE(screen.waitFor([&] { return page.phase() == SpeakingSentenceMobilePage::Speaking; }));
        screen.clock.advance(needed);
        ASSERT_TRUE(screen.press("btnSubmit"));
        ASSERT_TRUE(screen.waitFor([&] { return page.phase() > SpeakingSentenceMobilePage::Rating; }));
    }
    /// As impatient children do.
    void tapTwice(const QString &name)
    {
        const QQuickItem *item = screen.find(name);
        ASSERT_TRUE(item);
        const QPointF place = item->mapToScene(item->boundingRect().center());
        screen.pressAt(place);
        screen.pressAt(place);
    }
    /// Reads all that is asked now of a paragraph, one sentence of it wrong.
    void readAloud(SpeakParagraphMobilePage &page, int wrong = -1)
    {
        using enum SpeakParagraphMobilePage::Phase;
        ASSERT_TRUE(screen.waitFor([&] { return page.phase() == Starting || page.phase() == Retrying; }));
        const QList<int> pass = page.pass();
        for (const int sentence : pass) {
            // the next recording begins with the press that ends this one
            voice.say(sentence == wrong ? "Seven." : page.paragraph()->texts().at(sentence));
            if (sentence != pass.first())
                tapTwice("imgSentenceSend");
            ASSERT_TRUE(screen.waitFor([&] { return page.phase() == Reading; }));
            screen.clock.advance(4000);
        }
        ASSERT_TRUE(screen.press("imgSentenceSend"));
    }

    Screen screen;
    SpokenVoice voice;
    int needed = 3000; ///< milliseconds for a sentence
};

} // namespace

TEST_F(Speaking, WordsAreSaidAndATextIsReadTwiceAndHandedIn)
{
    ask(R"(<PHYSICALSTEP USE_YN="Y" STEPCD="VCSP"/><PHYSICALSTEP USE_YN="Y" STEPCD="FWRD"><OPTIONS>
        <OPTION id="read_repeat_all_cnt" value="2"/></OPTIONS></PHYSICALSTEP>)");
    screen.academy.change(
        "delete from CONTENTS_WORD_MST where CONTENTS_RAWID = 1000 and RAWID not in"
        " (select RAWID from CONTENTS_WORD_MST where CONTENTS_RAWID = 1000 order by length(WORD_EN) desc limit 2)");
    const Screen::Call call{.homework = "9001"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    sayWord(screen.page<WordSpeakMobilePage>(), true);
    EXPECT_GE(screen.page<WordSpeakMobilePage>().spokenWords().first()->level, 3);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    sayWord(screen.page<WordSpeakMobilePage>(), false);
    EXPECT_LE(screen.page<WordSpeakMobilePage>().spokenWords().first()->level, 1);
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btnNext") && PopupLayer::instance().popups().isEmpty(); }));
    ASSERT_TRUE(screen.press("btnNext"));

    ASSERT_TRUE(screen.press("btnConfirm"));
    auto *page = &screen.page<FollowReadingMobilePage>();
    const int count = int(page->sentences().size());
    for (int sentence = 0; sentence <= count; ++sentence)
        readSentence(*page);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    page = &screen.page<FollowReadingMobilePage>();
    ASSERT_TRUE(screen.waitFor([&] { return page->phase() == FollowReadingMobilePage::Listening; }));
    EXPECT_EQ(page->sentence(), 1);
    EXPECT_EQ(page->repeatsLeft(), 1);
    readSentence(*page, false);
    readSentence(*page, false);
    for (int sentence = 2; sentence < count; ++sentence)
        readSentence(*page);
    ASSERT_TRUE(screen.press("btnRetry"));
    readSentence(*page);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
}

TEST_F(Speaking, TwoOfThreeSentencesAreSaidWhenTheApplicationIsKilledAndTheThirdFollows)
{
    ask(R"(<PHYSICALSTEP USE_YN="Y" STEPCD="SPSE"/>)");
    screen.academy.change("update CONTENTS_MST set TEXT_EN = ?, TEXT_TIME = ? where RAWID = 1000",
        {"A hare laughed at a slow tortoise.\r\nThe tortoise walked on and on.\r\nHe walked past the sleeping hare.",
            "0,3\r\n3,6\r\n6,9"});
    const Screen::Call call{.homework = "9001"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto *page = &screen.page<SpeakingSentenceMobilePage>();
    saySentence(*page);
    EXPECT_GE(page->levels().first(), 3);
    ASSERT_TRUE(screen.press("btnNextSentence"));
    saySentence(*page);
    screen.clock.advance(15'000); // it is saved meanwhile

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    page = &screen.page<SpeakingSentenceMobilePage>();
    saySentence(*page, false);
    EXPECT_EQ(page->sentence(), 2);
    EXPECT_EQ(page->phase(), SpeakingSentenceMobilePage::Repeating);
    saySentence(*page);
    ASSERT_TRUE(screen.press("btnNextSentence"));
    ASSERT_TRUE(screen.press("btnResult"));
    ASSERT_TRUE(screen.press("btnNext"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
}

TEST_F(Speaking, ASlowSpeakerComesToTheEnd)
{
    ask(R"(<PHYSICALSTEP USE_YN="Y" STEPCD="FWRD"/><PHYSICALSTEP USE_YN="Y" STEPCD="SPSE"/>)");
    screen.academy.change("update CONTENTS_MST set TEXT_EN = ?, TEXT_TIME = ? where RAWID = 1000",
        {"The tortoise walked on.\r\nThe hare was sleeping.", "0,1.9\r\n1.9,3.9"});
    screen.study({.homework = "9001"});
    needed = 7000;
    ASSERT_TRUE(screen.press("btnConfirm"));
    for (int sentence = 0; sentence < 2; ++sentence)
        readSentence(screen.page<FollowReadingMobilePage>());
    ASSERT_TRUE(screen.press("btnNext"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    for (int sentence = 0; sentence < 2; ++sentence) {
        saySentence(screen.page<SpeakingSentenceMobilePage>());
        ASSERT_TRUE(screen.press("btnNextSentence"));
    }
    ASSERT_TRUE(screen.press("btnResult"));
    ASSERT_TRUE(screen.press("btnNext"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
}

TEST_F(Speaking, ParagraphsAreReadAloudLeftBetweenThemAndOneIsReadOnceMore)
{
    ask(R"(<PHYSICALSTEP USE_YN="Y" STEPCD="SPPG"/>)", "9011");
    const Screen::Call call{.user = "haeun", .contents = "3000", .homework = "9011", .level = "MID"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    auto *page = &screen.page<SpeakParagraphMobilePage>();
    readAloud(*page, 1);
    readAloud(*page);
    ASSERT_TRUE(screen.press("btnNextParagraph"));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    page = &screen.page<SpeakParagraphMobilePage>();
    readAloud(*page);
    EXPECT_EQ(page->paragraph()->paragraphIndex, 1);
    ASSERT_TRUE(screen.press("btnShowFinalResult"));
    EXPECT_GE(page->totalLevel(), 3);
    ASSERT_TRUE(screen.press("btnRestudy"));
    readAloud(*page);
    ASSERT_TRUE(screen.press("btnShowFinalResult"));
    ASSERT_TRUE(screen.press("btnNextStudy"));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9011"), "100");
}

TEST_F(Speaking, WithoutAMicrophoneAHomeworkPassesItsSpeakingOver)
{
    ask(R"(<PHYSICALSTEP USE_YN="Y" STEPCD="VCSP"/><PHYSICALSTEP USE_YN="Y" STEPCD="FWRD"/>)");
    microphoneFolderSetting.set("/none");
    screen.study({.homework = "9001", .machine = "PC"});
    for (int notice = 0; notice < 4; ++notice) // that it begins, two failures, and that the learner can't go on
        ASSERT_TRUE(screen.press("btnConfirm"));
    screen.page<FollowReadingMobilePage>();
    for (int notice = 0; notice < 2; ++notice)
        ASSERT_TRUE(screen.press("btnConfirm"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.reads("마이크가 필요한 항목을 제외한"); }));
}
