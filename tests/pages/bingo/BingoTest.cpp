/*
 * Plays the word game on a clock that the tests move, so minutes pass without waiting. `open`
 * stores words and their sounds and starts the page; `pick` and the wait functions advance the
 * clock until the page is ready, and answers are read from the study's history. A full game has
 * two rounds of three plays with three words each, 18 answers in all. The tests cover such a game,
 * early, late and wrong picks, pauses, words without sound, and an earlier result that stays until
 * the first pick.
 */
#include "foundation/Chance.h"
#include "media/SoundJournal.h"
#include "pages/bingo/VocaGamePage.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "support/TestSounds.h"

#include <QDir>
#include <QFileInfo>

using bingo::BingoBoard;
using bingo::VocaGamePage;

namespace
{

const QStringList Weather{"cloud 구름", "storm 폭풍", "boots 장화", "wet 젖은", "rain 비", "wind 바람", "snow 눈",
    "sun 해", "fog 안개", "hail 우박"};

/// A student's game with the words of his contents. Each word takes half a second.
struct Bingo : PageTest {
    Bingo()
    {
        // A fixed seed makes chance repeat itself, so that the marks and points expected below are
        // the same in each run.
        Chance::seed(1);
        QDir().mkpath(wordFolder);
        page.setStepCode("LIVCGA");
        follow(page);
    }
    void open(const QStringList &words, const QString &silent = {})
    {
        study.giveWords(words);
        // The sounds must lie in the folder before the page starts; the word named as `silent`
        // gets no file.
        for (const WordEntity &word : study->currentContents()->wordList()) {
            if (word.englishWord != silent)
                QFile::copy(sound, wordFolder + '/' + word.mp3FileName);
        }
        page.setLearningStepHistory(study.history("LIVCGA"));
        page.startStudy();
    }
    bool waitForWord()
    {
        return clock.advanceUntil([this] { return page.canPick(); }, 20'000);
    }
    void pick(bool isRight = true)
    {
        ASSERT_TRUE(waitForWord());
        // A wrong card is the next one after the target, round the board, that is not yet marked.
        // One such card must be left, or the search does not end.
        int card = page.target();
        while (!isRight && (card == page.target() || page.card(card)->isMarked()))
            card = (card + 1) % BingoBoard::CardCount;
        page.pick(card);
    }
    /// What the notice says after a play, whatever the game celebrates before.
    QString passNotice()
    {
        // An empty text means that the game went to its result without a further notice.
        QString text;
        clock.advanceUntil(
            [&] {
                text = notice();
                return !text.isEmpty() || page.viewState() == "result";
            },
            20'000);
        return text;
    }
    int answerCount() const { return int(study.history("LIVCGA")->stepQuestions().size()); }
    bool waitForAnswer()
    {
        // `count` is taken when the condition is made, before the clock moves, so only a new
        // answer fulfils it.
        return clock.advanceUntil([this, count = answerCount()] { return answerCount() > count; }, 20'000);
    }
    /// The marks of the answers, each with its points if it has any.
    QString recorded() const
    {
        QStringList records;
        for (const auto &question : study.history("LIVCGA")->stepQuestions().values()) {
            const int points = question->kxPoint();
            records.append(question->firstAnswer()->correct + (points == 0 ? QString() : QString::number(points)));
        }
        return records.join(' ');
    }
    /// How many words were heard to their end.
    int heardWords() const
    {
        int count = 0;
        for (const PlayedSound &played : journal.sounds())
            count += played.file.contains(wordFolder) && played.end == SoundEnd::SoundOver;
        return count;
    }

    const TestStudy study{"MLIVCGA MLIVCGA/LIVCGA", StudyTypeEnum::LC, LevelCodeEnums::Elementary};
    const QString sound = makeSound("word.mp3", 500);
    const QString wordFolder = QFileInfo(AppGlobalInfos::getFullPathOfWord("word.mp3")).path();
    // Stands before the page, so that it is there for whatever the page plays and outlives it.
    const SoundJournal journal;
    VocaGamePage page;
};

} // namespace

TEST_F(Bingo, IsPlayedThroughBothRounds)
{
    PageWindow window(page);
    open(Weather.first(3)); // and six jokers: all lines are complete after the first play
    // Six plays at 59 points, which is what the first one earns below.
    EXPECT_EQ(study.history("LIVCGA")->maxKXPoint, 354);
    QStringList notices;
    for (int play = 1; play <= 6; ++play) {
        for (int target = 0; target < 3; ++target) {
            if (play == 2)
                ASSERT_TRUE(waitForAnswer()) << "its time runs out";
            else
                pick();
        }
        notices.append(passNotice());
    }
    const QStringList plays{"두번째 PLAY가 시작됩니다.", "세번째 PLAY가 시작됩니다."};
    EXPECT_EQ(notices, plays + QStringList("이번엔 영단어를 잘 듣고 한글 뜻을 찾아보세요.") + plays + QStringList(""));
    // three cards at once, eight lines, and the jewels; a line that was missed in between earns nothing again
    EXPECT_EQ(recorded(), "T T T59 F F F T T T35 T T T59 T T T35 T T T35");
    const auto &questions = study.history("LIVCGA")->stepQuestions();
    // Nine answers, numbered 0 to 8, make the first round, and 9 opens the second.
    EXPECT_TRUE(questions.get("8")->qText.endsWith(",eng"));
    EXPECT_TRUE(questions.get("9")->qText.endsWith(",kor"));
    EXPECT_EQ(page.viewState(), "result");
    window.pressIn("btnResultOK");
    EXPECT_EQ(ends, 1);
}

TEST_F(Bingo, ACardIsFoundAtOnceLaterOrNotAtAll)
{
    open(Weather);
    ASSERT_TRUE(clock.advanceUntil([this] { return heardWords() == 1; }));
    pick();
    EXPECT_EQ(page.property("totalSpeedPoint"), 5);
    EXPECT_FALSE(page.canPick()) << "before the next word";
    ASSERT_TRUE(clock.advanceUntil([this] { return heardWords() == 2; }));
    // 1.1 seconds after the word is too late for speed points, so the 5 from the first pick stay.
    clock.advance(1100);
    pick();
    EXPECT_EQ(page.property("totalSpeedPoint"), 5);
    pick(false);
    const auto missedCards = [this] {
        int count = 0;
        for (const auto *card : page.cards())
            count += card->btnWordBg() == "box_ngcard.png";
        return count;
    };
    EXPECT_EQ(missedCards(), 1);
    // The third answer closes the play and carries its 5 speed points, though it is wrong itself.
    EXPECT_EQ(recorded(), "T T F5");
    passNotice();
    EXPECT_EQ(missedCards(), 0);
    EXPECT_TRUE(waitForAnswer());
    EXPECT_EQ(missedCards(), 1);
    EXPECT_EQ(recorded(), "T T F5 F");
}

TEST_F(Bingo, StandsStillWhileTheLearnerPausesOrIsAsked)
{
    struct Case {
        int at; ///< ms after the last word was answered
        int heardWords; ///< in all
        int rest; ///< ms until its time is over
    };
    // An unbroken word takes 1000 + 500 ms three times, 4500 in all, and then a fuse of 3250.
    // After a pause before or between the repeats it is heard at once as an extra; one cut off at
    // 1200 does not count as heard, so three remain.
    const QList<Case> cases{
        {500, 4, 4 * 500 + 3 * 1000 + 3250}, // before the word, which is then heard once more
        {1200, 3, 3 * 500 + 2 * 1000 + 3250}, // in the middle of it
        {1700, 4, 3 * 500 + 2 * 1000 + 3250}, // before it is repeated
        {4500 + 1500, 3, 3250 - 1500}, // while the fuse burns
    };
    open(Weather);
    clock.advance(9 * 100);
    for (const Case &pause : cases) {
        const int before = heardWords();
        clock.advance(pause.at);
        page.pause();
        page.pause();
        clock.advance(60'000);
        EXPECT_FALSE(page.canPick());
        page.pressResume();
        const int answers = answerCount();
        // The answer must fall between 60 ms before and 60 ms after the computed end.
        clock.advance(pause.rest - 60);
        EXPECT_EQ(answerCount(), answers) << pause.at;
        clock.advance(120);
        EXPECT_EQ(answerCount(), answers + 1) << pause.at;
        EXPECT_EQ(heardWords() - before, pause.heardWords) << pause.at;
        // Three answers complete a play; its notice has to come before the next case can count its
        // time.
        if (answerCount() == 3)
            passNotice();
    }
    // 6000 + 2000 ms is just above the 7750 of a word, so the word runs out on time only if the
    // minute in between is not counted.
    clock.advance(6000);
    {
        const StudyClock::Standstill question;
        clock.advance(60'000);
    }
    EXPECT_EQ(answerCount(), 4);
    clock.advance(2000);
    EXPECT_EQ(answerCount(), 5);
}

TEST_F(Bingo, AWordThatCannotBeHeardIsAFreeCard)
{
    open({"cloud 구름", "storm 폭풍"}, "storm"); // two more words come without a sound
    const auto isOver = [this] { return page.viewState() == "result"; };
    while (clock.advanceUntil([&] { return page.canPick() || !notice().isEmpty() || isOver(); }) && !isOver()) {
        if (page.canPick())
            page.pick(page.target());
    }
    EXPECT_FALSE(recorded().contains('F'));
    EXPECT_EQ(answerCount(), 18);
}

TEST_F(Bingo, ASilentWordIsAskedAgainAfterAPause)
{
    open({"cloud 구름"}, "cloud");
    // The last 500 ms fall into the second before the word, so it comes due only after
    // `pressResume`.
    clock.advance(9 * 100 + 500);
    page.pause();
    clock.advance(5000);
    EXPECT_EQ(answerCount(), 0);
    page.pressResume();
    EXPECT_TRUE(waitForAnswer());
    EXPECT_EQ(recorded(), "T");
}

TEST_F(Bingo, WithoutWordsEndsAtOnce)
{
    open({});
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(study.history("LIVCGA")->selectedQuestCount, 0);
}

TEST_F(Bingo, AnEarlierGameStaysUntilACardIsPicked)
{
    study.answer("LIVCGA", 18, 18);
    open(Weather);
    ASSERT_TRUE(waitForWord());
    end(page);
    page.pick(page.target());
    page.pause();
    page.reset();
    clock.advance(60'000);
    EXPECT_EQ(answerCount(), 18) << "nothing comes after the end";
    page.startStudy();
    clock.advance(9 * 100 + 8000); // the time of a word runs out
    page.reset();
    // The word missed just now is held back: the 18 old answers stand until the first pick
    // replaces them by both, F and T.
    EXPECT_EQ(answerCount(), 18);
    pick();
    EXPECT_EQ(recorded(), "F T");
    page.reset(); // no more after the first pick
    pick();
    EXPECT_EQ(recorded(), "F T T");
}

TEST_F(Bingo, IsPlayedWithAFinger)
{
    PageWindow window(page);
    open(Weather);
    ASSERT_TRUE(waitForWord());
    window.pressIn("btnPause");
    EXPECT_TRUE(window.shows("btnResume"));
    // A card pressed during the pause must not answer; the same card does so after resuming.
    window.pressIn("btnWord" + QString::number(page.target()));
    EXPECT_EQ(answerCount(), 0);
    window.pressIn("btnResume");
    window.pressIn("btnWord" + QString::number(page.target()));
    EXPECT_EQ(recorded(), "T");
    EXPECT_FALSE(window.shows("btnResume"));
}
