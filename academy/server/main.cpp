#include "server/ClassServer.h"
#include "server/Database.h"
#include "server/RecordServer.h"
#include "server/StatusServer.h"
#include "server/StreamServer.h"
#include "voice/Mp3File.h"
#include "voice/SpeechScorer.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QSocketNotifier>

#include <csignal>
#include <cstdio>
#include <optional>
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

/// What the command line asks for. Ports of the neighbours are none unless they are given.
struct Wishes {
    ClassServer::Options options;
    std::optional<quint16> statusPort;
    std::optional<quint16> recordPort;
    std::optional<quint16> recognitionPort;
    std::optional<quint16> streamPort;
    std::optional<quint16> playbackPort;
};

std::optional<quint16> portOf(const QCommandLineParser &parser, const QCommandLineOption &option)
{
    if (!parser.isSet(option))
        return std::nullopt;
    bool isPort = false;
    const quint16 port = parser.value(option).toUShort(&isPort);
    if (!isPort)
        throw Refusal("--" + option.names().first() + " takes a port");
    return port;
}

Wishes wishesOf(const QCoreApplication &application)
{
    QCommandLineParser parser;
    parser.setApplicationDescription("The class server for development, with its sample academy.");
    parser.addHelpOption();
    const QCommandLineOption port("port", "Port to listen on; 0 picks a free one.", "N");
    const QCommandLineOption data("data", "Folder of its database and files; made when missing.", "DIR");
    const QCommandLineOption host("host", "Address to listen on.", "ADDRESS", "127.0.0.1");
    const QCommandLineOption status("status-port", "Port that learns who is logged in where.", "N");
    const QCommandLineOption record("record-port", "Port that takes recordings.", "N");
    const QCommandLineOption recognition("recognition-port", "Port that scores recordings of speech.", "N");
    const QCommandLineOption stream("stream-port", "Port that streams films.", "N");
    const QCommandLineOption playback("playback-port", "Port that plays learners' recordings.", "N");
    parser.addOptions({port, data, host, status, record, recognition, stream, playback});
    parser.process(application);

    const auto classPort = portOf(parser, port);
    const QHostAddress address(parser.value(host));
    if (!classPort || parser.value(data).isEmpty() || address.isNull())
        throw Refusal("--port N and --data DIR are needed; see --help");
    return {{parser.value(data), address, *classPort}, portOf(parser, status), portOf(parser, record),
        portOf(parser, recognition), portOf(parser, stream), portOf(parser, playback)};
}

} // namespace

int main(int argc, char **argv)
{
    QCoreApplication application(argc, argv);
    quitOnSignals(application);
    try {
        Wishes wishes = wishesOf(application);
        std::optional<StreamServer> films;
        std::optional<StreamServer> game; // for devices that have none that can be played
        if (wishes.streamPort) {
            films.emplace(wishes.options.folder + "/films", wishes.options.host, *wishes.streamPort);
            game.emplace(
                wishes.options.folder + "/files/data/studytools/learningtools/game", wishes.options.host, quint16(0));
            wishes.options.streamAddress = films->address();
        }
        const ClassServer server(wishes.options);
        std::optional<StatusServer> status;
        if (wishes.statusPort)
            status.emplace(wishes.options.host, *wishes.statusPort);
        std::optional<RecordServer> records;
        if (wishes.recordPort)
            records.emplace(wishes.options.folder + "/records", wishes.options.host, *wishes.recordPort,
                RecordServer::Scorer(), keepAsMp3);
        std::optional<StreamServer> playback;
        if (wishes.playbackPort)
            playback.emplace(wishes.options.folder + "/records/data", wishes.options.host, *wishes.playbackPort);
        std::optional<SpeechScorer> scorer;
        std::optional<RecordServer> recognition;
        if (wishes.recognitionPort) {
            scorer.emplace();
            recognition.emplace(wishes.options.folder + "/recognition", wishes.options.host, *wishes.recognitionPort,
                [&](const QString &recording, const QStringList &words) { return scorer->score(recording, words); });
        }
        std::printf("listening on %s:%d\n", qUtf8Printable(server.host().toString()), server.port());
        // as the application's settings name them
        if (status)
            std::printf("status_port=%d\n", status->serverPort());
        if (records)
            std::printf("record_port=%d\n", records->serverPort());
        if (recognition)
            std::printf("recognition_port=%d\n", recognition->serverPort());
        if (films)
            std::printf("stream_server=%s\n", qUtf8Printable(films->address()));
        if (playback)
            std::printf("record_playback_port=%d\n", playback->serverPort());
        if (game)
            std::printf("quiz_module_fallback_url=%sTestQuiz.rcc\n", qUtf8Printable(game->address()));
        std::fflush(stdout);
        return QCoreApplication::exec();
    } catch (const Refusal &refusal) {
        std::fprintf(stderr, "classserver: %s\n", refusal.what());
        return 1;
    }
}
