#pragma once

#include "pages/wordquiz/WordGameSettings.h"
#include "study/StudyPageGroup.h"

namespace wordquiz
{

/// Asks the chosen words one after the other. The first answer to each counts; what follows is practice, as often as
/// the learner likes.
class WordGamePage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the games are made of it")
    Q_PROPERTY(QString englishWord READ englishWord NOTIFY asked FINAL)
    Q_PROPERTY(QString koreaWord READ koreaWord NOTIFY asked FINAL)
    Q_PROPERTY(int number READ number NOTIFY asked FINAL)
    Q_PROPERTY(int wordCount READ wordCount NOTIFY asked FINAL)
    /// One in a line; empty for everybody else.
    Q_PROPERTY(QString wordsForDevelopers READ wordsForDevelopers NOTIFY asked FINAL)
    /// The word at hand can be answered.
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed FINAL)
    Q_PROPERTY(bool isFinished READ isFinished NOTIFY changed FINAL)

public:
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    QString englishWord() const { return word().englishWord; }
    QString koreaWord() const { return word().koreaWord; }
    int number() const { return m_index + 1; }
    int wordCount() const { return int(m_words.size()); }
    QString wordsForDevelopers() const;
    bool isOpen() const { return m_isOpen; }
    bool isFinished() const { return m_isFinished; }

    /// These two lead on from the end: to all words again, and to the next step.
    Q_INVOKABLE void retryStudy();
    Q_INVOKABLE void nextStep();

Q_SIGNALS:
    void asked();
    void changed();
    /// An answer has earned or cost something.
    void scored(int points, bool isWrong);

protected:
    /// What the middle level is told before the start, and the direction that says it.
    struct Notice {
        QString mainText;
        QString subText;
        QString direction;
    };

    WordGamePage(const WordGameSettings &settings, Notice notice)
        : m_settings(settings)
        , m_notice(std::move(notice))
    {
    }

    /// Asks these words, the first of which may be done already.
    virtual void begin(const QList<WordEntity> &words, int index);
    /// From which the game is made.
    virtual QList<WordEntity> wordsInPlay() const { return m_words; }
    /// Asks the word at hand.
    virtual void ask() = 0;
    /// Whatever runs for the word at hand stops, and no answer counts any more.
    virtual void close();
    void finish();

    WordEntity word() const { return m_words.value(m_index); }
    /// After a second, and again a second after each end. One that is missing is not waited for.
    void hearWord();
    /// Plays and shows how the answer was judged.
    void judge(bool isRight);
    void record(const WordEntity &word, int points, bool isRight, const QString &userSelect = {});

    const WordGameSettings m_settings;
    QList<WordEntity> m_words; ///< of this pass
    int m_index = 0;
    bool m_isOpen = false;

private:
    QString direction() const;

    const Notice m_notice;
    bool m_isFinished = false;
};

} // namespace wordquiz
