#pragma once

#include "study/ShownSentence.h"

namespace translation
{

/// A sentence of the text, and what has become of it.
class Sentence : public ShownSentence
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    /// What the learner typed.
    Q_PROPERTY(QString typed READ typed NOTIFY changed FINAL)
    /// It stands below the question, among those that are done.
    Q_PROPERTY(bool isListed READ isListed NOTIFY changed FINAL)

public:
    using ShownSentence::ShownSentence;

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

Q_SIGNALS:
    void changed();

private:
    QString m_typed;
    bool m_isListed = false;
};

} // namespace translation
