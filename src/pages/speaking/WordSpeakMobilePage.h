#pragma once

#include "pages/speaking/Scoring.h"
#include "pages/speaking/SpeakingPage.h"
#include "pages/speaking/SpokenWord.h"
#include "pages/speaking/WordSpeakSettings.h"

#include <QQmlListProperty>

namespace speaking
{

/// Has each chosen word said three times: after hearing it, reading it, and reading its meaning.
class WordSpeakMobilePage : public speaking::SpeakingPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY phaseChanged FINAL)
    Q_PROPERTY(QString englishWord READ englishWord NOTIFY phaseChanged FINAL)
    Q_PROPERTY(QString koreaWord READ koreaWord NOTIFY phaseChanged FINAL)
    /// What is to be said can be seen.
    Q_PROPERTY(bool isAsked MEMBER m_isAsked NOTIFY phaseChanged FINAL)
    /// Of what has been said of the word at hand; the next one is to come.
    Q_PROPERTY(QList<int> levels MEMBER m_levels NOTIFY phaseChanged FINAL)
    Q_PROPERTY(QList<int> scores MEMBER m_scores NOTIFY phaseChanged FINAL)
    /// While the learner is told how it was, else -1.
    Q_PROPERTY(int result MEMBER m_result NOTIFY phaseChanged FINAL)
    /// He is to say the same again.
    Q_PROPERTY(bool isRepeated MEMBER m_isRepeated NOTIFY phaseChanged FINAL)
    /// He speaks for longer than the word should take.
    Q_PROPERTY(bool isLate MEMBER m_isLate NOTIFY phaseChanged FINAL)
    /// Of this pass.
    Q_PROPERTY(QQmlListProperty<speaking::SpokenWord> spokenWords READ shownWords NOTIFY spokenWordsChanged FINAL)

public:
    enum Phase { Waiting, Listening, Speaking, Finished };
    Q_ENUM(Phase)

    explicit WordSpeakMobilePage(const WordSpeakSettings &settings);

    QUrl view() const override { return viewIn("speaking", "WordSpeakView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;

    Phase phase() const { return m_phase; }
    QString englishWord() const { return m_words.value(m_index).englishWord; }
    QString koreaWord() const { return m_words.value(m_index).koreaWord; }
    const QList<int> &levels() const { return m_levels; }
    const QList<SpokenWord *> &spokenWords() const { return m_spokenWords; }

    /// These three lead on from the end of a pass.
    Q_INVOKABLE void studyTickedWords();
    Q_INVOKABLE void studyAllWords();
    Q_INVOKABLE void nextStudy();
    Q_INVOKABLE void toggle(speaking::SpokenWord *word);

Q_SIGNALS:
    void phaseChanged();
    void spokenWordsChanged();
    void earned(int points);

private:
    QQmlListProperty<SpokenWord> shownWords() { return {this, &m_spokenWords}; }
    void begin(const QList<WordEntity> &words, int index);
    void sayNext();
    void sayAgain() override;
    void listen();
    void speak();
    void judge(const Attempt::Scores &scores);
    void accept(int level, int score);
    void record();
    void setPhase(Phase phase);

    const WordSpeakSettings m_settings;
    ForcedRepeats m_repeats;
    QList<WordEntity> m_words; ///< of this pass
    int m_index = 0;
    QList<int> m_levels;
    QList<int> m_scores;
    QList<SpokenWord *> m_spokenWords;
    Phase m_phase = Waiting;
    bool m_isAsked = false;
    int m_result = -1;
    bool m_isRepeated = false;
    bool m_isLate = false;
};

} // namespace speaking
