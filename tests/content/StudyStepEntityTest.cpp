/*
 * Small XML snippets are parsed into study steps, and the tests look at the questions, blanks,
 * examples and pictures that come out. The helper read prepares a step with three sentences and an
 * image folder, wraps the snippet in an INPUT element and calls xmlParse; KX_TEXT elements then
 * refer to those sentences by their index from 0. Other tests check the class that the factory
 * makes for a code, how file names are cut, and a parse that fails because no image folder was
 * set.
 */
#include "content/XmlStudyInfo.h"
#include "globals/AppGlobalInfos.h"

#include <gtest/gtest.h>

namespace
{

template <typename Info> std::unique_ptr<Info> read(const QString &inside)
{
    auto step = std::make_unique<Info>();
    for (const char *text : {"I like red apples.", "She has two.", "We share."}) {
        const auto line = std::make_shared<KXText>();
        line->setTextEN(text);
        line->setTextKR(QString("KR ") + text);
        step->kxTexts.append(line);
    }
    // One picture is there before parsing, so a test can tell whether parsed pictures are added to
    // the list or replace it.
    step->contentsEntity->imgURL = {"/unit.jpg"};
    step->downloadServerImagePath = "/pictures";
    // The class comes from the template argument and not from CODE, so one code can serve every
    // snippet.
    step->studyStepXML = "<INPUT CODE=\"any\">\n" + inside + "\n</INPUT>";
    EXPECT_TRUE(step->xmlParse());
    return step;
}

} // namespace

TEST(StudyStepEntity, EachCodeHasItsClass)
{
    // The null pointer only carries the class to test for and is never followed. A derived class
    // passes as well, while a null step fails, so even the empty code must yield an object.
    const auto isA = [](auto *expected, const char *code) {
        const auto step = StudyStepFactory::createStudyStep(code);
        return dynamic_cast<decltype(expected)>(step.get()) != nullptr;
    };
    for (const char *code : {"VCVW2", "defaultStudy", "DTCP_deving", "LRLI", ""})
        EXPECT_TRUE(isA(static_cast<DefaultStudyInfo *>(nullptr), code)) << code;
    for (const char *code : {"VLP", "VMM", "VCCU", "VCMS", "VCSP", "VCVW"})
        EXPECT_TRUE(isA(static_cast<WordStudyInfo *>(nullptr), code)) << code;
    EXPECT_TRUE(isA(static_cast<BlankSpeakingStudyInfo *>(nullptr), "BLWR"));
    EXPECT_EQ(StudyStepFactory::createStudyStep("NSQ")->totalQuestionCount(), 0);
}

TEST(StudyStepEntity, FilesOfTheContentsAreNamedWithoutFolders)
{
    DefaultStudyInfo step;
    EXPECT_EQ(step.mp3FileName(), "");
    step.contentsEntity->mp3URL = {"/data/a/one.mp3", "/data/two.mp3"};
    // Only the first .wmv is replaced, here the one in the folder name; the file itself keeps its
    // ending.
    step.contentsEntity->streamURL = "day.wmv/a.wmv";
    EXPECT_EQ(step.mp3FileName(), "one.mp3");
    EXPECT_EQ(
        step.getFullStreamURL(), AppGlobalInfos::getInstance().streamSeverInfo().getServerURL() + "day.flv/a.wmv");
}

TEST(StudyStepEntity, SentenceCompletionHasBlanksExamplesAndPictures)
{
    // Blanks are separated by a double bar. In 4|2^cat^dog|cow the key is 4 with the value 2, and
    // the examples follow, each after a ^; 9^sun has a key but no value. A single bar inside an
    // example separates alternatives.
    const auto step = read<SentenceCompletionStudyInfo>(
        "<KX_TEXT INDEX=\"0\"><EXPLAIN_DATA INDEX=\"1\">like + noun</EXPLAIN_DATA>"
        "<SPECIFIC_BLANK>4|2^cat^dog|cow||9^sun</SPECIFIC_BLANK><PICTURE>apple.jpg</PICTURE></KX_TEXT>"
        "<KX_TEXT INDEX=\"2\"><SPECIFIC_BLANK>7^share</SPECIFIC_BLANK></KX_TEXT>");
    EXPECT_EQ(step->totalQuestionCount(), 2);
    // The argument is the number of the question and not of the sentence: question 1 points at
    // INDEX 2, the third sentence.
    EXPECT_EQ(step->getEnglish(1), "We share.");
    EXPECT_EQ(step->getKorea(0), "KR I like red apples.");
    EXPECT_EQ(step->getExample(0), QStringList({"cat", "dog|cow", "sun"}));
    // The first question has blanks at 4 and 9, but only 4 is reported. A key without a value is
    // reported too when it comes first, as 7 is in the second question.
    EXPECT_EQ(step->getBlankInfo(0).keys(), QList<int>{4});
    EXPECT_EQ(step->getBlankInfo(0).get(4), 2);
    EXPECT_EQ(step->getBlankInfo(1).keys(), QList<int>{7});
    const StudyQuizEntity question = step->studyScriptArr().first().questionArray.first();
    // Here the alternatives are split into cat, dog and cow, whereas getExample keeps dog|cow as
    // one string.
    EXPECT_EQ(question.blankWordExampleData.values(), QList<QStringList>({{"cat", "dog", "cow"}, {"sun"}}));
    EXPECT_EQ(question.explainList.get(1), "like + noun");
    EXPECT_EQ(step->contentsEntity->imgURL, QStringList({"/unit.jpg", "/pictures/apple.jpg"}));
}

TEST(StudyStepEntity, QuizzesOfOtherSteps)
{
    const auto speaking = read<NeatSpeakingQuiz>(
        "<DIRECTION READY_TIME=\"5\" RESPONSE_TIME=\"7.5\"><KX_TEXT INDEX=\"0\"/><KX_TEXT INDEX=\"1\"/></DIRECTION>"
        "<QUIZ><QUESTION DISPLAY_YN=\"N\"><KX_TEXT INDEX=\"2\"/></QUESTION><ANSWER><KX_TEXT "
        "INDEX=\"1\"/></ANSWER></QUIZ>");
    EXPECT_EQ(speaking->responseTime(), 7.5);
    // All sentences of the DIRECTION become one text, joined by a carriage return and a line feed.
    EXPECT_EQ(speaking->studyScriptArr().first().questionText, "I like red apples.\r\nShe has two.");
    const StudyQuizEntity asked = speaking->studyScriptArr().first().questionArray.first();
    EXPECT_FALSE(asked.questionDisplay);
    // The lists hold shared pointers, so this asks for the very sentences of the step and not for
    // equal copies.
    EXPECT_EQ(asked.questionKXTextArr, KXTextList{speaking->kxTexts.at(2)});
    EXPECT_EQ(asked.answerKXTextArr, KXTextList{speaking->kxTexts.at(1)});

    const auto talk =
        read<QuestionStudyInfo>("<PART><DIRECTION><QUESTION><KX_TEXT INDEX=\"0\"/></QUESTION><ANSWER><KX_TEXT "
                                "INDEX=\"1\"/></ANSWER></DIRECTION>"
                                "<QUIZ><QUESTION_TEXT>Which?</QUESTION_TEXT><EXAMPLE>a</EXAMPLE><ANSWER>b</"
                                "ANSWER><EXAMPLE>c</EXAMPLE></QUIZ></PART>"
                                "<PART/>");
    // An empty PART still makes a script, so that later parts keep their numbers.
    EXPECT_EQ(talk->studyScriptArr().size(), 2);
    EXPECT_EQ(talk->studyScriptArr().first().correctAnswerText, "She has two.");
    const auto example = talk->studyScriptArr().first().questionArray.first().example;
    // Inside QUIZ the ANSWER becomes an example marked true and keeps its place between the
    // others; the ANSWER of the DIRECTION goes to correctAnswerText instead.
    EXPECT_EQ(example.keys(), QStringList({"a", "b", "c"}));
    EXPECT_EQ(example.values(), QList<bool>({false, true, false}));

    const auto writing = read<NeatWritingQuiz>(
        "<QUESTION_TEXT><ENGLISH>Write.</ENGLISH><KOREAN>쓰세요.</KOREAN></QUESTION_TEXT><PICTURE>p.jpg</PICTURE>"
        "<ANSWER><CORRECT_ENGLISH>Done.</CORRECT_ENGLISH></ANSWER>"
        "<LIMIT LIMIT_TIME=\"60\" WORD_MAXIMUM=\"30\" WORD_MINIMUM=\"5\"/>");
    EXPECT_EQ(writing->wordMinimun(), 5);
    // In this step the Korean question text is found in correctAnswerText and the correct English
    // answer in questionText_Quiz, whatever those names suggest.
    EXPECT_EQ(writing->studyScriptArr().first().correctAnswerText, "쓰세요.");
    EXPECT_EQ(writing->studyScriptArr().first().questionArray.first().questionText_Quiz, "Done.");

    const auto pattern = read<PatternExerciseStudyInfo>(
        "<PART><EXPRESSION><ENGLISH>like</ENGLISH></EXPRESSION>"
        "<CASE1><KX_TEXT INDEX=\"0\"><SPECIFIC_BLANK>1|1^like</SPECIFIC_BLANK></KX_TEXT></CASE1><CASE2/></PART>");
    // Each case counts as a question, even the empty CASE2.
    EXPECT_EQ(pattern->totalQuestionCount(), 2);
    EXPECT_EQ(pattern->studyScriptArr().first().questionArray.first().chunkLengthData.get(1), 1);

    const auto blanks = read<BlankSpeakingStudyInfo>("<PICTURE>q.jpg</PICTURE><KX_TEXT INDEX=\"1\"/>");
    EXPECT_EQ(blanks->studyScriptArr().first().studyScriptImageName, "q.jpg");
    EXPECT_EQ(blanks->totalQuestionCount(), 1);
}

TEST(StudyStepEntity, APictureWithoutItsFolderIsNeverFetched)
{
    // Built by hand, because read would set the image folder. With none set, the parse reports
    // failure and leaves the list of pictures empty.
    NeatWritingQuiz step;
    step.studyStepXML = "<INPUT><PICTURE>p.jpg</PICTURE></INPUT>";
    EXPECT_FALSE(step.xmlParse());
    EXPECT_TRUE(step.contentsEntity->imgURL.isEmpty());
}
