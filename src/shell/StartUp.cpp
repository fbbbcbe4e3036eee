#include "shell/StartUp.h"

#include "downloads/LearningStartChecker.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Clock.h"
#include "foundation/Const.h"
#include "foundation/DateTimeApi.h"
#include "foundation/Log2File.h"
#include "foundation/UtilApi.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CodeManager.h"
#include "globals/CommonQuery.h"
#include "link/SQLExecutor.h"
#include "media/ANEExec.h"
#include "popups/InfomationPopup.h"
#include "shell/LastNotice.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QFileInfo>
#include <QNetworkInterface>
#include <QStorageInfo>

#include <algorithm>
#include <cmath>

namespace
{

constexpr int HandOverMs = 2000;

} // namespace

void StartUp::initialize()
{
    QCoreApplication::setApplicationVersion("1.1.1");
    // first, because the folder layout reads it once
    Const::machineEnum = Convert<MachineEnums>(machine());
    noSleep();
    LearningStartChecker::getInstnace().setLearningRunning(false);
    UtilApi::LOG_TAG = "MAIN";
    AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    AppGlobalInfos::getInstance().setAppDirInfo(&layout);
    layout.initializeDirectory();
    AppGlobalInfos::getInstance().setCodeManager(std::make_unique<CodeManager>());
    Log2File::getInstance().logWriteEventDispatcher().listen(
        LogWriteEvent::LOG_WRITE, this, [this](LogWriteEvent &event) { logWriteListener(event.acLogData); });
}

/// The device stays awake while this program runs. Which of the two hears it depends on the desktop.
void StartUp::noSleep()
{
    if (!qEnvironmentVariableIsSet("DBUS_SESSION_BUS_ADDRESS"))
        return;
    const auto ask = [](const QString &service, const QString &path, const QString &interface) {
        QDBusMessage wish = QDBusMessage::createMethodCall(service, path, interface, "Inhibit");
        wish.setArguments({QCoreApplication::applicationName(), "a learner studies"});
        QDBusConnection::sessionBus().send(wish);
    };
    ask("org.freedesktop.ScreenSaver", "/org/freedesktop/ScreenSaver", "org.freedesktop.ScreenSaver");
    ask("org.freedesktop.PowerManagement", "/org/freedesktop/PowerManagement/Inhibit",
        "org.freedesktop.PowerManagement.Inhibit");
}

void StartUp::externalInvokeListener(const QString &invocation)
{
    if (m_argv.isEmpty())
        m_argv = ExecuteArgs::valuesOf(invocation);
}

void StartUp::resourceDownComplete()
{
    m_isResourceDownComplete = QFileInfo::exists(AppDirInfoExtend::instance().clientData() + "/resource_down_complete");
    checkSpace();
}

bool StartUp::isSpaceEnough(double freeMebibytes, bool isResourceDownComplete)
{
    return std::round(freeMebibytes) > (isResourceDownComplete ? 10 : 50);
}

void StartUp::checkSpace()
{
    const QStorageInfo volume(AppDirInfoExtend::instance().clientRoot());
    if (!isSpaceEnough(double(volume.bytesAvailable()) / (1 << 20), m_isResourceDownComplete)) {
        NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::WARNING_MODE, LastNotice::SpaceNeeded,
            LastNotice::SpaceHint, {this, [this] { Q_EMIT exitWanted(); }});
        return;
    }
    if (checkNetwork() || m_isResourceDownComplete || Const::machineEnum != MachineEnums::MOBILE) {
        runLearningTools();
        return;
    }
    InfomationPopup::asks(Popup::Owner::Application, "상태",
        "처음 실행시에는 약 20Mb 의 데이터를 다운로드가 필요합니다.\nWi-Fi 네트워크를 이용하시길 권합니다.\n"
        "모바일 네트워크로 계속 진행 하시겠습니까?",
        {this, [this](bool isConfirmed) { isConfirmed ? runLearningTools() : exitWanted(); }});
}

/// Whether files may be fetched without asking: any active network will do.
bool StartUp::checkNetwork()
{
    return std::ranges::any_of(QNetworkInterface::allInterfaces(),
        [](const QNetworkInterface &one) { return one.flags().testFlag(QNetworkInterface::IsUp); });
}

void StartUp::runLearningTools()
{
    if (m_argv.isEmpty() && !developArguments().isEmpty())
        m_argv = developArguments().split(' ');
    if (m_argv.isEmpty())
        handOver();
    else
        invokeAppStart(m_argv);
}

void StartUp::handOver()
{
    // first, so that a launcher that fails keeps nobody here
    Clock::instance().later(HandOverMs, this, [this] { Q_EMIT exitWanted(); });
    const Hub hub = Hub::ofApplication(QFileInfo(QCoreApplication::applicationFilePath()).baseName());
    const QString date = DateTimeApi::toString(Clock::instance().now()).replace(' ', "%20");
    ANEExec().startApp(hub.scheme + "://hub?date=" + date, hub.storeLink);
}

void StartUp::invokeAppStart(const QStringList &values)
{
    if (!m_executeArgs.setArgs(values)) {
        NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::WARNING_MODE, "잘못된 호출 입니다.",
            "학습툴을 종료 합니다.", {this, [this] { Q_EMIT exitWanted(); }});
        return;
    }
    m_edition = Edition::ofHost(m_executeArgs.host);
    m_executeArgs.host = m_edition.classServer;
    AppDirInfoExtend::instance().setSkinName(Const::levelCode());

    AppGlobalInfos &globals = AppGlobalInfos::getInstance();
    globals.setClassSeverInfo({m_executeArgs.host, m_executeArgs.port.toUShort()});
    globals.setDownloadSeverInfo(globals.classSeverInfo());
    SQLExecutor::getInstance().setServerInfo(globals.classSeverInfo());
    Q_EMIT started();
}

void StartUp::logWriteListener(const QStringList &lines) const
{
    if (AppGlobalInfos::getInstance().classSeverInfo().host.isEmpty())
        return;
    CommonQuery::insertAppLogTrx({}, m_executeArgs.userId, m_executeArgs.userType, lines.join("\r\n") + "\r\n");
}
