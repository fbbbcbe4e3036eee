#include "server/SentFile.h"

#include "server/Database.h"

#include <QFileInfo>
#include <QTcpSocket>

#include <algorithm>

void SentFile::open(const QString &folder, const QString &path)
{
    const QString root = QFileInfo(folder).canonicalFilePath();
    const QFileInfo file(QFileInfo(folder + '/' + path).canonicalFilePath());
    if (root.isEmpty() || !file.filePath().startsWith(root + '/') || !file.isFile())
        throw Refusal("no such file: " + path);
    m_file.setFileName(file.filePath());
    if (!m_file.open(QIODevice::ReadOnly))
        throw Refusal(path + ": " + m_file.errorString());
    m_remaining = m_file.size();
}

void SentFile::choose(qint64 from, qint64 count)
{
    m_file.seek(from);
    m_remaining = count;
}

void SentFile::goOn(QTcpSocket &socket)
{
    constexpr qint64 Piece = 256 * 1024;
    while (m_remaining > 0 && socket.bytesToWrite() < Piece) {
        const QByteArray piece = m_file.read(std::min(Piece, m_remaining));
        if (piece.isEmpty())
            throw Refusal(m_file.fileName() + " became shorter");
        socket.write(piece);
        m_remaining -= piece.size();
    }
    if (m_remaining == 0)
        close();
}

void SentFile::close()
{
    m_remaining = 0;
    m_file.close();
}
