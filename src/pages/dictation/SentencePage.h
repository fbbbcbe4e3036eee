#pragma once

#include "media/DefaultEffectEnum.h"
#include "media/PageSound.h"
#include "pages/dictation/BlankSentence.h"
#include "pages/dictation/BonusPlan.h"
#include "pages/dictation/SelectExample.h"
#include "pages/dictation/chat/Chat.h"
#include "records/DictationStudyTypeEnum.h"
#include "study/StudyLines.h"
#include "study/StudyPageGroup.h"
#include "study/Turn.h"

namespace dictation
{

/// How pages differ while a sentence is answered.
struct AnswerRules {
    int repeatSoundMs = 600; ///< from the end of the sentence until it is heard again
    int showAnswerMs = 1500; ///< from the last blank until the whole sentence is shown
    int hintMs = 1000; ///< from the learner's wish until the hint
    DefaultEffectEnum rightBlank = DefaultEffectEnum::CLICK; ///< when others are left
    bool isPickAvoided = true; ///< after a wrong pick the answer is offered in another place
    bool isHintInChat = true; ///< beside the question; else in the bar
};

/// A study in which a sentence is heard or read in Korean, and its English words are found: by picking one of four for
/// each blank, or by typing. It is shown as a chat. This class answers one sentence; which one, and what it earns, is
/// for the pages to say.
class SentencePage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes its pages")
    Q_PROPERTY(Phase phase READ phase NOTIFY phaseChanged FINAL)
    Q_PROPERTY(dictation::Chat *chat READ chat CONSTANT FINAL)
    Q_PROPERTY(dictation::BlankSentence *blankSentence READ blankSentence CONSTANT FINAL)
    Q_PROPERTY(dictation::SelectExample *selectExample READ selectExample CONSTANT FINAL)
    Q_PROPERTY(QString studyType READ studyTypeText NOTIFY optionsChanged FINAL)
    Q_PROPERTY(int blankPercent READ blankPercent NOTIFY optionsChanged FINAL)
    Q_PROPERTY(double playSpeed READ playSpeed NOTIFY optionsChanged FINAL)
    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)
    Q_PROPERTY(bool canTyping READ canTyping CONSTANT FINAL)
    Q_PROPERTY(bool isHintInChat READ isHintInChat CONSTANT FINAL)
    /// How much larger chat and notebook are than they were made.
    Q_PROPERTY(double bodyScale MEMBER m_bodyScale NOTIFY optionsChanged FINAL)
    /// Whether the learner may say how the sentence is asked.
    Q_PROPERTY(bool canChange READ canChange NOTIFY phaseChanged FINAL)
    /// Whether he may go to the neighbouring ones.
    Q_PROPERTY(bool canMove READ canMove NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool isHeard READ isHeard NOTIFY sentenceChanged FINAL)
    Q_PROPERTY(bool hasKorean READ hasKorean NOTIFY sentenceChanged FINAL)
    /// Of the sentence at hand, counted from 1.
    Q_PROPERTY(int number READ number NOTIFY sentenceChanged FINAL)
    Q_PROPERTY(int count READ count NOTIFY sentenceChanged FINAL)
    Q_PROPERTY(int repeat READ repeat NOTIFY sentenceChanged FINAL)

public:
    /// In place of the percentage of blanks: the key words of the sentence.
    enum Blanks { KeyWords = -1 };
    Q_ENUM(Blanks)

    enum Phase {
        Waiting, ///< there is no sentence
        PassingOver, ///< the sentence has nothing that can be asked
        Answering,
        Hint,
        Blocked, ///< after too many wrong picks
        Answered, ///< but not yet recorded
        Over, ///< the learner goes on, or does it all again
    };
    Q_ENUM(Phase)
    /// Where the points of an answer rise.
    enum Spot { Picked, Typed, HintGiven };
    Q_ENUM(Spot)

    void pauseStudy() override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    Phase phase() const { return m_phase; }
    Chat *chat() { return &m_chat; }
    BlankSentence *blankSentence() { return &m_blankSentence; }
    SelectExample *selectExample() { return &m_selectExample; }
    bool isClick() const { return m_studyType == DictationStudyTypeEnum::CLICK; }
    int blankPercent() const { return m_blankPercent; }
    double playSpeed() const { return m_playSpeed; }
    bool isHomework() const { return m_isHomework; }
    bool canTyping() const { return m_canTyping; }
    bool isHintInChat() const { return m_rules.isHintInChat; }
    bool canChange() const;
    bool canMove() const;
    /// Whether sentences are dictated; else the learner reads them in Korean.
    virtual bool isDictation() const { return true; }
    /// Whether he hears the sentence at hand.
    bool isHeard() const { return m_index < 0 ? isDictation() : isHeard(m_index); }
    bool hasKorean() const { return m_index >= 0 && line().text->hasKorean(); }
    virtual int number() const = 0;
    virtual int count() const = 0;
    virtual int repeat() const = 0;

    Q_INVOKABLE void pick(int example);
    Q_INVOKABLE void selectBlank(int blank);
    /// The typing area has judged what was typed.
    Q_INVOKABLE void typed(bool isRight);
    Q_INVOKABLE void hint();
    Q_INVOKABLE void replay(dictation::SpeechBubble *bubble);
    /// False for a key that the page has no use for.
    Q_INVOKABLE bool pressKey(int key);
    Q_INVOKABLE void pickStudyType(const QString &type);
    Q_INVOKABLE void pickBlankPercent(int percent);
    Q_INVOKABLE void changeSpeed(double speed);
    Q_INVOKABLE void previous();
    Q_INVOKABLE void next();
    Q_INVOKABLE void retry();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void phaseChanged();
    void optionsChanged();
    void sentenceChanged();
    /// A sentence is to be typed. The pattern shows which of its letters.
    void typingAsked(const QString &sentence, const QString &pattern);
    void scored(Spot spot, int points, bool isLoss);

protected:
    SentencePage(const AnswerRules &rules, bool isHomework, bool canTyping);

    void setLines(const QList<StudyLine> &lines);
    const QList<StudyLine> &lines() const { return m_lines; }
    int index() const { return m_index; }
    const StudyLine &line() const { return m_lines.at(m_index); }
    /// What the learner has picked himself stays as it is.
    void setAnswering(DictationStudyTypeEnum type, int blankPercent);

    /// Ends whatever was under way for the sentence.
    void leaveSentence();
    /// Another sentence is at hand, or the same once more.
    void present(int index);
    /// Lays out the sentence with new blanks.
    void ask();
    /// Plays what is to be heard, without an effect over its first word.
    void startSentence();
    Saying questionOf(int index) const;
    void sayQuestion();
    /// What the program says once the sentence is no secret any more: it can be heard again from there.
    Saying koreanOf(int index) const;
    void sayEnglish(int index);
    /// In place of the question.
    void sayAnswer();
    /// After a block, with other examples.
    void answerOn();
    /// Comes unless the sentence has gone by then.
    void later(int ms, Clock::Call call) { m_turn.later(ms, std::move(call)); }
    /// A finished sentence is recorded once, whatever comes first.
    void recordFinished();
    void finishStudy(bool isComplete);

    /// What these cost or earn, as the learner is shown it.
    virtual int takeWrong() = 0;
    virtual int takeHint() = 0;
    virtual int takeFinish() = 0;
    virtual void takeRightBlank() { }
    virtual bool hasHintLeft() const = 0;
    virtual int bonus() const = 0;

    virtual void soundEnded();
    virtual void passOver() = 0;
    virtual void finished();
    virtual void blockEnded() = 0;
    virtual void record() = 0;
    /// And what follows the sentence.
    virtual void showAnswer() = 0;
    virtual void goBack() = 0;
    virtual void skip() = 0;
    virtual void startAgain() = 0;

private:
    QString studyTypeText() const { return value(m_studyType); }
    bool isHeard(int index) const;
    QString textOf(int index) const;
    void finish(Spot spot);
    void endHint();
    void block();
    void countBlock(SpeechBubble &bubble, int seconds);
    void playSentence(int index);
    void stopSound();
    void setPhase(Phase phase);
    QString picture(const QString &name) const { return "images/ui/" + stepCode() + '/' + name + ".png"; }

    const AnswerRules m_rules;
    const bool m_isHomework;
    const bool m_canTyping;
    Chat m_chat;
    BlankSentence m_blankSentence;
    SelectExample m_selectExample;
    VariableCountDown m_countDown; ///< of the hint
    QList<StudyLine> m_lines;
    int m_index = -1;
    DictationStudyTypeEnum m_studyType = DictationStudyTypeEnum::CLICK;
    std::optional<DictationStudyTypeEnum> m_pickedType;
    int m_blankPercent = 60;
    std::optional<int> m_pickedPercent;
    double m_playSpeed = 1;
    double m_bodyScale = 1;
    Phase m_phase = Waiting;
    int m_wrongInARow = 0;
    QPointer<SpeechBubble> m_question; ///< of the sentence
    Turn m_silence; ///< until the sentence is heard again
};

} // namespace dictation
