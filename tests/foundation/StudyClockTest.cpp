#include "foundation/StudyClock.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(StudyClock, GoesOnExactlyWhereItStood)
{
    MovedClock clock;
    StudyClock &study = StudyClock::instance();
    QObject owner;
    QStringList calls;
    const auto note = [&](const QString &call) { return [&calls, call] { calls.append(call); }; };
    const qint64 start = study.milliseconds();
    study.later(1000, &owner, note("first"));
    study.later(1500, &owner, note("second"));
    study.every(400, &owner, note("beat"));
    Clock::Timer cancelled = study.later(1000, &owner, note("cancelled"));
    auto gone = std::make_unique<QObject>();
    study.later(1000, gone.get(), note("gone"));
    clock.advance(900);
    {
        const StudyClock::Standstill notice;
        auto question = std::make_unique<StudyClock::Standstill>();
        study.later(50, &owner, note("begun meanwhile"));
        study.cancel(cancelled);
        gone.reset();
        clock.advance(60'000);
        question.reset();
        clock.advance(60'000);
        EXPECT_EQ(calls, QStringList({"beat", "beat"}));
        EXPECT_EQ(study.milliseconds() - start, 900);
    }
    clock.advance(99);
    EXPECT_EQ(calls.mid(2), QStringList({"begun meanwhile"}));
    clock.advance(501);
    EXPECT_EQ(calls.mid(3), QStringList({"first", "beat", "second"}));
    EXPECT_EQ(study.milliseconds() - start, 1500);
}
