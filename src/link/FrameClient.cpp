#include "link/FrameClient.h"

#include "foundation/Log2File.h"
#include "link/KXMessageUtil.h"

#include <QCoreApplication>
#include <QNetworkProxy>
#include <QTcpSocket>

#include <algorithm>
#include <stdexcept>

namespace
{

/// Bounds what one turn of the event loop has to deal with.
constexpr qint64 MostUnreadBytes = 256 * 1024;

/// Less than this within the idle time is no progress.
constexpr qint64 LeastProgress = 1024;

/// In bytes for each millisecond. How fast a message leaves can't be seen, since buffers along the way take it at once;
/// so it is given the time that it needs on a line as slow as this.
constexpr qint64 SlowestLine = 1;

/// How long a server that is full is left alone.
constexpr int FullServerMs = 500;

/// How long an attempt to connect may hang. The system repeats an old one ever more seldom, and so misses that the line
/// is back.
constexpr int AttemptMs = 10'000;

const QString TimeoutError = QStringLiteral("SOCKET_TIMEOUT_ERROR");

QString failure(const char *text, const char *where)
{
    return QString::fromUtf8(text) + "\n" + where;
}

} // namespace

FrameClient::FrameClient(QString host, quint16 port, EventDispatcher *dispatcher, int largestFrame, int idleTimeout)
    : m_host(std::move(host))
    , m_port(port)
    , m_eventDispatcher(dispatcher)
    , m_largestFrame(largestFrame)
    , m_idleTimeout(idleTimeout)
{
}

FrameClient::~FrameClient()
{
    close();
}

void FrameClient::open()
{
    close();
    m_hasEnded = false;
    m_socket = new QTcpSocket(this);
    m_socket->setProxy(QNetworkProxy::NoProxy); // those that a device names are for web pages
    m_socket->setReadBufferSize(MostUnreadBytes);
    m_untilAnswer = std::make_unique<Clock::Hold>();
    m_greetingTimer = Clock::instance().later(greetingTimeout(), this, [this] { end(End::Silent, TimeoutError); });
    QObject::connect(m_socket, &QTcpSocket::errorOccurred, this, [this] { lost(); });
    QObject::connect(m_socket, &QTcpSocket::readyRead, this, [this] {
        m_untilAnswer.reset();
        arrived();
    });
    // without a network connecting fails at once, which no owner expects within his call
    const auto begin = [this, socket = m_socket] {
        if (m_socket == socket)
            knock();
    };
    QMetaObject::invokeMethod(this, begin, Qt::QueuedConnection);
}

void FrameClient::knock()
{
    m_socket->abort();
    knockAfter(AttemptMs);
    m_socket->connectToHost(m_host, m_port); // may fail at once, and then the owner may delete this
}

void FrameClient::knockAfter(int ms)
{
    Clock::instance().cancel(m_nextKnock);
    m_nextKnock = Clock::instance().later(ms, this, [this] {
        if (m_socket->state() != QAbstractSocket::ConnectedState)
            knock();
    });
}

void FrameClient::close()
{
    Clock::instance().cancel(m_greetingTimer);
    Clock::instance().cancel(m_nextKnock);
    Clock::instance().cancel(m_idleTimer);
    m_untilAnswer.reset();
    m_isConnected = false;
    m_frame.clear();
    m_waitingSince = 0;
    m_arrivingSince = 0;
    if (QTcpSocket *socket = std::exchange(m_socket, nullptr)) {
        socket->QObject::disconnect(this);
        socket->abort();
        // this may be one of its own signals, which must not end with this client
        socket->setParent(QCoreApplication::instance());
        socket->deleteLater();
    }
}

void FrameClient::send(const KXMessage &message)
{
    const QByteArray frame = message.getBytes();
    if (frame.isEmpty())
        end(End::Unwritable, failure("the message is too large", "send"));
    else
        send_bytes(frame);
}

void FrameClient::send_bytes(const QByteArray &bytes)
{
    waitAnew(bytes.size() / SlowestLine);
    if (!m_socket || m_socket->write(bytes) != bytes.size()) {
        end(End::Unwritable, failure("the socket is not connected", "send_bytes"));
        return;
    }
    m_socket->flush();
}

void FrameClient::readAvailable()
{
    const QPointer<FrameClient> self(this);
    try {
        while (self && m_socket && m_socket->bytesAvailable() > 0)
            readNext();
        if (self && !m_socket && !m_hasEnded)
            throw std::runtime_error("the socket is closed");
    } catch (const std::exception &error) {
        if (self)
            end(End::Unreadable, failure(error.what(), "readAvailable"));
    }
}

QByteArray FrameClient::take(qint64 most)
{
    const QByteArray bytes = m_socket->read(std::min(most, m_socket->bytesAvailable()));
    m_progress += bytes.size();
    if (m_progress >= LeastProgress) {
        m_progress = 0;
        m_arrivingSince = Clock::instance().milliseconds();
        noteProgress(m_arrivingSince);
    }
    return bytes;
}

void FrameClient::readNext()
{
    if (m_frame.size() < KXMessageUtil::HEADER_SIZE)
        readHeader();
    else
        readBody();
}

void FrameClient::readHeader()
{
    m_frame += take(KXMessageUtil::HEADER_SIZE - m_frame.size());
    if (m_frame.size() < KXMessageUtil::HEADER_SIZE)
        return;
    const qint32 bodyLength = KXMessageUtil::bodyLength(m_frame.constData());
    if (bodyLength == 0) {
        m_frame.clear();
        forgetProgress();
        if (std::exchange(m_isConnected, true))
            return;
        Clock::instance().cancel(m_greetingTimer);
        waitAnew();
        greeted();
        return;
    }
    // 32-bit arithmetic, as the size stands in the report
    const auto size = static_cast<qint32>(static_cast<quint32>(bodyLength) + KXMessageUtil::HEADER_SIZE);
    if (size < KXMessageUtil::HEADER_SIZE || size > m_largestFrame)
        throw std::length_error("packet size over : " + std::to_string(size));
}

void FrameClient::readBody()
{
    const qsizetype size = KXMessageUtil::HEADER_SIZE + KXMessageUtil::bodyLength(m_frame.constData());
    m_frame += take(size - m_frame.size());
    if (m_frame.size() < size)
        return;
    KXMessage message;
    if (!message.setBytes(std::exchange(m_frame, {})))
        throw std::runtime_error("unreadable frame");
    if (message.getCmd() == "connected" || message.getCmd() == "disconnect")
        throw std::runtime_error("only the client itself reports " + message.getCmd().toStdString());
    forgetProgress();
    received(message);
}

/// What came before the end still counts. A server that closes without a word has no room, like one that lets others
/// wait for its greeting: until that is due it is asked again.
void FrameClient::lost()
{
    const QPointer<FrameClient> self(this);
    const QTcpSocket *socket = m_socket;
    const bool closed = socket->error() == QAbstractSocket::RemoteHostClosedError;
    readAvailable();
    if (!self || m_socket != socket)
        return;
    if (closed && m_untilAnswer)
        knockAfter(FullServerMs);
    else
        end(closed ? End::ClosedByServer : End::Broken, "0");
}

void FrameClient::waitAnew(qint64 leavingMs)
{
    const qint64 now = Clock::instance().milliseconds();
    m_waitingSince = std::max(m_waitingSince, now) + leavingMs;
    noteProgress(now + leavingMs);
    m_progress = 0;
    if (m_idleTimeout >= 0 && m_idleTimer == 0 && m_socket)
        m_idleTimer = Clock::instance().every(1000, this, [this] { checkIdle(); });
}

/// A whole message is progress only for an owner who awaited it.
void FrameClient::forgetProgress()
{
    m_arrivingSince = 0;
    m_progress = 0;
}

void FrameClient::checkIdle()
{
    if (Clock::instance().milliseconds() - std::max(m_waitingSince, m_arrivingSince) > m_idleTimeout)
        end(End::Silent, TimeoutError);
}

void FrameClient::noteProgress(qint64 time)
{
    if (m_idleTimeout >= 0)
        s_lastProgress = std::max(s_lastProgress, time);
}

qint64 FrameClient::quietSince(qint64 start)
{
    return Clock::instance().milliseconds() - std::max(start, s_lastProgress);
}

/// A mistake of whoever hears it ends the connection like an unreadable message, but doesn't look like one.
void FrameClient::raise(const KXMessage &message)
{
    if (!m_eventDispatcher)
        return;
    try {
        m_eventDispatcher->dispatchEvent(CustomEvent(SOCKET_DATA, QVariant::fromValue(message), true));
    } catch (const std::exception &mistake) {
        Log2File::getInstance().error("FrameClient", mistake);
        throw;
    }
}

void FrameClient::end(End end, const QString &error)
{
    m_hasEnded = true;
    if (m_idleTimeout >= 0 && m_socket) // or else its owner has closed it
        s_lastBreak = Clock::instance().milliseconds();
    ended(end, error);
}
