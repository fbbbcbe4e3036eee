#include "art/PictureMaker.h"
#include "content/CurrentStudy.h"
#include "content/GetStudyXMLDataQuery.h"
#include "content/GetWordListDataQuery.h"
#include "content/KXContents.h"
#include "content/StudyMenuCodeEnum.h"
#include "content/XmlStudyInfo.h"
#include "foundation/XmlElement.h"
#include "globals/AppGlobalInfos.h"
#include "server/AcademyFolder.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"
#include "voice/WantedSounds.h"

#include <QFile>
#include <QRegularExpression>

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

    /// The contents with its lines and words.
    std::unique_ptr<KXContents> open(const QString &contents)
    {
        const auto entity = std::make_shared<ContentsEntity>();
        entity->setData(rowOf(contents).rowset.value(0));
        auto opened = std::make_unique<KXContents>(BookEntity(), SeriesEntity(), entity);
        EXPECT_TRUE(opened->MakeContentsToKXContent());
        opened->setWordList(resultOf([&](const QueryCallback &done) {
            GetWordListDataQuery::getWordList(done, contents, entity->studyType);
        }),
            {StudyStepCodeEnum::VocaCheckUp});
        return opened;
    }

    /// Loads the scripts; their right answers stay where they were written.
    std::unique_ptr<KXStudyUnit> unitOf(const QString &contents)
    {
        auto unit = std::make_unique<KXStudyUnit>();
        unit->isShuffle = false;
        end.clear();
        for (const auto &type : {KXStudyUnit::SCRIPT_SETTING_COMPLETED, KXStudyUnit::SCRIPT_SETTING_FAILED})
            unit->listen(type, &owner, [&](Event &event) { end = event.type; });
        unit->getStudyUnit(contents);
        waitUntil([&] { return !end.isEmpty(); });
        return unit;
    }

    TestAcademy academy;
    QObject owner;
    QString end; ///< the event that ended loading
};

/// What a page reads of a line.
QString read(const KXText &line)
{
    return QString("%1 | %2 | %3-%4").arg(line.textEN(), line.textKR()).arg(line.startTime()).arg(line.endTime());
}

/// The paths on the server of all sounds and pictures that the academy makes.
QStringList madeFiles()
{
    QStringList files = WantedSounds(academyFolder() + "/voice/sounds", academyFolder() + "/data").recipes.keys();
    const PictureMaker pictures(academyFolder() + "/..");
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
        ASSERT_EQ(rowOf(contents).count, 1) << "no class, book or template for it";
        const auto opened = open(contents);
        const auto &entity = opened->contentsEntity();
        EXPECT_FALSE(menuCodes(entity->templeteXml).isEmpty());
        for (const QString &code : menuCodes(entity->templeteXml))
            EXPECT_TRUE(Convert<StudyMenuCodeEnum>(code)) << qPrintable(code);

        AppGlobalInfos::getInstance().setLearningManager(std::make_unique<StudyOf>(entity->studyType));
        const auto unit = unitOf(contents);
        const bool isDamaged = entity->title == "The Torn Page";
        EXPECT_EQ(end, (isDamaged ? KXStudyUnit::SCRIPT_SETTING_FAILED : KXStudyUnit::SCRIPT_SETTING_COMPLETED).text);
        if (isDamaged)
            continue;
        QStringList named = entity->mp3URL + entity->imgURL;
        for (const DownloadData &file : unit->mp3OneList() + unit->mp3OtherList() + unit->quizDownloadList())
            named.append(file.SERVER_PATH);
        for (const QString &file : named)
            EXPECT_TRUE(files.contains(file)) << qPrintable(file) << " is never made";
        EXPECT_TRUE(opened->textCount() > 0 || unit->scriptCount() > 0 || opened->wordCount() > 0
            || entity->studyType == StudyTypeEnum::FlashMedia);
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

TEST_F(SampleContents, EveryStepCanBeStudiedAtBothLevels)
{
    for (const char *level : {"ELE", "MID"}) {
        const QString trees = academy.value(
            "select group_concat(t.TEMPLETE_XML) from CONTENTS_MST c"
            " join BOOK_MST b on b.SERIES_CD = c.SUB_CATEGORY_CD and b.BOOK_CD = c.UNIT_LEVEL"
            " join LEVEL_GROUP_MST g on g.CW_LEVEL_CD = b.CW_LEVEL_CD"
            " join TEMPLETE_MST t on t.STUDY_TYPE_CD = c.STUDY_TYPE and t.LEVEL_GROUP_CD = g.LEVEL_GROUP_CD"
            " where t.VERSION = 'RELEASE' and g.LEVEL_GROUP_CD = ?",
            {level});
        int steps = 0;
        for (const auto &[step, text] : EnumTexts<StudyStepCodeEnum>::all) {
            const QString code = QString::fromUtf16(text);
            if (!Convert<StudyMenuCodeEnum>('M' + code) && !Convert<StudyMenuCodeEnum>(code))
                continue;
            ++steps;
            EXPECT_TRUE(trees.contains("STEPCD=\"" + code + '"')) << level << ' ' << qPrintable(code);
        }
        EXPECT_EQ(steps, 50);
    }
}

TEST_F(SampleContents, TheReadmeStartsWhatItsUserCanStudy)
{
    QFile readme(academyFolder() + "/../README.md");
    ASSERT_TRUE(readme.open(QIODevice::ReadOnly));
    const QString text = QString::fromUtf8(readme.readAll()).remove('|');
    // the table's row of a user, or a command: user, contents, homework
    static const QRegularExpression start(R"(([a-z]+) +(?:[STA] +\w+ +)?(\d{4,}) *(-?\d+)?)");
    int starts = 0;
    for (auto found = start.globalMatch(text); found.hasNext(); ++starts) {
        const auto match = found.next();
        SCOPED_TRACE(qPrintable(match.captured()));
        const QString student = academy.value("select RAWID from USER_MST where USER_ID = ?", {match.captured(1)});
        const QueryResultEntity row = resultOf([&](const QueryCallback &done) {
            GetStudyXMLDataQuery::GetContentsList(done, match.captured(2), student, UserTypeEnum::Student);
        });
        EXPECT_EQ(row.count, 1);
        if (match.captured(3).toInt() > 0) {
            EXPECT_EQ(academy.value("select CONTENTS_RAWID from USER_HOMEWORK_TRX where RAWID = ? and CLASS_RAWID = ?",
                          {match.captured(3), row.text("class_rawid")}),
                match.captured(2));
        }
    }
    EXPECT_GT(starts, 10);
}

TEST_F(SampleContents, EachStoredFormOfAContentsHoldsWhatItsRowSays)
{
    const struct {
        const char *contents, *second, *last;
    } forms[]{
        {"1000", "\"Let's have a race,\" said the tortoise. | \"우리 경주하자.\" 거북이가 말했어요. | 4-8",
            "But the tortoise was already at the finish line! | 하지만 거북이는 벌써 결승선에 와 있었어요! | 31-36"},
        {"2000", "A thirsty crow found a tall jar. | 목마른 까마귀가 길쭉한 항아리를 발견했어요. | 3.5-7.5",
            "At last, the clever crow drank the cool water. | 마침내 영리한 까마귀는 시원한 물을 마셨어요. | 33-38"},
        {"3000", "Two of the hearts stop when it swims. | 헤엄칠 때는 그중 두 개가 멈춘다. | 4.5-9",
            "The keepers needed a camera to find the thief. | 사육사들은 범인을 찾으려고 카메라까지 써야 했다. | "
            "39-44"}};
    for (const auto &[contents, second, last] : forms) {
        const KXTextList lines = open(contents)->getStudyStepInfo(StudyStepCodeEnum::Translation)->kxTexts;
        ASSERT_GT(lines.size(), 2) << contents;
        EXPECT_EQ(read(*lines.at(1)), second);
        EXPECT_EQ(read(*lines.last()), last);
    }

    const auto fable = open("1000");
    const WordEntity word = fable->wordList().value(8);
    EXPECT_EQ(word.englishWord, "lie down");
    EXPECT_EQ(word.koreaWord, "눕다");
    EXPECT_EQ(word.serverMP3Path, "/data/contents/study/VC/lie_down.mp3");
    EXPECT_EQ(fable->contentsEntity()->mp3URL, QStringList("/data/contents/mp3/SUN/1000.mp3"));

    const auto animated = open("2000")->getStudyStepInfo(StudyStepCodeEnum::Listening);
    EXPECT_EQ(animated->flashList.keys(), QStringList({"animation", "story"}));
    EXPECT_EQ(animated->flashList.get("story"), "crow_story.html");

    const auto withSteps = open("3000");
    const auto blanks =
        std::dynamic_pointer_cast<SentenceCompletionStudyInfo>(withSteps->getStudyStepInfo(StudyStepCodeEnum::NCP));
    ASSERT_TRUE(blanks);
    EXPECT_EQ(blanks->getEnglish(1), "Its skin can change color in less than a second.");
    EXPECT_EQ(blanks->getExample(0), QStringList({"has", "have|having"}));
    EXPECT_EQ(blanks->getBlankInfo(0).get(2), 1);
    EXPECT_EQ(withSteps->contentsEntity()->imgURL.last(), "/data/contents/picture/SUN/steps/octopus.jpg");
    EXPECT_EQ(withSteps->contentsEntity()->mp3URL, QStringList("/data/contents/mp3/SUN/3000.mp3"));
}

TEST_F(SampleContents, EachStoredFormOfAScriptHoldsWhatItsRowSays)
{
    const struct {
        const char *contents;
        StudyTypeEnum type;
        const char *subject, *second, *blanked, *sentences, *question, *examples, *korean, *answer;
        double quizStart, answerStart;
    } forms[]{{.contents = "10000",
                  .type = StudyTypeEnum::LC,
                  .subject = "",
                  .second = "Dad, what is in the box? | 아빠, 상자 안에 뭐가 있어요? | 3.5-7",
                  .blanked = "Dad, what is in the box?",
                  .sentences = "Dad, what is in the box?",
                  .question = "What is the puppy's name?",
                  .examples = "Mina./Domino./Blackie.",
                  .korean = "미나./도미노./블래키.",
                  .answer = "Domino.",
                  .quizStart = 30,
                  .answerStart = 34},
        {.contents = "11000",
            .type = StudyTypeEnum::LC,
            .subject = "",
            .second = "I open my lunch box. | 나는 도시락을 열어요. | 3.5-6.5",
            .blanked = "I open my _____ box.",
            .sentences = "",
            .question = "What is under the apple?",
            .examples = "A sandwich./A note./A chocolate frog.",
            .korean = "샌드위치./쪽지./초콜릿 개구리.",
            .answer = "A chocolate frog.",
            .quizStart = 29,
            .answerStart = 35},
        {.contents = "12000",
            .type = StudyTypeEnum::Reading,
            .subject = "A Little Motor",
            .second = "When I pet him, he closes his eyes and purrs. He can't stop when he is happy. | 쓰다듬어 주면 "
                      "눈을 감고 가르랑거려요. 기분이 좋으면 멈추지 못해요. | 10-19.5",
            .blanked = "When I pet him, he closes his eyes and purrs. He can't stop when he is happy.",
            .sentences = "When I pet him, he closes his eyes and purrs./He can't stop when he is happy.",
            .question = "When else do cats purr?",
            .examples = "When they are hurt./When they are angry./When they see a bird.",
            .korean = "아플 때./화났을 때./새를 볼 때.",
            .answer = "When they are hurt.",
            .quizStart = 37.5,
            .answerStart = 40.5}};
    for (const auto &form : forms) {
        SCOPED_TRACE(form.contents);
        AppGlobalInfos::getInstance().setLearningManager(std::make_unique<StudyOf>(form.type));
        const auto unit = unitOf(form.contents);
        ASSERT_GT(unit->scriptCount(), 1);
        const KXScript &script = *unit->scriptList().first();
        const KXText &line = *script.kxTextList.at(1);
        EXPECT_EQ(script.subject.trimmed(), form.subject);
        EXPECT_EQ(read(line), form.second);
        EXPECT_EQ(line.textENSpecificBlank(), form.blanked);
        EXPECT_EQ(line.srtSentenceEN.values().join('/'), form.sentences);

        ASSERT_EQ(script.quizCount(), 2);
        const KXQuiz &quiz = *script.quizList.last();
        EXPECT_EQ(quiz.question.trimmed(), form.question);
        EXPECT_EQ(quiz.exampleList.join('/'), form.examples);
        EXPECT_EQ(quiz.exampleListKR.join('/'), form.korean);
        EXPECT_EQ(quiz.exampleList.value(quiz.answerIndex), form.answer);
        EXPECT_EQ(quiz.start, form.quizStart);
        EXPECT_EQ(quiz.exampleStart.value(quiz.answerIndex), form.answerStart);
    }
}
