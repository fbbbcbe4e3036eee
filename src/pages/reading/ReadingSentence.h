/*
 * Couples the wrapped words of one English line with its start time and a medal state that QML can
 * bind to. Words and start time are fixed at construction; only the medal changes afterwards,
 * through setMedal().
 */
#pragma once

#include "study/StudyLines.h"
#include "study/WrappedWords.h"

namespace reading
{

/// A sentence that is read along. Every second one has a medal.
class ReadingSentence : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(WrappedWords *words READ words CONSTANT FINAL)
    Q_PROPERTY(Medal medal READ medal NOTIFY medalChanged FINAL)

public:
    enum class Medal { None, Offered, Won };
    Q_ENUM(Medal)

    ReadingSentence(const StudyLine &line, const QFont &font, const WordFlow &flow, QObject *page)
        : QObject(page)
        , startTime(line.start / 1000)
        , m_words(line.text->textEN(), font, flow)
    {
    }

    WrappedWords *words() { return &m_words; }
    Medal medal() const { return m_medal; }
    void setMedal(Medal medal)
    {
        // Signals on every call, also when the medal stays the same.
        m_medal = medal;
        Q_EMIT medalChanged();
    }

    // A line whose start is 83000 gets 83 here.
    const double startTime; ///< in the recording, in seconds

Q_SIGNALS:
    void medalChanged();

private:
    WrappedWords m_words;
    Medal m_medal = Medal::None;
};

} // namespace reading
