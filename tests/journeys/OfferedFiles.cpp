/*
 * Fills the academy's files folder with what a learner's program fetches at its start. The
 * program's own download lists give the paths, FileServer makes the content, and each file is
 * written to disk and remembered by its path for the caller to compare.
 */
#include "journeys/OfferedFiles.h"

#include "downloads/PictureList.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/AppDirInfoExtend.h"
#include "support/FileServer.h"

#include <QDir>

void offerFile(const TestAcademy &academy, const QString &serverPath, const QByteArray &content)
{
    const QString path = academy.filesFolder() + serverPath;
    // QFile creates no folders, so the path without its last part is made first: /a/b/c.png needs
    // /a/b.
    QDir().mkpath(path.section('/', 0, -2));
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size())
        qFatal("%s cannot be written", qPrintable(path));
}

QHash<QString, QByteArray> offerFiles(const TestAcademy &academy)
{
    using Lists = downloadMainResourceList;
    QList<DownloadData> files = Lists::getDownloadCommonSoundEffectList() + Lists::getDownloadGameFileList();
    for (const QString &list : PictureList::names()) {
        if (!list.startsWith("pages/")) // those come when their page opens
            files += Lists::pictures(list);
    }
    QStringList paths;
    for (const DownloadData &file : files)
        paths.append(file.SERVER_PATH);
    const QString home = AppDirInfoExtend::instance().serverAppHome();
    for (const char *file :
        {"/images/appskin.xml", "/message.xml", "/programs/program_list2", "/resource_down_complete"})
        paths.append(home + file);

    QHash<QString, QByteArray> offered;
    for (const QString &path : paths) {
        const QByteArray content = FileServer::contentOf(path);
        offerFile(academy, path, content);
        // The key is what follows "/learningtools/": /x/learningtools/images/a.png is kept as
        // images/a.png.
        offered.insert(path.section("/learningtools/", 1), content);
    }
    return offered;
}
