#include "popups/InfomationPopup.h"

#include <QCoreApplication>

void InfomationPopup::asks(Owner owner, const QString &title, const QString &text, PopupAnswerHandler answerHandler)
{
    auto *question = new InfomationPopup(qApp);
    question->_infoTitle = title;
    question->_infoText = text;
    connect(question, &Popup::closed, answerHandler.owner, std::move(answerHandler.call));
    connect(question, &Popup::closed, question, &QObject::deleteLater);
    question->open(owner);
}

void InfomationPopup::open(Owner owner, bool)
{
    Popup::open(owner, true);
}

void InfomationPopup::setOkBtnVisible(bool isVisible)
{
    m_okBtnVisible = isVisible;
    Q_EMIT buttonsChanged();
}

void InfomationPopup::setCancelBtnVisible(bool isVisible)
{
    m_cancelBtnVisible = isVisible;
    Q_EMIT buttonsChanged();
}
