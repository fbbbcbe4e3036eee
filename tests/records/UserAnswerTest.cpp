/*
 * Checks what answers and questions keep and how they count. The document tests read an element,
 * write it again and compare the whole text, so a lost attribute, a changed value and another
 * order show up alike. The other tests add points and tries by hand and compare the sums, which
 * writing an answer can change.
 */
#include "records/DCUserAnswer.h"
#include "records/StepAnswers.h"
#include "records/StepQuestion.h"

#include <gtest/gtest.h>

TEST(UserAnswer, KeepsWhatItsActivityAddsThroughTheDocument)
{
    // Attributes beyond the common ones, in the order in which the answer writes them. Blanks part
    // them, so no value may contain one, while an empty value such as "areaRepeat=" must come back
    // as it is.
    const std::pair<const char *, const char *> cases[]{
        {"VCCU", ""},
        {"GRQT", "answerText=a tryCount=2 userCorrect=b wrongIndex=1"},
        {"SPSR", "quizNumber=3"},
        {"SPSE", "qText=a oneEntry=b twoEntry=c threeEntry=d quizNumber=4"},
        {"FWRD", "tryCount=1 currentRepeatCount=2 qText=a"},
        {"LIOR", "tryCount=1 currentRepeatCount=2"},
        {"TRLT", "textEn=a textKr=b userTxt=c userHintCount=3"},
        {"LIFOLIM", "areaRepeat="},
        {"DTCP", "userHintCount=0,2,1"},
        {"VCSP", "study_status=OK one_entry= two_entry=b three_entry="},
        {"LRRD", "userspeakingtime=1 mp3soundplaytime=2 resulttext="},
        {"LIDTST", "useHintCount=1 userPassRate=80 userPassCount=3 isclearSentence=T"},
        {"LRLU", "qText=a clickCount=4 qSentenceAnswer=b"},
        {"LIDT", "userHintCount=2"},
    };
    for (const auto &[stepCode, attributes] : cases) {
        XmlElement kept("UserAnswer");
        for (const char *common :
            {"user_id=7", "correct=T", "answer=x", "recordURL=r", "kx=5", "r_kx=-2", "koreanUse=F", "score=0"})
            kept.setAttribute(QString(common).section('=', 0, 0), QString(common).section('=', 1));
        // Without skipping the empty parts, the "" of VCCU would add an attribute without a name.
        for (const QString &attribute : QString(attributes).split(' ', Qt::SkipEmptyParts))
            kept.setAttribute(attribute.section('=', 0, 0), attribute.section('=', 1));

        const auto answer = StepRecords(*Convert<StudyStepCodeEnum>(QString(stepCode))).createUserAnswer();
        answer->detailSave = true;
        answer->readFromXMLNode(kept);
        XmlElement written("UserAnswer");
        answer->writeToXMLNode(written);
        EXPECT_EQ(written.toString(), kept.toString()) << stepCode;
    }
}

TEST(UserAnswer, ReadsWhatIsMissingAndCapsItsPointsWhenItIsWritten)
{
    UserAnswer answer;
    answer.readFromXMLNode(XmlElement("UserAnswer"));
    EXPECT_EQ(answer.score(), 0);
    XmlElement written("UserAnswer");
    answer.writeToXMLNode(written);
    EXPECT_EQ(written.toString(), "<UserAnswer kx=\"0\" r_kx=\"0\" koreanUse=\"X\"/>");

    UserAnswer rich({.points = 150, .retryPoints = 25});
    EXPECT_EQ(rich.kxpoint(), 175);
    // Writing caps the points in the answer itself, 150 to 100 and the 25 retry points to 10, so
    // the sum falls from 175 to 110.
    rich.writeToXMLNode(written);
    EXPECT_EQ(written.attribute("kx"), "100");
    EXPECT_EQ(rich.kxpoint(), 110);
}

TEST(DCUserAnswer, CountsAsManyTriesAsTheStepIsRepeated)
{
    DCUserAnswer answer(2);
    const DCOneAnswer oneTry{.kxPoint = 20,
        .hitMinusPoint = -5,
        .wrongMinusPoint = -10,
        .retryKXPoint = 3,
        .retryHitMinusPoint = -1,
        .useHitCount = 1,
        .bonusMultiply = 3};
    answer.addDCOneAnswer(oneTry);
    DCOneAnswer poorTry = oneTry;
    poorTry.wrongCount = 2;
    answer.addDCOneAnswer(poorTry);
    answer.addDCOneAnswer(oneTry);
    // The third try is over the limit of 2 and isn't counted. The 45 points are (20 - 5) * 3 from
    // the good first try; the second, with 2 * 10 off for its mistakes, adds nothing to them. The
    // 2 retry points are 3 - 1.
    EXPECT_EQ(answer.tryCount(), 2);
    EXPECT_EQ(answer.kxLearingPoint(), 45);
    EXPECT_EQ(answer.retryKXpoint(), 2);
}

TEST(StepQuestion, ItsFirstAnswerStandsAndLaterOnesAddRetryPoints)
{
    const auto answerBy = [](const char *user, const char *correct = "T") {
        return std::make_shared<UserAnswer>(
            AnswerFields{.points = 5, .retryPoints = 3, .userId = user, .correct = correct});
    };
    StepQuestion question(StudyStepCodeEnum::VocaGame);
    EXPECT_FALSE(question.addRetryUserAnswer(*answerBy("a")));
    question.addUserAnswer(answerBy("a"));
    question.addUserAnswer(answerBy("a", "F"));
    question.addUserAnswer(answerBy("b"));
    // User a has 5 points and 3 more for the second answer, b has 5, which makes 13. The retry
    // points that a first answer brings along don't count here.
    EXPECT_EQ(question.kxPoint(), 13);
    EXPECT_EQ(question.kxLearingPoint(), 10);
    EXPECT_EQ(question.getUserAnswer("a")->correct, "T");
    EXPECT_TRUE(question.addRetryUserAnswer(*answerBy("b")));
    EXPECT_EQ(question.kxPoint(), 16);

    question.modifyUserAnswer(answerBy("a", "F"));
    // The replacement goes to the end, behind b, and the sum stays at 16.
    EXPECT_EQ(question.userAnswers().keys(), QStringList({"b", "a"}));
    EXPECT_EQ(question.kxPoint(), 16);
}

TEST(StepQuestion, KeepsWhatItsStepAddsThroughTheDocument)
{
    // Each text is both the input and the expected output, so its attributes have to stand in the
    // order of writing.
    const std::pair<const char *, const char *> cases[]{
        {"VOTP", "<Question id=\"kite\" correct_answer=\"연\" q_text=\"kite\" _selected=\"Y\" type=\"S\"/>"},
        {"SPPG", "<Question id=\"1\" _studentTime=\"3\" _nativeTime=\"2\" currentParagraph=\"1\" type=\"N\"/>"},
        {"LRLI", "<Question id=\"0.3\" type=\"N\"/>"},
    };
    for (const auto &[stepCode, text] : cases) {
        const auto question = StepRecords(*Convert<StudyStepCodeEnum>(QString(stepCode))).createStepQuestion();
        question->readFromXMLNode(*XmlElement::parseDocument(text));
        XmlElement written("Question");
        question->writeToXMLNode(written);
        EXPECT_EQ(written.toString(), text);
    }
}
