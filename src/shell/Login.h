#pragma once

#include "link/LoginStatusManager.h"
#include "link/QueryResultEntity.h"
#include "media/ANESystem.h"
#include "shell/Editions.h"
#include "shell/ExecuteArgs.h"
#include "shell/LastNotice.h"

/// Whether this version may run, who the learner is, his points for coming, and the names of the menus.
class Login : public QObject
{
    Q_OBJECT

public:
    explicit Login(LastNotice &lastNotice);

    void begin(const ExecuteArgs &arguments, const Edition &edition);
    /// No more polling of who is logged in where.
    void end() { m_loginStatusManager.onRemove(); }

Q_SIGNALS:
    void loggedIn();
    /// The names of the menus are here, and the contents can be read.
    void finished();
    /// For the update.
    void exitWanted();

private:
    using Step = void (Login::*)(const QueryResultEntity &);
    QueryCallback then(Step step);
    void versionResult(const QueryResultEntity &result);
    void appUpdateListener();
    void loginResult(const QueryResultEntity &result);
    void canOfferKXPointHandler(const QueryResultEntity &result);
    void getMenuCodeListHandler(const QueryResultEntity &result);

    LastNotice &m_lastNotice;
    ExecuteArgs m_arguments;
    Edition m_edition;
    ANESystem m_aneSystem;
    LoginStatusManager m_loginStatusManager;
    EventDispatcher m_loginStatusManagerEventDispatcher;
};
