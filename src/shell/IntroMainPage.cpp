#include "shell/IntroMainPage.h"

void IntroMainPage::setTitles(const QString &bookTitle, const QString &unitTitle)
{
    m_bookTitle = bookTitle;
    m_unitTitle = unitTitle;
    Q_EMIT titlesChanged();
}

void IntroMainPage::setReady(bool isReady)
{
    m_isReady = isReady;
    Q_EMIT readyChanged();
}
