#include "downloads/downloadMainResourceList.h"

#include "downloads/ControlUtilApi.h"
#include "downloads/PictureList.h"

namespace
{

// clang-format off
constexpr const char *EffectSounds[]{
    "AcquireMedal_v2", "Answer", "AnswerResult", "cheerup_v4", "Click", "complete_v4", "Excellent_v4", "MouseOver",
    "NextCard_v2", "NextCard_v3", "WordStudyNextCard_v1", "NextPage_v2", "Printing", "ready_v3", "RoulletSpin",
    "ShowQuiz", "start_v3", "StopWatch", "TimeOver", "Typing", "VocaChanging", "Wrong", "WrongNotice", "WrongResult",
    "Exit", "Help", "ReadingUpDownMoving", "Recoding", "Report", "Result", "StartBG", "grammar_wrong",
    "grammar_restult", "grammar_answer", "result_wrong_v2", "result_correct",
};
constexpr const char *GameSounds[]{
    "snd_bgm", "snd_combo_etc", "snd_combo_start", "snd_combo1", "snd_combo2", "snd_combo3", "snd_combo4",
    "snd_combo5", "snd_combo6", "snd_combo7", "snd_combo8", "snd_combo9", "snd_combo10", "snd_gameover", "snd_go",
    "snd_ranking", "snd_ready", "snd_right", "snd_wrong", "snd_wrong2",
};
// clang-format on

} // namespace

QList<DownloadData> downloadMainResourceList::pictures(const QString &list)
{
    const AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    QList<DownloadData> files;
    for (const DeclaredPicture &picture : PictureList::read(list)) {
        const QString path = '/' + QString(picture.folder).replace("{level}", layout.skinName()) + '/' + picture.name;
        files.append({layout.serverAppHome() + path, layout.clientData() + path});
    }
    return files;
}

QList<DownloadData> downloadMainResourceList::picturesOfPage(const QString &folder)
{
    QList<DownloadData> files;
    for (const QString &list : PictureList::names()) {
        if (list.startsWith("pages/" + folder + '/'))
            files += pictures(list);
    }
    if (files.isEmpty())
        qFatal("no list of pictures in pages/%s", qPrintable(folder));
    return files;
}

QList<DownloadData> downloadMainResourceList::getDownloadCommonSoundEffectList()
{
    QList<DownloadData> files;
    for (const char *sound : EffectSounds)
        files.append(ControlUtilApi::makeDownloadDataForCommonSound(QString(sound) + ".mp3"));
    return files;
}

QList<DownloadData> downloadMainResourceList::getDownloadGameFileList()
{
    QList<DownloadData> files{ControlUtilApi::makeDownloadDataGame("TestQuiz.rcc", false, "9")};
    for (DownloadData &picture : pictures("downloads/game_download")) {
        picture.Version = "1";
        files.append(picture);
    }
    for (const char *sound : GameSounds)
        files.append(ControlUtilApi::makeDownloadDataGameAssets(QString(sound) + ".mp3", false, "1"));
    return files;
}
