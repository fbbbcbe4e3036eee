#pragma once

#include "study/StudyLines.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace speaking
{

/// A sentence that is read aloud after it was heard.
class FollowSentence : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(QString textEN READ textEN CONSTANT FINAL)
    Q_PROPERTY(QString textKR READ textKR CONSTANT FINAL)
    /// In place of every letter a line.
    Q_PROPERTY(QString textBlank READ textBlank CONSTANT FINAL)
    Q_PROPERTY(Medal medal MEMBER m_medal NOTIFY changed FINAL)
    /// It was heard already, so that there is no need to hide its letters.
    Q_PROPERTY(bool isKnown MEMBER m_isKnown NOTIFY changed FINAL)

public:
    enum Medal { None, Good, Bad };
    Q_ENUM(Medal)

    FollowSentence(const StudyLine &line, QObject *page)
        : QObject(page)
        , line(line)
    {
    }

    QString textEN() const { return line.text->textEN(); }
    QString textKR() const { return line.text->textKR(); }
    QString textBlank() const { return line.text->exEN(); }
    Medal medal() const { return m_medal; }
    void setMedal(Medal medal)
    {
        m_medal = medal;
        Q_EMIT changed();
    }
    void setKnown(bool isKnown)
    {
        m_isKnown = isKnown;
        Q_EMIT changed();
    }
    double length() const { return line.length(); }

    const StudyLine line;

Q_SIGNALS:
    void changed();

private:
    Medal m_medal = None;
    bool m_isKnown = false;
};

} // namespace speaking
