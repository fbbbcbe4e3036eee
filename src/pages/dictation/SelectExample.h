#pragma once

#include "study/StudyLines.h"

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace dictation
{

/// Four words from which the learner picks the one for the selected blank.
class SelectExample : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    /// Without the signs around the words.
    Q_PROPERTY(QStringList labels READ labels NOTIFY changed FINAL)
    /// The place picked last, which the points rise from.
    Q_PROPERTY(int picked READ picked NOTIFY pickedChanged FINAL)

public:
    using QObject::QObject;

    /// The sentences that are studied, from which the wrong words come.
    void setLines(const QList<StudyLine> &lines);

    void makeExample(const QString &answer);
    /// Once more after a wrong pick, with the answer in another place than that one.
    void resetExample(const QString &answer);
    void removeExample();

    const QStringList &acExample() const { return m_acExample; }
    /// The word in a place, which is the one picked last by now.
    QString pick(int place);
    int picked() const { return m_picked; }
    QStringList labels() const;

Q_SIGNALS:
    void changed();
    void pickedChanged();

private:
    void addFromSentences();
    void addFromLists();
    bool isNew(const QString &word) const;
    void show(const QStringList &examples);

    QList<QStringList> m_sentences; ///< those that can be heard, as their words
    QStringList m_exWord; ///< all their words
    QStringList m_acExample;
    int m_picked = -1;
};

} // namespace dictation
