#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace wordstudy
{

/// One of the page's three cards.
class Card : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(Face face READ face NOTIFY faceChanged FINAL)
    /// Counts on whenever the card begins to turn over. Half-way it gets its new face.
    Q_PROPERTY(int turns READ turns NOTIFY turned FINAL)
    Q_PROPERTY(int turnMs READ turnMs CONSTANT FINAL)

public:
    enum Face {
        Back,
        English,
        EnglishHint, ///< shown to who could not spell it
        Choices,
        Korean,
        Spelling,
        Penalty,
    };
    Q_ENUM(Face)

    static constexpr int TurnMs = 400;

    Face face() const { return m_face; }
    int turns() const { return m_turns; }
    static int turnMs() { return TurnMs; }
    void show(Face face)
    {
        m_face = face;
        Q_EMIT faceChanged();
    }
    void turn()
    {
        ++m_turns;
        Q_EMIT turned();
    }

Q_SIGNALS:
    void faceChanged();
    void turned();

private:
    Face m_face = Back;
    int m_turns = 0;
};

} // namespace wordstudy
