/*
 * Sends one report and tells how it went: execute() connects, "connected" sends the message, a
 * reply with the same command sets the outcome, and "disconnect" emits it.
 */
#include "records/SaveReportData.h"

#include "foundation/Log2File.h"

SaveReportData::SaveReportData(const ServerInfo &server, KXMessage report)
    : m_client(server.host, server.port, &m_dispatcher, IdleTimeout)
    , m_message(std::move(report))
{
    // m_client holds a pointer to m_dispatcher, which is therefore declared before it and
    // destroyed after it.
    m_dispatcher.listen(
        MessageClient::SOCKET_DATA, this, [this](CustomEvent &event) { handle(MessageClient::messageOf(event)); });
}

void SaveReportData::handle(const KXMessage &message)
{
    if (message.getCmd() == "connected") {
        Log2File::getInstance().logging(this, Log2File::DEBUG, m_message.toString());
        // Set before the reply can come: a connection that ends from here on without one reports
        // Unanswered, and one that never got this far NotSent.
        m_report = Report::Unanswered;
        m_client.send(m_message);
    } else if (message.getCmd() == m_message.getCmd()) {
        const QString result = message.text("result");
        const bool isAccepted = result == "0";
        m_report = isAccepted ? Report::Accepted : Report::NotSent;
        Log2File::getInstance().logging(this, Log2File::DEBUG,
            isAccepted ? "리포트 데이터 입력 성공 {0}" : "리포트 데이터 입력 실패-->{0} {1}", result,
            message.text("error"));
        m_client.disconnect(); // brings the "disconnect"
    } else if (message.getCmd() == "disconnect") {
        Q_EMIT ended(m_report);
    }
}
