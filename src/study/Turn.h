#pragma once

#include "foundation/StudyClock.h"

#include <memory>

/// What a page has started for the question, word or sentence at hand: delays, requests, effects with an end. All of it
/// dies when the next one begins or the page ends, so that nothing comes after its question has gone.
class Turn
{
public:
    /// Owns what belongs to the current turn.
    QObject *owner() { return m_owner.get(); }
    void later(int ms, Clock::Call call) { StudyClock::instance().later(ms, owner(), std::move(call)); }
    void every(int ms, Clock::Call call) { StudyClock::instance().every(ms, owner(), std::move(call)); }
    /// Ends the turn; another begins.
    void next() { m_owner = std::make_unique<QObject>(); }

private:
    std::unique_ptr<QObject> m_owner = std::make_unique<QObject>();
};
