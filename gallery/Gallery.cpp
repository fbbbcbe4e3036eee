/*
 * Lists the gallery's pages from the program's resources, switches skin and machine through the
 * global settings in Const, and hands sample files to the players.
 */
#include "gallery/Gallery.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "foundation/Storage.h"

#include <QDir>
#include <QFile>

QStringList Gallery::pages() const
{
    // "ButtonPage.qml" is listed as "Button".
    return QDir(":/qt/qml/learningtools/gallery").entryList({"*Page.qml"}).replaceInStrings("Page.qml", "");
}

bool Gallery::isMiddle() const
{
    return Const::levelCodeEnum == LevelCodeEnums::Middle;
}

void Gallery::setIsMiddle(bool isMiddle)
{
    Const::levelCodeEnum = isMiddle ? LevelCodeEnums::Middle : LevelCodeEnums::Elementary;
    // Reads the level set just above, so it has to come second.
    AppDirInfoExtend::instance().setSkinName(Const::levelCode());
    // Both properties share this signal, so bindings to either are evaluated again.
    Q_EMIT changed();
}

bool Gallery::hasPointer() const
{
    return Const::machineEnum == MachineEnums::PC;
}

void Gallery::setHasPointer(bool hasPointer)
{
    Const::machineEnum = hasPointer ? MachineEnums::PC : MachineEnums::MOBILE;
    Q_EMIT changed();
}

void Gallery::openSound(SoundPlayer *player) const
{
    player->setFilePath(applicationStorageFolder() + "/sound.wav");
}

void Gallery::openFilm(CustomVideoPlayer *player) const
{
    const QString film = applicationStorageFolder() + "/film.avi";
    if (QFile::exists(film))
        player->setVideoPath(film);
}
