#include "content/KXContents.h"

#include "foundation/AppDirInfoExtend.h"

#include <QDir>
#include <QFile>

#include <gtest/gtest.h>

TEST(KXContents, WordStepsShareTheWordsWhoseSoundsAreHere)
{
    const auto stored = std::make_shared<ContentsEntity>();
    stored->studyXML = "<S I=\"\"><G><INPUT CODE=\"VCCU\"/></G></S>";
    stored->templeteRawid = stored->contentsBodyRawid = "1";
    stored->contentsBodyXml = "<B/>";
    KXContents contents({}, {}, stored);
    ASSERT_TRUE(contents.MakeContentsToKXContent());

    QueryResultEntity words;
    for (const char *word : {"and/or", "Apple", "apple", "Apple"}) {
        LinkedHashMap<> row;
        row.put("word_en", word);
        row.put("word_kr", QString::number(words.rowset.size()));
        row.put("mp3", QString(word) + ".mp3");
        words.rowset.append(row);
    }
    const QList<StudyStepCodeEnum> steps{StudyStepCodeEnum::VocaCheckUp, StudyStepCodeEnum::VocaView};
    contents.setWordList({}, steps);
    EXPECT_EQ(contents.getStudyStepInfo(StudyStepCodeEnum::VocaView), nullptr);
    contents.setWordList(words, steps);
    ASSERT_EQ(contents.wordCount(), 3);
    EXPECT_EQ(contents.wordList().at(1).koreaWord, "1");

    const AppDirInfoExtend &folders = AppDirInfoExtend::instance();
    QDir().mkpath(folders.dataStudyWords());
    for (const char *word : {"and/or.mp3", "apple.mp3"})
        EXPECT_TRUE(QFile(folders.getFullPathOfWord(word)).open(QIODevice::WriteOnly));
    contents.wordStudyPossibleCheck();
    for (const StudyStepCodeEnum step : steps) {
        const auto info = std::dynamic_pointer_cast<WordStudyInfo>(contents.getStudyStepInfo(step));
        ASSERT_TRUE(info);
        ASSERT_EQ(info->totalQuestionCount(), 2) << value(step).toStdString();
        EXPECT_EQ(info->wordList().last().englishWord, "apple");
    }
}
