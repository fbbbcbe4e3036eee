#pragma once

#include "content/WordEntity.h"
#include "foundation/AsTyped.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <algorithm>

namespace quiz
{

/// A word that is asked by its meaning.
class WordQuestion : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the step has them")
    Q_PROPERTY(QString meaning READ meaning CONSTANT FINAL)
    Q_PROPERTY(QString englishWord READ englishWord CONSTANT FINAL)
    /// What can be chosen; empty where the word is typed.
    Q_PROPERTY(QStringList options READ options CONSTANT FINAL)
    Q_PROPERTY(QString answer READ answer WRITE setAnswer NOTIFY changed FINAL)
    /// "O" or "X", once it is judged.
    Q_PROPERTY(QString mark READ mark NOTIFY changed FINAL)

public:
    /// Any word with the same meaning is right.
    WordQuestion(const WordEntity &word, const QStringList &rightWords, const QStringList &options, QObject *parent)
        : QObject(parent)
        , m_word(word)
        , m_rightWords(rightWords)
        , m_options(options)
    {
    }

    QString englishWord() const { return m_word.englishWord; }
    QString meaning() const { return m_word.koreaWord; }
    const QStringList &rightWords() const { return m_rightWords; }
    Q_INVOKABLE bool isRight(const QString &word) const
    {
        return std::ranges::any_of(
            m_rightWords, [typed = asTyped(word)](const QString &right) { return asTyped(right) == typed; });
    }
    const QStringList &options() const { return m_options; }
    const QString &answer() const { return m_answer; }
    void setAnswer(const QString &answer)
    {
        if (m_mark.isEmpty())
            m_answer = answer;
        Q_EMIT changed();
    }
    const QString &mark() const { return m_mark; }
    bool judge()
    {
        m_mark = isRight(m_answer) ? "O" : "X";
        Q_EMIT changed();
        return m_mark == "O";
    }

Q_SIGNALS:
    void changed();

private:
    const WordEntity m_word;
    const QStringList m_rightWords;
    const QStringList m_options;
    QString m_answer;
    QString m_mark;
};

} // namespace quiz
