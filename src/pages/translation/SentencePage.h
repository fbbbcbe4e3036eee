#pragma once

#include "pages/translation/Sentence.h"
#include "study/StudyPageGroup.h"

#include <QQmlListProperty>

namespace translation
{

/// The sentences of a text, each of which is read, heard and translated. Those that are done are listed, and in the end
/// the learner looks at them all.
class SentencePage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes its pages")
    /// None before the study starts.
    Q_PROPERTY(QQmlListProperty<translation::Sentence> sentences READ shownSentences NOTIFY sentencesChanged FINAL)
    /// The one at hand.
    Q_PROPERTY(int sentence READ sentence NOTIFY changed FINAL)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY changed FINAL)
    Q_PROPERTY(bool isFinished READ isFinished NOTIFY changed FINAL)
    Q_PROPERTY(bool hasSound READ hasSound CONSTANT FINAL)
    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)

public:
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    void startStudy(int startIndex = -1) override;
    void pauseStudy() override;
    void endStudy(EndStudyEvent &event) override;

    int sentence() const { return m_sentence; }
    bool isPlaying() const { return m_isPlaying; }
    bool isFinished() const { return m_isFinished; }
    /// Some contents for writing have none.
    bool hasSound() const;
    bool isHomework() const { return m_isHomework; }

    /// The sentence from its start.
    Q_INVOKABLE void play();
    /// One of all, in the end.
    Q_INVOKABLE void hear(int sentence);
    Q_INVOKABLE void previousSentence();
    /// Also passes over the one at hand.
    Q_INVOKABLE void nextSentence();
    /// From the end.
    Q_INVOKABLE void studyAgain();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void sentencesChanged();
    void changed();

protected:
    explicit SentencePage(bool isHomework);

    virtual int maxPoints(int sentences) const = 0;
    /// The sentence at hand is another one, or the same anew.
    virtual void begin() = 0;
    /// The learner goes on without having translated it.
    virtual void passOver() = 0;
    /// All sentences are done.
    virtual void finish();

    const QList<Sentence *> &sentences() const { return m_sentences; }
    Sentence &current() const { return *m_sentences.at(m_sentence); }
    bool isLast() const { return m_sentence + 1 == m_sentences.size(); }
    /// Whether an answer to it is recorded, which stays.
    bool isDone() const { return learningStepHistory()->isDoneQuest(current().line.questionId); }
    virtual void list(Sentence &sentence, const QString &typed) { sentence.list(typed); }
    void show(int sentence);
    void goOn();
    /// "T", "F", or "N" for a sentence that was passed over.
    void record(int points, const QString &correct, const QString &typed, int hints = 0);

private:
    QQmlListProperty<Sentence> shownSentences() { return {this, &m_sentences}; }
    const DefaultStudyInfo &text() const;
    int firstOpen() const;
    QString savedText(const Sentence &sentence) const;
    void setPlaying(bool isPlaying);

    const bool m_isHomework;
    QList<StudyLine> m_lines;
    QList<Sentence *> m_sentences;
    int m_sentence = 0;
    bool m_isPlaying = false;
    bool m_isFinished = false;
};

} // namespace translation
