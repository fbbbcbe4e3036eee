#pragma once

#include <QObject>
#include <QQmlListProperty>
#include <QtQml/qqmlregistration.h>

/// A letter that may belong into a blank. A used one keeps its place.
class SpellingLetter : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("its question has it")
    Q_PROPERTY(QString text READ text CONSTANT FINAL)
    Q_PROPERTY(bool isUsed READ isUsed NOTIFY used FINAL)

public:
    SpellingLetter(QChar letter, QObject *question)
        : QObject(question)
        , letter(letter)
    {
    }

    QString text() const { return letter; }
    bool isUsed() const { return m_isUsed; }
    void use()
    {
        m_isUsed = true;
        Q_EMIT used();
    }

    const QChar letter;

Q_SIGNALS:
    void used();

private:
    bool m_isUsed = false;
};

/// How much of a word is asked.
struct SpellingRules {
    qsizetype longWord = 4; ///< from this length on a word counts as long
    int blanksOfLong = 2;
    int blanksOfShort = 1;
    qsizetype lettersOfLong = 5; ///< the right ones and others
    qsizetype lettersOfShort = 5;
    bool usesWrongLetters = false; ///< one that fits nowhere is gone after the first try
};

/// A word with blanks, which the learner fills from left to right with letters that he presses or types.
class SpellingQuestion : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    /// The word, with "_" for each blank.
    Q_PROPERTY(QString question READ question NOTIFY questionChanged FINAL)
    Q_PROPERTY(QQmlListProperty<SpellingLetter> letters READ shownLetters NOTIFY dealt FINAL)

public:
    explicit SpellingQuestion(const SpellingRules &rules)
        : m_rules(rules)
    {
    }

    /// Every character but a space can be blanked. A word without any is complete at once.
    void ask(const QString &englishWord);
    /// Deals letters for the same blanks anew. The next right one is never where the learner has just pressed.
    void deal();

    const QString &question() const { return m_question; }
    bool isComplete() const { return m_blanks.isEmpty(); }
    /// Whether presses and keys count: not before the question is seen, nor after its last answer.
    void setAnswerable(bool isAnswerable) { m_isAnswerable = isAnswerable; }
    const QList<SpellingLetter *> &letters() const { return m_letters; }

    /// Does nothing once the word is complete.
    Q_INVOKABLE void choose(SpellingLetter *letter);
    /// A key without a character is no answer.
    void type(const QString &text);

Q_SIGNALS:
    void questionChanged();
    void dealt();
    void CorrectAnswerComplete();
    void WrongAnswerComplete();
    /// After the answer that fills the last blank.
    void AllCorrectComplete();

private:
    QQmlListProperty<SpellingLetter> shownLetters() { return {this, &m_letters}; }
    void answer(QChar letter, SpellingLetter *button);

    const SpellingRules m_rules;
    QString m_word;
    QString m_question;
    QString m_taken; ///< the letters that were left out
    QString m_blanks; ///< those that are still missing, in their order
    QList<SpellingLetter *> m_letters;
    qsizetype m_pressed = -1; ///< where, also if it was in the question before
    bool m_isAnswerable = true;
};
