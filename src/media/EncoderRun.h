#pragma once

#include "foundation/Clock.h"
#include "foundation/Setting.h"

#include <QProcess>
#include <QTemporaryDir>

#include <optional>

/// The installed MP3 encoder, a program of its own.
inline Setting<QString> mp3EncoderSetting{"mp3_encoder", QStringLiteral("lame")};

/// One run of the encoder, which makes a copy of a sound file in the temporary folder. Copy and run die with this
/// object.
class EncoderRun : public QObject
{
public:
    using Call = std::function<void(bool succeeded)>;

    /// Empty when none is installed.
    static QString program();

    /// The call comes once, later.
    EncoderRun(const QString &source, const QString &copyName, QStringList options, Call call);
    ~EncoderRun() override;

    QString copy() const { return m_copy; }

private:
    void finish(bool succeeded);

    const QTemporaryDir m_folder;
    const QString m_copy;
    const Call m_call;
    QProcess *const m_process;
    std::optional<Clock::Hold> m_hold;
};
