/*
 * Pairs a fixed word with a changeable stage and selection mark for QML to show. The page builds
 * the row and moves it on through set(), whose one signal refreshes the playing, known and
 * selected properties together.
 */
#pragma once

#include "content/WordEntity.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace wordchoice
{

/// A word of the list, and what the learner has made of it.
class WordRow : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(QString englishWord READ englishWord CONSTANT FINAL)
    Q_PROPERTY(QString koreaWord READ koreaWord CONSTANT FINAL)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY changed FINAL)
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY changed FINAL)
    Q_PROPERTY(bool isSelected READ isSelected NOTIFY changed FINAL)

public:
    enum class Stage { Coming, Playing, Heard };

    // The page becomes the QObject parent and so deletes the row along with itself.
    WordRow(const WordEntity &word, QObject *page)
        : QObject(page)
        , word(word)
    {
    }

    QString englishWord() const { return word.englishWord; }
    QString koreaWord() const { return word.koreaWord; }
    bool isPlaying() const { return m_stage == Stage::Playing; }
    bool isHeard() const { return m_stage == Stage::Heard; }
    /// Its meaning is no secret any more.
    bool isKnown() const { return m_stage != Stage::Coming; }
    /// To be studied.
    bool isSelected() const { return m_isSelected; }
    // Stores both values before it signals, so QML never reads a new stage with an old selection.
    // It signals even when neither has changed.
    void set(Stage stage, bool isSelected)
    {
        m_stage = stage;
        m_isSelected = isSelected;
        Q_EMIT changed();
    }

    const WordEntity word;

Q_SIGNALS:
    void changed();

private:
    Stage m_stage = Stage::Coming;
    bool m_isSelected = false;
};

} // namespace wordchoice
