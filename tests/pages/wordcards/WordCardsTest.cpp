/*
 * Drives two kinds of word card pages, a book whose pages are turned and notes that take two
 * presses for a word, and checks what they leave in the step history. The helpers open pages on
 * the fixture's one history, so a page opened later in a test meets the records of the page before
 * it. A test waits on the test clock for a phase, acts, and compares short strings made from the
 * history or from the page's list. The history has to be set before startStudy(), since existing
 * records decide which word comes first.
 */
#include "pages/wordcards/VocaView2.h"
#include "pages/wordcards/WordViewPage.h"

#include "foundation/AppDirInfoExtend.h"
#include "media/SoundJournal.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/StagedPage.h"
#include "support/TestSounds.h"

#include <QDir>

using namespace wordcards;

namespace
{

/// A student's word cards. The words' sounds are missing, which keeps nobody waiting.
struct WordCards : PageTest {
    template <class Page, class Settings> std::unique_ptr<Page> open(const Settings &settings)
    {
        auto page = std::make_unique<Page>(settings);
        page->setLearningStepHistory(history);
        // Followed before the start, so that a page without words, which is over at once, is
        // already being watched.
        follow(*page);
        page->startStudy();
        return page;
    }
    std::unique_ptr<WordViewPage> openBook(bool isHomework = false)
    {
        // With the homework values a first reading earns 2 points and a later one 1 more, as in
        // "stormT2+1"; with the defaults a first reading earns 1.
        return open<WordViewPage>(isHomework ? WordViewSettings{2, 1, true} : WordViewSettings());
    }
    std::unique_ptr<VocaView2> openNotes(bool isHomework = false)
    {
        return open<VocaView2>(isHomework ? VocaView2Settings{2, 2, false} : VocaView2Settings());
    }
    template <class Page> bool comesTo(const Page &page, typename Page::Phase phase)
    {
        // Gives up after 20'000 and returns false, so a phase that never comes fails the caller's
        // check instead of hanging the test.
        return clock.advanceUntil([&] { return page.phase() == phase; }, 20'000);
    }
    bool turnsPage(WordViewPage &page)
    {
        // The turns happen even if the wait failed; the result is handed back for the caller to
        // assert.
        const bool isHeard = comesTo(page, WordViewPage::Phase::Heard);
        page.turnPage();
        page.turnPage(); // once is enough
        clock.advance(1000);
        return isHeard;
    }
    /// The words with their marks, first points and later points.
    QString recorded() const
    {
        QStringList words;
        for (const auto &question : history->stepQuestions().values()) {
            // A record must have a first answer, because it is dereferenced here. "stormT2+1"
            // reads as marked T, 2 first points, 1 later point.
            const UserAnswer &answer = *question->firstAnswer();
            words.append(question->qId + answer.correct + QString::number(answer.kxLearingPoint()) + '+'
                + QString::number(answer.retryKXpoint()));
        }
        return words.join(' ');
    }
    static QString listed(const WordCardPage &page)
    {
        QStringList words;
        for (const ListedWord *word : page.list())
            words.append(word->englishWord() + (word->isTicked() ? "*" : ""));
        return words.join(' ');
    }

    // Stands before the history, which is made from it: members are initialised in the order of
    // declaration.
    TestStudy study{"MVC MVCCU/VCCU MVCVW/VCVW"};
    const std::shared_ptr<LearningStepHistory> history = study.history("VCVW");
};

} // namespace

TEST_F(WordCards, ABookIsReadPageByPageAndAgain)
{
    study.giveWords({"cloud", "storm", "wet"});
    const auto page = openBook(true);
    EXPECT_EQ(page->phase(), WordViewPage::Phase::Closed);
    // In these five phases neither a turn nor a skip may count. If one did, the page would leave
    // the word and the next phase would not follow in this order.
    for (const auto phase : {WordViewPage::Phase::Opening, WordViewPage::Phase::Sound, WordViewPage::Phase::English,
             WordViewPage::Phase::Korean, WordViewPage::Phase::Both}) {
        ASSERT_TRUE(comesTo(*page, phase));
        page->turnPage(); // too early
        page->skip(); // not in homework
    }
    for (int i = 0; i < 3; ++i)
        ASSERT_TRUE(turnsPage(*page));
    EXPECT_TRUE(page->isOver());
    EXPECT_EQ(recorded(), "cloudT2+0 stormT2+0 wetT2+0");
    EXPECT_EQ(history->progressRate(), 100);
    // Three words at 2 points make 6. The point for a later reading is not part of the maximum.
    EXPECT_EQ(history->maxKXPoint, 6);

    page->studyTicked();
    EXPECT_EQ(notice(), "학습하실 단어를 선택해주세요.");
    // Row 0 is toggled twice and ends unticked, which leaves storm and wet, ticked in that order.
    for (const int row : {0, 1, 2, 0})
        page->toggle(page->list().at(row));
    EXPECT_EQ(listed(*page), "cloud storm* wet*");
    page->studyTicked();
    EXPECT_EQ(page->englishWord(), "wet"); // the last tick comes first
    ASSERT_TRUE(turnsPage(*page));
    ASSERT_TRUE(turnsPage(*page));
    EXPECT_EQ(listed(*page), "wet storm");
    // The second reading adds its point behind the plus and leaves the first points alone.
    EXPECT_EQ(recorded(), "cloudT2+0 stormT2+1 wetT2+1");
    page->moveOn();
    EXPECT_EQ(ends, 1);
}

TEST_F(WordCards, SkippedWordsAreDoneAndListed)
{
    study.giveWords({"cloud", "storm", "wet", "rain"});
    auto page = openBook();
    ASSERT_TRUE(turnsPage(*page));
    ASSERT_TRUE(comesTo(*page, WordViewPage::Phase::Between));
    // Skipping leaves storm with the mark F and no points, unlike the turned page of cloud, which
    // has T1.
    page->skip();
    EXPECT_EQ(page->englishWord(), "wet");
    clock.advance(500); // the word that was left would have gone on by now
    EXPECT_EQ(page->phase(), WordViewPage::Phase::Sound);
    page->goBack();
    EXPECT_EQ(page->englishWord(), "storm");
    EXPECT_EQ(recorded(), "cloudT1+0 stormF0+0");
    end(*page);
    // Once the page has ended, even a long time must not carry it into another phase.
    clock.advance(60'000);
    EXPECT_EQ(page->phase(), WordViewPage::Phase::Sound);

    // Cloud and storm have records by now, so the new page begins with the third word.
    page = openBook();
    ASSERT_TRUE(comesTo(*page, WordViewPage::Phase::Sound));
    EXPECT_EQ(page->englishWord(), "wet");
    ASSERT_TRUE(turnsPage(*page));
    page->skip(); // the last word can only be turned
    ASSERT_TRUE(turnsPage(*page));
    // Storm is listed because it was skipped earlier, wet and rain because they were read on this
    // page. Cloud, read on the page before, is left out.
    EXPECT_EQ(listed(*page), "storm wet rain");

    page = openBook();
    EXPECT_TRUE(page->isOver());
    EXPECT_EQ(listed(*page), "storm");
}

TEST_F(WordCards, WordsChosenAnewAreStillToDo)
{
    study.giveWords({"cloud", "storm"});
    auto page = openNotes();
    // Two presses for each of the two words: even turns answer the question, odd ones leave the
    // known word. A failed wait shows in the assertion after the loop.
    for (int i = 0; i < 4; ++i) {
        comesTo(*page, i % 2 ? VocaView2::Phase::Known : VocaView2::Phase::Asking);
        page->press();
    }
    ASSERT_TRUE(page->isOver());
    page = openNotes();
    EXPECT_EQ(page->englishWord(), "cloud"); // all of it again

    // Storm has a record and the two new words have none, so the page starts at rain as number 2
    // of the three selected. Had nothing been left to do, it would have begun again from the first
    // word, as above.
    study.giveWords({"rain", "boots"});
    study.selectWords({"rain", "storm", "boots"});
    page = openNotes();
    EXPECT_EQ(page->englishWord(), "rain");
    EXPECT_EQ(page->number(), 2);
    EXPECT_EQ(history->progressRate(), 50); // cloud keeps its points
    EXPECT_EQ(history->kxPoint(), 4);
}

TEST_F(WordCards, ANoteKeepsTheMeaningUntilTheWordWasHeard)
{
    // QFile::copy() does not create folders, so the folder has to exist first. Only cloud gets a
    // sound; storm stays without one.
    QDir().mkpath(AppDirInfoExtend::instance().dataStudyWords());
    QFile::copy(makeSound("word.mp3", 2500), AppGlobalInfos::getFullPathOfWord("cloud.mp3"));
    const SoundJournal journal;
    study.giveWords({"cloud", "storm"});
    const auto page = openNotes(true);
    clock.advance(1500); // into the sound
    ASSERT_EQ(journal.sounds().size(), 1);
    // While the word is sounding, neither a press nor a skip may uncover the meaning or write a
    // record.
    page->press();
    page->skip();
    EXPECT_EQ(recorded(), "");
    ASSERT_TRUE(comesTo(*page, VocaView2::Phase::Asking));
    // The first press is the answer and the second comes too early to count. The later points
    // arrive with the press in the Known phase.
    page->press();
    page->press();
    EXPECT_EQ(recorded(), "cloudF2+0");
    ASSERT_TRUE(comesTo(*page, VocaView2::Phase::Known));
    EXPECT_EQ(journal.sounds().last().file, AppGlobalInfos::getFullPathOfWord("cloud.mp3"));
    page->press();
    EXPECT_EQ(page->englishWord(), "storm");
    EXPECT_EQ(recorded(), "cloudF2+2");
    // Here the later points belong to the maximum: two words at 2 + 2 points make 8.
    EXPECT_EQ(history->maxKXPoint, 8);
    end(*page);
    clock.advance(60'000);
    EXPECT_EQ(page->phase(), VocaView2::Phase::Listening);
}

TEST_F(WordCards, TickedWordsGoIntoTheWordNotes)
{
    study.giveWords({"cloud", "storm", "wet"});
    const auto page = openBook();
    for (int i = 0; i < 3; ++i)
        ASSERT_TRUE(turnsPage(*page));
    CacheLearningWord &notes = study->cacheLearningWord;
    struct Case {
        QStringList known;
        int ticks;
        QString notice;
    };
    for (const auto &[known, ticks, text] : {Case{{}, 0, "알림/1개 이상의 단어를 선택해 주세요."},
             Case{{}, 3, "단어 추가 완료/3 개의 단어를 추가하였습니다."},
             Case{{"storm"}, 3, "2개의 단어를 추가하였습니다./중복단어를 제외한 나머지 단어를 추가하였습니다."},
             Case{{"cloud", "storm"}, 2, "단어장에 추가하신 단어입니다./다시 선택해주세요."}}) {
        // The cases share one cache, so it is emptied and filled with the words this case takes as
        // known. With storm known and three ticks, 2 words are added.
        notes.clearCacheLearningWord();
        for (const QString &word : known)
            notes.addCacheLearningWord(word, {});
        for (int i = 0; i < ticks; ++i)
            page->toggle(page->list().at(i));
        page->noteTicked();
        EXPECT_EQ(notice(), text);
        // No stars are left, so the ticks are gone after noting. The next case depends on this,
        // since toggling a row that was still ticked would untick it.
        EXPECT_EQ(listed(*page), "cloud storm wet");
    }
}

TEST_F(WordCards, AreReadByButtonsThatTakeTheFirstPress)
{
    study.giveWords({"cloud", "storm"});
    const auto book = openBook();
    // Built by hand rather than with openNotes(), so that its window can be attached before the
    // study starts.
    VocaView2 notes{VocaView2Settings()};
    notes.setLearningStepHistory(history);
    StagedPage window(*book);
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(window.shows("btnNextStep"));
        ASSERT_TRUE(comesTo(*book, WordViewPage::Phase::Heard));
        window.pressIn("btnNextStep");
        clock.advance(1000);
    }
    clock.advance(10'000);
    window.pressIn("wordRow");
    EXPECT_EQ(listed(*book), "cloud* storm");
    window.pressIn("btnSelectStudy");
    EXPECT_FALSE(book->isOver());
    // Only the ticked word, cloud, is read again.
    EXPECT_EQ(book->count(), 1);

    StagedPage other(notes);
    notes.startStudy();
    for (const char *button : {"btnView", "btnNext"}) {
        EXPECT_FALSE(other.shows(button));
        // The loop waits for the button itself, not for a phase, because a button must be
        // pressable as soon as it is seen.
        ASSERT_TRUE(clock.advanceUntil([&] { return other.shows(button); }, 20'000));
        other.pressIn(button);
    }
    EXPECT_EQ(notes.englishWord(), "storm");
    ASSERT_TRUE(comesTo(notes, VocaView2::Phase::Asking));
    other.key(Qt::Key_Return);
    EXPECT_EQ(notes.phase(), VocaView2::Phase::Lifting);
}

TEST_F(WordCards, ALongWordStaysOnItsPage)
{
    study.giveWords({"accomplishments 업적"});
    const auto book = openBook();
    PageWindow window(*book);
    ASSERT_TRUE(comesTo(*book, WordViewPage::Phase::English));
    window.picture();
    const QQuickItem &word = *window.item("englishWord");
    // Measured in the scene, so that any scaling of the word is included; the item's own width
    // would not show it.
    EXPECT_LT(word.mapRectToScene(word.boundingRect()).width(), 420);
}

TEST_F(WordCards, WithoutWordsTheyOnlyLeadOn)
{
    // No words were given to the study, so both pages must be over right after the start.
    EXPECT_TRUE(openBook()->isOver());
    EXPECT_TRUE(openNotes()->isOver());
}
