#include "media/DefaultEffectEnum.h"
#include "popups/VariableCountDown1.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

/// What a count-down tells, as "seconds since its start: what".
template <typename CountDown> class Told : public CountDown
{
public:
    Told()
    {
        this->setProperty("pictureWidth", 60);
        QObject::connect(this, &VariableCountDown::endCountDown, [this] { note("end"); });
        QObject::connect(this, &VariableCountDown::countDownAlert, [this] { note("alert"); });
    }
    void note(const char *what) { told += QString("%1 %2").arg(clock.milliseconds() / 1000).arg(what); }

    MovedClock clock;
    QStringList told;
};

} // namespace

TEST(VariableCountDown, CountsToItsEndAndShortensItsPicture)
{
    struct Case {
        int seconds;
        const char *format;
        bool isOverTime5;
        QStringList told;
        double width;
        const char *lastText;
    };
    for (const auto &[seconds, format, isOverTime5, told, width, lastText] : {
             Case{5, "S", false, {"2 alert", "5 end"}, 12, "1"},
             Case{15, "SS", true, {"12 alert", "15 end"}, 12, "01"},
             Case{1, "S", false, {"1 end"}, 60, "1"},
             Case{0, "S", false, {"1 end"}, 60, "0"},
             Case{60, "mm:ss", false, {"61 end"}, 60, "00:00"},
             Case{5, "?", false, {}, 60, "05"},
         }) {
        Told<VariableCountDown> countDown;
        countDown.setCountDownVal(seconds);
        countDown.countDownFormat = format;
        countDown.isOverTime5 = isOverTime5;
        countDown.alertTime = 3;
        countDown.countDownStart();
        countDown.clock.advance(100'000);
        EXPECT_EQ(countDown.told, told);
        EXPECT_EQ(countDown.progressWidth(), width);
        EXPECT_EQ(countDown.text(), lastText);

        countDown.reSet(false);
        countDown.clock.advance(100'000);
        EXPECT_EQ(countDown.told, told);
        EXPECT_EQ(countDown.progressWidth(), 60);
        EXPECT_EQ(countDown.countDownVal(), seconds);
    }
}

TEST(VariableCountDown, GoesOnAtOnceAfterAPauseButNeverTwiceASecond)
{
    Told<VariableCountDown> countDown;
    countDown.countDownStart();
    countDown.clock.advance(1000);
    EXPECT_EQ(countDown.text(), "4");
    countDown.countDownPause();
    countDown.clock.advance(300);
    countDown.countDownResome();
    EXPECT_EQ(countDown.text(), "3");
    countDown.clock.advance(999);
    EXPECT_EQ(countDown.text(), "3");
    countDown.clock.advance(1);
    EXPECT_EQ(countDown.text(), "2");
    countDown.countDownPause();
    countDown.clock.advance(10'000);
    EXPECT_EQ(countDown.text(), "2");
}

TEST(VariableCountDown, CountsOnWhenItsPictureCannotBeCut)
{
    for (const double width : {0., 12.}) {
        Told<VariableCountDown> countDown;
        countDown.setProperty("pictureWidth", width);
        countDown.countDownStart();
        countDown.clock.advance(5000);
        EXPECT_EQ(countDown.told, QStringList("5 end"));
        EXPECT_EQ(countDown.progressWidth(), width);
    }
}

TEST(VariableCountDown1, LosesADotForEachPartOfItsTime)
{
    struct Case {
        int seconds, limit;
        double width;
        const char *text;
    };
    for (const auto &[seconds, limit, width, text] :
        {Case{30, 30, 12, "01"}, {50, 50, 12, "01"}, {9, 9, 120, "01"}, {30, -1, 120, "∞"}}) {
        Told<VariableCountDown1> countDown;
        countDown.setProperty("pictureWidth", 120);
        countDown.setCountDownVal(seconds);
        countDown.limitTime = limit;
        countDown.countDownFormat = "SSS";
        countDown.countDownStart();
        countDown.clock.advance(100'000);
        EXPECT_EQ(countDown.told, QStringList(QString("%1 end").arg(seconds)));
        EXPECT_EQ(countDown.progressWidth(), width);
        EXPECT_EQ(countDown.text(), text);
    }
}
