#include "foundation/ServerInfo.h"

QString ServerInfo::getServerURL() const
{
    const QString root = QStringLiteral("%1://%2:%3/").arg(protocol, host, QString::number(port));
    return rootPath.isEmpty() ? root : root + rootPath + u'/';
}
