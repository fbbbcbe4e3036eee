#include "controls/PopupComboBoxLogic.h"
#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

/// A picker that writes down what it raises.
class Picker : public PopupComboBoxLogic
{
public:
    Picker()
    {
        connect(this, &PopupComboBoxLogic::selectedItemChange,
            [this](const QString &key, const QString &label) { raised += key + '=' + label; });
        connect(this, &PopupComboBoxLogic::buttonClick, [this] { raised += "click"; });
    }

    QStringList raised;
};

} // namespace

TEST(PopupComboBox, TellsOnlyOfChoicesThatChangeItsTitle)
{
    Picker picker;
    picker.addItem("20", "20%");
    picker.addItem("-1", "핵심");
    picker.DataBind();
    EXPECT_EQ(picker.title(), "20%");

    picker.pressTitle();
    picker.choose(0);
    EXPECT_FALSE(picker.isSpread());
    picker.pressTitle();
    picker.choose(1);
    picker.enable = false;
    picker.pressTitle();
    EXPECT_FALSE(picker.isSpread());
    EXPECT_EQ(picker.title(), "핵심");
    EXPECT_EQ(picker.raised, QStringList({"click", "click", "-1=핵심"}));

    // by key, which is compared with the title; one that nobody knows empties it
    picker.raised.clear();
    picker.setItem("핵심");
    picker.setItem("20");
    picker.setItem("x");
    EXPECT_EQ(picker.raised, QStringList({"20=20%", "="}));
}

TEST(PopupComboBox, ListsTheOptionsThatItWasBoundTo)
{
    Picker picker;
    picker.addItem("a", "A");
    picker.addItem("b", "B");
    EXPECT_EQ(picker.getItem("b"), "B");
    picker.DataBind();
    picker.addItem("c", "C");
    EXPECT_EQ(picker.labels(), QStringList({"A", "B"}));
    picker.pressTitle();
    picker.removeItem("a");
    EXPECT_FALSE(picker.isSpread());
    EXPECT_EQ(picker.labels(), QStringList({"B", "C"}));
    picker.removeAllItem();
    EXPECT_EQ(picker.itemCnt(), 0);
    picker.addItem("d", "D");
    picker.DataBind();
    EXPECT_EQ(picker.title(), "B");
}

TEST(PopupComboBox, OpensItsListAboveOrBelowItsTitle)
{
    Window window(R"(
        import learningtools.controls
        Item {
            width: 200; height: 300
            PopupComboBox {
                objectName: "picker"
                x: 20; y: 130; width: 100; height: 40
                Component.onCompleted: { addItem("1", "영어"); addItem("2", "한글"); DataBind() }
            }
        })");
    auto *picker = window.root().findChild<PopupComboBoxLogic *>("picker");
    window.picture();
    window.click(50, 150);
    window.picture();
    window.click(50, 110);
    EXPECT_EQ(picker->title(), "한글");
    picker->setProperty("spreadUp", false);
    window.click(50, 150);
    window.picture();
    window.click(50, 190);
    EXPECT_EQ(picker->title(), "영어");
}

TEST(PopupComboBox, LeavesNoListOpenThatCannotBeClosed)
{
    Window window(R"(
        import learningtools.controls
        Item {
            width: 200; height: 300
            PopupComboBox { objectName: "picker"; y: 200 }
        })");
    auto &picker = dynamic_cast<PopupComboBoxLogic &>(*window.item("picker"));
    const QQuickItem &title = *picker.childItems().first();
    struct Case {
        QObject &of;
        const char *property;
    };
    for (const auto &[of, property] : {Case{picker, "isEnabled"}, Case{picker, "visible"},
             Case{window.root(), "enabled"}, Case{window.root(), "visible"}}) {
        picker.pressTitle();
        EXPECT_TRUE(picker.isSpread());
        of.setProperty(property, false);
        EXPECT_FALSE(picker.isSpread()) << property;
        EXPECT_NE(title.state(), "up") << property;
        of.setProperty(property, true);
        EXPECT_EQ(title.state(), "up") << property;
    }
}
