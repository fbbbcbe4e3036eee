#include "globals/AppGlobalInfos.h"
#include "journeys/Screen.h"
#include "popups/NoticePopup.h"
#include "popups/PopupLayer.h"

#include <QGuiApplication>
#include <QScreen>

#include <gtest/gtest.h>
#include <private/qhighdpiscaling_p.h>

TEST(Start, WhatCannotBeStudiedIsToldAndEndsTheRun)
{
    Screen screen;
    const struct {
        Screen::Call call;
        const char *notice;
    } cases[]{
        {{.contents = "1"}, "알 수 없는 컨텐츠 입니다."},
        {{.homework = "1"}, "숙제정보를 갖고 오지 못했습니다."},
        {{.homework = "9002"}, "학습 정보를 가지고 올 수 없습니다."}, // of another contents
        {{.homework = "9001", .essay = "1"}, "ESSAY 정보를 읽어 오지 못했습니다."},
        {{.user = "nobody"}, "네트워크가 불안하거나 알 수 없는 이용자 입니다."},
    };
    for (const auto &example : cases) {
        SCOPED_TRACE(example.notice);
        screen.start(example.call);
        ASSERT_TRUE(screen.waitFor([&] { return screen.reads(example.notice); }));
        ASSERT_TRUE(screen.press("btnConfirm"));
        EXPECT_TRUE(screen.hasEnded());
    }
}

TEST(Start, AServerThatFallsMeanwhileIsToldOnce)
{
    Screen screen;
    screen.start({});
    ASSERT_TRUE(waitUntil([] { return AppGlobalInfos::getInstance().currentUser() != nullptr; }));
    screen.academy.fall();
    screen.clock.advance(60'000);
    int notices = 0;
    for (const Popup *popup : PopupLayer::instance().popups())
        notices += qobject_cast<const NoticePopup *>(popup) != nullptr;
    EXPECT_EQ(notices, 1);
}

TEST(Start, WhatIsShownFitsTheScreenWhenTheDesktopsScaleChanges)
{
    Screen screen;
    screen.start({});
    ASSERT_TRUE(screen.waitFor([&] { return screen.sees("btnClose"); }));
    QScreen &display = *QGuiApplication::primaryScreen();
    const QQuickItem *stage = screen.find("btnClose")->window()->contentItem();
    for (const double scale : {1.25, 1.0}) {
        screen.clock.advance(5000); // until nothing moves, and no frame is drawn
        QHighDpiScaling::setScreenFactor(&display, scale);
        Q_EMIT display.geometryChanged(display.geometry()); // as the desktop tells it
        EXPECT_TRUE(screen.waitFor([&] { return stage->size() == display.size(); })) << scale;
    }
}
