#pragma once

#include "media/ANEWavRecorder.h"
#include "media/Microphone.h"
#include "server/RecordServer.h"
#include "voice/Speaker.h"
#include "voice/SpeechScorer.h"

#include <QHash>
#include <QTemporaryDir>

/// A learner's voice: the academy's voices speak in place of the microphone, and the real recogniser judges them.
class SpokenVoice
{
public:
    SpokenVoice()
    {
        microphoneFolderSetting.set(m_folder.path());
        recognitionServerHost.set("127.0.0.1");
        recognitionServerPort.set(m_server.serverPort());
    }

    /// What every recording hears from now on; an empty text is silence.
    void say(const QString &text)
    {
        if (!m_spoken.contains(text)) {
            Recording recording = Speaker::speak({text}).first();
            recording.extend(4);
            m_spoken.insert(text, recording.toWave());
        }
        QFile file(m_folder.filePath("voice.wav"));
        file.open(QIODevice::WriteOnly);
        file.write(m_spoken.value(text));
    }

private:
    const QTemporaryDir m_folder;
    const QTemporaryDir m_speech;
    SpeechScorer m_scorer;
    const RecordServer m_server{m_speech.path(), QHostAddress::LocalHost, 0,
        [this](const QString &recording, const QStringList &words) { return m_scorer.score(recording, words); }};
    QHash<QString, QByteArray> m_spoken;
};
