#pragma once

#include "downloads/DownloadData.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/StringApi.h"

class QObject;

/// Names the pictures and sounds of the interface, for fetching them and for showing them. The local data tree is a
/// copy of the server's, so each file has the same relative path on both sides. Folders of a level follow the layout's
/// skin name.
class ControlUtilApi
{
public:
    /// A study page's own files, in the folder of its step code.
    static DownloadData makeDownloadDataForSkin(const QString &folder, const QString &file, bool overwrite = false)
    {
        return makeDownloadData(folder, file, overwrite);
    }
    static DownloadData makeDownloadData(const QString &folder, const QString &file, bool overwrite = false)
    {
        return data(dirs().serverDataImagesUI(), dirs().dataImagesUI(), folder + u'/' + file, overwrite);
    }
    static DownloadData makeDownloadDataSkin(const QString &folder, const QString &file, bool overwrite = false)
    {
        return makeDownloadData(folder, dirs().skinName() + u'/' + file, overwrite);
    }
    static DownloadData makeDownloadDataForCommon(const QString &file, bool overwrite = false)
    {
        return data(dirs().serverDataImagesCommon(), dirs().dataImagesCommon(), file, overwrite);
    }
    static DownloadData makeDownloadDataForCommonSound(const QString &file, bool overwrite = false)
    {
        return data(dirs().serverDataSounds(), dirs().dataSounds(), file, overwrite);
    }
    static DownloadData makeDownloadDataForDirectionSound(const QString &file, bool overwrite = false)
    {
        return data(dirs().serverDataSoundsDirection(), dirs().dataSoundsDirection(), file, overwrite);
    }
    /// Without the level's folder: who names a level puts it in front of the file.
    static DownloadData makeDownloadDataForMain(const QString &file, bool overwrite = false)
    {
        return makeDownloadDataMain(file, overwrite);
    }
    static DownloadData makeDownloadDataMain(const QString &file, bool overwrite = false)
    {
        return data(dirs().serverDataImagesMain(), dirs().dataImagesMain(), file, overwrite);
    }
    static DownloadData makeDownloadDataMainSkin(const QString &file, bool overwrite = false)
    {
        return data(dirs().serverDataImagesMainSkin(), dirs().dataImagesMainSkin(), file, overwrite);
    }
    static DownloadData makeDownloadDataMainTopmenuSkin(const QString &file, bool overwrite = false)
    {
        return data(dirs().serverDataImagesMainTopmenuSkin(), dirs().dataImagesMainTopmenuSkin(), file, overwrite);
    }
    static DownloadData makeDownloadDataMainBoard(const QString &file, bool overwrite = false)
    {
        return data(dirs().serverDataImagesMainBoard(), dirs().dataImagesMainBoard(), file, overwrite);
    }
    static DownloadData makeDownloadDataGame(const QString &file, bool overwrite = false, const QString &version = {})
    {
        return data(dirs().serverGame(), dirs().dataGame(), file, overwrite, version);
    }
    static DownloadData makeDownloadDataGameAssets(
        const QString &file, bool overwrite = false, const QString &version = {})
    {
        return data(dirs().serverGameAssets(), dirs().dataGameAsset(), file, overwrite, version);
    }
    static DownloadData makeDownloadDataGameHistory(
        const QString &file, bool overwrite = false, const QString &version = {})
    {
        return data(dirs().serverGameHistory(), dirs().dataGameHistory(), file, overwrite, version);
    }

    /// Where these files lie on the device, in the form that a control takes: on tablets an address.
    static QString getImagePathForSkin(const QString &folder, const QString &file)
    {
        return StringApi::getFileURL(getImagePathStep(folder, file));
    }
    static QString getImagePathForCommon(const QString &file) { return getImagePathCommon(file); }
    static QString getImagePathCommon(const QString &file)
    {
        return StringApi::getFileURL(getImagePath(dirs().dataImagesCommon(), file));
    }
    static QString getImagePathCommonSkin(const QString &file)
    {
        return StringApi::getFileURL(getImagePath(dirs().dataImagesCommonSkin(), file));
    }
    /// With the check, a file that is not there yet gives the empty text.
    static QString getImagePathForMain(const QString &file, bool checkExists = false)
    {
        return getImagePathMainSkin(file, checkExists);
    }
    static QString getImagePathMainSkin(const QString &file, bool checkExists = false)
    {
        return StringApi::getFileURL(getImagePath(dirs().dataImagesMainSkin(), file, checkExists));
    }
    static QString getImagePathMain(const QString &file, bool checkExists = false)
    {
        return StringApi::getFileURL(getImagePath(dirs().dataImagesMain(), file, checkExists));
    }

    /// The same as plain paths.
    static QString getImagePathStep(const QString &folder, const QString &file)
    {
        return getImagePath(dirs().getDataImagesUIStepCode(folder), file);
    }
    static QString getImagePathStepSkin(const QString &folder, const QString &file)
    {
        return getImagePath(dirs().getDataImagesUIStepCodeSkin(folder), file);
    }

    /// Shows or hides an item; a hidden one takes no space in its layout.
    static void setVisibleWithSpace(QObject *group, bool visible);

private:
    static const AppDirInfoExtend &dirs() { return AppDirInfoExtend::instance(); }
    static DownloadData data(const QString &serverFolder, const QString &localFolder, const QString &file,
        bool overwrite, const QString &version = {})
    {
        return {serverFolder + u'/' + file, localFolder + u'/' + file, overwrite, version};
    }
    static QString getImagePath(const QString &folder, const QString &file, bool checkExists = false);
};
