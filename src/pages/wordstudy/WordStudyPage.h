#pragma once

#include "pages/wordstudy/Card.h"
#include "pages/wordstudy/WordStudySettings.h"
#include "popups/VariableCountDown1.h"
#include "study/SpellingQuestion.h"
#include "study/StudyPageGroup.h"

namespace wordstudy
{

/// Asks for the meaning of each chosen word, then for its spelling. At the end the learner may study again what he does
/// not know yet.
class WordStudyPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Step step READ step NOTIFY stepChanged FINAL)
    Q_PROPERTY(wordstudy::Card *wordCard READ wordCard CONSTANT FINAL)
    Q_PROPERTY(wordstudy::Card *meaningCard READ meaningCard CONSTANT FINAL)
    Q_PROPERTY(wordstudy::Card *spellingCard READ spellingCard CONSTANT FINAL)
    /// Nothing can be answered: a card turns, or the learner is to look at his mistake.
    Q_PROPERTY(bool isBlocked READ isBlocked NOTIFY blockedChanged FINAL)

    Q_PROPERTY(int number READ number NOTIFY wordChanged FINAL)
    Q_PROPERTY(int wordCount READ wordCount NOTIFY wordChanged FINAL)
    Q_PROPERTY(QString englishWord READ englishWord NOTIFY wordChanged FINAL)
    Q_PROPERTY(QString koreaWord READ koreaWord NOTIFY wordChanged FINAL)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY blockedChanged FINAL)
    Q_PROPERTY(bool canGoOn READ canGoOn NOTIFY blockedChanged FINAL)

    Q_PROPERTY(QStringList choices READ choices NOTIFY dealt FINAL)
    /// The right choice once it has been found, else -1.
    Q_PROPERTY(int found READ found NOTIFY foundChanged FINAL)

    Q_PROPERTY(SpellingQuestion *blankQuestion READ blankQuestion CONSTANT FINAL)
    /// Whether the word is typed, not put together from letters.
    Q_PROPERTY(bool isTyping READ isTyping NOTIFY typingAsked FINAL)
    /// Counts on whenever the word is to be typed anew, with this share of blanks in percent.
    Q_PROPERTY(int typingRound READ typingRound NOTIFY typingAsked FINAL)
    Q_PROPERTY(int txtBlankRate READ txtBlankRate NOTIFY typingAsked FINAL)
    Q_PROPERTY(QString studyCase READ studyCase CONSTANT FINAL)
    Q_PROPERTY(bool studyCaseControl READ studyCaseControl CONSTANT FINAL)

    Q_PROPERTY(VariableCountDown1 *countDown READ countDown CONSTANT FINAL)
    Q_PROPERTY(int limitTime READ limitTime CONSTANT FINAL)
    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)

    Q_PROPERTY(QStringList yesWords READ yesWords NOTIFY stepChanged FINAL)
    Q_PROPERTY(QStringList noWords READ noWords NOTIFY stepChanged FINAL)

public:
    enum Step { Config, Word, Spell, Result };
    Q_ENUM(Step)

    explicit WordStudyPage(const WordStudySettings &settings);

    QUrl view() const override { return viewIn("wordstudy", "WordStudyView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    Step step() const { return m_step; }
    Card *wordCard() { return &m_wordCard; }
    Card *meaningCard() { return &m_meaningCard; }
    Card *spellingCard() { return &m_spellingCard; }
    bool isBlocked() const { return m_isBlocked; }
    int number() const { return m_currentStudyIndex + 1; }
    int wordCount() const { return int(m_wordArray.size()); }
    QString englishWord() const { return word().englishWord; }
    QString koreaWord() const { return word().koreaWord; }
    bool canGoBack() const;
    bool canGoOn() const;
    /// Meanings.
    QStringList choices() const;
    int found() const { return m_found; }
    SpellingQuestion *blankQuestion() { return &m_blankQuestion; }
    bool isTyping() const { return m_isTyping; }
    int typingRound() const { return m_typingRound; }
    int txtBlankRate() const { return m_txtBlankRate; }
    VariableCountDown1 *countDown() { return &m_countDown; }
    QString studyCase() const { return m_studyCase; }
    bool studyCaseControl() const;
    int limitTime() const { return m_rememberLimitTime; }
    bool isHomework() const { return m_settings.isHomework; }
    QStringList yesWords() const { return englishOf(m_yesWord); }
    QStringList noWords() const { return englishOf(m_noWord); }

    /// Chooses a meaning, counted from 0.
    Q_INVOKABLE void choose(int slot);
    /// What was typed is complete.
    Q_INVOKABLE void typed(bool isRight);
    /// False for a key that is none of the page's business.
    Q_INVOKABLE bool pressKey(int key, const QString &text, bool withControl);

    Q_INVOKABLE void previousWord();
    Q_INVOKABLE void nextWord();
    /// "Click" or "Typing", from the spelling at hand or the next one on.
    Q_INVOKABLE void setStudyCase(const QString &studyCase);
    /// In seconds, from the next count-down on.
    Q_INVOKABLE void setLimitTime(int seconds) { m_rememberLimitTime = seconds; }

    Q_INVOKABLE void studyUnknownWords();
    Q_INVOKABLE void studyAllWords();
    Q_INVOKABLE void nextStage();

Q_SIGNALS:
    void stepChanged();
    void blockedChanged();
    void wordChanged();
    void dealt();
    void foundChanged();
    void typingAsked();
    /// An answer has earned or cost something; as EffectKXPoint.play.
    void scored(int x, int y, int points, bool isWrong);
    /// The first of a word's spellings is done.
    void roundDone();

private:
    enum class Answer { Yes, No, Time };

    WordEntity word() const { return m_wordArray.value(m_currentStudyIndex); }
    void findPlace();
    bool canMove() const;
    /// Until the page ends.
    bool isResult() const { return m_step == Result && !m_isBlocked; }

    void wordInit();
    void nextStudy();
    void initWordMeanStudy();
    void makeWordMeanBtn();
    void initWordSpellStudy();
    void setSpellTypeStudyCase();
    void askSpelling();
    void spell(bool isRight);
    void spellingDone();
    void initStudyResult();

    void turnToSpelling();
    void turnToNextWord();
    void turn(const QList<Card *> &cards, Clock::Call half, Clock::Call end);
    void wrongPenaltyAction();
    void wrongPenaltyReplay();
    void autoReset();
    void timeOver();

    void answerUpdate(Answer answer);
    void createUserAnswer(int basePoints, int retryPoints);
    void wordStudySave();
    void list(bool isKnown);
    void setStep(Step step);
    void setBlocked(bool isBlocked);

    const WordStudySettings m_settings;
    Step m_step = Config;
    Card m_wordCard, m_meaningCard, m_spellingCard;
    bool m_isBlocked = true;

    QList<WordEntity> m_wordArray; ///< of this pass
    QList<WordEntity> m_yesWord;
    QList<WordEntity> m_noWord;
    int m_currentStudyIndex = 0;
    bool m_isRetry = false; ///< not the first pass: retry points are shown
    bool m_canSkip = false;

    // the word at hand
    int m_accrue = 0;
    int m_retryAccrue = 0;
    int m_wordCheckCount = 0; ///< mistakes that make it a word not yet known
    bool m_isOk = false; ///< it is known whether it is known

    QList<WordEntity> m_choices;
    int m_currentSelIndex = 0; ///< the choice last pressed
    int m_found = -1;

    SpellingQuestion m_blankQuestion;
    QString m_studyCase = "Click";
    bool m_isTyping = false;
    int m_typingRound = 0;
    int m_txtBlankRate = 0;
    int m_tryClickCnt = 0; ///< finished rounds with letters

    // mistakes up to the next penalty
    int m_wrongWordMeanCount = 0;
    int m_wrongCount = 0;
    int m_wrongShadowCount = 0;

    VariableCountDown1 m_countDown;
    int m_rememberLimitTime;
};

} // namespace wordstudy
