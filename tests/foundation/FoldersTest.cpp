#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "foundation/LocalDirectoryFileManager.h"
#include "foundation/SafePath.h"
#include "foundation/ServerInfo.h"
#include "foundation/Storage.h"

#include <QDir>

#include <gtest/gtest.h>

namespace
{

void writeFile(const QString &path)
{
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
}

} // namespace

TEST(Folders, TabletKeepsItsFilesBelowTheDocumentsOfTheEdition)
{
    Const::machineEnum = MachineEnums::MOBILE;
    Const::businessEnum = BusinessEnums::JW;
    auto &layout = AppDirInfoExtend::instance();
    const QString root = documentsFolder() + "/.JWLearningTools";
    EXPECT_TRUE(layout.initializeDirectory());
    EXPECT_TRUE(QFile::exists(root + "/data/.nomedia"));
    EXPECT_TRUE(QFile::exists(root + "/mycloud"));
    EXPECT_EQ(layout.dataMobileRecord(), root + "/data/study/mobileRecord");

    EXPECT_TRUE(layout.setSkinName("MID"));
    EXPECT_EQ(layout.AppDirInfo::dataSoundsDirection(), root + "/data/sounds/directions/MID");
    EXPECT_EQ(layout.serverDataSoundsDirection(), "/data/studytools/learningtools/sounds/directions/MID");
    EXPECT_EQ(
        layout.getServerDataImagesUIStepCodeSkin("GRQUIZ"), "/data/studytools/learningtools/images/ui/GRQUIZ/MID");
}

TEST(Folders, DesktopKeepsItsFilesInTheApplicationStorage)
{
    EXPECT_EQ(AppDirInfoExtend::instance().dataStudyWords(), applicationStorageFolder() + "/data/study/words");
}

TEST(Folders, DeletesTheSelectedFilesOnly)
{
    const auto &layout = AppDirInfoExtend::instance();
    layout.initializeDirectory();
    const LocalDirectoryFileManager manager;
    EXPECT_TRUE(manager.deleteAllTemporaryFiles());
    for (const char *name : {"a.mp3", "b.MP3", "c.wav", "mp3"})
        writeFile(layout.tmp() + "/" + name);
    EXPECT_TRUE(manager.deleteLocalFiles(layout.tmp(), "mp3"));
    EXPECT_EQ(QDir(layout.tmp()).entryList(QDir::Files), QStringList({"b.MP3", "c.wav", "mp3"}));
    QDir().mkpath(layout.tmp() + "/encoder/deeper");
    writeFile(layout.tmp() + "/encoder/deeper/voice.wav");
    writeFile(layout.clientRoot() + "/kept");
    QFile::link(layout.clientRoot(), layout.tmp() + "/away");
    EXPECT_TRUE(manager.deleteAllTemporaryFiles());
    EXPECT_TRUE(QDir(layout.tmp()).isEmpty());
    EXPECT_TRUE(QFile::exists(layout.clientRoot() + "/kept")) << "only a link to it was there";

    writeFile(layout.log() + "/today_log");
    EXPECT_TRUE(manager.deleteLogFilesByCreateDate(0));
    EXPECT_FALSE(QDir(layout.log()).isEmpty());
    EXPECT_TRUE(manager.deleteLogFilesByCreateDate(-1));
    EXPECT_TRUE(QDir(layout.log()).isEmpty());
}

TEST(Folders, NamesFromOutsideStayBelowTheirFolder)
{
    EXPECT_EQ(pathBelow("/r/data", "a/../b c#%.png"), "/r/data/b c#%.png");
    for (const char *name : {"../x", "a/../../datax", "", ".", "/.."})
        EXPECT_EQ(pathBelow("/r/data", name), "") << name;
    EXPECT_EQ(pathBelow("", "x"), "") << "a folder that is not known has no files";
    EXPECT_EQ(safeFileName("and/or"), "and_or");
    EXPECT_EQ(safeFileName(".."), "__");
}

TEST(Folders, TheSoundOfAWordOrQuizNumberIsOneFileHoweverItIsNamed)
{
    const auto &layout = AppDirInfoExtend::instance();
    EXPECT_EQ(layout.getFullPathOfWord("and/or.mp3"), layout.dataStudyWords() + "/and_or.mp3");
    EXPECT_EQ(layout.getFullPathOfWord("Korea.mp3"), layout.dataStudyWords() + "/Korea.mp3");
    EXPECT_EQ(layout.getFullPathOfSoundScriptQuiz("Q1.mp3"), layout.getFullPathOfSoundScriptQuiz("q1.mp3"));
}

TEST(Folders, ServerAddress)
{
    EXPECT_EQ((ServerInfo{"h", 1935, {}, "rtmp"}).getServerURL(), "rtmp://h:1935/");
    EXPECT_EQ((ServerInfo{"h", 1935, "r", "rtmp"}).getServerURL(), "rtmp://h:1935/r/");
}
