#pragma once

#include "pages/wordcheckup/WordCheckUpSettings.h"
#include "pages/wordcheckup/WordSelection.h"
#include "popups/VariableCountDown.h"
#include "study/SpellingQuestion.h"
#include "study/StudyPageGroup.h"

namespace wordcheckup
{

/// Asks the meaning of each word and then its spelling, against the clock. At the end the learner sees which words he
/// knew, and chooses what he studies.
class WordCheckUpPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// "config" before the start, "body" while words are asked, then "result".
    Q_PROPERTY(QString viewState READ viewState NOTIFY viewStateChanged FINAL)
    Q_PROPERTY(wordcheckup::WordSelection *selection READ selection CONSTANT FINAL)

    /// What the cards show: the word with its meanings, or its meaning with what is missing in the word.
    Q_PROPERTY(bool isSpelling READ isSpelling NOTIFY asked FINAL)
    Q_PROPERTY(QString englishWord READ englishWord NOTIFY asked FINAL)
    Q_PROPERTY(QString koreaWord READ koreaWord NOTIFY asked FINAL)
    Q_PROPERTY(QStringList examples READ examples NOTIFY asked FINAL)
    Q_PROPERTY(SpellingQuestion *spelling READ spelling CONSTANT FINAL)
    /// The word is typed, not put together from letters.
    Q_PROPERTY(bool isTyping READ isTyping NOTIFY asked FINAL)
    Q_PROPERTY(int position READ position NOTIFY asked FINAL)
    Q_PROPERTY(int wordCount READ wordCount NOTIFY asked FINAL)
    /// Between two questions, and while the cards turn, nothing stands on them.
    Q_PROPERTY(bool isShown MEMBER m_isShown NOTIFY shownChanged FINAL)
    Q_PROPERTY(int fadeMs MEMBER FadeMs CONSTANT FINAL)
    Q_PROPERTY(int turnMs MEMBER TurnMs CONSTANT FINAL)

    Q_PROPERTY(VariableCountDown *countDown READ countDown CONSTANT FINAL)
    Q_PROPERTY(bool isAlerting MEMBER m_isAlerting NOTIFY stepChanged FINAL)
    Q_PROPERTY(bool isAnswerable READ isAnswerable NOTIFY stepChanged FINAL)
    Q_PROPERTY(bool canGoBack MEMBER m_canGoBack NOTIFY stepChanged FINAL)
    Q_PROPERTY(bool canGoOn MEMBER m_canGoOn NOTIFY stepChanged FINAL)
    /// The chosen example, or -1.
    Q_PROPERTY(int choice MEMBER m_choice NOTIFY stepChanged FINAL)
    /// Counts the answers. The last one earned `points`; a wrong one earns none.
    Q_PROPERTY(int answers MEMBER m_answers NOTIFY answered FINAL)
    Q_PROPERTY(int points MEMBER m_points NOTIFY answered FINAL)

    /// Whether the learner may choose how he spells.
    Q_PROPERTY(bool studyCaseControl READ studyCaseControl CONSTANT FINAL)

public:
    explicit WordCheckUpPage(const WordCheckUpSettings &settings);

    QUrl view() const override { return viewIn("wordcheckup", "WordCheckUpView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    const QString &viewState() const { return m_viewState; }
    WordSelection *selection() { return &m_selection; }
    bool isSpelling() const { return m_isSpelling; }
    QString englishWord() const { return m_words.value(m_index).englishWord; }
    QString koreaWord() const { return m_words.value(m_index).koreaWord; }
    const QStringList &examples() const { return m_examples; }
    SpellingQuestion *spelling() { return &m_spelling; }
    bool isTyping() const { return m_isTyping; }
    int position() const { return m_index + 1; }
    int wordCount() const { return int(m_words.size()); }
    VariableCountDown *countDown() { return &m_countDown; }
    bool isAnswerable() const { return m_isAnswerable; }
    bool studyCaseControl() const { return !m_settings.isHomework; }

    Q_INVOKABLE void choose(int example);
    /// A key: the number of an example, or a letter that is missing.
    Q_INVOKABLE void type(const QString &text);
    /// The word is complete, or has got a wrong letter.
    Q_INVOKABLE void spell(bool isRight);
    /// "Click" or "Typing"; it holds for the spelling at hand, too.
    Q_INVOKABLE void selectStudyCase(const QString &studyCase);
    Q_INVOKABLE void previous();
    Q_INVOKABLE void next();
    /// From the result to the next step of the study, once enough words are chosen.
    Q_INVOKABLE void goToNextStep();

Q_SIGNALS:
    void viewStateChanged();
    void asked();
    void shownChanged();
    void stepChanged();
    void answered();

private:
    static constexpr int FadeMs = 200;
    static constexpr int TurnMs = 400;

    void ask(int index, bool isSpelling);
    QStringList makeExample() const;
    void askSpelling();
    void startStep();
    void startTime();
    /// Ends the question: whatever is pressed from now on changes nothing.
    void close();
    void showAnswer(int points);
    void leaveFor(int index, bool isSpelling);
    void timeOut();
    void record(bool isPassed);
    void finish();
    void showResult();
    void letLearnerGo();

    void setViewState(const QString &state);
    void setShown(bool isShown);
    void setAnswerable(bool isAnswerable);

    const WordCheckUpSettings m_settings;
    QList<WordEntity> m_words; ///< those that are done stand first
    WordSelection m_selection;
    QString m_viewState = "config";

    int m_index = 0;
    bool m_isSpelling = false;
    QStringList m_examples;
    SpellingQuestion m_spelling{SpellingRules()};
    bool m_isTyping = false;
    bool m_wantsTyping = false;
    bool m_isShown = false;

    VariableCountDown m_countDown;
    bool m_isCounting = false;
    bool m_isPaused = false; ///< by the shell
    bool m_isAlerting = false;
    bool m_isAnswerable = false;
    bool m_canGoBack = false;
    bool m_canGoOn = false;
    int m_choice = -1;
    int m_answers = 0;
    int m_points = 0;

    bool m_hasClosedTree = false;
};

} // namespace wordcheckup
