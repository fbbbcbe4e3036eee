#include "popups/NoticePopup.h"
#include "popups/PopupLayer.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(NoticePopup, ClosesByItselfOnlyWithoutAButton)
{
    struct Case {
        bool useConfirmButton;
        bool usingCustom;
        int closeTime;
        bool isStillOpen;
    };
    MovedClock clock;
    for (const auto &[useConfirmButton, usingCustom, closeTime, isStillOpen] :
        {Case{false, false, 1000, false}, {true, false, 1000, true}, {false, true, 1000, true}, {false, false, 0, true},
            {false, false, 1500, true}}) {
        NoticePopup notice;
        QVariantList commits;
        QObject::connect(&notice, &Popup::closed, [&](bool commit) { commits.append(commit); });
        notice.useConfirmButton = useConfirmButton;
        notice.usingCustom = usingCustom;
        notice.closeTime = closeTime;
        notice.open(Popup::Owner::Application);
        EXPECT_TRUE(NoticePopup::isPopup());
        clock.advance(999);
        EXPECT_TRUE(notice.isOpen());
        clock.advance(1);
        EXPECT_EQ(notice.isOpen(), isStillOpen) << useConfirmButton << usingCustom << closeTime;
        EXPECT_EQ(commits, isStillOpen ? QVariantList() : QVariantList{true});
        notice.close();
        EXPECT_FALSE(NoticePopup::isPopup());
    }
}

TEST(NoticePopup, OpenedInOneCallStaysUntilItsButtonIsPressed)
{
    MovedClock clock;
    Shown shown;
    int closed = 0;
    {
        QObject gone;
        NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::WARNING_MODE, "잠시 후 다시 시도해 주세요.", {},
            {&gone, [&] { closed += 100; }});
    }
    NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::DIRECTION_MODE, "단어를 골라 보세요.", "시작합니다.",
        {&shown.root(), [&] { ++closed; }});
    clock.advance(60'000);
    EXPECT_EQ(PopupLayer::instance().rowCount(), 2);
    PopupLayer::instance().popups().first()->close();
    shown.pressIn("btnConfirm");
    EXPECT_EQ(PopupLayer::instance().rowCount(), 0);
    EXPECT_EQ(closed, 1);
}

TEST(NoticePopup, IsNeverHigherThanTheScreen)
{
    Shown shown;
    QString paragraph;
    while (paragraph.size() < 900)
        paragraph += "the lion woke up and caught him ";
    for (const auto &[top, bottom] : {std::pair<QString, QString>{paragraph, "단어장에 추가 하였습니다."},
             {"단어", paragraph}, {paragraph, paragraph}, {QString(900, u'a'), {}}}) {
        NoticePopup notice;
        notice.useConfirmButton = true;
        notice.topText = top;
        notice.bottomText = bottom;
        notice.open(Popup::Owner::LearningArea);
        shown.picture();
        const QQuickItem &button = *shown.item("btnConfirm");
        EXPECT_LT(button.mapToScene(button.boundingRect().bottomRight()).y(), 690);
        const QQuickItem &told = *shown.item(top.size() > bottom.size() ? "labTopText" : "labBottomText");
        EXPECT_GT(told.height(), 150);
        EXPECT_LE(told.property("contentHeight").toDouble(), told.height());
    }
}

TEST(NoticePopup, TellsWhichOfItsOwnButtonsWasPressedBeforeItCloses)
{
    MovedClock clock;
    Shown shown;
    for (const int index : {-1, 1, 2}) {
        clock.advance(1000);
        NoticePopup notice;
        QStringList told;
        QObject::connect(&notice, &NoticePopup::FirstCustomCase, [&] { told += "first"; });
        QObject::connect(&notice, &NoticePopup::SecondCustomCase, [&] { told += "second"; });
        QObject::connect(&notice, &NoticePopup::popupCloseEvent, [&] { told += "closes"; });
        QObject::connect(&notice, &Popup::closed, [&] { told += "closed"; });
        notice.useConfirmButton = true;
        notice.usingCustom = true;
        notice.usingCustomButtonIndex = index;
        notice.open(Popup::Owner::Application);
        EXPECT_FALSE(shown.shows("btnConfirm"));
        EXPECT_EQ(shown.shows("btnCustom1"), index != 2);
        EXPECT_EQ(shown.shows("btnCustom2"), index != 1);
        shown.pressIn(index == 1 ? "btnCustom1" : "btnCustom2");
        EXPECT_EQ(told, QStringList({index == 1 ? "first" : "second", "closes", "closed"}));
    }
}
