#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <QGuiApplication>
#include <private/qinputmethod_p.h>
#include <qpa/qplatforminputcontext.h>

#include <gtest/gtest.h>

namespace
{

/// Covers the lower half of the screen.
class Keyboard : public QPlatformInputContext
{
public:
    Keyboard() { QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = this; }
    ~Keyboard() override { QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = nullptr; }

    void setVisible(bool isVisible)
    {
        m_isVisible = isVisible;
        emitKeyboardRectChanged();
        emitInputPanelVisibleChanged();
    }
    bool isInputPanelVisible() const override { return m_isVisible; }
    QRectF keyboardRect() const override { return m_isVisible ? QRectF(0, 376, 1280, 376) : QRectF(); }

private:
    bool m_isVisible = false;
};

} // namespace

TEST(Keyboard, CoversNothingThatIsTypedInto)
{
    Keyboard keyboard;
    Shown shown(R"(
        LineField { objectName: "upper"; y: 100; width: 200; height: 50 }
        LineField { objectName: "lower"; y: 650; width: 200; height: 50 })");
    const auto endsWithin = [&shown](const char *field, double top, double bottom) {
        const QQuickItem &item = *shown.item(field);
        return waitUntil([&] {
            const double end = item.mapToScene({0, item.height()}).y();
            return end > top && end < bottom;
        });
    };
    shown.item("lower")->forceActiveFocus();
    keyboard.setVisible(true);
    EXPECT_TRUE(endsWithin("lower", 360, 376));
    shown.item("upper")->forceActiveFocus();
    EXPECT_TRUE(endsWithin("upper", 149, 151));
    shown.item("lower")->forceActiveFocus();
    EXPECT_TRUE(endsWithin("lower", 360, 376));
    keyboard.setVisible(false);
    EXPECT_TRUE(endsWithin("lower", 699, 701));
}

TEST(Keyboard, MovesNothingBelowAFinger)
{
    Keyboard keyboard;
    Shown shown(R"(LineField { objectName: "field"; y: 650; width: 200; height: 50 })");
    const auto isMoved = [&] { return shown.item("field")->mapToScene({}).y() < 600; };
    shown.picture();
    shown.touch(0, 100, 675);
    shown.item("field")->forceActiveFocus();
    keyboard.setVisible(true);
    EXPECT_FALSE(waitUntil(isMoved, 500));
    shown.lift(0, 100, 675);
    EXPECT_TRUE(waitUntil(isMoved));
}
