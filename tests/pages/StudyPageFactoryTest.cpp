/*
 * Checks which page the factory makes for a step. The factory holds the options by pointer, so the
 * tests change an option, make a new page and ask by `dynamic_cast` which class came out. Further
 * tests follow a step that has no page of its own, and the popup that lets the user choose between
 * two ways of studying, from its standard choice to the button pressed.
 */
#include "pages/StudyPageFactory.h"

#include "downloads/PictureList.h"
#include "pages/quiz/ReadingQuizPage.h"
#include "pages/translation/TranslationPageNew.h"
#include "pages/wordcheckup/WordCheckUpPage.h"
#include "popups/Shown.h"
#include "study/PageWindow.h"

#include <gtest/gtest.h>

TEST(StudyPageFactory, AStepWithoutAPageSaysSoAndLeadsOn)
{
    const auto page = StudyPageFactory().createStudyPage(StudyStepCodeEnum::PAWR);
    EXPECT_EQ(page->stepCode(), "PAWR");
    const auto history = std::make_shared<LearningStepHistory>(StudyStepCodeEnum::PAWR, std::nullopt);
    // Taking the history is enough to mark the step as skipped; the button need not be pressed for
    // it.
    page->setLearningStepHistory(history);
    EXPECT_EQ(history->studySkip, "T");
    int ends = 0;
    page->listen(LearningEvent::STUDY_END, page.get(), [&](LearningEvent &event) {
        ++ends;
        EXPECT_EQ(event.stepCode, StudyStepCodeEnum::PAWR);
        EXPECT_EQ(event.progressRate, 0);
    });

    PageWindow window(*page);
    const auto *button = window.root().childItems().first()->findChild<QQuickItem *>("btn_nextStudy");
    ASSERT_TRUE(button);
    const QPointF middle = button->mapToScene(QPointF(button->width() / 2, button->height() / 2));
    window.click(int(middle.x()), int(middle.y()));
    EXPECT_EQ(ends, 1);

    // One of two questions is answered, 1 / 2 = 50 %. Handing such a history over must leave its
    // progress as it is.
    history->setQuestions(2, 0);
    history->addUserAnswer("a", history->createUserAnswer());
    page->setLearningStepHistory(history);
    EXPECT_EQ(history->progressRate(), 50) << "it has a page on other devices";
}

TEST(StudyPageFactory, ChoosesThePageOfTheFirstWordStepByItsOption)
{
    LearningOptions options(LearningOptionTypeEnums::HomeworkLearningOption);
    StudyPageFactory factory;
    factory.option = &options;
    // Makes a new page each time it is asked, since the option is weighed when a page is created
    // and a page made earlier would not change.
    const auto isCheckUp = [&] {
        const auto page = factory.createStudyPage(StudyStepCodeEnum::VocaCheckUp);
        return dynamic_cast<wordcheckup::WordCheckUpPage *>(page.get()) != nullptr;
    };
    EXPECT_FALSE(isCheckUp());
    options.setOption(StudyStepCodeEnum::VocaCheckUp, "word_type", "CH");
    EXPECT_FALSE(isCheckUp());
    options.setOption(StudyStepCodeEnum::VocaCheckUp, "word_type", "CU");
    EXPECT_TRUE(isCheckUp());
}

TEST(StudyPageFactory, TakesTheQuizAsATestByItsOption)
{
    LearningOptions options;
    StudyPageFactory factory;
    factory.option = &options;
    // `riddle` is a type other than `test`: it still gives a quiz page, but not the one for tests.
    for (const QString type : {"test", "riddle"}) {
        options.setOption(StudyStepCodeEnum::Quiz, "quiz_type", type);
        const auto page = factory.createStudyPage(StudyStepCodeEnum::Quiz);
        EXPECT_TRUE(dynamic_cast<quiz::QuizPage *>(page.get()));
        EXPECT_EQ(dynamic_cast<quiz::ReadingQuizPage *>(page.get()) != nullptr, type == "test");
    }
}

TEST(StudyPageFactory, TranslationsAreTypedOnlyOnAKeyboard)
{
    LearningOptions options(LearningOptionTypeEnums::HomeworkLearningOption);
    StudyPageFactory factory;
    factory.option = &options;
    // Both conditions must hold together: a keyboard and the type `TN`.
    const auto isTyped = [&](bool canTyping, const QString &type) {
        factory.canTyping = canTyping;
        options.setOption(StudyStepCodeEnum::Translation, "translation_type", type);
        const auto page = factory.createStudyPage(StudyStepCodeEnum::Translation);
        return dynamic_cast<translation::TranslationPageNew *>(page.get()) != nullptr;
    };
    EXPECT_TRUE(isTyped(true, "TN"));
    EXPECT_FALSE(isTyped(true, "TL"));
    EXPECT_FALSE(isTyped(false, "TN"));
}

TEST(StudyPageFactory, AsksInWhichWayAStepIsStudied)
{
    // `standard` is what is selected before a press. Where it differs from `type`, as `CU` does
    // for the button of `CH`, the case shows that the press changed the selection.
    struct Case {
        StudyStepCodeEnum step;
        QString button;
        QString type;
        QString standard;
    };
    Shown shown;
    for (const auto &[step, button, type, standard] :
        {Case{StudyStepCodeEnum::VocaCheckUp, "btnCheckupType", "CU", "CU"},
            Case{StudyStepCodeEnum::VocaCheckUp, "btnChoiceType", "CH", "CU"},
            Case{StudyStepCodeEnum::Quiz, "btnGameType", "game", "game"},
            Case{StudyStepCodeEnum::Quiz, "btnQuizType", "test", "game"},
            Case{StudyStepCodeEnum::Translation, "btnCheckupType", "TL", "TL"},
            Case{StudyStepCodeEnum::Translation, "btnChoiceType", "TN", "TL"}}) {
        const auto popup = StudyPageFactory().createTypePopup(step);
        EXPECT_EQ(popup->selectedType, standard);
        for (const QVariant &answer : popup->answers()) {
            const QVariantMap tile = answer.toMap();
            // The file name is put together from the tile's own entries, so a misspelt entry shows
            // up as a picture that the list does not have.
            const QString pressed = tile["picture"].toString() + '_' + tile["pressed"].toString() + ".png";
            EXPECT_TRUE(PictureList::minimumSizeOf("images/main/ELE/" + pressed)) << qPrintable(pressed);
        }
        popup->open(Popup::Owner::Application);
        shown.pressIn(button);
        EXPECT_FALSE(popup->isOpen());
        EXPECT_EQ(popup->selectedType, type);
    }
}
