/*
 * Feeds homework XML as text to the two makers and checks what the resulting options say about
 * study steps. The helper wraps one step with its options into a homework, and the table in the
 * first test varies the flags that switch that step on or off. The other tests cover unreadable
 * text, an older XML form, and options that share a name within a step.
 */
#include "records/HomeworkLearningOptionsMaker.h"

#include <gtest/gtest.h>

namespace
{

/// A homework with one step that has these options, "id=value".
QString homeworkWith(const QString &stepCode, const QStringList &options, const QString &used = "Y")
{
    QString list;
    for (const QString &option : options)
        list +=
            QStringLiteral("<OPTION id=\"%1\" value=\"%2\"/>").arg(option.section('=', 0, 0), option.section('=', 1));
    // One arg call fills in the three values, so a percent sign in an option value is not taken
    // for a placeholder. The second LOGICALSTEP is in use whatever happens to the first, which
    // gives the tests a step that stays selected.
    return QStringLiteral("<HOMEWORK><FLOW SMODE=\"Hard\"><LOGICALSTEP USE_YN=\"%1\"><PHYSICALSTEP USE_YN=\"Y\""
                          " STEPCD=\"%2\"><OPTIONS>%3</OPTIONS></PHYSICALSTEP></LOGICALSTEP><LOGICALSTEP USE_YN=\"Y\">"
                          "<PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"TRLT\"/></LOGICALSTEP></FLOW></HOMEWORK>")
        .arg(used, stepCode, list);
}

} // namespace

TEST(HomeworkLearningOptionsMaker, LeavesOutTheStepsThatTheTeacherHasSwitchedOff)
{
    // Which value switches a step off depends on the option: LRLI=Y and voca_speaking=t do, but so
    // does GQUIZ=F, while GQUIZ=T keeps the step. DTCP_deving has two parts, so dictation=F alone
    // leaves it selected and composition=F is needed as well.
    const struct {
        QString homework;
        StudyStepCodeEnum step;
        bool isStudied;
    } cases[]{
        {homeworkWith("LRLI", {}), StudyStepCodeEnum::Listening, true},
        {homeworkWith("LRLI", {}, "N"), StudyStepCodeEnum::Listening, false},
        {homeworkWith("LRLI", {"LRLI=Y"}), StudyStepCodeEnum::Listening, false},
        {homeworkWith("DTCP_deving", {"dictation=F"}), StudyStepCodeEnum::DictationComposition, true},
        {homeworkWith("DTCP_deving", {"dictation=F", "composition=F"}), StudyStepCodeEnum::DictationComposition, false},
        {homeworkWith("SPSE", {"speakingtranslation=F"}), StudyStepCodeEnum::SpeakingSentence, false},
        {homeworkWith("VCSP", {"voca_speaking=t"}), StudyStepCodeEnum::VocaSpeak, false},
        {homeworkWith("GQUIZ", {"GQUIZ=T"}), StudyStepCodeEnum::GrammarQuiz, true},
        {homeworkWith("GQUIZ", {"GQUIZ=F"}), StudyStepCodeEnum::GrammarQuiz, false},
        {homeworkWith("GRQUIZ", {"GRQUIZ=F"}), StudyStepCodeEnum::GrammarQuiz, false},
    };
    for (const auto &[homework, step, isStudied] : cases) {
        const auto options = HomeworkLearningOptionsMaker::makeNewLearningOptions(homework);
        ASSERT_TRUE(options);
        EXPECT_EQ(options->isSelectedStudyStepCode(step), isStudied) << qPrintable(homework);
        EXPECT_TRUE(options->isSelectedStudyStepCode(StudyStepCodeEnum::Translation));
        // A step that a readable homework does not name counts as not selected.
        EXPECT_FALSE(options->isSelectedStudyStepCode(StudyStepCodeEnum::Quiz));
        EXPECT_EQ(options->speakLevel, "Hard");
    }
}

TEST(HomeworkLearningOptionsMaker, ADamagedHomeworkSelectsEveryStep)
{
    // Empty text yields no options, whereas text that cannot be read yields options that select
    // even a step nobody named, such as Quiz.
    EXPECT_FALSE(HomeworkLearningOptionsMaker::makeNewLearningOptions(""));
    for (const char *text : {"<HOMEWORK><FLOW", "<HOMEWORK/>", "text"}) {
        const auto options = HomeworkLearningOptionsMaker::makeNewLearningOptions(text);
        ASSERT_TRUE(options);
        EXPECT_TRUE(options->isHomework());
        EXPECT_TRUE(options->isSelectedStudyStepCode(StudyStepCodeEnum::Quiz));
        EXPECT_FALSE(options->speakLevel);
    }
}

TEST(HomeworkLearningOptionsMaker, ReadsTheOlderFormToo)
{
    const auto options = HomeworkLearningOptionsMaker::makeLearningOptions(
        "<H><STUDYTYPE><STUDYSTEPS><STUDYSTEP STEPCODE=\"VCCU\"><SUB_CATEGORY NAME=\"rate\" VALUE=\"20\"/></STUDYSTEP>"
        "</STUDYSTEPS></STUDYTYPE></H>");
    ASSERT_TRUE(options);
    EXPECT_EQ(options->getStepOptions(StudyStepCodeEnum::VocaCheckUp).get("rate"), "20");
    EXPECT_FALSE(options->isSelectedStudyStepCode(StudyStepCodeEnum::Quiz));
}

TEST(LearningOptions, ANewValueTakesThePlaceOfEveryOldOne)
{
    // Of two options with one name, get returns the first, here A. A new value that was merely
    // appended would stay hidden behind it.
    auto options = HomeworkLearningOptionsMaker::makeNewLearningOptions(homeworkWith("QUIZ", {"type=A", "type=B"}));
    EXPECT_EQ(options->getStepOptions(StudyStepCodeEnum::Quiz).get("type"), "A");
    options->setOption(StudyStepCodeEnum::Quiz, "type", "C");
    EXPECT_EQ(options->getStepOptions(StudyStepCodeEnum::Quiz).get("type"), "C");
    // The homework has no Listening step, so setOption must also work where no options exist yet.
    options->setOption(StudyStepCodeEnum::Listening, "type", "D");
    EXPECT_EQ(options->getStepOptions(StudyStepCodeEnum::Listening).get("type"), "D");
}
