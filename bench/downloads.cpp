/*
 * Measures the downloads of a first start against a class server that runs as its own process. The
 * files are first written into that server's folder, then fetched by a bare socket loop and by the
 * real download classes. A slowed line then shows what the waiting for many requests costs,
 * compared with one file of the same total size. Last, a server inside this process sends slowly
 * while the frames of an animation are counted.
 */
#include "Timing.h"

#include "downloads/PictureList.h"
#include "downloads/StartResources.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Storage.h"
#include "link/DownloadClient.h"
#include "link/KXMessageUtil.h"
#include "support/SlowLine.h"

#include <QDir>
#include <QGuiApplication>
#include <QProcess>
#include <QQmlComponent>
#include <QQuickView>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTemporaryDir>
#include <QTimer>

namespace
{

using Files = QList<DownloadData>;

/// What a first start fetches.
Files allFiles()
{
    using Lists = downloadMainResourceList;
    Files files = Lists::getDownloadCommonSoundEffectList() + Lists::getDownloadGameFileList();
    for (const QString &list : PictureList::names()) {
        if (list != "downloads/game_download" && !list.startsWith("pages/"))
            files += Lists::pictures(list);
    }
    const AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    for (const char *path : {"/app_resource_list_v2", "/images/appskin.xml", "/message.xml", "/resource_down_complete",
             "/programs/program_list2"})
        files.append({layout.serverAppHome() + path, layout.clientData() + path});
    return files;
}

// The section up to the last but one part is the folder: /a/b/c gives /a/b. Missing parents are
// made as well, and the file is closed when it goes out of scope.
void write(const QString &path, const QByteArray &content)
{
    QDir().mkpath(path.section('/', 0, -2));
    QFile file(path);
    file.open(QIODevice::WriteOnly);
    file.write(content);
}

/// Requests the same files over one connection and writes them.
void bareLoop(quint16 port, const QString &folder, const Files &files)
{
    QTcpSocket socket;
    socket.connectToHost("127.0.0.1", port);
    // TCP may hand over a message in pieces, so this blocks until the whole size has come.
    const auto read = [&socket](qint64 size) {
        while (socket.bytesAvailable() < size)
            socket.waitForReadyRead();
        return socket.read(size);
    };
    // The server speaks first. Its greeting is as long as a header and has to be taken off the
    // line before the first reply.
    read(KXMessageUtil::HEADER_SIZE);
    for (const DownloadData &file : files) {
        socket.write(DownloadClient::request(file.SERVER_PATH, file.LOCAL_PATH).getBytes());
        // A reply is a header, a body whose length the header tells, and then the bare bytes of
        // the file, as many as fileLength says. The next request goes out only after these have
        // been written.
        const QByteArray header = read(KXMessageUtil::HEADER_SIZE);
        KXMessage reply;
        reply.setBytes(header + read(KXMessageUtil::bodyLength(header.constData())));
        write(folder + file.SERVER_PATH, read(reply.text("fileLength").toLongLong()));
    }
}

// The listener is added after the job was started, so this relies on the finish being reported
// from the event loop. The listener also holds a reference to a local variable, so the manager
// must not go on working after the return. Both callers let it go right away.
void waitForJob(DownloadManager &manager, const QString &job)
{
    bool isFinished = false;
    manager.listen(DownloadEvent::DownLoadEventResult, &manager, [&](const DownloadEvent &event) {
        // Several events may come in one round of the loop, so a later one must not take back the
        // finish.
        isFinished = isFinished || (event.downloadEnum == DownloadEnum::JOB_FINISH && event.jobId == job);
    });
    while (!isFinished)
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
}

// Emptying the client's folder makes each run a first one, and that time is part of the
// measurement. The run counts as done when the job program_list2 is.
void firstStart(quint16 port)
{
    QDir(AppDirInfoExtend::instance().clientData()).removeRecursively();
    DownloadManager manager({"127.0.0.1", port});
    StartResources resources(manager);
    resources.fetch();
    waitForJob(manager, "program_list2");
}

void fetchOne(quint16 port, const QString &serverPath)
{
    DownloadManager manager({"127.0.0.1", port});
    manager.AddJob("one", {{serverPath, AppDirInfoExtend::instance().clientData() + "/one", true}});
    manager.DownloadStart();
    waitForJob(manager, "one");
}

/// Sends every file at 2 MB a second.
class SlowServer : public QTcpServer
{
public:
    SlowServer()
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] {
            QTcpSocket *socket = nextPendingConnection();
            socket->write(KXMessageUtil::greeting());
            connect(socket, &QTcpSocket::readyRead, this, [this, socket] {
                socket->readAll();
                KXMessage reply("download");
                reply.put("fileLength", 6'000'000);
                socket->write(reply.getBytes());
                auto *timer = new QTimer(socket);
                // 10,000 bytes every 5 ms are 2,000,000 a second, so the announced 6,000,000 take
                // about 3 seconds. The timer belongs to the socket and ends with it.
                connect(timer, &QTimer::timeout, socket, [socket] { socket->write(QByteArray(10'000, 'x')); });
                // A coarse timer may stray from its interval, and the rate with it.
                timer->setTimerType(Qt::PreciseTimer);
                timer->start(5);
            });
        });
    }
};

// The function passed in has to run the event loop, as waitForJob does, or the animation stands
// still and no frame is counted. The animation loops without end, so there is something new to
// draw throughout. 180 frames in 3,000 ms give 60.
double framesPerSecond(const std::function<void()> &meanwhile)
{
    QQuickView view;
    QQmlComponent component(view.engine());
    component.setData("import QtQuick\nRectangle { width: 1280; height: 752; Rectangle { width: 100; height: 100;"
                      "color: \"teal\"; NumberAnimation on x { from: 0; to: 1000; duration: 900; loops: -1 } } }",
        {});
    view.setContent({}, &component, component.create());
    view.show();
    int frames = 0;
    QObject::connect(&view, &QQuickWindow::frameSwapped, &view, [&frames] { ++frames; });
    QElapsedTimer timer;
    timer.start();
    meanwhile();
    return frames * 1000.0 / double(timer.elapsed());
}

} // namespace

/// The first start's downloads against a bare loop over the same protocol, and on a slow line against the same bytes in
/// one piece. Then how smoothly the screen moves meanwhile.
int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    const QTemporaryDir folder;
    applicationStorageSetting.set(folder.filePath("storage"));
    const Files files = allFiles();
    for (const DownloadData &file : files)
        write(folder.filePath("academy/files") + file.SERVER_PATH, QByteArray(8000, 'x'));
    QProcess server;
    // Port 0 lets the system choose a free one. The server's first line ends in a colon and that
    // port, so the part after the last colon is read as the number.
    server.start(CLASSSERVER, {"--port", "0", "--data", folder.filePath("academy")});
    server.waitForReadyRead();
    const quint16 port = server.readLine().trimmed().split(':').last().toUShort();

    const double bare = medianMicroseconds(5, [&] {
        QDir(folder.filePath("bare")).removeRecursively(); // writing over a file takes longer than writing a new one
        bareLoop(port, folder.filePath("bare"), files);
    });
    std::printf("%lld files\n", qlonglong(files.size()));
    report("first start", medianMicroseconds(5, [&] { firstStart(port); }), bare);

    SlowLine line(port, 30);
    // One file as large as all the others together: 100 files would make 800,000 bytes. The bytes
    // are the same, but only one request has to wait.
    write(folder.filePath("academy/files/one"), QByteArray(8000 * files.size(), 'x'));
    const double onePiece = medianMicroseconds(5, [&] { fetchOne(line.serverPort(), "/one"); });
    report("  with 30 ms for each request", medianMicroseconds(3, [&] { firstStart(line.serverPort()); }), onePiece);

    SlowServer slowServer;
    std::printf("frames a second while 2 MB a second come: %.0f\n",
        framesPerSecond([&] { fetchOne(slowServer.serverPort(), "/large"); }));

    // The server is ended and waited for while its data folder still exists, as the folder is
    // removed when main returns.
    server.terminate();
    server.waitForFinished();
}
