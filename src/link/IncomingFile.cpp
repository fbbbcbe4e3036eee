#include "link/IncomingFile.h"

#include <QDir>
#include <QFileInfo>

#include <algorithm>
#include <array>
#include <cerrno>
#include <cstdio>
#include <stdexcept>

namespace
{

/// Whatever else is wrong with a file costs only that file.
[[noreturn]] void fail(const QString &target)
{
    constexpr std::array OfDevice{ENOSPC, EDQUOT, EROFS, EIO, ESTALE, ETIMEDOUT, ENOTCONN};
    const bool isOfDevice = std::ranges::count(OfDevice, errno) > 0;
    throw std::runtime_error(isOfDevice ? DeviceFullError.toStdString() : "cannot write " + target.toStdString());
}

} // namespace

IncomingFile::IncomingFile(const QString &target)
    : m_target(target)
    , m_file(target + "_temp")
{
    const auto mode = QIODevice::WriteOnly | QIODevice::Unbuffered;
    if (m_file.open(mode))
        return;
    if (!QDir().mkpath(QFileInfo(target).path()) || !m_file.open(mode))
        fail(target);
}

IncomingFile::~IncomingFile()
{
    if (!m_isInPlace)
        m_file.remove();
}

void IncomingFile::write(const QByteArray &piece)
{
    if (m_file.write(piece) != piece.size())
        fail(m_target);
}

void IncomingFile::moveIntoPlace()
{
    m_file.close();
    // a server that keeps the folder may say only now that it is full
    if (m_file.error() != QFile::NoError
        || std::rename(QFile::encodeName(m_file.fileName()), QFile::encodeName(m_target)) != 0)
        fail(m_target);
    m_isInPlace = true;
}
