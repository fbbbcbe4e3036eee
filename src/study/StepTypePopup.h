#pragma once

#include "popups/Popup.h"

#include <QVariantMap>

/// Asks in which way a step is to be studied, before its first page. However it closes, `selectedType` is the answer.
/// Each question is a class of its own, which only says what is asked.
class StepTypePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each question is a class of its own")
    Q_PROPERTY(QString mainText MEMBER m_mainText CONSTANT FINAL)
    Q_PROPERTY(QString subText MEMBER m_subText CONSTANT FINAL)
    Q_PROPERTY(QVariantList answers READ answers CONSTANT FINAL)

public:
    struct Answer {
        QString button;
        QString type; ///< as the step's option keeps it
        QString text;
        QString picture; ///< in the level's main folder, without its state
        QString pressed = "on"; ///< the state of that picture while it is pressed
    };

    /// The first answer is the standard.
    StepTypePopup(QString mainText, QString subText, QList<Answer> answers)
        : selectedType(answers.first().type)
        , m_mainText(std::move(mainText))
        , m_subText(std::move(subText))
        , m_answers(std::move(answers))
    {
    }

    QUrl view() const override { return viewIn("study", "StepTypePopupView"); }
    QVariantList answers() const
    {
        QVariantList list;
        for (const Answer &answer : m_answers)
            list.append(QVariantMap{{"button", answer.button}, {"type", answer.type}, {"text", answer.text},
                {"picture", answer.picture}, {"pressed", answer.pressed}});
        return list;
    }
    Q_INVOKABLE void select(const QString &type)
    {
        selectedType = type;
        close(true);
    }

    QString selectedType;

private:
    const QString m_mainText, m_subText;
    const QList<Answer> m_answers;
};
