#pragma once

#include "foundation/Clock.h"
#include "foundation/ServerInfo.h"
#include "link/KXClassClient.h"
#include "records/UserStudyHomeworkInfo.h"

/// Sends the report at the end of a study over a connection of its own.
class SaveReportData : public QObject
{
    Q_OBJECT

public:
    using Report = UserStudyHomeworkInfo::Report;

    /// How long the server may keep silent.
    static constexpr int IdleTimeout = 15'000;

    SaveReportData(const ServerInfo &server, KXMessage report);
    void execute() { m_client.connect(); }

Q_SIGNALS:
    /// The one end. A refused report counts as not sent.
    void ended(UserStudyHomeworkInfo::Report report);

private:
    void handle(const KXMessage &message);

    EventDispatcher m_dispatcher;
    KXClassClient m_client;
    const KXMessage m_message;
    Report m_report = Report::NotSent;
    Clock::Hold m_underWay;
};
