#include "media/native/RecordingRequests.h"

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

void RecordingRequests::add(Request request, Outcome outcome)
{
    if (!request.filePath.isEmpty()) {
        request.kept = std::make_shared<QTemporaryDir>();
        QFile::copy(request.filePath, request.kept->filePath(QStringLiteral("recording")));
        request.filePath = request.kept->filePath(QStringLiteral("recording"));
    }
    m_requests.emplace_back(std::move(request), std::move(outcome));
    ++s_underWay;
    if (m_requests.size() == 1)
        begin();
}

void RecordingRequests::begin()
{
    m_hold.emplace();
    m_exchange = std::make_unique<Exchange>(m_requests.front().first.server);
    m_listener = m_exchange->listen(
        FrameClient::SOCKET_DATA, this, [this](CustomEvent &event) { handle(FrameClient::messageOf(event)); });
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
    finish(success.isEmpty() || text == success, text);
}

void RecordingRequests::sendFile()
{
    const Request request = m_requests.front().first;
    const Exchange *exchange = m_exchange.get();
    if (const qsizetype folder = request.uploadPath.lastIndexOf(u'/'); folder > 0) {
        KXMessage command(QStringLiteral("createDirs"));
        command.put(QStringLiteral("dirPath"), request.uploadPath.left(folder));
        m_exchange->client.send(command);
    }
    if (m_exchange.get() != exchange)
        return; // the server has closed, and the request is over
    if (!m_exchange->client.upload(request.filePath, request.uploadPath)) {
        m_requests.front().first.retries = 0;
        finish(false, QStringLiteral("there is no recording for ") + request.uploadPath);
    }
}

void RecordingRequests::heard()
{
    Clock::instance().cancel(m_silence);
    m_silence = Clock::instance().later(PatienceMs, this, [this] { finish(false, QStringLiteral("no answer")); });
}

void RecordingRequests::finish(bool isAnswered, const QString &text)
{
    Clock::instance().cancel(m_silence);
    m_hold.reset();
    m_exchange->stopListening(m_listener);
    m_exchange->client.disconnect();
    m_exchange.release()->deleteLater(); // this may be one of its own events
    if (!isAnswered && m_requests.front().first.retries > 0) {
        --m_requests.front().first.retries;
        Clock::instance().later(BeforeRetryMs, this, [this] { begin(); });
        return;
    }
    const Outcome outcome = std::move(m_requests.front().second);
    m_requests.pop_front();
    --s_underWay;
    if (!m_requests.empty())
        begin();
    outcome(isAnswered, text);
}
