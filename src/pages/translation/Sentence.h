#pragma once

#include "study/StudyLines.h"
#include "study/WrappedWords.h"

namespace translation
{

/// A sentence of the text, and what has become of it.
class Sentence : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(WrappedWords *words READ words CONSTANT FINAL)
    Q_PROPERTY(QString english READ english CONSTANT FINAL)
    Q_PROPERTY(QString korean READ korean CONSTANT FINAL)
    /// What the learner typed.
    Q_PROPERTY(QString typed READ typed NOTIFY changed FINAL)
    /// It stands below the question, among those that are done.
    Q_PROPERTY(bool isListed READ isListed NOTIFY changed FINAL)

public:
    Sentence(const StudyLine &line, const QFont &font, const WordFlow &flow, QObject *page)
        : QObject(page)
        , line(line)
        , m_words(line.text->textEN(), font, flow)
    {
    }

    WrappedWords *words() { return &m_words; }
    QString english() const { return line.text->textEN(); }
    QString korean() const { return line.text->textKR().trimmed(); }
    const QString &typed() const { return m_typed; }
    bool isListed() const { return m_isListed; }
    void list(const QString &typed)
    {
        m_typed = typed;
        m_isListed = true;
        Q_EMIT changed();
    }
    void unlist()
    {
        m_isListed = false;
        Q_EMIT changed();
    }

    const StudyLine line;

Q_SIGNALS:
    void changed();

private:
    WrappedWords m_words;
    QString m_typed;
    bool m_isListed = false;
};

} // namespace translation
