#pragma once

#include "pages/wordcards/ListedWord.h"
#include "study/StudyPageGroup.h"

#include <QQmlListProperty>

namespace wordcards
{

/// What the word cards of both levels share. One word after the other comes on the card; at the end of the pass stands
/// the list of them, from which the learner studies some again, puts some into his word notes, or moves on.
class WordCardPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each level has its own")
    Q_PROPERTY(QString englishWord READ englishWord NOTIFY changed FINAL)
    Q_PROPERTY(QString koreaWord READ koreaWord NOTIFY changed FINAL)
    /// The card's place in the pass, counted from 1.
    Q_PROPERTY(int number READ number NOTIFY changed FINAL)
    Q_PROPERTY(int count READ count NOTIFY changed FINAL)
    Q_PROPERTY(bool canSkip READ canSkip NOTIFY changed FINAL)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed FINAL)
    /// The pass is over, and its words are listed.
    Q_PROPERTY(bool isOver MEMBER m_isOver NOTIFY changed FINAL)
    Q_PROPERTY(QQmlListProperty<wordcards::ListedWord> list READ shownList NOTIFY listChanged FINAL)
    /// Counts how often points were earned, and how many by the last answer.
    Q_PROPERTY(int gains MEMBER m_gains NOTIFY gained FINAL)
    Q_PROPERTY(int points MEMBER m_points NOTIFY gained FINAL)
    /// By how much the body grows in both directions.
    Q_PROPERTY(double bodyScale MEMBER m_bodyScale NOTIFY changed FINAL)

public:
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void runCommand(SPGCommand &command) override;

    QString englishWord() const { return m_words.value(m_index).englishWord; }
    QString koreaWord() const { return m_words.value(m_index).koreaWord; }
    int number() const { return m_index + 1; }
    int count() const { return int(m_words.size()); }
    bool canSkip() const { return canLeaveWord() && number() < count(); }
    bool canGoBack() const { return canLeaveWord() && m_index > 0; }
    bool isOver() const { return m_isOver; }
    const QList<ListedWord *> &list() const { return m_list; }

    /// A word that is skipped counts as done, without points.
    Q_INVOKABLE void skip();
    Q_INVOKABLE void goBack();

    /// Words are studied again in the order of their ticks, the last one first.
    Q_INVOKABLE void toggle(wordcards::ListedWord *word);
    Q_INVOKABLE void studyTicked();
    Q_INVOKABLE void studyAll();
    Q_INVOKABLE void noteTicked();
    Q_INVOKABLE void moveOn();

Q_SIGNALS:
    void changed();
    void listChanged();
    void gained();

protected:
    /// The points are what a word can earn in the first pass; the direction is the sound that says what to do.
    WordCardPage(int pointsPerWord, QString direction);

    /// Puts the current word on the card.
    virtual void showCard() = 0;
    virtual bool canLeaveWord() const = 0;
    /// What "all" of the words are when the learner studies them again.
    virtual QList<WordEntity> wordsOfNextPass() const { return m_words; }
    /// The learner has read what became of the words that he noted.
    virtual void noticeClosed() { }
    virtual void finishPass();

    /// Adds to what is recorded for the current word. The first answer keeps its base points, later ones their retry
    /// points.
    void record(int basePoints, int retryPoints, const QString &correct);
    void showPoints(int points);
    void playWord(Clock::Call then);
    void showNextCard();
    /// Ends what runs for the current word.
    void leaveCard();

    const QString m_direction; ///< the file's name
    /// Those of the pass that are done, which the list will show.
    QList<WordEntity> m_done;
    QList<WordEntity> m_words;
    int m_index = 0;

private:
    QQmlListProperty<ListedWord> shownList() { return {this, &m_list}; }
    void beginPass(const QList<WordEntity> &words);

    const int m_pointsPerWord;
    bool m_isOver = false;
    QList<ListedWord *> m_list;
    QList<ListedWord *> m_ticked;
    int m_gains = 0;
    int m_points = 0;
    double m_bodyScale = 1;
};

} // namespace wordcards
