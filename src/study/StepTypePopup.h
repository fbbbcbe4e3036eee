#pragma once

#include "popups/Popup.h"

/// Asks in which way a step is to be studied, before its first page. However it closes, `selectedType` is the answer.
class StepTypePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each question is a class of its own")

public:
    explicit StepTypePopup(QString standard)
        : selectedType(std::move(standard))
    {
    }

    Q_INVOKABLE void select(const QString &type)
    {
        selectedType = type;
        close(true);
    }

    QString selectedType; ///< as the step's option keeps it
};
