/*
 * Compares the recipes of WantedSounds with the sound paths that other parts of the program ask
 * for. Each test gathers paths from their own source, such as an enum, the download lists, a word
 * query or the message file, and looks them up in the recipes. A sound added there without a
 * recipe therefore fails here.
 */
#include "voice/WantedSounds.h"

#include "content/GetWordListDataQuery.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/XmlElement.h"
#include "media/DefaultEffectEnum.h"
#include "server/AcademyFolder.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <QFile>

#include <gtest/gtest.h>

namespace
{

WantedSounds wantedSounds()
{
    return {academyFolder() + "/voice/sounds", academyFolder() + "/data"};
}

} // namespace

TEST(WantedSounds, HoldEverySoundThatAScreenPlaysOrAStartFetches)
{
    const WantedSounds wanted = wantedSounds();
    QStringList asked;
    for (const auto &effect : EnumTexts<DefaultEffectEnum>::all)
        asked.append("/data/studytools/learningtools/sounds/" + effectFileName(effect.constant));
    for (const DownloadData &file : downloadMainResourceList::getDownloadCommonSoundEffectList()
            + downloadMainResourceList::getDownloadGameFileList())
        asked.append(file.SERVER_PATH);
    // The download lists may name other kinds of files too; just the paths with .mp3 in them need
    // a recipe.
    for (const QString &path : asked.filter(".mp3"))
        EXPECT_TRUE(wanted.recipes.contains(path)) << path.toStdString();
}

TEST(WantedSounds, HoldEachWordUnderTheNameThatTheServerGivesIt)
{
    TestAcademy academy;
    QObject owner;
    const WantedSounds wanted = wantedSounds();
    // All the ids come back as one text with commas between them, which the loop splits again.
    const QString contents = academy.value("select group_concat(distinct CONTENTS_RAWID) from CONTENTS_WORD_MST");
    int words = 0;
    for (const QString &id : contents.split(',')) {
        // The result arrives through the callback, so the optional stays empty until then and
        // waitUntil can tell an answer without rows from no answer yet.
        std::optional<QueryResultEntity> answer;
        GetWordListDataQuery::getWordList(
            {&owner, [&](const auto &result) { answer = result; }}, id, StudyTypeEnum::Vocabulary);
        ASSERT_TRUE(waitUntil([&] { return answer.has_value(); }));
        for (const auto &row : answer->rowset) {
            ++words;
            EXPECT_TRUE(wanted.recipes.contains(row.get("mp3_url").toString()));
        }
    }
    // Without this, an academy with no words would pass, as the inner loop would check nothing.
    EXPECT_GT(words, 0);
}

TEST(WantedSounds, HoldWhatEachStartNoticeSaysInBothLevels)
{
    const WantedSounds wanted = wantedSounds();
    QFile file(academyFolder() + "/files/message.xml");
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    // A file that cannot be parsed becomes an empty element; the loops then find no step, and the
    // count at the end fails the test.
    const XmlElement messages = XmlElement::parseDocument(QString::fromUtf8(file.readAll())).value_or(XmlElement());
    int sounds = 0;
    for (const XmlElement *step : messages.children("physicalstep")) {
        for (const XmlElement *message : step->children("desc")) {
            QStringList levels;
            for (const XmlElement *text : message->children("text")) {
                const QString level = text->attribute("levelcode");
                levels.append(level);
                // The ending leaves out its first letter, so codes in Sound and in sound both
                // match. The level is noted before this line, so messages without a sound still
                // have their levels checked.
                if (!message->attribute("code").endsWith("ound"))
                    continue;
                ++sounds;
                const QString path =
                    "/data/studytools/learningtools/sounds/directions/" + level + '/' + text->attribute("str");
                EXPECT_TRUE(wanted.recipes.contains(path)) << path.toStdString();
            }
            // The order counts as well: ELE first, then MID, each once.
            EXPECT_EQ(levels, QStringList({"ELE", "MID"})) << message->attribute("code").toStdString();
        }
    }
    EXPECT_GT(sounds, 0);
}
