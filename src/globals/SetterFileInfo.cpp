/*
 * Tries to write a file's address or name into a property of a target object once the file exists
 * and is large enough. The caller repeats the attempt while it returns false and the waiting
 * window is open. The first attempt stamps the start of that window, so it has to come before the
 * window is checked.
 */
#include "globals/SetterFileInfo.h"

#include "foundation/DateTimeApi.h"
#include "foundation/StringApi.h"
#include "foundation/UtilApi.h"

#include <QFileInfo>
#include <QMetaProperty>
#include <QUrl>

SetterFileInfo::SetterFileInfo(
    QObject *target, const QByteArray &property, const QString &path, qint64 minSize, int waitSeconds)
    : waitingSecond(waitSeconds)
    , m_objTarget(target)
    , m_setFName(property)
    , m_path(path.startsWith("file://") ? path.sliced(7) : path)
    , m_fileName(StringApi::getFileURL(path))
    , m_fileSize(minSize)
{
}

bool SetterFileInfo::callSetter()
{
    if (!firstCheckTime.isValid())
        firstCheckTime = Clock::instance().now();
    if (!m_objTarget)
        return true;
    const QFileInfo file(m_path);
    // A file of exactly the minimum size is enough; with the default of 0 even an empty one is.
    if (!file.isFile() || file.size() < m_fileSize)
        return false;
    const QMetaObject *type = m_objTarget->metaObject();
    const QMetaProperty property = type->property(type->indexOfProperty(m_setFName));
    // only an address made from the path keeps "#", "%" and blanks
    const QVariant value =
        property.metaType() == QMetaType::fromType<QUrl>() ? QVariant(QUrl::fromLocalFile(m_path)) : m_fileName;
    // A missing or unfitting property is logged and still counts as done, because another attempt
    // would fail in the same way.
    if (!property.write(m_objTarget, value))
        UtilApi::tracelog("ERROR", "no property for a file:", type->className(), QString::fromUtf8(m_setFName));
    return true;
}

bool SetterFileInfo::checkWaiting() const
{
    return TimeSpan(firstCheckTime, Clock::instance().now()).totalSecond() <= waitingSecond;
}
