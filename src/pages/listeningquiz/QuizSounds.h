#pragma once

#include "content/KXScript.h"
#include "media/PageSound.h"
#include "study/QuizControls.h"
#include "study/Turn.h"

namespace listeningquiz
{

/// What has been heard of a question.
enum class PlayingMp3TypeEnum {
    NOTSTART,
    QUIZNUM, ///< its number
    QUIZ, ///< the question itself
    EXAMNUM, ///< the letter of an example
    EXAM, ///< an example
};

/// Reads a script aloud, each sound when the one before it has ended: the passage, and of the question at hand its
/// number, the question and its examples with their letters. A script begins with its passage or with its first
/// question. What is missing, or has no times, counts as heard.
class QuizSounds : public QObject
{
    Q_OBJECT

public:
    /// Wrong answers are solved again without hearing number and question, which the learner knows.
    explicit QuizSounds(bool isQuestionSolve)
        : m_isQuestionSolve(isQuestionSolve)
    {
    }

    /// Begins with this question after a while.
    void start(std::shared_ptr<KXScript> script, const QList<QuizControls *> &questions, int place);
    /// Reads a question from its number on. The passage ends.
    void quizMove(int place);
    /// Goes on with a question after an answer or the passage. That is not broken off, and the question waits for it.
    void quizMoveControl(int place);
    /// The passage is heard again. What it broke off does not go on behind it, but what has not begun yet follows.
    void soundPlayDictation();
    /// Makes up for a passage that was broken off. Whatever sounds now is not disturbed.
    void finishPassage();
    void stopMP3();
    /// Another question is at hand. Nothing of it is read.
    void setPlace(int place);
    /// The passage plays on.
    void pause();
    void resume();

    /// The place of the question at hand in its script.
    int place() const { return m_place; }
    bool isPassageEnded() const { return m_isPassageEnded; }
    bool isPassageSounding() const { return m_isPassageSounding; }

Q_SIGNALS:
    void passageSoundingChanged();
    /// `isReplay`: it sounded because the learner wanted it.
    void passageEnded(bool isReplay);
    /// All of the question at hand has been heard.
    void quizEnded();

private:
    void begin();
    void playMp3Control();
    void later();
    void waitForPassage();
    void playNumber(const QString &name);
    void playSpan(double start, double end);
    void playPassage(bool isReplay);
    void passageOver(bool isReplay);
    void stopReading();
    void setPassageSounding(bool isSounding);
    void showSounding(int place);

    const bool m_isQuestionSolve;
    std::shared_ptr<KXScript> m_script;
    QList<QuizControls *> m_questions;
    int m_place = 0;
    int m_example = 0;
    PlayingMp3TypeEnum m_state = PlayingMp3TypeEnum::NOTSTART;
    bool m_isPassageEnded = false;
    bool m_isPassageSounding = false;
    bool m_isStarting = false;
    bool m_isReading = false; ///< more of the question at hand is to come
    bool m_isWaiting = false; ///< the question at hand goes on behind the passage
    bool m_isStepDue = false;
    Turn m_step; ///< the delay before the next sound
    PageSound m_segments; ///< questions and examples
    PageSound m_numbers;
    PageSound m_passage;
};

} // namespace listeningquiz
