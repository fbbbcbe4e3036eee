/*
 * Creates the one AppGlobalInfos, splits the address of the stream server into its parts, and
 * passes questions for study file paths on to AppDirInfoExtend.
 */
#include "globals/AppGlobalInfos.h"

#include "foundation/AppDirInfoExtend.h"

#include <QHash>
#include <QUrl>

AppGlobalInfos &AppGlobalInfos::getInstance()
{
    // Never deleted, so it can still be used while other statics are destroyed at exit.
    static auto *instance = new AppGlobalInfos;
    return *instance;
}

// The setting is read once, here; a later change to it doesn't reach streamSeverInfo().
AppGlobalInfos::AppGlobalInfos()
{
    const QUrl stream(streamServer());
    // Drops leading, trailing and doubled slashes: "/a//b/" becomes "a/b".
    const QString root = stream.path().split(u'/', Qt::SkipEmptyParts).join(u'/');
    // Counts only when the address names no port: 80 for http, 443 for https, and 1935 for any
    // other scheme.
    const int usualPort = QHash<QString, int>{{"http", 80}, {"https", 443}}.value(stream.scheme(), 1935);
    m_streamSeverInfo = {stream.host(), quint16(stream.port(usualPort)), root, stream.scheme()};
}

QString AppGlobalInfos::getFullPathOfSentence(const QString &name)
{
    return AppDirInfoExtend::instance().getFullPathOfSentence(name);
}

QString AppGlobalInfos::getFullPathOfScript(const QString &name)
{
    return AppDirInfoExtend::instance().getFullPathOfScript(name);
}

QString AppGlobalInfos::getScriptQuizSound(const QString &name)
{
    return AppDirInfoExtend::instance().getFullPathOfSoundScriptQuiz(name);
}

QString AppGlobalInfos::getFullPathOfWord(const QString &name)
{
    return AppDirInfoExtend::instance().getFullPathOfWord(name);
}
