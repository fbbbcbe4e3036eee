#include "voice/WantedSounds.h"

#include "content/GetWordListDataQuery.h"
#include "downloads/downloadMainResourceList.h"
#include "media/DefaultEffectEnum.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

WantedSounds wantedSounds()
{
    return {ACADEMY_FOLDER "/voice/sounds", ACADEMY_FOLDER "/data"};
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
    for (const QString &path : asked.filter(".mp3"))
        EXPECT_TRUE(wanted.recipes.contains(path)) << path.toStdString();
}

TEST(WantedSounds, HoldEachWordUnderTheNameThatTheServerGivesIt)
{
    TestAcademy academy;
    QObject owner;
    const WantedSounds wanted = wantedSounds();
    const QString contents = academy.value("select group_concat(distinct CONTENTS_RAWID) from CONTENTS_WORD_MST");
    int words = 0;
    for (const QString &id : contents.split(',')) {
        std::optional<QueryResultEntity> answer;
        GetWordListDataQuery::getWordList(
            {&owner, [&](const auto &result) { answer = result; }}, id, StudyTypeEnum::Vocabulary);
        ASSERT_TRUE(waitUntil([&] { return answer.has_value(); }));
        for (const auto &row : answer->rowset) {
            ++words;
            EXPECT_TRUE(wanted.recipes.contains(row.get("mp3_url").toString()));
        }
    }
    EXPECT_GT(words, 0);
}
