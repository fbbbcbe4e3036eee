#pragma once

#include "media/ANEWavRecorder.h"
#include "media/Microphone.h"
#include "pages/speaking/SpeakingPage.h"
#include "server/RecordServer.h"
#include "study/PageTest.h"
#include "support/TestSounds.h"

#include <QTemporaryDir>

/// A page that hears somebody speak, and a server that judges it.
struct SpeakingTest : PageTest {
    SpeakingTest()
    {
        QDir(folder.path()).mkdir("microphone");
        QFile::copy(makeSound("voice.wav", 4000), folder.filePath("microphone/voice.wav"));
        setMicrophone(true);
    }

    void setMicrophone(bool isThere) { microphoneFolderSetting.set(isThere ? folder.filePath("microphone") : "/none"); }
    /// The next recording begins only when the microphone has woken up.
    void letMicrophoneSleep(speaking::SpeakingPage &page)
    {
        const auto wake = [this, &page, sleeps = true]() mutable {
            if (page.attempt()->isRecording() && std::exchange(sleeps, false))
                clock.advance(2500);
        };
        QObject::connect(page.attempt(), &speaking::Attempt::recordingChanged, &page, wake);
    }
    /// Sentences of three seconds each.
    static std::shared_ptr<DefaultStudyInfo> stepWith(const QStringList &sentences)
    {
        const auto step = std::make_shared<DefaultStudyInfo>();
        step->kxTexts = linesOf(sentences, 3);
        return step;
    }

    /// What the learner is told next; nothing when it never comes.
    QString nextNotice()
    {
        QString told;
        clock.advanceUntil([&] { return !(told = notice()).isEmpty(); });
        return told;
    }

    const QTemporaryDir folder;
    int score = 70; ///< of every word that has none of its own; 0 when nobody speaks
    QHash<QString, int> scores;
    QStringList judged; ///< the words of each recording
    /// Without it nothing is judged.
    std::unique_ptr<RecordServer> server = makeServer();

    std::unique_ptr<RecordServer> makeServer()
    {
        auto made = std::make_unique<RecordServer>(
            folder.filePath("speech"), QHostAddress::LocalHost, 0, [this](const QString &, const QStringList &words) {
                judged.append(words.join(' '));
                QList<int> result;
                for (const QString &word : words)
                    result.append(scores.value(word, score));
                return result;
            });
        recognitionServerHost.set("127.0.0.1");
        recognitionServerPort.set(made->serverPort());
        return made;
    }
};
