#include "shell/IntroMainPage.h"

#include "controls/Look.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

#include <QCoreApplication>

IntroMainPage::IntroMainPage()
{
    SetupPage::applyVolume();
    playEffect(DefaultEffectEnum::START_BG);

    m_lwSetting.verticalPosition = LayerWindowPosition::MIDDLE;
    m_lwSetting.radius = Look::popupRadius();
    m_lwSetting.backgroundColor = Look::paper();
    m_lwSetting.setPanel(&m_setup, Popup::viewIn("shell", "SetupPageView"));
    connect(&m_setup, &SetupPage::Close, this, [this] {
        m_lwSetting.close(true);
        setSetupDone(true);
    });
}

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

QString IntroMainPage::version()
{
    return "v" + QCoreApplication::applicationVersion();
}

void IntroMainPage::start()
{
    EffectPlayer::instance().stop(DefaultEffectEnum::START_BG);
    click();
    Q_EMIT StartLearning();
}

void IntroMainPage::openSetup()
{
    EffectPlayer::instance().stop(DefaultEffectEnum::START_BG); // or the microphone would hear it
    click();
    setSetupDone(false);
    m_setup.open();
    m_lwSetting.openBeside({0, 0, 1280, 752}, true);
}

void IntroMainPage::setSetupDone(bool isDone)
{
    m_isSetupDone = isDone;
    Q_EMIT setupDoneChanged();
}
