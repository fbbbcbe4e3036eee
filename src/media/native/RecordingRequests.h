#pragma once

#include "foundation/ServerInfo.h"
#include "link/FileClient.h"

#include <QTemporaryDir>

#include <algorithm>
#include <deque>
#include <optional>

/// Sends recordings to a server and asks it about them, one request after the other. Each gets exactly one outcome,
/// also when the connection breaks or nothing comes for ten seconds.
class RecordingRequests : public QObject
{
public:
    struct Request {
        ServerInfo server;
        QString filePath; ///< what to send first; empty when the server has it already
        QString uploadPath;
        KXMessage question;
        QString answerKey; ///< under which the reply to the question holds its text
        /// The only answer with which it is done. Until then it is tried again, behind the others, for as long as the
        /// application runs, unless a newer file for the same path waits. Empty when any answer will do.
        QString success = {};
        std::shared_ptr<QTemporaryDir> kept = {}; ///< where `add` puts a copy of the file
        qint64 due = 0; ///< not before this time
    };
    /// With the answer, or with what went wrong.
    using Outcome = std::function<void(bool isAnswered, const QString &text)>;

    using QObject::QObject;

    /// What teachers are to hear. It goes on when its page and recorder have gone.
    static RecordingRequests &toTeachers();

    bool isUnderWay() const { return !m_requests.empty(); }
    /// For how long no request has been done since then.
    qint64 quietSince(qint64 start) const { return Clock::instance().milliseconds() - std::max(start, m_lastDone); }

    /// The outcome never comes before this returns, and not at all when this object has gone. The file may change from
    /// then on.
    void add(Request request, Outcome outcome);

private:
    void begin();
    void handle(const KXMessage &message);
    void answered(const QString &text);
    void sendFile();
    void heard();
    bool isTriedAgain(const Request &request) const;
    void finish(bool isAnswered, const QString &text);
    void goOn();

    /// The connection of one request. A client has one more thing to say when it is closed, which must not count for
    /// the next request.
    struct Exchange : EventDispatcher {
        explicit Exchange(const ServerInfo &server);
        FileClient client;
    };

    std::deque<std::pair<Request, Outcome>> m_requests; ///< the first one is under way
    std::unique_ptr<Exchange> m_exchange;
    EventDispatcher::Listener m_listener = 0;
    std::optional<Clock::Hold> m_hold;
    Clock::Timer m_silence = 0;
    qint64 m_lastDone = 0;
};
