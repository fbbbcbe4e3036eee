#include "pages/StudyPageFactory.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"

using EveryStep = PageTest;

TEST_F(EveryStep, WithNothingToAskEndsAtOnce)
{
    using enum StudyStepCodeEnum;
    for (const StudyTypeEnum type : {StudyTypeEnum::TextReading, StudyTypeEnum::LC}) {
        for (const auto &[step, code] : EnumTexts<StudyStepCodeEnum>::all) {
            SCOPED_TRACE(value(step).toStdString() + (type == StudyTypeEnum::LC ? " of scripts" : " of a text"));
            const TestStudy study("MVC MVCCU/VCCU\nMQUIZ MQUIZ/" + value(step), type);
            StudyPageFactory factory;
            factory.option = &study->learningOptions();
            if (!factory.hasPage(step) || step == FlashMedia || step == DevTest)
                continue; // a film without a text is one question
            const auto page = factory.createStudyPage(step);
            follow(*page);
            ends = 0;
            page->setStudyStepEntity(StudyStepFactory::createStudyStep(value(step)));
            page->setLearningStepHistory(study.history(value(step)));
            page->enterStep();
            EXPECT_EQ(ends, 1);
            const LearningStepHistory &history = *page->learningStepHistory();
            EXPECT_EQ(history.selectedQuestCount, 0);
            EXPECT_EQ(history.studySkip, "");
            end(*page);
        }
    }
}
