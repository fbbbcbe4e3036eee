#include "art/PictureMaker.h"
#include "content/CurrentStudy.h"
#include "content/GetStudyXMLDataQuery.h"
#include "content/GetWordListDataQuery.h"
#include "content/KXContents.h"
#include "content/StudyMenuCodeEnum.h"
#include "foundation/XmlElement.h"
#include "globals/AppGlobalInfos.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"
#include "voice/WantedSounds.h"

#include <gtest/gtest.h>

namespace
{

struct StudyOf : ILearningManager, CurrentStudy {
    explicit StudyOf(StudyTypeEnum type)
        : type(type)
    {
    }
    StudyTypeEnum studyType() const override { return type; }
    const StudyTypeEnum type;
};

struct SampleContents : testing::Test {
    template <typename Ask> QueryResultEntity resultOf(Ask ask)
    {
        std::optional<QueryResultEntity> result;
        ask(QueryCallback(&owner, [&](const QueryResultEntity &received) { result = received; }));
        waitUntil([&] { return result.has_value(); });
        return result.value_or(QueryResultEntity());
    }

    /// The row that a student of one of the two classes gets.
    QueryResultEntity rowOf(const QString &contents)
    {
        QueryResultEntity row;
        for (const char *student : {"101", "201"}) {
            if (row.count == 0)
                row = resultOf([&](const QueryCallback &done) {
                    GetStudyXMLDataQuery::GetContentsList(done, contents, student, UserTypeEnum::Student);
                });
        }
        return row;
    }

    /// Loads the scripts; their right answers stay where they were written.
    std::unique_ptr<KXStudyUnit> unitOf(const QString &contents)
    {
        auto unit = std::make_unique<KXStudyUnit>();
        unit->isShuffle = false;
        QString end;
        for (const QString &type : {KXStudyUnit::SCRIPT_SETTING_COMPLETED, KXStudyUnit::SCRIPT_SETTING_FAILED})
            unit->listen<Event>(type, &owner, [&](Event &event) { end = event.type; });
        unit->getStudyUnit(contents);
        waitUntil([&] { return !end.isEmpty(); });
        EXPECT_EQ(end, KXStudyUnit::SCRIPT_SETTING_COMPLETED);
        return unit;
    }

    TestAcademy academy;
    QObject owner;
};

/// The paths on the server of all sounds and pictures that the academy makes.
QStringList madeFiles()
{
    QStringList files = WantedSounds(ACADEMY_FOLDER "/voice/sounds", ACADEMY_FOLDER "/data").recipes.keys();
    const PictureMaker pictures(ACADEMY_FOLDER "/..");
    for (const PictureMaker::Picture &picture : pictures.pictures())
        files.append(picture.path);
    return files;
}

/// The menu codes of a study tree's groups and steps.
QStringList menuCodes(const QString &templeteXml)
{
    const auto text = XmlElement::parse(templeteXml).value_or(XmlElement());
    QStringList codes;
    for (const XmlElement &templete : text.children()) {
        for (const XmlElement *group : templete.children().front().children("LOGICALSTEP")) {
            codes.append(group->attribute("MENUCD"));
            for (const XmlElement *step : group->children("PHYSICALSTEP")) {
                codes.append(step->attribute("MENUCD"));
                EXPECT_TRUE(Convert<StudyStepCodeEnum>(step->attribute("STEPCD"))) << qPrintable(codes.last());
            }
        }
    }
    return codes;
}

} // namespace

TEST_F(SampleContents, EveryOneOpensWithAllItsFilesAndAsksOnlyWhatCanBeAnswered)
{
    const QStringList files = madeFiles();
    const QStringList all = academy.value("select group_concat(RAWID) from CONTENTS_MST").split(',');
    EXPECT_GT(all.size(), 20);
    for (const QString &contents : all) {
        SCOPED_TRACE(qPrintable(contents));
        const QueryResultEntity row = rowOf(contents);
        ASSERT_EQ(row.count, 1) << "no class, book or template for it";
        const auto entity = std::make_shared<ContentsEntity>();
        entity->setData(row.rowset.first());
        KXContents opened({}, {}, entity);
        EXPECT_EQ(opened.MakeContentsToKXContent(), entity->title != "The Torn Page");
        EXPECT_FALSE(menuCodes(entity->templeteXml).isEmpty());
        for (const QString &code : menuCodes(entity->templeteXml))
            EXPECT_TRUE(Convert<StudyMenuCodeEnum>(code)) << qPrintable(code);

        AppGlobalInfos::getInstance().setLearningManager(std::make_unique<StudyOf>(entity->studyType));
        const auto unit = unitOf(contents);
        QStringList named = entity->mp3URL + entity->imgURL;
        for (const DownloadData &file : unit->mp3OneList() + unit->mp3OtherList() + unit->quizDownloadList())
            named.append(file.SERVER_PATH);
        for (const QString &file : named)
            EXPECT_TRUE(files.contains(file)) << qPrintable(file) << " is never made";
        EXPECT_TRUE(opened.textCount() > 0 || unit->scriptCount() > 0 || entity->studyType == StudyTypeEnum::Vocabulary
            || entity->studyType == StudyTypeEnum::FlashMedia || entity->title == "The Torn Page");
        for (const auto &script : unit->scriptList()) {
            EXPECT_FALSE(script->kxTextList.isEmpty());
            for (const auto &quiz : script->quizList) {
                EXPECT_FALSE(quiz->question.isEmpty()) << "a quiz without its block";
                if (quiz->quizType == QuizTypeEnum::O)
                    EXPECT_EQ(quiz->exampleList.value(quiz->answerIndex), quiz->answerText);
            }
        }
    }
}
