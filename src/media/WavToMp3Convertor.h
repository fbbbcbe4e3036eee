#pragma once

#include "media/EncoderRun.h"

/// Encodes recordings, and encodes MP3 files of a low sample rate again at 44.1 kHz, in place.
/// Not used by the application.
class WavToMp3Convertor : public QObject
{
public:
    void setOptions(const QString &option) { m_option = option; }
    void setInput(const QString &path) { m_input = path; }
    void setOutput(const QString &path) { m_output = path; }

    /// Starts the encoder on input and output. Nothing waits for it.
    void run();
    /// Tells nobody how it ended: the file is either as it was, or whole and at 44.1 kHz.
    void sampleRateCheckAndChange(const QString &path)
    {
        change(path, [] {});
    }

    /// The same; the call comes when the file needs no more work, at once if it never did.
    void change(const QString &path, std::function<void()> call);

private:
    QString m_option = QStringLiteral("-V2");
    QString m_input;
    QString m_output;
    std::unique_ptr<EncoderRun> m_run;
};
