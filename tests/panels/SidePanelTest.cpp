#include "panels/BugReport.h"
#include "panels/DictionaryMobile.h"
#include "panels/FontSize.h"
#include "panels/KXPoint.h"
#include "panels/Question.h"
#include "panels/SettingPanel.h"
#include "panels/WordList.h"

#include "globals/CodeManager.h"
#include "media/SoundMixer.h"
#include "popups/PopupLayer.h"
#include "popups/Shown.h"
#include "records/TestStudy.h"
#include "support/MovedClock.h"
#include "support/SoundPlatform.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

TEST(FontSize, TellsEachChoiceAndCloses)
{
    meetSoundPlatform();
    FontSize panel;
    QList<double> chosen;
    int closes = 0;
    QObject::connect(&panel, &FontSize::chosen, [&](double size) { chosen.append(size); });
    QObject::connect(&panel, &SidePanel::Close, [&] { ++closes; });
    EXPECT_EQ(panel.fontSize(), 24);
    panel.choose(32);
    panel.choose(32);
    EXPECT_EQ(chosen, QList<double>({32, 32}));
    EXPECT_EQ(closes, 2);
    EXPECT_EQ(panel.fontSize(), 32);
}

TEST(Setting, AMuteKeepsTheVolumeFromBefore)
{
    meetSoundPlatform();
    SettingPanel panel;
    panel.setSpeakerVolume(30);
    panel.toggleSound();
    EXPECT_EQ(panel.speakerVolume(), 0);
    EXPECT_EQ(SoundCheck::volume(), 30); // also after a restart
    panel.toggleSound();
    EXPECT_EQ(panel.speakerVolume(), 30);
    panel.toggleSound();
    panel.setSpeakerVolume(60);
    EXPECT_FALSE(panel.property("isSoundMute").toBool());
    panel.setSpeakerVolume(0);
    EXPECT_TRUE(panel.property("isSoundMute").toBool());

    panel.setEffectVolume(0);
    EXPECT_TRUE(SettingPanel::isEffectMute());
    panel.setEffectVolume(40);
    panel.toggleEffects();
    EXPECT_EQ(SettingPanel::effectVolume(), 0);
    panel.toggleEffects();
    EXPECT_EQ(SettingPanel::effectVolume(), 40);
}

TEST(Dictionary, FindsAWordAndPutsItIntoTheNotesOnce)
{
    meetSoundPlatform();
    TestAcademy academy;
    const TestStudy study("MVC MVCCU/VCCU");
    DictionaryMobile panel;
    const auto lookUp = [&panel](const QString &word) {
        panel.lookUp(word);
        waitUntil([&panel] { return !panel.property("heading").toString().isEmpty(); });
        return panel.property("heading").toString();
    };
    EXPECT_EQ(lookUp(" Climb "), " Climb ");
    EXPECT_FALSE(panel.property("parts").toList().isEmpty());
    EXPECT_EQ(lookUp("100%"), "사전에 없는 단어입니다.");
    panel.lookUp("light");
    panel.text = "lightly"; // typed on before the answer
    waitUntil([&panel] { return !panel.property("heading").toString().isEmpty(); });
    EXPECT_EQ(panel.property("heading"), "light");

    const auto notice = [] {
        const QString text = PopupLayer::instance().popups().last()->property("bottomText").toString();
        PopupLayer::instance().popups().last()->close();
        return text;
    };
    lookUp("climb");
    panel.addWord();
    EXPECT_EQ(notice(), "단어장에 추가 하였습니다.");
    panel.addWord();
    EXPECT_EQ(notice(), "이미 추가한 단어입니다.");
    EXPECT_EQ(WordList::words(), QStringList("climb"));
}

TEST(SidePanels, AreEmptyBeforeThereIsAStudy)
{
    AppGlobalInfos::getInstance().setCurrentUser(nullptr);
    AppGlobalInfos::getInstance().setLearningManager(nullptr);
    KXPoint points;
    Question question;
    BugReport fault;
    points.initData();
    question.initData();
    fault.initData();
    EXPECT_EQ(points.property("total"), 0);
    EXPECT_EQ(question.property("unitName"), "");
    fault.text = "?";
    fault.send();
    ASSERT_EQ(PopupLayer::instance().popups().size(), 1);
    EXPECT_EQ(PopupLayer::instance().popups().first()->property("bottomText"), "필수 입력입니다.");
}

TEST(KXPoint, AnnouncesGroupsThatAreOutOfSight)
{
    AppGlobalInfos::getInstance().setCodeManager(std::make_unique<CodeManager>());
    const auto isAnnounced = [](const QString &menu) {
        const TestStudy study(menu);
        KXPoint panel;
        panel.initData();
        Shown shown("id: stage; property var points; KXPointView { panel: stage.points }"
                    "InitialFadeScrollerSkin { objectName: 'other'; width: 9; height: 9 }",
            {{"points", QVariant::fromValue(&panel)}}, "panels");
        const auto isBarShown = [&shown](const char *name) {
            return shown.item(name)->property("verticalScrollBar").value<QQuickItem *>()->isVisible();
        };
        waitUntil([&] { return !isBarShown("other"); }); // which only shows itself at first
        return isBarShown("groups");
    };
    EXPECT_FALSE(isAnnounced("A A1/VCCU\nB B1/VCCU\nC C1/VCCU\nD D1/VCCU\nE E1/VCCU\nF F1/VCCU"));
    EXPECT_TRUE(isAnnounced("A A1/VCCU\nB B1/VCCU\nC C1/VCCU\nD D1/VCCU\nE E1/VCCU\nF F1/VCCU\nG G1/VCCU"));
}

TEST(Question, GoesToTheChosenTutorAndStaysWhenItWasNotTaken)
{
    meetSoundPlatform();
    TestAcademy academy;
    const TestStudy study("MVC MVCCU/VCCU");
    const auto notice = [] {
        waitUntil([] { return !PopupLayer::instance().popups().isEmpty(); });
        const QString text = PopupLayer::instance().popups().last()->property("topText").toString();
        PopupLayer::instance().popups().last()->close();
        return text;
    };
    Question panel;
    int closes = 0;
    QObject::connect(&panel, &SidePanel::Close, [&] { ++closes; });
    panel.initData();
    ASSERT_TRUE(waitUntil([&] { return !panel.property("choices").toStringList().isEmpty(); }));
    panel.title = " left의 뜻";
    panel.text = " \n";
    panel.send();
    EXPECT_EQ(notice(), "수신자, 제목, 내용은");
    panel.text = "100% '왼쪽'인가요?\n?";
    panel.send();
    panel.send(); // it is on its way
    EXPECT_EQ(notice(), "질문 내용이");
    EXPECT_EQ(closes, 1);
    EXPECT_EQ(academy.value("select count(*) || TITLE || NOTE from MAIL_BOX_TRX where SENDER_RAWID = 101"),
        "1 left의 뜻도서명 : \n회차명 : A Day\n\n100% '왼쪽'인가요?\n?");

    const auto writeAnew = [&] {
        panel.initData();
        waitUntil([&] { return !panel.property("choices").toStringList().isEmpty(); });
        panel.title = panel.text = "?";
    };
    writeAnew();
    panel.send();
    panel.onRemove(); // before the answer, which is not for the next opening
    writeAnew();
    EXPECT_FALSE(panel.isSending());
    EXPECT_TRUE(PopupLayer::instance().popups().isEmpty());

    academy.fall();
    panel.send();
    EXPECT_EQ(notice(), "보내지 못했습니다.");
    EXPECT_EQ(closes, 1);
    EXPECT_EQ(panel.text, "?");
}
