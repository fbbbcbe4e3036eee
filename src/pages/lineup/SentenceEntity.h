#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace lineup
{

/// A sentence of the paragraph. In a blank stands what the learner has chosen from its examples.
class SentenceEntity : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(QString text READ text NOTIFY changed FINAL)
    Q_PROPERTY(QStringList examples READ examples NOTIFY changed FINAL)
    /// Which of its examples; -1 for none.
    Q_PROPERTY(int selected READ selected NOTIFY changed FINAL)
    /// It can be filled.
    Q_PROPERTY(bool isBlank READ isBlank NOTIFY changed FINAL)
    /// "O" or "X" once it is judged.
    Q_PROPERTY(QString mark READ mark NOTIFY changed FINAL)

public:
    SentenceEntity(int titleIndex, const QString &title, QObject *page)
        : QObject(page)
        , titleIndex(titleIndex)
        , title(title)
    {
    }

    QString text() const { return m_selected >= 0 ? m_examples.at(m_selected) : isBlank() ? QString() : title; }
    const QStringList &examples() const { return m_examples; }
    int selected() const { return m_selected; }
    bool isBlank() const { return wasBlank() && !m_isJudged; }
    /// Also when it is judged.
    bool wasBlank() const { return !m_examples.isEmpty(); }
    /// Who picks a sentence that reads the same can't know of another.
    bool isRight() const { return m_selected >= 0 && text() == title; }
    QString mark() const { return !m_isJudged ? QString() : isRight() ? "O" : "X"; }
    /// How many choices it took to be right once.
    int clickCount() const { return m_clickCount; }

    /// Makes it a blank, or without examples a sentence that stands there.
    void deal(const QStringList &examples)
    {
        m_examples = examples;
        m_selected = -1;
        m_isJudged = false;
        m_clickCount = 0;
        m_wasRight = false;
        Q_EMIT changed();
    }
    void select(int example)
    {
        m_selected = example;
        if (!m_wasRight)
            ++m_clickCount;
        m_wasRight |= isRight();
        Q_EMIT changed();
    }
    void judge()
    {
        m_isJudged = true;
        Q_EMIT changed();
    }

    const int titleIndex; ///< in the step's data
    const QString title;

Q_SIGNALS:
    void changed();

private:
    QStringList m_examples;
    int m_selected = -1;
    bool m_isJudged = false;
    int m_clickCount = 0;
    bool m_wasRight = false;
};

} // namespace lineup
