#include "server/ClassServer.h"
#include "server/Database.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QSocketNotifier>

#include <csignal>
#include <cstdio>
#include <sys/signalfd.h>

namespace
{

/// Ends the event loop on SIGTERM and SIGINT.
void quitOnSignals(QCoreApplication &application)
{
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGTERM);
    sigaddset(&signals, SIGINT);
    sigprocmask(SIG_BLOCK, &signals, nullptr);
    auto *notifier = new QSocketNotifier(signalfd(-1, &signals, SFD_CLOEXEC), QSocketNotifier::Read, &application);
    QObject::connect(notifier, &QSocketNotifier::activated, &application, &QCoreApplication::quit);
}

ClassServer::Options optionsOf(const QCoreApplication &application)
{
    QCommandLineParser parser;
    parser.setApplicationDescription("The class server for development, with its sample academy.");
    parser.addHelpOption();
    const QCommandLineOption port("port", "Port to listen on; 0 picks a free one.", "N");
    const QCommandLineOption data("data", "Folder of its database and files; made when missing.", "DIR");
    const QCommandLineOption host("host", "Address to listen on.", "ADDRESS", "127.0.0.1");
    parser.addOptions({port, data, host});
    parser.process(application);

    bool isPort = false;
    ClassServer::Options options{
        parser.value(data), QHostAddress(parser.value(host)), parser.value(port).toUShort(&isPort)};
    if (!isPort || options.folder.isEmpty() || options.host.isNull())
        throw Refusal("--port N and --data DIR are needed; see --help");
    return options;
}

} // namespace

int main(int argc, char **argv)
{
    QCoreApplication application(argc, argv);
    quitOnSignals(application);
    try {
        const ClassServer server(optionsOf(application));
        std::printf("listening on %s:%d\n", qUtf8Printable(server.host().toString()), server.port());
        std::fflush(stdout);
        return QCoreApplication::exec();
    } catch (const Refusal &refusal) {
        std::fprintf(stderr, "classserver: %s\n", refusal.what());
        return 1;
    }
}
