#include "Timing.h"

#include "downloads/PictureList.h"
#include "downloads/StartResources.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Storage.h"
#include "link/KXMessageUtil.h"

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

Files allFiles()
{
    using Lists = downloadMainResourceList;
    Files files = Lists::getDownloadCommonSoundEffectList() + Lists::getDownloadGameFileList();
    for (const QString &list : PictureList::names()) {
        if (list != "downloads/game_download") // those are there, with their version
            files += Lists::pictures(list);
    }
    return files;
}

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
    const auto read = [&socket](qint64 size) {
        while (socket.bytesAvailable() < size)
            socket.waitForReadyRead();
        return socket.read(size);
    };
    read(KXMessageUtil::HEADER_SIZE);
    for (const DownloadData &file : files) {
        socket.write(DownloadClient::request(file.SERVER_PATH, file.LOCAL_PATH).getBytes());
        const QByteArray header = read(KXMessageUtil::HEADER_SIZE);
        KXMessage reply;
        reply.setBytes(header + read(KXMessageUtil::bodyLength(header.constData())));
        write(folder + file.SERVER_PATH, read(reply.text("fileLength").toLongLong()));
    }
}

void run(DownloadManager &manager, const Files &files)
{
    static int jobs = 0;
    bool isFinished = false;
    const auto listener = manager.listen(DownloadEvent::DownLoadEventResult, &manager,
        [&](DownloadEvent &event) { isFinished = isFinished || event.downloadEnum == DownloadEnum::DISCONNECT; });
    manager.AddJob(QString::number(++jobs), files);
    manager.DownloadStart();
    while (!isFinished)
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    manager.stopListening(listener);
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
                connect(timer, &QTimer::timeout, socket, [socket] { socket->write(QByteArray(10'000, 'x')); });
                timer->setTimerType(Qt::PreciseTimer);
                timer->start(5);
            });
        });
    }
};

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

/// The first start's downloads against a bare loop over the same protocol, and how smoothly the screen moves meanwhile.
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
    server.start(CLASSSERVER, {"--port", "0", "--data", folder.filePath("academy")});
    server.waitForReadyRead();
    const quint16 port = server.readLine().trimmed().split(':').last().toUShort();

    const double bare = medianMicroseconds(5, [&] {
        QDir(folder.filePath("bare")).removeRecursively(); // writing over a file takes longer than writing a new one
        bareLoop(port, folder.filePath("bare"), files);
    });
    DownloadManager manager({"127.0.0.1", port});
    const double real = medianMicroseconds(5, [&] {
        QDir(AppDirInfoExtend::instance().clientData()).removeRecursively();
        run(manager, files);
    });
    std::printf("%lld files\n", qlonglong(files.size()));
    report("first start", real, bare);

    SlowServer slowServer;
    DownloadManager slow({"127.0.0.1", slowServer.serverPort()});
    const DownloadData large{"/large", AppDirInfoExtend::instance().clientData() + "/large", true};
    std::printf("frames a second while 2 MB a second come: %.0f\n", framesPerSecond([&] { run(slow, {large}); }));

    server.terminate();
    server.waitForFinished();
}
