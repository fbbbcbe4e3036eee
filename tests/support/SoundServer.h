#pragma once

#include "support/MovedClock.h"

#include <gtest/gtest.h>

#include <QLocalSocket>
#include <QProcess>
#include <QStandardPaths>
#include <QTemporaryDir>
#include <QThread>

#include <atomic>
#include <csignal>
#include <thread>

/// A sound server of its own, whose speaker swallows the sound in real time and whose microphone hears a tone.
class SoundServer
{
public:
    SoundServer()
    {
        qputenv("PULSE_SERVER", "unix:" + m_folder.filePath("sound").toUtf8());
        for (const char *folder : {"XDG_RUNTIME_DIR", "PULSE_STATE_PATH"}) // what the desktop's own keeps is left alone
            qputenv(folder, m_folder.path().toUtf8());
        start();
    }
    ~SoundServer() { kill(); }

    /// It isn't installed where it would drive out the desktop's own.
    static bool isMissing() { return QStandardPaths::findExecutable("pulseaudio").isEmpty(); }

    void start()
    {
        if (isMissing())
            return;
        const QString socket = m_folder.filePath("sound");
        QFile::remove(socket);
        m_process.start("pulseaudio",
            {"-n", "--daemonize=no", "--exit-idle-time=-1", "--use-pid-file=no", "-L", "module-null-sink", "-L",
                "module-sine-source", "-L", "module-native-protocol-unix auth-anonymous=1 socket=" + socket});
        // the socket is there before anybody listens at it
        EXPECT_TRUE(waitUntil([&] {
            QLocalSocket client;
            client.connectToServer(socket);
            return client.waitForConnected();
        }));
    }
    void kill()
    {
        m_process.kill();
        m_process.waitForFinished();
    }
    /// It no longer answers.
    void freeze() const
    {
        ASSERT_GT(m_process.processId(), 0) << "there is no sound server; 0 would stop the tests";
        ::kill(pid_t(m_process.processId()), SIGSTOP);
    }
    /// It answers nobody for this long, as while it wakes a device up.
    void wakeDevice(int ms)
    {
        m_waking = {};
        m_isWaking = true;
        freeze();
        m_waking = std::jthread([this, id = pid_t(m_process.processId()), ms] {
            QThread::msleep(ms);
            m_isWaking = false;
            ::kill(id, SIGCONT);
        });
    }
    bool isWaking() const { return m_isWaking; }

    /// With the words of `pactl`. Returns its answer.
    static QByteArray control(const QString &words)
    {
        QProcess pactl;
        pactl.start("pactl", words.split(' '));
        pactl.waitForFinished();
        return pactl.readAllStandardOutput();
    }

private:
    const QTemporaryDir m_folder;
    QProcess m_process;
    std::atomic_bool m_isWaking = false;
    std::jthread m_waking;
};
