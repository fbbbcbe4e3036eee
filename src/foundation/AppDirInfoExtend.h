#pragma once

#include "foundation/AppDirInfo.h"

/// The folder layout in use: every folder below the client root and its counterpart on the class server. Machine kind
/// and edition are read once, when the layout is first used; the level's folders follow the skin name.
class AppDirInfoExtend : public AppDirInfo
{
public:
    static AppDirInfoExtend &instance();

    /// "ELE" or "MID"; a change lays the folders out again.
    QString skinName() const { return m_skinName; }
    bool setSkinName(const QString &name);
    /// Creates the folder tree; false, with a log line, when a folder can't be made.
    bool initializeDirectory() const;

    QString clientRoot() const { return m_clientRoot; }
    QString clientData() const { return m_clientRoot + "/data"; }
    QString tmp() const { return m_clientRoot + "/tmp"; }
    QString log() const { return m_clientRoot + "/log"; }
    QString serverAppHome() const { return QStringLiteral("/data/studytools/learningtools"); }

    QString dataImages() const { return local("/images"); }
    QString dataImagesMain() const { return local("/images/main"); }
    QString dataImagesMainSkin() const { return local("/images/main/" + m_skinName); }
    QString dataImagesMainIntro() const { return local("/images/main/intro"); }
    QString dataImagesMainIntroSkin() const { return local("/images/main/intro/" + m_skinName); }
    QString dataImagesMainTopmenu() const { return local("/images/main/topmenu"); }
    QString dataImagesMainTopmenuSkin() const { return local("/images/main/topmenu/" + m_skinName); }
    QString dataImagesMainDictionary() const { return local("/images/main/dictionary"); }
    QString dataImagesMainDictioanrySkin() const { return local("/images/main/dictionary/" + m_skinName); }
    QString dataImagesMainUserskin() const { return local("/images/main/userskin"); }
    QString dataImagesMainUserskinSkin() const { return local("/images/main/userskin/" + m_skinName); }
    QString dataImagesMainBoard() const { return local("/images/main/board"); }
    QString dataImagesMainBoardSkin() const { return local("/images/main/board/" + m_skinName); }
    QString dataImagesCommon() const { return local("/images/common"); }
    QString dataImagesCommonSkin() const { return local("/images/common/" + m_skinName); }
    QString dataImagesUI() const { return local("/images/ui"); }
    QString dataPrograms() const { return local("/programs"); }
    QString dataSounds() const { return local("/sounds"); }
    QString dataSoundsDirection() const override { return local("/sounds/directions/" + m_skinName); }
    QString dataSoundsScriptQuiz() const { return local("/sounds/scriptquiz"); }
    QString dataStudy() const { return local("/study"); }
    QString dataStudyScript() const { return local("/study/script"); }
    QString dataStudySentences() const { return local("/study/sentences"); }
    QString dataStudyWords() const { return local("/study/words"); }
    QString dataMobileRecord() const { return local("/study/mobileRecord"); }
    QString dataGame() const { return local("/game"); }
    QString dataGameAsset() const { return local("/game/assets"); }
    QString dataGameHistory() const { return local("/game/history"); }
    QString getDataImagesUIStepCode(const QString &stepCode) const { return dataImagesUI() + u'/' + stepCode; }
    QString getDataImagesUIStepCodeSkin(const QString &stepCode) const
    {
        return getDataImagesUIStepCode(stepCode) + u'/' + m_skinName;
    }

    QString serverDataImages() const { return server("/images"); }
    QString serverDataImagesMain() const { return server("/images/main"); }
    QString serverDataImagesMainSkin() const { return server("/images/main/" + m_skinName); }
    QString serverDataImagesMainIntro() const { return server("/images/main/intro"); }
    QString serverDataImagesMainIntroSkin() const { return server("/images/main/intro/" + m_skinName); }
    QString serverDataImagesMainTopmenu() const { return server("/images/main/topmenu"); }
    QString serverDataImagesMainTopmenuSkin() const { return server("/images/main/topmenu/" + m_skinName); }
    QString serverDataImagesMainUserskin() const { return server("/images/main/userskin"); }
    QString serverDataImagesMainUserskinSkin() const { return server("/images/main/userskin/" + m_skinName); }
    QString serverDataImagesMainBoard() const { return server("/images/main/board"); }
    QString serverDataImagesMainBoardSkin() const { return server("/images/main/board/" + m_skinName); }
    QString serverDataImagesCommon() const { return server("/images/common"); }
    QString serverDataImagesCommonSkin() const { return server("/images/common/" + m_skinName); }
    QString serverDataImagesUI() const { return server("/images/ui"); }
    QString serverDataPrograms() const { return server("/programs"); }
    QString serverDataSounds() const { return server("/sounds"); }
    QString serverDataSoundsDirection() const { return server("/sounds/directions/" + m_skinName); }
    QString serverDataSoundsScriptQuiz() const { return server("/sounds/scriptquiz"); }
    QString serverGame() const { return server("/game"); }
    QString serverGameAssets() const { return server("/game/assets"); }
    QString serverGameHistory() const { return server("/game/history"); }
    QString getServerDataImagesUIStepCode(const QString &stepCode) const
    {
        return serverDataImagesUI() + u'/' + stepCode;
    }
    QString getServerDataImagesUIStepCodeSkin(const QString &stepCode) const
    {
        return getServerDataImagesUIStepCode(stepCode) + u'/' + m_skinName;
    }

    /// Paths of single files; a name that would leave its folder gives the empty text.
    QString getFullPathOfSentence(const QString &name) const;
    QString getFullPathOfScript(const QString &name) const;
    /// Who fetches, looks for or plays the sound of a word ("and/or.mp3") or of a quiz number ("Q1.mp3") names it here,
    /// so that all three mean the same file.
    QString getFullPathOfWord(const QString &name) const;
    QString getFullPathOfSoundScriptQuiz(const QString &name) const;

private:
    AppDirInfoExtend();
    QString local(const QString &folder) const { return clientData() + folder; }
    QString server(const QString &folder) const { return serverAppHome() + folder; }

    QString m_clientRoot;
    QString m_skinName;
};
