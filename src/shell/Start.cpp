#include "shell/Start.h"

#include "downloads/LearningStartChecker.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "foundation/DateTimeApi.h"
#include "foundation/Setting.h"
#include "globals/AppGlobalInfos.h"
#include "globals/LearningToolLogin.h"
#include "link/SQLExecutor.h"

#include <QLocale>

namespace
{

const Setting<QString> machine{"machine", "MOBILE"};

AppGlobalInfos &globals()
{
    return AppGlobalInfos::getInstance();
}

} // namespace

void Start::begin(const QString &invocation)
{
    Const::machineEnum = Convert<MachineEnums>(machine());
    if (!m_arguments.setArgs(ExecuteArgs::valuesOf(invocation))) {
        fail("잘못된 호출 입니다.");
        return;
    }
    AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    layout.setSkinName(Const::levelCode());
    layout.initializeDirectory();
    globals().setAppDirInfo(&layout);
    globals().setClassSeverInfo({m_arguments.host, m_arguments.port.toUShort()});
    SQLExecutor::getInstance().setServerInfo(globals().classSeverInfo());
    LearningToolLogin::login({this, [this](const QueryResultEntity &result) { takeLogin(result); }}, m_arguments.userId,
        m_arguments.userPw, m_arguments.userType);
}

void Start::takeLogin(const QueryResultEntity &result)
{
    if (result.hasFailed()) {
        fail(result.count < 0 ? "학원 서버에 연결할 수 없습니다." : "사용자를 확인할 수 없습니다.");
        return;
    }
    const LinkedHashMap<> &row = result.rowset.first();
    auto user = std::make_unique<UserEntity>();
    user->setData(row);
    user->userId = m_arguments.userId;
    user->setUserTypeCode(m_arguments.userType);
    globals().setCurrentUser(std::move(user));
    Const::syncDate = SyncDate(DateTimeApi::toDate(result.text("datetime")));
    m_academyName = result.text("academy_name");
    Q_EMIT loggedIn();
    setStatus("학습 자료를 받고 있어요");
    fetchResources();
}

void Start::fetchResources()
{
    globals().setDownloadSeverInfo(globals().classSeverInfo());
    m_downloads = std::make_unique<DownloadManager>(globals().downloadSeverInfo());
    m_resources = std::make_unique<StartResources>(*m_downloads);
    m_downloads->listen(DownloadEvent::DownLoadEventResult, this, [this](DownloadEvent &event) { follow(event); });
    m_resources->fetch();
}

void Start::follow(const DownloadEvent &event)
{
    if (event.downloadEnum == DownloadEnum::TIMEOUT || event.downloadEnum == DownloadEnum::ERROR
        || !m_resources->failedJobs().isEmpty()) {
        fail("네트워크 상태가 원할하지 않습니다.");
        return;
    }
    const double progress = event.totalCount > 0 ? double(event.completeCount) / double(event.totalCount) : m_progress;
    if (std::exchange(m_progress, progress) != progress)
        Q_EMIT progressChanged();
    m_isReady = LearningStartChecker::getInstnace().isReadyComplete();
    if (m_isReady)
        setStatus("준비가 끝났어요");
}

void Start::fail(const QString &problem)
{
    m_hasFailed = true;
    setStatus(problem);
}

void Start::setStatus(const QString &status)
{
    if (std::exchange(m_status, status) != status)
        Q_EMIT statusChanged();
}

QString Start::userName() const
{
    return isLoggedIn() ? globals().currentUser()->userName : QString();
}

QString Start::points() const
{
    return isLoggedIn() ? QLocale(QLocale::Korean).toString(globals().currentUser()->kxPoint) + " 포인트" : QString();
}

bool Start::isLoggedIn() const
{
    return globals().currentUser() != nullptr;
}
