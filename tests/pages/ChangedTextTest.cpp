/*
 * Checks that a learner loses no points or progress when the contents of a step grows or shrinks
 * between visits. `begin` starts a step afresh with three questions; `visit` saves the history,
 * builds a new study of another size and hands both to a new page. The tests write answers
 * straight into the history, under IDs that `findIds` finds by trial, and compare points, progress
 * and whether the study still offers the step. They walk through the step codes, for a text and
 * for scripts, and skip those without a page or a question.
 */
#include "pages/StudyPageFactory.h"
#include "records/DCUserAnswer.h"
#include "records/StepAnswers.h"
#include "study/PageTest.h"
#include "study/ScriptWalk.h"
#include "study/TestScripts.h"

#include <QRegularExpression>

namespace
{

using enum StudyStepCodeEnum;
/// They deal their questions anew, have only one, or keep none.
const QList Others{Quiz, QuestionSolve, VocaGame, VocaGameMiddle, LineUp, FlashMedia, Essay, DevTest};

/// A homework of one step, in two passes where the step has several. Between the learner's visits the contents changes,
/// and his history is saved and read back.
struct ChangedText : PageTest, testing::WithParamInterface<StudyTypeEnum> {
    void begin(StudyStepCodeEnum step)
    {
        // With no study left, `visit` finds nothing to save, so the step starts with an empty
        // history.
        page.reset();
        study.reset();
        this->step = step;
        visit(3);
    }
    /// A new run opens the step, which has so many lines, words or scripts by now.
    void visit(int size)
    {
        // The history has to be taken from the old study before `emplace` destroys it; the page
        // goes first because it works on that history.
        const QString saved = study ? (*study)->getUserLearingHistoryInfoForSave().learningHistoryXML : QString();
        page.reset();
        study.emplace("MQUIZ MQUIZ/" + value(step), type);
        study->record().learningHistoryXML = saved;
        // The database outlives the visits, so the old scripts are removed first; otherwise they
        // would add up instead of being `size` in number.
        for (const char *table : {"CT_SCRIPT_LINK_MST", "CT_SCRIPT_MST", "CT_QUIZ_MST"})
            academy.change(QStringLiteral("delete from ") + table);
        (*study)->currentContents()->setStudyUnit(loadScripts(academy, QList<int>(size, 1)));
        study->giveWords(words.first(size));
        const auto history = study->history(value(step));

        LearningOptions &options = (*study)->learningOptions();
        options.optionType = LearningOptions::HomeworkLearningOption;
        for (const auto of :
            {StudyStepCodeEnum::ListeningOriginal, StudyStepCodeEnum::FollowReading, StudyStepCodeEnum::VDListening})
            options.setOption(of, "read_repeat_all_cnt", "2");
        options.setOption(StudyStepCodeEnum::DictationComposition, "repeat_all_cnt", "2");
        options.setOption(StudyStepCodeEnum::DictationComposition, "dtcp_type", "DT");
        // The options belong to the study, which each visit replaces, so the pointer has to be set
        // anew.
        factory.option = &options;
        if (!factory.hasPage(step))
            return;
        page = factory.createStudyPage(step);

        const auto data = StudyStepFactory::createStudyStep(value(step));
        if (const auto wordData = std::dynamic_pointer_cast<WordStudyInfo>(data))
            wordData->setWordList(std::make_shared<QList<WordEntity>>((*study)->currentContents()->wordList()));
        else if (type != StudyTypeEnum::LC)
            data->kxTexts =
                linesOf(QStringList{"It rains.|비", "It snows.|눈", "We run.|달려", "We sit.|앉아"}.first(size));
        page->setStudyStepEntity(data);
        // Comes after the data, since the page counts its questions when it gets the history;
        // `findIds` hands the history over again for this reason.
        page->setLearningStepHistory(history);
    }
    LearningStepHistory &history() const { return *page->learningStepHistory(); }
    // The homework has this one step, so no menu is left to find once it is complete.
    bool isOffered() const { return (*study)->lookForNextMenu({}, {}) != nullptr; }

    /// The IDs of the questions under which the page counts an answer: words, places in scripts, or numbers.
    QStringList findIds()
    {
        QStringList places, numbers;
        for (int i = 0; i < MostSize; ++i) {
            places.append(ScriptWalk::questionId(i, 0));
            numbers.append(QString::number(i));
        }
        const int count = history().selectedQuestCount;
        for (const QStringList &ids :
            {QStringList(words).replaceInStrings(QRegularExpression(" .*"), ""), places, numbers}) {
            // Each kind is tried with as many answers as there are questions. The page is taken to
            // know the IDs if its count, say 3, stays the same. The trial answers are cleared
            // either way, and all four IDs are returned, so that a later visit can use the fourth.
            answer(ids.first(count));
            page->setLearningStepHistory(page->learningStepHistory());
            const bool isCounted = history().selectedQuestCount == count;
            history().clearStepQuestion();
            if (isCounted)
                return ids;
        }
        ADD_FAILURE() << "it counts others";
        return numbers;
    }
    /// All that they can earn, in so many passes.
    void answer(const QStringList &ids, int passes = 2) const
    {
        for (const QString &id : ids) {
            // The points are shared out in whole numbers, so the step must have at least one
            // question; the tests skip the others before they get here.
            const auto answer =
                history().createUserAnswer({.points = int(history().maxKXPoint) / history().selectedQuestCount,
                    .detailSave = step != StudyStepCodeEnum::Reading});
            // Answers of several passes hold them as a number or as one try for each; fewer than
            // the two set in `visit` leave the question unfinished.
            if (auto *repeated = dynamic_cast<RepeatedUserAnswer *>(answer.get()))
                repeated->currentRepeatCount = QString::number(passes);
            if (auto *tries = dynamic_cast<DCUserAnswer *>(answer.get())) {
                for (int pass = 0; pass < passes; ++pass)
                    tries->addDCOneAnswer({});
            }
            history().modifyUserAnswer(id, answer);
            history().updateLastQuestId(id);
        }
    }

    static constexpr int MostSize = 4;
    const QStringList words{"cloud 구름", "storm 폭풍", "wind 바람", "rain 비"};
    TestAcademy academy;
    const StudyTypeEnum type = GetParam();
    StudyStepCodeEnum step = {};
    std::optional<TestStudy> study;
    StudyPageFactory factory;
    std::unique_ptr<StudyPageGroup> page;
};
INSTANTIATE_TEST_SUITE_P(Of, ChangedText, testing::Values(StudyTypeEnum::TextReading, StudyTypeEnum::LC),
    [](const auto &type) { return value(type.param).toStdString(); });

} // namespace

TEST_P(ChangedText, CostsNothingOnAnyPage)
{
    QList<StudyStepCodeEnum> others = Others;
    if (type == StudyTypeEnum::LC)
        others.append(FollowReading); // it reads the script at hand
    for (const auto &[step, code] : EnumTexts<StudyStepCodeEnum>::all) {
        SCOPED_TRACE(value(step).toStdString());
        if (others.contains(step))
            continue;
        begin(step);
        if (!page || history().selectedQuestCount == 0)
            continue;
        const QStringList ids = findIds();

        answer(ids.first(3));
        const int points = history().kxPoint();
        const int learningPoints = history().kxLearningPoint();
        // Two comes first: the third answer must outlast a visit in which its question is missing,
        // to count again among four, where 3 of 4 make 75 %.
        for (const int size : {2, 4}) {
            visit(size);
            EXPECT_EQ(history().kxPoint(), points);
            EXPECT_EQ(history().kxLearningPoint(), learningPoints);
            EXPECT_EQ(history().progressRate(), size == 2 ? 100 : 75);
            EXPECT_EQ(isOffered(), size == 4);
        }
        answer({ids.at(3)});
        EXPECT_EQ(history().progressRate(), 100);
        EXPECT_FALSE(isOffered());

        if (step == Reading)
            continue; // it keeps only how far the learner has come
        // the last question is left in its first pass, and goes; another still lacks its answer
        begin(step);
        answer({ids.at(0)});
        // This question has one pass of two when `visit(2)` takes it away. It must not hold the
        // step up: only the second question is still missing, and its answer brings 100 %.
        answer({ids.at(2)}, 1);
        visit(2);
        EXPECT_LT(history().progressRate(), 100);
        EXPECT_TRUE(isOffered());
        answer({ids.at(1)});
        EXPECT_EQ(history().progressRate(), 100);
        EXPECT_FALSE(isOffered());
    }
}

TEST_P(ChangedText, ThatHasGoneEndsTheStepAtOnce)
{
    for (const auto &[step, code] : EnumTexts<StudyStepCodeEnum>::all) {
        SCOPED_TRACE(value(step).toStdString());
        if (Others.contains(step))
            continue;
        begin(step);
        if (!page || history().selectedQuestCount == 0)
            continue;
        answer(findIds().first(1));
        // One of three questions is answered and then all are gone; entering must end the step
        // exactly once and count it as complete.
        visit(0);
        follow(*page);
        ends = 0;
        page->enterStep();
        EXPECT_EQ(ends, 1);
        EXPECT_EQ(history().progressRate(), 100);
        EXPECT_FALSE(isOffered());
        end(*page);
    }
}
