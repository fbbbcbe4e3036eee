#pragma once

#include "pages/wordchoice/WordChoiceSettings.h"
#include "pages/wordchoice/WordRow.h"
#include "study/StudyPageGroup.h"

#include <QQmlListProperty>

namespace wordchoice
{

/// Plays every word once and lets the learner pick those that the later word steps study.
class WordChoicePage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(QQmlListProperty<wordchoice::WordRow> rows READ shownRows NOTIFY rowsChanged FINAL)
    Q_PROPERTY(QString title READ title NOTIFY selectionChanged FINAL)
    /// The word on the card.
    Q_PROPERTY(wordchoice::WordRow *card MEMBER m_card NOTIFY cardChanged FINAL)
    /// The row that stands at the top of the list, unless the learner scrolls himself.
    Q_PROPERTY(int topRow MEMBER m_topRow NOTIFY topRowChanged FINAL)
    /// Counts how often the list was begun; 0 before the start.
    Q_PROPERTY(int pass MEMBER m_pass NOTIFY passBegins FINAL)
    /// All words have been heard, and the learner may go on.
    Q_PROPERTY(bool isFinished MEMBER m_isFinished NOTIFY finishedChanged FINAL)

public:
    explicit WordChoicePage(const WordChoiceSettings &settings);

    QUrl view() const override { return viewIn("wordchoice", "WordChoiceView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    const QList<WordRow *> &rows() const { return m_rows; }
    QString title() const;
    bool isFinished() const { return m_isFinished; }

    /// Only words that have been heard are chosen or left.
    Q_INVOKABLE void toggle(wordchoice::WordRow *row);
    Q_INVOKABLE void next();
    Q_INVOKABLE void retry();

Q_SIGNALS:
    void rowsChanged();
    void selectionChanged();
    void cardChanged();
    void topRowChanged();
    void finishedChanged();
    void passBegins();

private:
    QQmlListProperty<WordRow> shownRows() { return {this, &m_rows}; }
    void playNext();
    void heard(WordRow &row);
    void finish();
    void recordChoice();
    void record(const WordRow &row, bool isSelected);
    /// As they stand in the record; none before the learner has chosen.
    QStringList chosenWords() const;
    int selectedCount() const;
    int leastCount() const;
    void setCard(WordRow *row);
    void setTopRow(int row);
    void setFinished(bool isFinished);

    const WordChoiceSettings m_settings;
    QList<WordRow *> m_rows;
    WordRow *m_card = nullptr;
    int m_topRow = 0;
    int m_pass = 0;
    bool m_wasPlayed = false; ///< to the end, at least once: the card also shows what is chosen
    bool m_isFinished = false;
};

} // namespace wordchoice
