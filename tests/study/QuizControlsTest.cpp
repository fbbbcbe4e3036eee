#include "study/QuizControls.h"

#include "popups/Shown.h"
#include "support/Pictures.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

namespace
{

std::shared_ptr<KXQuiz> puppyQuiz()
{
    auto quiz = std::make_shared<KXQuiz>();
    quiz->quizIndex = 4;
    quiz->scriptQuizindex = 1;
    quiz->question = "Where is the cat?";
    quiz->exampleList = QStringList{"On the box.", "Under the table.", "Next to the window."};
    quiz->answerIndex = 1;
    quiz->answerText = "Under the table.";
    quiz->isCanPlay = true;
    return quiz;
}

} // namespace

TEST(QuizControls, TheFirstChoiceCanBeChangedAndTheSecondOneOnlyUntilItIsJudged)
{
    auto quiz = puppyQuiz();
    {
        QuizControls question(quiz);
        int choices = 0;
        QObject::connect(&question, &QuizControls::examClickEvent, [&] { ++choices; });
        question.choose(3); // there is none
        EXPECT_EQ(quiz->userCheckIndex, -1);
        question.choose(1);
        EXPECT_EQ(quiz->correct, "T");
        question.choose(0);
        EXPECT_EQ(quiz->correct, "F");
        EXPECT_EQ(quiz->userCheckIndex, 0);
        EXPECT_TRUE(question.examples().at(0)->isChosen);
        EXPECT_FALSE(question.examples().at(1)->isChosen);
        EXPECT_EQ(question.mark(), "") << "nothing tells whether it is right";
        EXPECT_EQ(choices, 2);
    }
    QuizControls again(quiz);
    again.wrongExamlpleSelect = true;
    again.choose(2);
    EXPECT_EQ(quiz->userCheckIndex2, 2);
    EXPECT_EQ(quiz->correct, "F") << "the first answer stands";
    again.correctOK();
    EXPECT_EQ(again.mark(), "X");
    EXPECT_TRUE(again.examples().at(1)->isSolution);
    again.choose(1);
    EXPECT_EQ(quiz->userCheckIndex2, 2);

    quiz->userCheckIndex2 = -1;
    QuizControls unanswered(quiz);
    unanswered.correctOK();
    EXPECT_EQ(unanswered.mark(), "X") << "no choice is never right";
}

TEST(QuizControls, ShowsAsMuchTextAsTheLearnerMayRead)
{
    auto quiz = puppyQuiz();
    quiz->quizType = QuizTypeEnum::OH;
    quiz->isQuizDisplay = false;
    QuizControls question(quiz);
    EXPECT_EQ(question.title(), "5. ");
    EXPECT_EQ(question.examples().at(1)->text(), "");
    question.showExamples(true);
    EXPECT_EQ(question.title(), "5. Where is the cat?");
    EXPECT_EQ(question.examples().at(1)->text(), "Under the table.");
    question.showExamples(false);
    EXPECT_EQ(question.title(), "5. ");
}

TEST(QuizControls, StandsBesideItsPictureAndIsAskedWithoutItToo)
{
    const QTemporaryDir folder;
    const QString tall = folder.filePath("tall.jpg");
    const QString wide = folder.filePath("wide.jpg");
    paintPicture(tall, "orange", {270, 300});
    paintPicture(wide, "orange", {300, 200});
    using enum QuizTypeExampleEnum;
    for (const auto &[pictures, layout] : {std::pair(QStringList(), QUIZ_TYPE1), {{tall}, QUIZ_TYPE2},
             {{wide}, QUIZ_TYPE3}, {{folder.filePath("missing.jpg")}, QUIZ_TYPE3}, {{tall, wide, tall}, QUIZ_TYPE4}}) {
        auto quiz = puppyQuiz();
        quiz->picList = pictures;
        QuizControls question(quiz);
        EXPECT_EQ(question.layout(), layout) << qPrintable(pictures.join(' '));
        Shown shown("id: stage; property QtObject question; QuizControlsView { question: stage.question; width: 900 }",
            {{"question", QVariant::fromValue(&question)}}, "study");
        shown.pressIn("btn5C");
        EXPECT_EQ(quiz->userCheckIndex, 2);
        int heard = -1;
        QObject::connect(&question, &QuizControls::questionSoundEvent, [&](int number) { heard = number; });
        shown.pressIn("btnSpeak");
        EXPECT_EQ(heard, 1);
    }
}
