#pragma once

#include "foundation/ServerInfo.h"
#include "link/FileClient.h"

#include <QTemporaryDir>

#include <deque>
#include <optional>

/// Sends recordings to a server and asks it about them, one request after the other. Each gets exactly one outcome, in
/// their order, also when the connection breaks or nothing comes for ten seconds. What is tried again holds up those
/// behind it, so a file never takes the place of a newer one.
class RecordingRequests : public QObject
{
public:
    struct Request {
        ServerInfo server;
        QString filePath; ///< what to send first; empty when the server has it already
        QString uploadPath;
        KXMessage question;
        QString answerKey; ///< under which the reply to the question holds its text
        QString success = {}; ///< the only text that is none of a failure; empty when any will do
        int retries = 0; ///< how often it is tried again when it fails
        std::shared_ptr<QTemporaryDir> kept = {}; ///< where `add` puts a copy of the file
    };
    /// With the answer, or with what went wrong.
    using Outcome = std::function<void(bool isAnswered, const QString &text)>;

    using QObject::QObject;
    ~RecordingRequests() override { s_underWay -= m_requests.size(); }

    /// Whether any recording of this run is still to be sent or judged.
    static bool isAnyUnderWay() { return s_underWay > 0; }

    /// The outcome never comes before this returns, and not at all when this object has gone. The file may change from
    /// then on.
    void add(Request request, Outcome outcome);

private:
    void begin();
    void handle(const KXMessage &message);
    void answered(const QString &text);
    void sendFile();
    void heard();
    void finish(bool isAnswered, const QString &text);

    /// The connection of one request. A client has one more thing to say when it is closed, which must not count for
    /// the next request.
    struct Exchange : EventDispatcher {
        explicit Exchange(const ServerInfo &server);
        FileClient client;
    };

    static inline std::size_t s_underWay = 0;

    std::deque<std::pair<Request, Outcome>> m_requests; ///< the first one is under way
    std::unique_ptr<Exchange> m_exchange;
    EventDispatcher::Listener m_listener = 0;
    std::optional<Clock::Hold> m_hold;
    Clock::Timer m_silence = 0;
};
