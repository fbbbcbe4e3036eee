#pragma once

#include <QList>
#include <QString>

#include <memory>

enum class SoundEnd { None, SoundOver, RangeOver, Stopped, Replaced };

struct PlayedSound {
    QString file;
    double from; ///< milliseconds, as `to`
    double to = -1;
    SoundEnd end = SoundEnd::None; ///< None = it still plays
};

/// Writes down all that plays while it lives, in the order in which it began.
class SoundJournal
{
public:
    SoundJournal();
    ~SoundJournal();
    SoundJournal(const SoundJournal &) = delete;
    SoundJournal &operator=(const SoundJournal &) = delete;

    QList<PlayedSound> sounds() const;

private:
    friend class SoundMixer;
    QList<std::shared_ptr<PlayedSound>> m_sounds;
};
