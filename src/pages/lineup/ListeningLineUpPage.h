#pragma once

#include "pages/lineup/LineUpSettings.h"
#include "pages/lineup/SentenceEntity.h"
#include "study/StudyPageGroup.h"

#include <QQmlListProperty>

namespace lineup
{

/// A paragraph with blanks, each of which gets one of some sentences. Wrong ones are tried again until all are right;
/// then the learner goes on, or begins anew with other blanks.
class ListeningLineUpPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(QQmlListProperty<lineup::SentenceEntity> sentences READ shownSentences NOTIFY sentencesChanged FINAL)
    /// The one that is to be in sight.
    Q_PROPERTY(int currentIndex READ currentIndex NOTIFY changed FINAL)
    /// The examples of the current one can be chosen.
    Q_PROPERTY(bool isExampleOpen READ isExampleOpen NOTIFY changed FINAL)
    Q_PROPERTY(lineup::ListeningLineUpPage::Way way READ way NOTIFY changed FINAL)

public:
    /// How the learner can go on.
    enum class Way { None, Submit, Retry, End };
    Q_ENUM(Way)

    explicit ListeningLineUpPage(const LineUpSettings &settings);

    QUrl view() const override { return viewIn("lineup", "LineUpView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    bool asksNothing() const override { return m_sentences.isEmpty(); } // the blanks are dealt when it starts
    void startStudy(int startIndex = -1) override;

    const QList<SentenceEntity *> &sentences() const { return m_sentences; }
    int currentIndex() const { return m_currentIndex; }
    bool isExampleOpen() const { return m_isExampleOpen; }
    Way way() const;

    /// Opens a blank or closes it.
    Q_INVOKABLE void toggle(int sentence);
    /// For the blank that is open.
    Q_INVOKABLE void choose(int example);
    Q_INVOKABLE void submit();
    /// Asks again what was wrong.
    Q_INVOKABLE void retry();
    /// Begins anew.
    Q_INVOKABLE void reStudy();
    Q_INVOKABLE void nextStage();

Q_SIGNALS:
    void sentencesChanged();
    void changed();
    void earned(int points);

private:
    QQmlListProperty<SentenceEntity> shownSentences() { return {this, &m_sentences}; }
    int count(bool (SentenceEntity::*is)() const) const;
    QList<int> randomCount() const;
    QStringList randomExampleCount(const SentenceEntity &blank) const;
    void dealAll();
    void show(int sentence, bool isExampleOpen = false);
    void setQuestions();
    void record();

    const LineUpSettings m_settings;
    QList<SentenceEntity *> m_sentences;
    int m_currentIndex = 0;
    bool m_isExampleOpen = false;
    bool m_isReStudy = false;
    bool m_hasEarlierAnswers = false; ///< of another visit, which the first new ones replace
};

} // namespace lineup
