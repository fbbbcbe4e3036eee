#include "link/MessageClient.h"

#include "link/KXMessageUtil.h"

#include <QTcpSocket>

#include <algorithm>
#include <stdexcept>

namespace
{

const QString TimeoutError = QStringLiteral("SOCKET_TIMEOUT_ERROR");

KXMessage disconnected(const QString &error)
{
    KXMessage message("disconnect");
    message.put("error", error);
    return message;
}

QString failure(const char *text, const char *where)
{
    return QString::fromUtf8(text) + "\n" + where;
}

} // namespace

MessageClient::MessageClient(QString host, quint16 port, EventDispatcher *dispatcher, int idleTimeout)
    : m_host(std::move(host))
    , m_port(port)
    , m_eventDispatcher(dispatcher)
    , m_idleTimeout(idleTimeout)
{
}

MessageClient::~MessageClient()
{
    disconnect();
}

void MessageClient::connect()
{
    if (MAX_SOCKET_COUNT >= MAX_SOCKET_LIMIT) {
        raise(disconnected("MAX_SOCKET_LIMIT_ERROR"));
        return;
    }
    disconnect();
    ++MAX_SOCKET_COUNT;
    m_socket = new QTcpSocket(this);
    m_untilGreeting = std::make_unique<Clock::Hold>();
    m_greetingTimer = Clock::instance().later(greetingTimeout(), this, [this] { end(TimeoutError); });
    QObject::connect(m_socket, &QTcpSocket::errorOccurred, this, [this] { end("0"); });
    QObject::connect(m_socket, &QTcpSocket::readyRead, this, [this] { readAvailable(); });
    m_socket->connectToHost(m_host, m_port);
}

void MessageClient::send(const KXMessage &message)
{
    send_bytes(message.getBytes());
}

void MessageClient::send_bytes(const QByteArray &bytes)
{
    moved();
    if (!m_socket || m_socket->write(bytes) != bytes.size()) {
        end(failure("the socket is not connected", "send_bytes"));
        return;
    }
    m_socket->flush();
}

void MessageClient::disconnect()
{
    Clock::instance().cancel(m_greetingTimer);
    Clock::instance().cancel(m_idleTimer);
    m_untilGreeting.reset();
    m_isConnected = false;
    m_frame.clear();
    if (QTcpSocket *socket = std::exchange(m_socket, nullptr)) {
        --MAX_SOCKET_COUNT;
        socket->QObject::disconnect(this);
        socket->abort();
        socket->deleteLater();
    }
}

/// An owner may close or delete the client from inside any event that this raises.
void MessageClient::readAvailable()
{
    const QPointer<MessageClient> self(this);
    try {
        while (self && m_socket && m_socket->bytesAvailable() > 0) {
            moved();
            if (m_frame.size() < KXMessageUtil::HEADER_SIZE) {
                if (!readHeader())
                    continue;
            } else {
                readBody();
            }
            if (self && !m_socket)
                throw std::runtime_error("the socket is closed");
        }
    } catch (const std::exception &error) {
        if (self)
            end(failure(error.what(), "readAvailable"));
    }
}

/// True when an event was raised.
bool MessageClient::readHeader()
{
    m_frame += m_socket->read(KXMessageUtil::HEADER_SIZE - m_frame.size());
    if (m_frame.size() < KXMessageUtil::HEADER_SIZE)
        return false;
    const qint32 bodyLength = KXMessageUtil::bodyLength(m_frame.constData());
    if (bodyLength == 0) {
        m_frame.clear();
        if (m_isConnected)
            return false;
        m_isConnected = true;
        m_untilGreeting.reset();
        Clock::instance().cancel(m_greetingTimer);
        raise(KXMessage("connected"));
        return true;
    }
    // 32-bit arithmetic, as the size stands in the report
    const auto size = static_cast<qint32>(static_cast<quint32>(bodyLength) + KXMessageUtil::HEADER_SIZE);
    if (size < KXMessageUtil::HEADER_SIZE || size > MAX_PACKET_SIZE)
        throw std::length_error("packet size over : " + std::to_string(size));
    return false;
}

void MessageClient::readBody()
{
    const qsizetype size = KXMessageUtil::HEADER_SIZE + KXMessageUtil::bodyLength(m_frame.constData());
    m_frame += m_socket->read(size - m_frame.size());
    if (m_frame.size() < size)
        return;
    KXMessage message;
    if (!message.setBytes(std::exchange(m_frame, {})))
        throw std::runtime_error("unreadable frame");
    raise(message);
}

void MessageClient::moved()
{
    if (m_idleTimeout < 0)
        return;
    m_lastActivity = Clock::instance().milliseconds();
    if (m_idleTimer == 0 && m_socket)
        m_idleTimer = Clock::instance().every(1000, this, [this] { checkIdle(); });
}

void MessageClient::checkIdle()
{
    if (Clock::instance().milliseconds() - m_lastActivity > m_idleTimeout)
        end(TimeoutError);
}

void MessageClient::raise(const KXMessage &message)
{
    if (m_eventDispatcher)
        m_eventDispatcher->dispatchEvent(CustomEvent(SOCKET_DATA, QVariant::fromValue(message), true));
}

void MessageClient::end(const QString &error)
{
    disconnect();
    raise(disconnected(error));
}
