#include "controls/SpinButtonLogic.h"

#include <gtest/gtest.h>

namespace
{

/// A spin button over 1 to 5 that writes down what it tells.
struct Spin : SpinButtonLogic {
    explicit Spin(double value)
    {
        setMaxValue(5);
        setMinValue(1);
        fluctuationUnit = 1;
        setText(value);
        connect(this, &SpinButtonLogic::decreaseButtonClick, this, [this] { told += "-" + displayText; });
        connect(this, &SpinButtonLogic::increaseButtonClick, this, [this] { told += "+" + displayText; });
    }
    QString told;
};

} // namespace

TEST(SpinButton, StepsWithinItsRangeAndTellsAfterwards)
{
    struct Case {
        const char *name;
        double start;
        bool isRotation;
        void (SpinButtonLogic::*click)();
        QString shown;
        QString told;
    };
    for (const auto &[name, start, isRotation, click, shown, told] : {
             Case{"a step", 3, false, &SpinButtonLogic::increase, "4/5", "+4/5"},
             Case{"held at the end", 5, false, &SpinButtonLogic::increase, "5/5", ""},
             Case{"round the end", 5, true, &SpinButtonLogic::increase, "1/5", "+1/5"},
             Case{"round the start", 1, true, &SpinButtonLogic::decrease, "5/5", "-5/5"},
             Case{"a value above the range", 7, false, &SpinButtonLogic::decrease, "1/5", ""},
         }) {
        Spin spin(start);
        spin.isRotation = isRotation;
        (spin.*click)();
        EXPECT_EQ(spin.displayText, shown) << name;
        EXPECT_EQ(spin.told, told) << name;
    }
}

TEST(SpinButton, ItsButtonsRestWhileItIsNotInUse)
{
    Spin spin(3);
    spin.setIsUsing(false);
    spin.increase();
    EXPECT_EQ(spin.text(), 3);
    EXPECT_FALSE(spin.increaseButtonEnable || spin.decreaseButtonEnable);
    spin.setIsUsing(true);
    EXPECT_TRUE(spin.increaseButtonEnable && spin.decreaseButtonEnable);
}

TEST(SpinButton, WritesTitleAndDecimalsWhenItShowsNoProgress)
{
    Spin spin(3);
    spin.isProgressStatus = false;
    spin.setTitle("Script");
    EXPECT_EQ(spin.displayText, "3/5"); // until the value changes
    spin.dataBinding(9);
    EXPECT_EQ(spin.displayText, "Script 9");
    spin.setPrecision(1);
    spin.fluctuationUnit = 0.1;
    spin.setText(1.7);
    spin.increase();
    EXPECT_EQ(spin.text(), 1.8);
    EXPECT_EQ(spin.displayText, "Script 1.8");
    spin.isDisplayTxt = true;
    spin.increase();
    EXPECT_EQ(spin.displayText, "Script ");
}

TEST(SpinButton, TakesItsValueBeforeTheRangeThatHoldsIt)
{
    Spin spin(10);
    EXPECT_EQ(spin.text(), 1);
    spin.setMaxValue(12);
    EXPECT_EQ(spin.displayText, "10/12");

    SpinButtonLogic fresh;
    fresh.setMaxValue(12);
    EXPECT_EQ(fresh.displayText, "0/12");
    fresh.setMinValue(1);
    fresh.setMaxValue(0);
    EXPECT_EQ(fresh.displayText, "") << "there is nothing to count yet";
}
