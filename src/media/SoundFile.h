#pragma once

#include "media/SoundSource.h"

#include <QObject>

#include <functional>
#include <memory>

/// A sound file that is ready to play from any place: its compressed data is in memory and decoded only where it is
/// read. Whatever its own rate and channels, it reads as 44.1 kHz stereo.
class SoundFile
{
public:
    /// No sound.
    SoundFile() = default;
    /// Opens a local path or address, a resource or an "http" address; no sound when nothing there can be played.
    static SoundFile open(const QString &path);
    /// The same in another thread. The call comes later, and not at all when the owner has gone.
    static void load(const QString &path, QObject *owner, std::function<void(SoundFile)> call);

    explicit operator bool() const { return m_content != nullptr; }
    /// In milliseconds.
    double length() const;
    /// Every reader reads for itself.
    std::unique_ptr<SoundSource> read() const;

private:
    struct Content;
    class Reader;
    std::shared_ptr<const Content> m_content;
};
