#include "downloads/MakeDownloadList.h"

#include "foundation/Log2File.h"

#include <QFileInfo>
#include <QSaveFile>

namespace
{

const QString LineEnd = QStringLiteral("\r\n");

QStringList linesOf(const QString &path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()).split(LineEnd) : QStringList();
}

/// Job, path and version; none for comments and short lines.
QStringList fieldsOf(const QString &line)
{
    const QStringList fields = line.split('|');
    return line.startsWith('#') || fields.size() < 3 ? QStringList() : fields;
}

} // namespace

MakeDownloadList::MakeDownloadList(QString list, QString localCopy, QString localBase, QStringList values)
    : m_list(std::move(list))
    , m_localCopy(std::move(localCopy))
    , m_localBase(std::move(localBase))
    , m_values(std::move(values))
{
}

QList<MakeDownloadList::Row> MakeDownloadList::makeList()
{
    QHash<QString, QString> appliedVersions;
    for (const QString &line : linesOf(m_localCopy)) {
        const QStringList fields = fieldsOf(line);
        if (!fields.isEmpty() && !appliedVersions.contains(fields.at(1)))
            appliedVersions.insert(fields.at(1), fields.at(2));
    }
    QList<Row> due;
    for (const QString &line : linesOf(m_list)) {
        const QStringList fields = fieldsOf(line);
        if (fields.isEmpty())
            continue;
        const auto applied = appliedVersions.constFind(fields.at(1));
        const QString path = pathOf(fields);
        if (applied == appliedVersions.constEnd() || *applied != fields.at(2)
            || (!m_localBase.isEmpty() && QFileInfo(m_localBase + path).size() == 0))
            due.append({fields.at(0), path});
    }
    if (due.isEmpty())
        QFile::remove(m_list);
    return due;
}

void MakeDownloadList::apply(const QStringList &failedPaths)
{
    QStringList lines = linesOf(m_list);
    if (lines.isEmpty())
        return;
    lines.removeIf([&](const QString &line) {
        const QStringList fields = fieldsOf(line);
        return !fields.isEmpty() && failedPaths.contains(pathOf(fields));
    });
    QSaveFile copy(m_localCopy);
    const QByteArray text = lines.join(LineEnd).toUtf8();
    if (copy.open(QIODevice::WriteOnly) && copy.write(text) == text.size() && copy.commit())
        QFile::remove(m_list);
    else
        Log2File::getInstance().error("MakeDownloadList", m_localCopy + ": " + copy.errorString());
}

QString MakeDownloadList::pathOf(const QStringList &fields) const
{
    QString path = fields.at(1);
    for (qsizetype i = 0; i < m_values.size(); ++i)
        path.replace(QString("{%1}").arg(i), m_values.at(i));
    return path;
}
