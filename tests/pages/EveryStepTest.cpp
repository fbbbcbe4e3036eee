/*
 * Takes the step codes through the factory in two ways. The first test gives each step empty
 * contents, enters it and expects the end at once; the second gives words or sentences and
 * collects the steps whose page still finds nothing to ask. In both, the page gets its data first
 * and then its history, and only after that is it entered or asked.
 */
#include "pages/StudyPageFactory.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/StepTraits.h"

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
            // `ends` is shared by the rounds of the loop, so it starts again at zero for each
            // page.
            ends = 0;
            page->setStudyStepEntity(StudyStepFactory::createStudyStep(value(step)));
            page->setLearningStepHistory(study.history(value(step)));
            page->enterStep();
            EXPECT_EQ(ends, 1);
            const LearningStepHistory &history = *page->learningStepHistory();
            EXPECT_EQ(history.selectedQuestCount, 0);
            // An empty step ends, but unlike one without a page it is not marked as skipped.
            EXPECT_EQ(history.studySkip, "");
            end(*page);
        }
    }
}

TEST_F(EveryStep, WithWordsOrSentencesIsStudied)
{
    const TestStudy study("MVC MVCCU/VCCU");
    study.giveWords({"cloud 구름", "storm 폭풍"});
    // Without this option the step gets another page than the check-up.
    study->learningOptions().setOption(StudyStepCodeEnum::VocaCheckUp, "word_type", "CU");
    QStringList left;
    for (const auto &[step, code] : EnumTexts<StudyStepCodeEnum>::all) {
        StudyPageFactory factory;
        factory.option = &study->learningOptions();
        if (!factory.hasPage(step))
            continue;
        const auto data = StudyStepFactory::createStudyStep(value(step));
        const auto words = std::dynamic_pointer_cast<WordStudyInfo>(data);
        // The type of the data decides here whether the step takes words; the traits must say the
        // same.
        EXPECT_EQ(words != nullptr, StepTraits::of(step).hasWordList) << value(step).toStdString();
        if (words)
            words->setWordList(std::make_shared<QList<WordEntity>>(study->currentContents()->wordList()));
        else if (const auto text = std::dynamic_pointer_cast<DefaultStudyInfo>(data))
            text->kxTexts = linesOf({"It snows.|눈이 와요.", "We play outside.|밖에서 놀아요."});
        const auto page = factory.createStudyPage(step);
        page->setStudyStepEntity(data);
        page->setLearningStepHistory(StepRecords(step).createStudyStepInfo({}));
        if (page->asksNothing())
            left.append(value(step));
    }
    // Sorted and without repeats, so that the order of the enum does not matter.
    left.removeDuplicates();
    left.sort();
    EXPECT_EQ(left.join(' '), "GRQT GRQUIZ LIDT LIFOLI LIQT LIQUIZ LISHLI") << "these ask what scripts have";
}
