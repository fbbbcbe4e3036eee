/*
 * Journeys through the side panels that the tool buttons open: where they stand, when they are
 * locked, and what the dictionary, the question, the bug report and the volume leave behind. The
 * tests press buttons by their names and ask sideWindow whether a panel lies on top. Results are
 * read from the screen, from the academy's database or from the SoundMixer.
 */
#include "journeys/Screen.h"
#include "media/SoundMixer.h"
#include "popups/LayerWindow.h"
#include "popups/PopupLayer.h"

#include <QQuickItem>

#include <gtest/gtest.h>

namespace
{

/// As far as the word check-up of a homework, where nothing lies over the tools any more.
void studyWords(Screen &screen, const QString &machine)
{
    screen.study({.contents = "24000", .homework = "9006", .machine = machine});
    ASSERT_TRUE(screen.press("btnConfirm"));
}

// Waits for a message with these words and confirms it, so that the next press meets the panel
// again. If the words never come, nothing is pressed and the result is false.
bool isTold(Screen &screen, const QString &words)
{
    return screen.waitFor([&] { return screen.reads(words); }) && screen.press("btnConfirm");
}

// Null when no popup is open, but also when the last one is not a LayerWindow: a message lying
// over a panel hides the panel from this check.
const LayerWindow *sideWindow()
{
    const QList<Popup *> &popups = PopupLayer::instance().popups();
    return popups.isEmpty() ? nullptr : qobject_cast<const LayerWindow *>(popups.last());
}

} // namespace

struct Tools : testing::TestWithParam<std::tuple<QString, QString>> {
};
// Gives four runs, each named by its two values joined, such as SMOBILE or TPC.
INSTANTIATE_TEST_SUITE_P(Of, Tools, testing::Combine(testing::Values("S", "T"), testing::Values("MOBILE", "PC")),
    [](const auto &info) { return (std::get<0>(info.param) + std::get<1>(info.param)).toStdString(); });

TEST_P(Tools, OpenBesideTheirButtonsAndCloseByThem)
{
    const auto &[type, machine] = GetParam();
    Screen screen;
    if (type == "S") {
        studyWords(screen, machine);
    } else {
        screen.start({.user = "sora", .type = "T", .machine = machine});
        ASSERT_TRUE(screen.press("btnStart"));
        ASSERT_TRUE(screen.press("btnChoiceType"));
        ASSERT_TRUE(screen.press("btnConfirm"));
        screen.shell().topMenu()->setStepCode("SPPG");
    }
    QStringList tools = type == "S" ? QStringList{"ibeDictionary", "ibeKXPoint", "ibeSetting"}
                                    : QStringList{"ibeFontSize", "ibeDictionary", "ibeSetting"};
    if (machine == "PC")
        tools += type == "S" ? QStringList{"ibeQuestion", "ibeBugReport"} : QStringList{"ibeBugReport"};
    for (const QString &tool : tools) {
        SCOPED_TRACE(qPrintable(tool));
        ASSERT_TRUE(screen.press(tool));
        const LayerWindow *panel = sideWindow();
        ASSERT_TRUE(panel);
        const QQuickItem *button = screen.find(tool);
        // Taken in scene coordinates to be compared with the panel's place. The panel has to span
        // this middle, not be centred on it, so one that is shifted to stay within the window
        // still passes.
        const double middle = button->mapToScene(button->boundingRect().center()).x();
        const QRectF place(panel->position(), panel->size());
        EXPECT_LT(place.left(), middle);
        EXPECT_GT(place.right(), middle);
        EXPECT_EQ(place.top(), 68);
        EXPECT_TRUE(QRectF(0, 0, 1280, 752).contains(place));
        // The same button closes its panel. It must be gone before the next tool's turn, or
        // sideWindow could find the old one.
        ASSERT_TRUE(screen.press(tool));
        EXPECT_FALSE(sideWindow());
    }
}

TEST(Panels, OnlyTheWayOutIsOpenWhileAStepIsIntroduced)
{
    Screen screen;
    screen.study({.contents = "24000", .homework = "9006"});
    ASSERT_TRUE(screen.waitFor([&] { return screen.find("btnConfirm"); }));
    for (const char *name : {"ibeSetting", "ibeLeftMenuToggle"}) {
        const QQuickItem *button = screen.find(name);
        EXPECT_FALSE(button->isEnabled()) << name;
        // Pressed at its place and not by its name, so that the click is really sent to the
        // disabled button; the checks after the loop show that nothing opened.
        screen.pressAt(button->mapToScene(button->boundingRect().center()));
    }
    EXPECT_FALSE(sideWindow());
    EXPECT_FALSE(screen.find("lmmStudyMenu"));
    ASSERT_TRUE(screen.press("ibeClose"));
    EXPECT_TRUE(screen.reads("학습을 종료하시겠습니까?"));
    // Cancel takes away the question about leaving, the confirm after it ends the introduction,
    // and only then does the setting button open its panel.
    ASSERT_TRUE(screen.press("btnCancel"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.press("ibeSetting"));
    EXPECT_TRUE(sideWindow());
}

TEST(Panels, AWordIsLookedUpNotedAndFoundAgain)
{
    Screen screen;
    studyWords(screen, "MOBILE");
    ASSERT_TRUE(screen.press("ibeDictionary"));
    ASSERT_TRUE(screen.press("txtWord"));
    screen.type("Climb");
    ASSERT_TRUE(screen.press("ibeSearch"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("기어오르다"); }));
    ASSERT_TRUE(screen.press("ibeAddWord"));
    EXPECT_TRUE(isTold(screen, "단어장에 추가 하였습니다."));
    ASSERT_TRUE(screen.press("ibeAddWord"));
    EXPECT_TRUE(isTold(screen, "이미 추가한 단어입니다."));
    // One entry alone, the learner's id 101 and the word: a second press that stored the word
    // again would add another after a comma. The word typed as Climb is kept in small letters.
    EXPECT_EQ(screen.academy.value("select group_concat(USER_RAWID || WORD_EN) from USER_WORD_NOTE_TRX"), "101climb");

    ASSERT_TRUE(screen.press("ibeAddingWord"));
    EXPECT_FALSE(screen.reads("기어오르다"));
    ASSERT_TRUE(screen.press("word"));
    EXPECT_TRUE(screen.waitFor([&] { return screen.reads("기어오르다"); }));
    ASSERT_TRUE(screen.press("ibeAddingWord"));
    ASSERT_TRUE(screen.press("delete"));
    EXPECT_FALSE(screen.reads("climb"));
    EXPECT_TRUE(sideWindow());
}

TEST(Panels, WhatALearnerWritesArrivesAsItIs)
{
    // Quotes, line breaks, tags, a backslash, a percent sign and things that look like escapes:
    // text that markup, SQL or formatting could alter on its way. The rows must hold it character
    // by character.
    const QString text = " \"left\"는 왜\n'왼쪽' <b>100%</b>가\\ 아닌가요? ##lt; &amp;\n\n?";
    Screen screen;
    studyWords(screen, "PC");
    ASSERT_TRUE(screen.press("ibeQuestion"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("김소라 선생님"); }));
    // The title has the keys as soon as the panel is ready, so it is typed without a press; the
    // contents field has to be pressed first.
    screen.type("'left' & <뜻>");
    ASSERT_TRUE(screen.press("taContents"));
    screen.type(text);
    ASSERT_TRUE(screen.press("ibeSend"));
    EXPECT_TRUE(isTold(screen, "전송 되었습니다."));
    EXPECT_FALSE(sideWindow());
    EXPECT_EQ(screen.academy.value("select TITLE from MAIL_BOX_TRX where SENDER_RAWID = 101"), "'left' & <뜻>");
    EXPECT_EQ(screen.academy.value("select NOTE from MAIL_BOX_TRX where SENDER_RAWID = 101"),
        "도서명 : 그림 단어장\n회차명 : A Rainy Day\n\n" + text);

    ASSERT_TRUE(screen.press("ibeBugReport"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("화면이 이상해요"); }));
    screen.type(text);
    ASSERT_TRUE(screen.press("ibeSend"));
    EXPECT_TRUE(isTold(screen, "버그신고가 접수되었습니다."));
    EXPECT_EQ(screen.academy.value("select BUG_TYPE_CD || BUG from BUG_RPT where USER_RAWID = 101"),
        "01학습툴 [Qt ver.]\n" + text);
}

TEST(Panels, TheVolumeIsKeptAndHeardAfterARestart)
{
    Screen screen;
    studyWords(screen, "PC");
    ASSERT_TRUE(screen.press("ibeSetting"));
    const QQuickItem *slider = screen.find("volumeSlider");
    // The track begins 15 pixels from either end, so a volume of 0.3 lies at 15 + 0.3 * (width -
    // 30); a slider 230 wide would be pressed at 75.
    screen.pressAt(slider->mapToScene({15 + 0.3 * (slider->width() - 30), slider->height() / 2}));
    EXPECT_NEAR(SoundMixer::instance().volume(), 0.3, 0.005);
    // The volume really reached may differ a little from 0.3, and the comparisons after the
    // restart are exact, so it is noted before the mute sets it to 0.
    const double volume = SoundMixer::instance().volume();
    ASSERT_TRUE(screen.press("btnPlayMute"));
    EXPECT_EQ(SoundMixer::instance().volume(), 0);

    // The new study must bring back the volume from before the mute, not the 0 that the mixer had
    // last.
    studyWords(screen, "PC");
    EXPECT_EQ(SoundMixer::instance().volume(), volume);
    ASSERT_TRUE(screen.press("ibeSetting"));
    EXPECT_EQ(screen.find("volumeSlider")->property("value"), 100 * volume);
}
