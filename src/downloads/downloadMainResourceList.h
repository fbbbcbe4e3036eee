#pragma once

#include "downloads/DownloadData.h"

#include <QList>

/// The resources that every run asks for, whatever is studied. Each list is one download job.
class downloadMainResourceList
{
public:
    /// The pictures of a built-in list, as the current level sees them.
    static QList<DownloadData> pictures(const QString &list);
    /// What the page in this folder of pages/ shows: every list that stands there.
    static QList<DownloadData> picturesOfPage(const QString &folder);

    static QList<DownloadData> getDownloadMainFileList() { return pictures("downloads/main_skin"); }
    static QList<DownloadData> getDownloadCommonFileList() { return pictures("downloads/common_skin"); }
    static QList<DownloadData> getDownloadCommonPeFileList() { return pictures("downloads/common_skin_pe"); }
    static QList<DownloadData> getDownloadTopMenuImageList() { return pictures("downloads/top_menu"); }
    static QList<DownloadData> getDownloadCommonSoundEffectList();
    /// The quiz game. Its files are fetched again whenever their version here changes.
    static QList<DownloadData> getDownloadGameFileList();
};

/// The pictures of the top menu's panels and of the whiteboard.
class TopMenuManager
{
public:
    static QList<DownloadData> downloadTopmenuFile()
    {
        return downloadMainResourceList::pictures("downloads/topmenu_img");
    }
    static QList<DownloadData> downloadBoardFile() { return downloadMainResourceList::pictures("downloads/board_img"); }
};
