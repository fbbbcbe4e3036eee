#include "shell/Login.h"

#include "foundation/Clock.h"
#include "foundation/Const.h"
#include "foundation/Numbers.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CodeManager.h"
#include "globals/CommonQuery.h"
#include "globals/LearningToolLogin.h"
#include "popups/NoticePopup.h"

#include <QCoreApplication>
#include <QDesktopServices>
#include <QUrl>

namespace
{

const QString AppType = QStringLiteral("M");
constexpr int StorePageMs = 2000;

bool isMobile()
{
    return Const::machineEnum == MachineEnums::MOBILE;
}

} // namespace

Login::Login(LastNotice &lastNotice)
    : m_lastNotice(lastNotice)
{
    m_loginStatusManagerEventDispatcher.listen(LoginStatusManager::LOGIN_STATUS, this, [this](CustomEvent &event) {
        if (event.data.toString() != "0")
            return;
        const UserEntity &user = *AppGlobalInfos::getInstance().currentUser();
        LearningToolLogin::insertDuplicationLoginLog(
            user.academyRawid, user.userRawid, user.userId, m_arguments.userType, m_aneSystem.getMacAddress(), AppType);
    });
}

QueryCallback Login::then(Step step)
{
    return {this, [this, step](const QueryResultEntity &result) { (this->*step)(result); }};
}

void Login::begin(const ExecuteArgs &arguments, const Edition &edition)
{
    m_arguments = arguments;
    m_edition = edition;
    LearningToolLogin::getVersion(then(&Login::versionResult), edition.studyType);
}

void Login::versionResult(const QueryResultEntity &result)
{
    if (result.hasFailed()) {
        m_lastNotice.tell("버전을 읽을 수 없습니다.", "학습툴을 종료 합니다.");
        return;
    }
    const int installed = wholeInteger(QCoreApplication::applicationVersion().section('.', -1));
    if (installed < wholeInteger(result.text("app_version")) && isMobile()) {
        NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::WARNING_MODE,
            "업데이트가 필요합니다.\n\nPlay 스토어 이동 후 업데이트를 하시기 바랍니다.", {},
            {this, [this] { appUpdateListener(); }});
        return;
    }
    LearningToolLogin::login(then(&Login::loginResult), m_arguments.userId, m_arguments.userPw, m_arguments.userType);
}

void Login::appUpdateListener()
{
    Clock::instance().later(StorePageMs, this, [this] { Q_EMIT exitWanted(); });
    QDesktopServices::openUrl(QUrl(m_edition.storePage));
}

void Login::loginResult(const QueryResultEntity &result)
{
    if (result.hasFailed()) {
        if (isMobile())
            m_lastNotice.tell("네트워크가 불안하거나 알 수 없는 이용자 입니다.", "다시 시도해 주시기 바랍니다.");
        else
            m_lastNotice.tell("알 수 없는 이용자 입니다.");
        return;
    }
    if (Const::templeteVersion == "DEVELOP")
        m_loginStatusManager.loginChecker(&m_loginStatusManagerEventDispatcher, m_arguments.userId,
            m_arguments.userType, m_aneSystem.getMacAddress(), AppType);
    auto user = std::make_unique<UserEntity>();
    user->setData(result.rowset.first());
    user->userId = m_arguments.userId;
    user->setUserTypeCode(m_arguments.userType);
    const QString userRawid = user->userRawid;
    Const::syncDate = SyncDate(DateTimeApi::toDate(result.text("datetime")));
    AppGlobalInfos::getInstance().setCurrentUser(std::move(user));
    Q_EMIT loggedIn();
    CommonQuery::getCodeList(then(&Login::getMenuCodeListHandler), "MENU_CD");
    CommonQuery::canOfferKXPoint(then(&Login::canOfferKXPointHandler), userRawid);
}

/// Coming pays once a day.
void Login::canOfferKXPointHandler(const QueryResultEntity &result)
{
    const QString userRawid = AppGlobalInfos::getInstance().currentUser()->userRawid;
    CommonQuery::insertUserKxTrx({}, "LM", result.count > 0 ? "0" : "50", {}, userRawid, {});
}

void Login::getMenuCodeListHandler(const QueryResultEntity &result)
{
    if (result.hasFailed()) {
        m_lastNotice.tell("코드 데이터를 읽어 올 수 없습니다.");
        return;
    }
    AppGlobalInfos::getInstance().codeManager()->addCodeInfo(CodeManager::CONTENT_MENU_CODE, result.rowset);
    Q_EMIT finished();
}
