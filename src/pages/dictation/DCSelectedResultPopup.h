#pragma once

#include "popups/Popup.h"

namespace dictation
{

/// Tells how many sentences of each kind the learner has won. Only its button closes it.
class DCSelectedResultPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("opened by code")
    Q_PROPERTY(int total MEMBER m_total CONSTANT FINAL)
    Q_PROPERTY(int dictationCount MEMBER m_dictationCount CONSTANT FINAL)
    Q_PROPERTY(bool isRandom READ isRandom CONSTANT FINAL)

public:
    /// -1 sentences of dictation: all are of one kind, which is still a secret.
    DCSelectedResultPopup(int total, int dictationCount, QObject *parent)
        : Popup(parent)
        , m_total(total)
        , m_dictationCount(dictationCount)
    {
    }

    QUrl view() const override { return viewIn("pages/dictation", "DCSelectedResultPopupView"); }
    bool isRandom() const { return m_dictationCount <= 0; }

private:
    const int m_total;
    const int m_dictationCount;
};

} // namespace dictation
