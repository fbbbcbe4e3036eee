#include "link/IncomingFile.h"

#include <QDir>
#include <QFileInfo>

#include <cerrno>
#include <filesystem>
#include <stdexcept>

namespace
{

[[noreturn]] void fail(const QString &target)
{
    throw std::runtime_error(errno == ENOSPC ? DeviceFullError.toStdString() : "cannot write " + target.toStdString());
}

} // namespace

IncomingFile::IncomingFile(const QString &target)
    : m_target(target)
    , m_file(target + "_temp")
{
    const auto mode = QIODevice::WriteOnly | QIODevice::Unbuffered;
    if (m_file.open(mode))
        return;
    QDir().mkpath(QFileInfo(target).path());
    if (!m_file.open(mode))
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
    std::filesystem::rename(m_file.filesystemFileName(), QFile(m_target).filesystemFileName());
    m_isInPlace = true;
}
