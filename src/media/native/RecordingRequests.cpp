/*
 * Works through a queue of requests, each over its own connection: connect, create the folder,
 * upload, ask, and take the answer. add() starts the queue when it was empty; handle() moves the
 * front request on with each message, and finish() closes the connection, removes the request and
 * lets goOn() start the next. A request stays at the front while it runs or waits for its retry,
 * so that add() can't start a second one beside it.
 */
#include "media/native/RecordingRequests.h"

#include "foundation/AppDirInfoExtend.h"

#include <QCoreApplication>
#include <QFile>
#include <QSet>

namespace
{

constexpr int PatienceMs = 10'000;
constexpr int BeforeRetryMs = 3000;

} // namespace

RecordingRequests::Exchange::Exchange(const ServerInfo &server)
    : client(server.host, server.port, this, Thread::URGENT_PRIORITY)
{
}

RecordingRequests &RecordingRequests::toTeachers()
{
    static auto *requests = new RecordingRequests(QCoreApplication::instance());
    return *requests;
}

void RecordingRequests::add(Request request, Outcome outcome)
{
    if (!request.filePath.isEmpty()) {
        // Copies of the request share this folder, and it is deleted with the last of them; a
        // retry therefore still finds the recording.
        request.kept = std::make_shared<QTemporaryDir>(AppDirInfoExtend::instance().tmp() + "/sending-XXXXXX");
        const QString copy = request.kept->filePath(QStringLiteral("recording"));
        if (QFile::copy(request.filePath, copy)) // or else, on a full device, the file itself has to do
            request.filePath = copy;
    }
    m_requests.emplace_back(std::move(request), std::move(outcome));
    if (m_requests.size() == 1)
        begin();
}

void RecordingRequests::begin()
{
    m_hold.emplace();
    m_exchange = std::make_unique<Exchange>(m_requests.front().first.server);
    m_listener = m_exchange->listen(
        FrameClient::SOCKET_DATA, this, [this](CustomEvent &event) { handle(FrameClient::messageOf(event)); });
    // Starts the timer before connecting, so a server that never responds also ends in an outcome.
    heard();
    m_exchange->client.connect();
}

void RecordingRequests::handle(const KXMessage &message)
{
    static const QSet<QString> progress{"connected", "uploadProgress", "uploadComplete"};
    const Request &request = m_requests.front().first;
    const QString &cmd = message.getCmd();
    if (progress.contains(cmd))
        heard();
    if (cmd == QLatin1String("disconnect"))
        finish(false, message.text(QStringLiteral("error")));
    else if (cmd == QLatin1String("connected") && !request.filePath.isEmpty())
        sendFile();
    else if (cmd == QLatin1String("connected") || cmd == QLatin1String("uploadComplete"))
        m_exchange->client.send(request.question);
    else if (cmd == request.question.getCmd())
        answered(message.text(request.answerKey));
}

void RecordingRequests::answered(const QString &text)
{
    const QString &success = m_requests.front().first.success;
    // A reply other than the demanded one counts as a failure and so may lead to another try.
    finish(success.isEmpty() || text == success, text);
}

void RecordingRequests::sendFile()
{
    // A copy, as sending may end the request and remove it from the queue.
    const Request request = m_requests.front().first;
    const Exchange *exchange = m_exchange.get();
    // "a/b/c.wav" asks for the folder "a/b"; a path without a folder, or directly under the root,
    // asks for none.
    if (const qsizetype folder = request.uploadPath.lastIndexOf(u'/'); folder > 0) {
        KXMessage command(QStringLiteral("createDirs"));
        command.put(QStringLiteral("dirPath"), request.uploadPath.left(folder));
        m_exchange->client.send(command);
    }
    if (m_exchange.get() != exchange)
        return; // the server has closed, and the request is over
    if (!m_exchange->client.upload(request.filePath, request.uploadPath))
        finish(false, QStringLiteral("there is no recording for ") + request.uploadPath);
}

void RecordingRequests::heard()
{
    Clock::instance().cancel(m_silence);
    m_silence = Clock::instance().later(PatienceMs, this, [this] { finish(false, QStringLiteral("no answer")); });
}

bool RecordingRequests::isTriedAgain(const Request &request) const
{
    const auto isNewer = [&request](const auto &other) { return other.first.uploadPath == request.uploadPath; };
    // The request has already left the queue here, so it isn't compared with itself.
    return !request.success.isEmpty() && QFile::exists(request.filePath) && std::ranges::none_of(m_requests, isNewer);
}

void RecordingRequests::finish(bool isAnswered, const QString &text)
{
    Clock::instance().cancel(m_silence);
    m_hold.reset();
    // Comes before disconnect(), or the closing event would reach handle() and finish a request a
    // second time.
    m_exchange->stopListening(m_listener);
    m_exchange->client.disconnect();
    m_exchange.release()->deleteLater(); // this may be one of its own events
    auto request = std::move(m_requests.front());
    m_requests.pop_front();
    if (!isAnswered && isTriedAgain(request.first)) {
        // It goes to the back, so the requests already waiting have their turn before it.
        request.first.due = Clock::instance().milliseconds() + BeforeRetryMs;
        m_requests.push_back(std::move(request));
        goOn();
        return;
    }
    if (isAnswered)
        m_lastDone = Clock::instance().milliseconds();
    // The next request begins before the outcome is told. The other way round, an outcome that
    // calls add() on an empty queue would begin that request, and goOn() would begin it again.
    goOn();
    request.second(isAnswered, text);
}

void RecordingRequests::goOn()
{
    if (m_requests.empty())
        return;
    const qint64 ms = m_requests.front().first.due - Clock::instance().milliseconds();
    if (ms > 0)
        Clock::instance().later(int(ms), this, [this] { begin(); });
    else
        begin();
}
