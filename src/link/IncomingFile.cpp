#include "link/IncomingFile.h"

#include <QDir>
#include <QFileInfo>

#include <filesystem>
#include <stdexcept>

IncomingFile::IncomingFile(const QString &target)
    : m_target(target)
    , m_file(target + "_temp")
{
    const auto mode = QIODevice::WriteOnly | QIODevice::Unbuffered;
    if (m_file.open(mode))
        return;
    QDir().mkpath(QFileInfo(target).path());
    if (!m_file.open(mode))
        throw std::runtime_error("cannot write " + target.toStdString());
}

IncomingFile::~IncomingFile()
{
    if (!m_isInPlace)
        m_file.remove();
}

void IncomingFile::write(const QByteArray &piece)
{
    if (m_file.write(piece) != piece.size())
        throw std::runtime_error("cannot write " + m_target.toStdString());
}

void IncomingFile::moveIntoPlace()
{
    m_file.close();
    std::filesystem::rename(m_file.filesystemFileName(), QFile(m_target).filesystemFileName());
    m_isInPlace = true;
}
