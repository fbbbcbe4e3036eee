#pragma once

#include "popups/VariableCountDown.h"

namespace dictation
{

/// What is said in a bubble, and what stands beside it.
struct Saying {
    QString text;
    QString picture = {}; ///< as Picture.file, before the text
    bool isLearner = false; ///< on the right; the program speaks on the left
    int sentence = -1; ///< what the sound button plays; -1 = there is none
    bool hasHint = false;
    int bonus = 1; ///< of the sentence: 2 and 3 show a badge
    VariableCountDown *countDown = nullptr;
    bool isLine = false; ///< nobody speaks: it parts what was said before from what follows
};

class SpeechBubble : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the chat has them")
    Q_PROPERTY(QString text READ text NOTIFY changed FINAL)
    Q_PROPERTY(QString picture READ picture CONSTANT FINAL)
    Q_PROPERTY(bool isLearner READ isLearner CONSTANT FINAL)
    Q_PROPERTY(bool hasSound READ hasSound CONSTANT FINAL)
    Q_PROPERTY(bool hasHint READ hasHint CONSTANT FINAL)
    Q_PROPERTY(bool isHintEnabled READ isHintEnabled NOTIFY changed FINAL)
    Q_PROPERTY(int bonus READ bonus CONSTANT FINAL)
    Q_PROPERTY(VariableCountDown *countDown READ countDown CONSTANT FINAL)
    Q_PROPERTY(bool isLine READ isLine CONSTANT FINAL)

public:
    SpeechBubble(Saying saying, QObject *chat)
        : QObject(chat)
        , m_saying(std::move(saying))
        , m_isHintEnabled(m_saying.hasHint)
    {
    }

    const QString &text() const { return m_saying.text; }
    /// Its size stays.
    void setText(const QString &text)
    {
        m_saying.text = text;
        Q_EMIT changed();
    }
    const QString &picture() const { return m_saying.picture; }
    bool isLearner() const { return m_saying.isLearner; }
    int sentence() const { return m_saying.sentence; }
    bool hasSound() const { return m_saying.sentence >= 0; }
    bool hasHint() const { return m_saying.hasHint; }
    bool isHintEnabled() const { return m_isHintEnabled; }
    void hintButtonDisable()
    {
        m_isHintEnabled = false;
        Q_EMIT changed();
    }
    int bonus() const { return m_saying.bonus; }
    VariableCountDown *countDown() const { return m_saying.countDown; }
    bool isLine() const { return m_saying.isLine; }

Q_SIGNALS:
    void changed();

private:
    Saying m_saying;
    bool m_isHintEnabled;
};

} // namespace dictation
