#include "foundation/AppDirInfoExtend.h"
#include "foundation/Chance.h"
#include "foundation/Const.h"
#include "journeys/OfferedFiles.h"
#include "journeys/Program.h"
#include "support/MovedClock.h"
#include "support/SlowLine.h"
#include "support/TestAcademy.h"

#include <QDir>
#include <QDirIterator>
#include <QLockFile>
#include <QThread>

#include <gtest/gtest.h>

#include <sys/file.h>

namespace
{

const QString ResourceList = QStringLiteral("skin|/images/{0}/listed.png|1\r\n");

/// The application as the hub starts it, on the folders of this test.
struct FirstStartTest : testing::Test {
    FirstStartTest()
    {
        Const::machineEnum = MachineEnums::MOBILE;
        offered = offerFiles(academy);
        const QString home = AppDirInfoExtend::instance().serverAppHome();
        offer(home + "/images/ELE/listed.png", "listed");
        offer(home + "/app_resource_list_v2", ResourceList.toUtf8());
    }

    void offer(const QString &serverPath, const QByteArray &content)
    {
        offerFile(academy, serverPath, content);
        offered.insert(serverPath.section("/learningtools/", 1), content);
    }

    std::unique_ptr<QProcess> start() { return start(academy.serverInfo().port); }
    static std::unique_ptr<QProcess> start(quint16 port)
    {
        return startProgram(LEARNINGTOOLS,
            {QString("hub://start?h=127.0.0.1&p=%1&t=S&u=minjun&w=minjun&s=KX&i=&c=1000&k=-1&e=-1&l=ELE").arg(port)});
    }

    /// The last file of a start comes, and by then all others are there.
    void endStart(QProcess &application)
    {
        const QString last = AppDirInfoExtend::instance().clientData() + "/programs/program_list2";
        EXPECT_TRUE(waitUntil([&] { return QFile::exists(last); }));
        application.kill();
        application.waitForFinished();

        offered.remove("app_resource_list_v2"); // it is the local copy now
        const auto files = onDevice();
        EXPECT_EQ(QSet<QString>(files.keyBegin(), files.keyEnd()), QSet<QString>(offered.keyBegin(), offered.keyEnd()));
        EXPECT_TRUE(files == offered);
    }
    /// Leaves what was said in a folder of the temporary one.
    static QString leaveRecording()
    {
        const QString folder = AppDirInfoExtend::instance().tmp() + "/sending";
        QDir().mkpath(folder);
        QFile recording(folder + "/recording");
        recording.open(QIODevice::WriteOnly);
        return folder;
    }

    /// What lies on the device, but for what the application keeps for itself.
    QHash<QString, QByteArray> onDevice() const
    {
        const QString root = AppDirInfoExtend::instance().clientData() + '/';
        QHash<QString, QByteArray> files;
        for (QDirIterator found(root, QDir::Files, QDirIterator::Subdirectories); found.hasNext();) {
            QFile file(found.next());
            if (!file.fileName().contains(".ver") && file.open(QIODevice::ReadOnly))
                files.insert(file.fileName().mid(root.size()), file.readAll());
        }
        return files;
    }

    TestAcademy academy;
    QHash<QString, QByteArray> offered;
};

} // namespace

TEST_F(FirstStartTest, ItLeavesNothingOfAKilledRunButARunningApplicationAlone)
{
    const QString folder = leaveRecording();
    const auto first = start();
    ASSERT_TRUE(waitUntil([&] { return !QFile::exists(folder); }));
    leaveRecording();
    const auto second = start();
    const auto withoutCall = startProgram(LEARNINGTOOLS, {});
    EXPECT_TRUE(waitUntil(
        [&] { return second->state() == QProcess::NotRunning && withoutCall->state() == QProcess::NotRunning; }));
    EXPECT_EQ(first->state(), QProcess::Running);
    EXPECT_TRUE(QFile::exists(folder + "/recording")) << "it may still have to be sent";
    first->kill();
    first->waitForFinished();
}

TEST_F(FirstStartTest, TheLockOfAKilledRunKeepsNobodyOut)
{
    const QString lock = AppDirInfoExtend::instance().clientRoot() + "/running";
    const auto read = [&lock] {
        QFile file(lock);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    };
    const auto expectStart = [&](const QString &path, const QByteArray &left, bool isReadOnly = false) {
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(left);
        file.flush();
        if (isReadOnly) // can't be taken over, as where locks are refused
            file.setPermissions(QFile::ReadOwner);
        const auto application = start();
        const QByteArray own = QByteArray::number(application->processId()) + '\n';
        EXPECT_TRUE(waitUntil([&] { return read().startsWith(own) || application->state() == QProcess::NotRunning; }));
        EXPECT_EQ(application->state(), QProcess::Running);
        application->kill();
        application->waitForFinished();
    };
    QDir().mkpath(AppDirInfoExtend::instance().clientRoot());
    QLockFile ofLivingProcess(lock);
    ASSERT_TRUE(ofLivingProcess.tryLock());
    const QByteArray text = read();
    ofLivingProcess.unlock();

    expectStart(lock, text); // another process has got the ID of the killed one
    expectStart(lock, {}); // killed while it wrote
    expectStart(lock + ".rmlock", {}); // or while it took over the lock of another

    QByteArrayList lines = text.split('\n');
    lines[1] = "learningtools";
    expectStart(lock, lines.join('\n'), true);
    expectStart(lock, {}, true);

    QFile root(AppDirInfoExtend::instance().clientRoot());
    const auto permissions = root.permissions();
    root.setPermissions(QFile::ReadOwner | QFile::ExeOwner); // nor can it be deleted
    endStart(*start());
    root.setPermissions(permissions);
}

TEST_F(FirstStartTest, ARunWhoseProcessCantBeSeenIsLeftAlone)
{
    const QString folder = leaveRecording();
    QFile lock(AppDirInfoExtend::instance().clientRoot() + "/running");
    ASSERT_TRUE(lock.open(QIODevice::WriteOnly));
    const int noProcess = 1 << 22; // one more than there may be
    lock.write(QString("%1\nlearningtools\n%2\n").arg(noProcess).arg(QSysInfo::machineHostName()).toLocal8Bit());
    lock.flush();
    ASSERT_EQ(flock(lock.handle(), LOCK_EX), 0);
    const auto second = start();
    EXPECT_TRUE(waitUntil([&] { return second->state() == QProcess::NotRunning; }));
    EXPECT_TRUE(QFile::exists(folder + "/recording")) << "it may still have to be sent";
    second->kill();
    second->waitForFinished();
}

TEST_F(FirstStartTest, KilledTwentyTimesItStillEndsWithEveryFileWhole)
{
    for (int i = 0; i < 20; ++i) {
        const auto application = start();
        const int lifeMs = 150 + Chance::below(150);
        waitUntil([] { return false; }, lifeMs);
        application->kill();
        application->waitForFinished();
        // a file stands under its name only when it is whole
        const auto files = onDevice();
        for (auto file = files.begin(); file != files.end(); ++file) {
            if (!file.key().endsWith("_temp"))
                ASSERT_EQ(file.value(), offered.value(file.key())) << qPrintable(file.key());
        }
        if (files.size() >= offered.size())
            QDir(AppDirInfoExtend::instance().clientData()).removeRecursively(); // a first start again
    }
    endStart(*start());
}

TEST_F(FirstStartTest, OverASlowLineThatBreaksEveryFileComesButTheOneThatIsMissing)
{
    const QString missing = "images/main/board/btn_undo_on.png";
    ASSERT_TRUE(offered.remove(missing));
    QFile::remove(academy.filesFolder() + AppDirInfoExtend::instance().serverAppHome() + '/' + missing);
    SlowLine line(academy.serverInfo().port, 30);
    line.breaksAt = "btn_redo_on.png";
    offer(AppDirInfoExtend::instance().serverAppHome() + "/images/main/board/btn_redo_on.png", QByteArray(50'000, 'x'));
    endStart(*start(line.serverPort()));
    EXPECT_EQ(line.breaksAt, QByteArray());
}

TEST_F(FirstStartTest, WithoutAGraphicsDriverItDrawsByItself)
{
    QProcess display;
    display.start("Xvfb", {"-displayfd", "1", "-nolisten", "tcp"});
    ASSERT_TRUE(waitUntil([&] { return display.canReadLine(); }));
    qputenv("DISPLAY", ':' + display.readLine().trimmed());
    qputenv("QT_QPA_PLATFORM", "xcb");
    qputenv("LIBGL_DRIVERS_PATH", "/none");
    qunsetenv("QT_QUICK_BACKEND"); // with which tests run
    endStart(*start());
    display.terminate();
    display.waitForFinished();
}
