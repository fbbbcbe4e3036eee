/*
 * Runs QuizSounds on a moved clock and compares what the sound journal notes with the order a
 * script asks for: passage, number of the question, question, letters and examples. The fixture
 * builds one script whose passage and questions are stretches of the same file, so the second at
 * which a stretch begins names it. Where the passage comes first, a handler of passageEnded sends
 * the sounds on to the first question, and quizMoveControl() stands for an answer. Pausing,
 * replaying, stopping and missing sounds are tried on the same script.
 */
#include "pages/listeningquiz/QuizSounds.h"

#include "foundation/AppDirInfoExtend.h"
#include "globals/AppGlobalInfos.h"
#include "media/SoundJournal.h"
#include "study/PageTest.h"
#include "support/TestSounds.h"

#include <QDir>
#include <QFileInfo>

using listeningquiz::QuizSounds;

namespace
{

/// A passage of a second and two questions with two examples each, whose sounds follow each other second by second.
struct QuizSoundsTest : PageTest {
    QuizSoundsTest()
    {
        QDir().mkpath(AppDirInfoExtend::instance().dataSoundsScriptQuiz());
        for (const char *name : {"q1.mp3", "q2.mp3", "a.mp3", "b.mp3"})
            QFile::copy(makeSound("number.mp3", 500), AppGlobalInfos::getScriptQuizSound(name));
        script->mp3LocalPath = makeSound("talk.wav", 8000);
        script->isCanPlay = true;
        script->start = 0;
        script->end = 1;
        for (int i = 0; i < 2; ++i) {
            const auto quiz = std::make_shared<KXQuiz>();
            // Question 0 takes seconds 1 to 4 and question 1 seconds 4 to 7: one second for the
            // question and one for each example.
            const double start = 1 + 3 * i;
            quiz->quizIndex = i;
            quiz->isCanPlay = true;
            quiz->start = start;
            quiz->end = start + 1;
            quiz->exampleStart = {start + 1, start + 2};
            quiz->exampleEnd = {start + 2, start + 3};
            quiz->isExampleCanPlay = true;
            script->quizList.append(quiz);
            // A std::list keeps its elements in place while it grows, so the pointers in questions
            // stay valid.
            questions.append(&controls.emplace_back(quiz));
        }
    }

    /// What has begun to play since the last call. A part of the script is named by the second at which it begins.
    QString heard()
    {
        QStringList names;
        const QList<PlayedSound> sounds = journal.sounds();
        // exchange hands back the count of the last call, so the walk starts behind what was
        // reported then.
        for (const PlayedSound &sound : sounds.mid(std::exchange(m_heard, sounds.size()))) {
            const QString name = QFileInfo(sound.file).baseName();
            names.append(name == "talk" ? QString::number(qRound(sound.from / 1000)) : name);
        }
        return names.join(' ');
    }

    const SoundJournal journal;
    const std::shared_ptr<KXScript> script = std::make_shared<KXScript>();
    std::list<QuizControls> controls;
    QList<QuizControls *> questions;

private:
    qsizetype m_heard = 0;
};

} // namespace

TEST_F(QuizSoundsTest, ReadsPassageAndQuestionsInTheOrderOfTheScript)
{
    struct Case {
        bool isQuizFirst;
        bool isQuestionSolve;
        QString first, second; ///< and what follows after an answer
    };
    // With the passage first, a question is read in its turn unless isQuestionSolve leaves it out.
    // With the question first, it is read before the passage, and the second question then comes
    // with its examples alone.
    for (const auto &[isQuizFirst, isQuestionSolve, first, second] :
        {Case{false, false, "0 q1 1 a 2 b 3", "q2 4 a 5 b 6"}, Case{true, false, "q1 1 0 a 2 b 3", "a 5 b 6"},
            Case{false, true, "0 a 2 b 3", "a 5 b 6"}, Case{true, true, "q1 1 0 a 2 b 3", "a 5 b 6"}}) {
        script->isQuizFirst = isQuizFirst;
        QuizSounds sounds(isQuestionSolve);
        QObject::connect(&sounds, &QuizSounds::passageEnded, &sounds, [&, isPassageFirst = !isQuizFirst] {
            if (isPassageFirst)
                sounds.quizMoveControl(0);
        });
        int quizzes = 0;
        QObject::connect(&sounds, &QuizSounds::quizEnded, &sounds, [&] { ++quizzes; });
        sounds.start(script, questions, 0);
        clock.advance(1900);
        EXPECT_EQ(heard(), "");
        ASSERT_TRUE(clock.advanceUntil([&] { return quizzes == 1; }));
        EXPECT_EQ(heard(), first);
        sounds.quizMoveControl(1);
        ASSERT_TRUE(clock.advanceUntil([&] { return quizzes == 2; }));
        EXPECT_EQ(heard(), second);
        clock.advance(5000);
        EXPECT_EQ(heard(), "");
    }
}

TEST_F(QuizSoundsTest, AQuestionWaitsForThePassageAndOnlyWhatSoundsIsLit)
{
    const auto isLit = [this](int place) { return questions.at(place)->property("isSounding").toBool(); };
    for (const bool isReplay : {false, true}) {
        QuizSounds sounds(false);
        sounds.start(script, questions, 0);
        if (isReplay) {
            clock.advance(5000);
            sounds.soundPlayDictation();
        } else {
            // The passage sounds from about 2000 to 3000, so the answer below falls into it: at
            // 2800 it still sounds, at 3200 q2 has begun. A replay begins without that wait, which
            // gives the same picture after 700 and 1100.
            clock.advance(2100);
        }
        // Empties the report, so that what follows the answer stands alone.
        heard();
        sounds.quizMoveControl(1); // an answer
        clock.advance(700);
        EXPECT_EQ(sounds.place(), 1);
        EXPECT_TRUE(sounds.isPassageSounding());
        EXPECT_EQ(heard(), "");
        EXPECT_FALSE(isLit(0) || isLit(1));
        clock.advance(400);
        EXPECT_EQ(heard(), "q2");
        EXPECT_TRUE(isLit(1));
    }
    script->isQuizFirst = true;
    QuizSounds sounds(false);
    sounds.start(script, questions, 0);
    ASSERT_TRUE(clock.advanceUntil([&] { return sounds.isPassageSounding(); }));
    EXPECT_FALSE(isLit(0));
}

TEST_F(QuizSoundsTest, GoesOnWithoutWhatIsMissing)
{
    QFile::remove(AppGlobalInfos::getScriptQuizSound("q1.mp3"));
    script->isCanPlay = false;
    const auto &quiz = script->quizList.first();
    // The first example has no stretch, so its letter is followed directly by the next letter. The
    // third has a stretch but no sound for its letter.
    quiz->exampleStart = {-1, 3, 4};
    quiz->exampleEnd = {-1, 4, 5};
    QuizSounds sounds(false);
    bool isOver = false;
    QObject::connect(&sounds, &QuizSounds::passageEnded, &sounds, [&] { sounds.quizMoveControl(0); });
    QObject::connect(&sounds, &QuizSounds::quizEnded, &sounds, [&] { isOver = true; });
    sounds.start(script, questions, 0);
    ASSERT_TRUE(clock.advanceUntil([&] { return isOver; }));
    EXPECT_EQ(heard(), "1 a b 3 4"); // nobody says "C"

    script->mp3LocalPath.clear();
    isOver = false;
    // The handler leads to question 0 whatever place is given here. Its number sound is gone too,
    // so the letters are what is left.
    sounds.start(script, questions, 1);
    ASSERT_TRUE(clock.advanceUntil([&] { return isOver; }));
    EXPECT_EQ(heard(), "a b") << "the sound of the former script is not its own";
}

TEST_F(QuizSoundsTest, IsPausedButForThePassageAndBrokenOff)
{
    QuizSounds sounds(false);
    QObject::connect(&sounds, &QuizSounds::passageEnded, &sounds, [&](bool isReplay) {
        if (!isReplay)
            sounds.quizMoveControl(0);
    });
    sounds.start(script, questions, 0);
    clock.advance(2500);
    EXPECT_TRUE(sounds.isPassageSounding());
    // A pause during the passage does not hold it: at 3200 it has ended and q1 has begun. The next
    // pause falls into q1 and does hold.
    sounds.pause();
    clock.advance(700);
    EXPECT_EQ(heard(), "0 q1");
    EXPECT_TRUE(sounds.isPassageEnded());
    EXPECT_TRUE(questions.first()->property("isSounding").toBool());
    sounds.pause();
    clock.advance(5000);
    EXPECT_EQ(heard(), "");
    sounds.resume();
    clock.advance(900);
    // q1 is named again because going on after a pause makes a new entry in the journal.
    EXPECT_EQ(heard(), "q1 1");

    sounds.soundPlayDictation();
    EXPECT_FALSE(questions.first()->property("isSounding").toBool());
    clock.advance(5000);
    EXPECT_EQ(heard(), "0") << "what a replay broke off does not go on";
    sounds.start(script, questions, 0);
    // Before the passage has begun, a replay stands in for it: it starts without the two seconds
    // of waiting, and the questions follow as usual.
    sounds.soundPlayDictation();
    clock.advance(1400);
    EXPECT_EQ(heard(), "0 q1") << "nothing was broken off yet";

    sounds.quizMove(1);
    clock.advance(100);
    // A stop leaves nothing for resume() to take up, so q2 stays the last sound.
    sounds.stopMP3();
    sounds.resume();
    clock.advance(5000);
    EXPECT_EQ(heard(), "q2");

    script->isCanPlay = false;
    sounds.start(script, questions, 0);
    clock.advance(2100);
    EXPECT_EQ(heard(), "q1") << "a replay counts for its own script only";
}
