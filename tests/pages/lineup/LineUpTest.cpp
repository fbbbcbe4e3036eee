/*
 * Checks a page on which some sentences of a text are left blank and the learner picks the missing
 * ones from a few examples. The fixture builds a text of numbered sentences, opens a page on it
 * and tallies progress events and earned points, while its helpers fill blanks rightly or wrongly
 * and submit them. Text, history and tallies belong to the fixture, so pages opened one after
 * another in a test carry on from earlier answers. The last tests reach the page through keys,
 * presses and timed clicks.
 */
#include "foundation/Chance.h"
#include "pages/lineup/ListeningLineUpPage.h"
#include "records/StepAnswers.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/StagedPage.h"

using namespace lineup;

namespace
{

struct LineUp : PageTest {
    std::unique_ptr<ListeningLineUpPage> open(int sentences, const LineUpSettings &settings = {})
    {
        // The one text entity is refilled instead of replaced, so opening again also rewrites the
        // text that an earlier page was given.
        text->kxTexts.clear();
        for (int i = 0; i < sentences; ++i) {
            const auto line = std::make_shared<KXText>();
            line->setTextEN(sameTexts.contains(i) ? "Yes." : "Sentence " + QString::number(i));
            text->kxTexts.append(line);
        }
        auto page = std::make_unique<ListeningLineUpPage>(settings);
        page->setStudyStepEntity(text);
        page->setLearningStepHistory(history);
        // The listeners are attached before startStudy, so whatever the start itself raises is
        // tallied as well.
        page->listen(LearningEvent::STUDY_UPDATE_PROGRESS, page.get(), [this](LearningEvent &) { ++updates; });
        QObject::connect(page.get(), &ListeningLineUpPage::earned, [this](int points) { earned.append(points); });
        follow(*page);
        page->startStudy();
        return page;
    }
    static QList<int> blanks(const ListeningLineUpPage &page)
    {
        QList<int> blanks;
        for (const SentenceEntity *sentence : page.sentences()) {
            if (sentence->isBlank())
                blanks.append(sentence->titleIndex);
        }
        return blanks;
    }
    static void fill(ListeningLineUpPage &page, int blank, bool isRight)
    {
        const SentenceEntity &sentence = *page.sentences().at(blank);
        // Toggling the blank that is already open could close it, so that one is left alone.
        if (!page.isExampleOpen() || page.currentIndex() != blank)
            page.toggle(blank);
        // Takes the first example whose match with the title agrees with isRight. A text of one
        // sentence has a single example, the right one, so a wrong fill would choose nothing
        // there.
        for (int i = 0; i < sentence.examples().size(); ++i) {
            if ((sentence.examples().at(i) == sentence.title) == isRight)
                return page.choose(i);
        }
    }
    /// Fills every blank, the first of them wrong, and submits.
    static void submit(ListeningLineUpPage &page, int wrong = 0)
    {
        // The count goes down before it is compared: with 2, the blanks see 1, 0 and -1, so two
        // are filled wrong and the rest right.
        for (const int blank : blanks(page))
            fill(page, blank, --wrong < 0);
        page.submit();
    }
    /// Question, points and clicks: "1:2*1".
    QString recorded() const
    {
        QStringList answers;
        for (const auto &question : history->stepQuestions().values()) {
            const auto &answer = dynamic_cast<LineUpUserAnswer &>(*question->firstAnswer());
            EXPECT_EQ(answer.qText, answer.qSentenceAnswer);
            answers.append(question->qId + ':' + QString::number(question->kxPoint()) + '*' + answer.clickCount);
        }
        return answers.join(' ');
    }

    const TestStudy study{"MLR MLRLU/LRLU"};
    const std::shared_ptr<LearningStepHistory> history = study.history("LRLU");
    const std::shared_ptr<DefaultStudyInfo> text = std::make_shared<DefaultStudyInfo>();
    // Indexes of the sentences that read "Yes."; to be set before open, which writes the texts.
    QList<int> sameTexts;
    QList<int> earned;
    int updates = 0;
};

} // namespace

TEST_F(LineUp, BlanksAreSpreadOverTheText)
{
    const auto every = [](int step, int first, int end) {
        QList<int> blanks;
        for (int i = first; i < end; i += step)
            blanks.append(i);
        return blanks;
    };
    const struct {
        int sentences;
        QList<QList<int>> possible;
    } cases[] = {{1, {{0}}}, {2, {{0}, {1}}}, {12, {every(2, 1, 12), every(2, 2, 12)}}, {20, {every(2, 2, 20)}},
        {27, {every(3, 1, 27), every(3, 3, 27)}}};
    for (const auto &[sentences, possible] : cases) {
        QSet<QList<int>> seen;
        for (int seed = 0; seed < 20; ++seed) {
            Chance::seed(seed);
            const auto page = open(sentences);
            seen.insert(blanks(*page));
            for (const int blank : blanks(*page)) {
                const QStringList &examples = page->sentences().at(blank)->examples();
                EXPECT_EQ(examples.size(), std::min(sentences, 4));
                EXPECT_EQ(QSet<QString>(examples.begin(), examples.end()).size(), examples.size());
                EXPECT_TRUE(examples.contains(page->sentences().at(blank)->title));
            }
        }
        // Equality works both ways: no unlisted spread may turn up, and each listed one has to
        // turn up within the 20 seeds. For 12 sentences these are 1, 3 and so on to 11, or 2, 4
        // and so on to 10.
        EXPECT_EQ(seen, QSet<QList<int>>(possible.begin(), possible.end())) << sentences;
    }
    open(0);
    EXPECT_EQ(ends, 1);
}

TEST_F(LineUp, WrongSentencesAreTriedAgainUntilAllAreRight)
{
    const auto page = open(20, {.correctPoint = 5});
    // Twenty sentences leave 2, 4 and so on to 18 blank, which makes 9, and 9 times 5 points is
    // 45.
    EXPECT_EQ(history->selectedQuestCount, 9);
    EXPECT_EQ(history->maxKXPoint, 45);
    page->choose(0); // nothing is open
    fill(*page, 4, false);
    page->toggle(2);
    page->submit();
    EXPECT_EQ(notice(), "아직 완료되지 않은 빈칸이 남아있네요.\n다시 한번 확인해보세요.");
    EXPECT_EQ(page->currentIndex(), 2);
    EXPECT_EQ(recorded(), "");
    fill(*page, 4, true);
    fill(*page, 4, false);
    fill(*page, 4, true);

    // Blanks 2 to 14 are filled wrong and 16 and 18 right, so just these two are recorded,
    // whatever blank 4 held before.
    submit(*page, 7);
    EXPECT_TRUE(notice().startsWith("7개의 오답이 있습니다."));
    EXPECT_EQ(page->sentences().at(2)->mark(), "X");
    EXPECT_EQ(recorded(), "16:5*1 18:5*1");
    page->toggle(2);
    EXPECT_FALSE(page->isExampleOpen()) << "it is judged";
    page->retry();
    EXPECT_EQ(blanks(*page).size(), 7);
    EXPECT_EQ(page->sentences().at(16)->mark(), "O");
    submit(*page);
    EXPECT_EQ(page->way(), ListeningLineUpPage::Way::End);
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(history->kxPoint(), 45);

    page->reStudy();
    submit(*page);
    EXPECT_EQ(history->kxPoint(), 45 + 18);
    // The two right sentences earn 10, the seven tried again 35, and the nine of the repeat 2
    // each, which is 18 on top of the 45.
    EXPECT_EQ(earned, QList<int>({10, 35, 18}));
    end(*page);
    EXPECT_TRUE(PopupLayer::instance().popups().isEmpty());
    page->nextStage();
    EXPECT_EQ(ends, 1);
}

TEST_F(LineUp, ChoicesCountUntilTheRightOne)
{
    const auto page = open(20);
    for (const bool isRight : {false, true, false, true})
        fill(*page, 2, isRight);
    // The wrong choice counts 1 and the right one 2; the two that follow leave the count alone.
    EXPECT_EQ(page->sentences().at(2)->clickCount(), 2);
}

TEST_F(LineUp, EarlierAnswersGoWithTheFirstNewOne)
{
    submit(*open(20));
    EXPECT_EQ(history->progressRate(), 100);
    auto page = open(27);
    EXPECT_EQ(history->progressRate(), 100);
    // A text of 27 has 8 or 9 blanks, depending on the spread, so asking for 9 wrong ones gets
    // none right.
    submit(*page, 9);
    EXPECT_EQ(history->progressRate(), 100) << "nothing new is right";
    EXPECT_EQ(updates, 1);
    page->retry();
    const int count = int(blanks(*page).size());
    submit(*page, 1);
    EXPECT_EQ(history->selectedQuestCount, count);
    // One of the new blanks is wrong and the rest are recorded; the nine answers from the first
    // text are no longer among them.
    EXPECT_EQ(history->stepQuestions().size(), count - 1);
}

TEST_F(LineUp, ASentenceThatReadsTheSameIsNoOtherChoice)
{
    sameTexts = {1, 2};
    const auto page = open(2 + 1);
    for (const int blank : blanks(*page))
        EXPECT_EQ(page->sentences().at(blank)->examples().count("Yes."), 1);
}

TEST_F(LineUp, IsPlayedByPressesAndKeys)
{
    const auto page = open(20);
    PageWindow window(*page);
    window.pressIn("blank3");
    EXPECT_TRUE(page->isExampleOpen());
    window.key(Qt::Key_3);
    // Names on the screen and keys count from 1, indexes from 0: "blank3" is sentence 2, and key 3
    // selects example 2.
    EXPECT_EQ(page->sentences().at(2)->selected(), 2);
    window.pressIn("blank3");
    window.pressIn("example1");
    EXPECT_EQ(page->sentences().at(2)->selected(), 0);
    window.pressIn("btnSubmit");
    EXPECT_FALSE(notice().isEmpty());
}

TEST_F(LineUp, ADoubleTapOpensABlank)
{
    const auto page = open(20);
    StagedPage window(*page);
    window.picture();
    for (const int x : {100, -50}) { // on the blank, and on the button beside it
        const QPoint place = window.item("blank3")->mapToScene({double(x), 20}).toPoint();
        const auto isOpenAfter = [&](int ms) {
            clock.advance(ms);
            window.click(place.x(), place.y());
            window.picture();
            return page->isExampleOpen();
        };
        // A second click after 100 ms belongs to the first and leaves the blank open, while one
        // after 1000 ms closes it. The blank is thus closed again for the next x.
        EXPECT_TRUE(isOpenAfter(1000)) << x;
        EXPECT_TRUE(isOpenAfter(100)) << x;
        EXPECT_FALSE(isOpenAfter(1000)) << x;
    }
}
