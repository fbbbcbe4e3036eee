#include "server/StreamServer.h"

#include "server/Database.h"
#include "server/SentFile.h"

#include <QRegularExpression>
#include <QTcpSocket>
#include <QUrl>

namespace
{

/// The stretch of a file that a request asks for; all of it unless it says otherwise.
struct Range {
    qint64 from = 0;
    qint64 count = 0; ///< 0: there is nothing of it
    bool isPart = false;

    static Range of(const QString &request, qint64 size)
    {
        static const QRegularExpression form("\r\nrange: *bytes=(\\d*)-(\\d*) *\r\n", //
            QRegularExpression::CaseInsensitiveOption);
        const auto match = form.match(request);
        const QString first = match.captured(1);
        const QString last = match.captured(2);
        if (first.isEmpty() && last.isEmpty())
            return {0, size};
        if (first.isEmpty()) { // so many at the end
            const qint64 count = std::min(size, last.toLongLong());
            return {size - count, count, true};
        }
        const qint64 from = first.toLongLong();
        const qint64 end = last.isEmpty() ? size : std::min(size, last.toLongLong() + 1);
        return {from, std::max<qint64>(0, end - from), true};
    }
};

/// Answers one request and hangs up.
class Viewer : public QObject
{
public:
    Viewer(QTcpSocket *socket, QString folder)
        : m_socket(*socket)
        , m_folder(std::move(folder))
    {
        socket->setParent(this);
        connect(socket, &QTcpSocket::readyRead, this, &Viewer::read);
        connect(socket, &QTcpSocket::bytesWritten, this, &Viewer::send);
        connect(socket, &QTcpSocket::disconnected, this, &QObject::deleteLater);
    }

private:
    void read()
    {
        constexpr qsizetype LongestRequest = 16 * 1024;
        m_request += m_socket.readAll();
        if (m_request.size() > LongestRequest)
            return m_socket.abort();
        if (!m_request.contains("\r\n\r\n"))
            return;
        disconnect(&m_socket, &QTcpSocket::readyRead, this, nullptr);
        connect(&m_socket, &QTcpSocket::readyRead, &m_socket, &QTcpSocket::readAll); // what else comes is not kept
        try {
            answer(QString::fromLatin1(m_request));
        } catch (const Refusal &) {
            respond("404 Not Found", 0);
        }
        send();
    }

    void answer(const QString &request)
    {
        static const QRegularExpression form("^(GET|HEAD) /([^ ?]*)");
        const auto match = form.match(request);
        m_film.open(m_folder, QUrl::fromPercentEncoding(match.captured(2).toLatin1()));
        const qint64 size = m_film.remaining();
        const Range range = Range::of(request, size);
        m_film.choose(range.from, match.captured(1) == "GET" ? range.count : 0);
        if (!range.isPart)
            return respond("200 OK", size);
        if (range.count == 0)
            return respond("416 Range Not Satisfiable", 0, QString("bytes */%1").arg(size));
        respond("206 Partial Content", range.count,
            QString("bytes %1-%2/%3").arg(range.from).arg(range.from + range.count - 1).arg(size));
    }

    void respond(const QString &status, qint64 length, const QString &range = {})
    {
        QString head = QString("HTTP/1.1 %1\r\nContent-Length: %2\r\nAccept-Ranges: bytes\r\nConnection: close\r\n")
                           .arg(status)
                           .arg(length);
        if (!range.isEmpty())
            head += "Content-Range: " + range + "\r\n";
        m_socket.write(head.toLatin1() + "\r\n");
    }

    void send()
    {
        try {
            m_film.goOn(m_socket);
            if (!m_film.isOpen())
                m_socket.disconnectFromHost();
        } catch (const Refusal &) {
            m_socket.abort();
        }
    }

    QTcpSocket &m_socket;
    const QString m_folder;
    QByteArray m_request;
    SentFile m_film;
};

} // namespace

StreamServer::StreamServer(const QString &folder, const QHostAddress &host, quint16 port)
    : Port(host, port, [folder](QTcpSocket *socket) { return new Viewer(socket, folder); })
{
}

QString StreamServer::address() const
{
    return QString("http://%1:%2/").arg(serverAddress().toString()).arg(serverPort());
}
