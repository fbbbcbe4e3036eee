#include "pages/StudyPageFactory.h"

#include "pages/wordcheckup/WordCheckUpPage.h"
#include "popups/Shown.h"
#include "study/PageWindow.h"

#include <gtest/gtest.h>

TEST(StudyPageFactory, AStepWithoutAPageSaysSoAndLeadsOn)
{
    const auto page = StudyPageFactory().createStudyPage(StudyStepCodeEnum::PAWR);
    EXPECT_EQ(page->stepCode(), "PAWR");
    const auto history = std::make_shared<LearningStepHistory>(StudyStepCodeEnum::PAWR, std::nullopt);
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

TEST(StudyPageFactory, AsksBeforeTheFirstWordStepHowWordsArePicked)
{
    struct Case {
        QString button;
        QString type;
    };
    Shown shown;
    for (const auto &[button, type] : {Case{"btnCheckupType", "CU"}, Case{"btnChoiceType", "CH"}}) {
        const auto popup = StudyPageFactory().createTypePopup(StudyStepCodeEnum::VocaCheckUp);
        EXPECT_EQ(popup->selectedType, "CU");
        popup->open(Popup::Owner::Application);
        shown.pressIn(button);
        EXPECT_FALSE(popup->isOpen());
        EXPECT_EQ(popup->selectedType, type);
    }
}
