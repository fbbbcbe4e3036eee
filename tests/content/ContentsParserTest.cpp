#include "content/KXContents.h"
#include "content/XmlStudyInfo.h"

#include <gtest/gtest.h>

namespace
{

std::shared_ptr<ContentsEntity> stored(const QString &english, const QString &korean = {}, const QString &times = {})
{
    auto contents = std::make_shared<ContentsEntity>();
    contents->studyXML = english;
    contents->textKR = korean;
    contents->textTIME = times;
    return contents;
}

/// A contents with a body and steps, each of them given as the inside of its element.
std::shared_ptr<ContentsEntity> storedBody(const QString &lines, const QString &steps)
{
    auto contents = stored("<STUDY IMAGE_DIR=\"/pictures\"><GROUP>" + steps + "</GROUP></STUDY>", "ignored");
    contents->templeteRawid = "12";
    contents->contentsBodyRawid = "34";
    contents->contentsBodyXml =
        "<BODY><CONTENTS><MP3/><MP3>/b.mp3</MP3></CONTENTS><KX_TEXT>" + lines + "</KX_TEXT></BODY>";
    return contents;
}

QString line(const QString &english, const QString &korean = "뜻", const QString &start = "0", const QString &end = "2")
{
    return QString("<TEXT><INDEX>7</INDEX><ENGLISH>%1</ENGLISH><KOREAN>%2</KOREAN><START_TIME>%3</START_TIME>"
                   "<END_TIME>%4</END_TIME></TEXT>")
        .arg(english, korean, start, end);
}

QString linesOf(const StudyStepEntity &step)
{
    QStringList lines;
    for (const auto &line : step.kxTexts)
        lines.append(
            QString("%1|%2|%3-%4").arg(line->textEN(), line->textKR()).arg(line->startTime()).arg(line->endTime()));
    return lines.join('\n');
}

std::shared_ptr<StudyStepEntity> opened(const std::shared_ptr<ContentsEntity> &contents, StudyStepCodeEnum step)
{
    KXContents loaded({}, {}, contents);
    EXPECT_TRUE(loaded.MakeContentsToKXContent());
    return loaded.getStudyStepInfo(step);
}

} // namespace

TEST(ContentsParser, LineTextPairsTranslationsByLineAndTimesByKeptLine)
{
    const auto step = opened(
        stored("A\r\n \r\nB\r\nC", "가\r\n나\r\n다", "0,1\r\n1,2.5\r\n2.5\r\n\r\n"), StudyStepCodeEnum::Translation);
    EXPECT_EQ(linesOf(*step), "A|가|0-1\nB|다|1-2.5\nC||2.5-1");
    EXPECT_EQ(step->kxTexts.at(1)->mp3EndTime, 2.5);
    EXPECT_EQ(step->kxTexts.at(1)->exEN(), "_");
    EXPECT_TRUE(step->haveaKrText);
    EXPECT_FALSE(opened(stored("A", {}, "0,1"), StudyStepCodeEnum::Translation)->haveaKrText);
}

TEST(ContentsParser, SubContentsHaveLinesAndAnimations)
{
    const QString text =
        "<CONTENTS><CONTENTS_OPTIONS><FLASH_STUDY_LIST2>story:s.html\r\nnone\r\nlesson:l.html:x"
        "</FLASH_STUDY_LIST2></CONTENTS_OPTIONS>"
        "<SUB_CONTENTS_MST><TEXT_ENGLISH>Hi  there.</TEXT_ENGLISH><TEXT_KOREAN>안녕</TEXT_KOREAN>"
        "<START_TIME>0.5</START_TIME><END_TIME>2</END_TIME><MP3_END_TIME>9</MP3_END_TIME></SUB_CONTENTS_MST>"
        "<SUB_CONTENTS_MST><TEXT_ENGLISH/>%1</SUB_CONTENTS_MST></CONTENTS>";
    const auto step = opened(stored(text.arg("")), StudyStepCodeEnum::VDListening);
    EXPECT_EQ(linesOf(*step), "Hi there.|안녕|0.5-2\n||0-1");
    EXPECT_EQ(step->kxTexts.first()->mp3EndTime, 9);
    EXPECT_TRUE(step->haveaKrText);
    EXPECT_EQ(step->flashList.keys(), QStringList({"lesson", "story"}));
    EXPECT_EQ(step->flashList.get("lesson"), "l.html");
    EXPECT_FALSE(
        opened(stored(text.arg("<TEXT_KOREAN>\u3000</TEXT_KOREAN>")), StudyStepCodeEnum::VDListening)->haveaKrText);
}

TEST(ContentsParser, ABodyGivesItsLinesToStepsWithDataOfTheirOwn)
{
    const auto contents = storedBody(line("One") + line("Two", "") + line("Three", "셋", "2", "3.5"),
        "<INPUT CODE=\"defaultStudy\"/>"
        "<INPUT CODE=\"STSP\"><KX_TEXT INDEX=\"1\"/></INPUT><INPUT CODE=\"STSP\"/>"
        "<INPUT CODE=\"SDWR\"><KX_TEXT INDEX=\"9\"/></INPUT><INPUT/>");
    EXPECT_EQ(linesOf(*opened(contents, StudyStepCodeEnum::Translation)), "One|뜻|0-2\nThree|셋|2-3.5");
    EXPECT_EQ(contents->mp3URL, QStringList("/b.mp3"));

    const auto speaking = std::dynamic_pointer_cast<XmlStudyInfo>(opened(contents, StudyStepCodeEnum::STSP));
    ASSERT_TRUE(speaking);
    EXPECT_EQ(speaking->studyScriptArr().first().questionArray.first().kxText->textEN(), "Three");
    // a step that names a line which is not there is left out, the others stay
    EXPECT_TRUE(std::dynamic_pointer_cast<DefaultStudyInfo>(opened(contents, StudyStepCodeEnum::SDWR)));
}

TEST(ContentsParser, TheFormFollowsFromWhatIsStored)
{
    const struct {
        const char *templete, *body, *english, *korean, *times;
        bool isOpened;
        int lines;
    } cases[]{{"", "", "A\r\nB", "가", "", true, 2}, {"", "", "A\r\nB", "", "0,1", true, 2},
        {"", "", "<A><SUB_CONTENTS_MST/></A>", "", "", true, 1}, {"12", "", "A", "", "", false, 0},
        {"12", "", "", "", "", true, 0}, {"12", "", "A", "가", "", true, 1}, {"12", "<B/>", "<S/>", "가", "", true, 0},
        {"12", "<B><damaged", "<S/>", "", "", false, 0}, {"12", "<B/>", "<S><damaged", "", "", false, 0},
        {"", "", "<A><damaged", "", "", false, 0}};
    for (const auto &[templete, body, english, korean, times, isOpened, lines] : cases) {
        const auto contents = stored(english, korean, times);
        contents->templeteRawid = templete;
        contents->contentsBodyRawid = body;
        contents->contentsBodyXml = body;
        KXContents loaded({}, {}, contents);
        EXPECT_EQ(loaded.MakeContentsToKXContent(), isOpened) << body << english;
        EXPECT_EQ(loaded.textCount(), lines) << body << english;
    }
}
