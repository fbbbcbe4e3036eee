#pragma once

#include "study/StudyLines.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace speaking
{

/// A sentence of a pass, and how well it was said.
class SpeakingResult : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(QString textEN READ textEN CONSTANT FINAL)
    /// Of each time; empty while it is to be said.
    Q_PROPERTY(QList<int> levels MEMBER m_levels NOTIFY changed FINAL)
    /// Its words as they were said last, in the colours of their scores.
    Q_PROPERTY(QString spokenText MEMBER m_spokenText NOTIFY changed FINAL)
    Q_PROPERTY(bool isTicked MEMBER m_isTicked NOTIFY changed FINAL)

public:
    SpeakingResult(const StudyLine &line, QObject *page)
        : QObject(page)
        , line(line)
    {
    }

    QString textEN() const { return line.text->textEN(); }
    double length() const { return line.length(); }
    const QList<int> &levels() const { return m_levels; }
    bool isTicked() const { return m_isTicked; }

    void finish(const QList<int> &levels, const QString &spokenText)
    {
        m_levels = levels;
        m_spokenText = spokenText;
        Q_EMIT changed();
    }
    /// To be said again.
    Q_INVOKABLE void toggle()
    {
        m_isTicked = !m_isTicked;
        Q_EMIT changed();
    }

    const StudyLine line;

Q_SIGNALS:
    void changed();

private:
    QList<int> m_levels;
    QString m_spokenText;
    bool m_isTicked = false;
};

} // namespace speaking
