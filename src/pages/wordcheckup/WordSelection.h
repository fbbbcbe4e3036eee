#pragma once

#include "content/WordEntity.h"
#include "records/LearningStepHistory.h"

#include <QtQml/qqmlregistration.h>

namespace wordcheckup
{

/// What the check-up has found out, and which words are to be studied: all that the learner did not know, and of the
/// others those that he chooses.
class WordSelection : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has one")
    Q_PROPERTY(QStringList passWord READ passWord NOTIFY wordsChanged FINAL)
    Q_PROPERTY(QStringList failWord READ failWord NOTIFY wordsChanged FINAL)
    Q_PROPERTY(QStringList userSelect READ userSelect NOTIFY selectionChanged FINAL)
    Q_PROPERTY(int missingCount READ missingCount NOTIFY selectionChanged FINAL)

public:
    /// The rate says how many are to be studied at least, in percent; 0 stands for one word.
    void begin(const QList<WordEntity> &words, int rate, std::shared_ptr<LearningStepHistory> history);
    /// The first answer to a word stands.
    void add(const QString &word, bool isPassed);

    const QStringList &passWord() const { return m_passWord; }
    const QStringList &failWord() const { return m_failWord; }
    const QStringList &userSelect() const { return m_userSelect; }
    int missingCount() const;

    Q_INVOKABLE void toggle(const QString &word);
    /// Writes what is chosen into the record. False when it stood there already.
    bool mark() const { return mark(m_failWord + m_userSelect); }
    /// The same for a learner who leaves before he has chosen enough: the first words that he knew join in. While words
    /// are still to be asked, or who knew them all has ticked none, nothing is chosen.
    bool markEnough() const;

Q_SIGNALS:
    void wordsChanged();
    void selectionChanged();

private:
    bool mark(const QStringList &words) const;

    std::shared_ptr<LearningStepHistory> m_history;
    qsizetype m_wordCount = 0;
    int m_minSelectCount = 0;
    QStringList m_passWord, m_failWord, m_userSelect;
};

} // namespace wordcheckup
