#pragma once

#include "foundation/Setting.h"
#include "study/Turn.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>
#include <QUrl>

namespace quiz
{

/// The SHA-256 of the only game that is played: unless an installation says otherwise, the one that was built with the
/// application. Where there is none, no game is.
extern Setting<QString> quizModuleDigest;
/// Where the game can be had when the device has none that can be played.
inline Setting<QString> quizModuleFallbackURL{"quiz_module_fallback_url", {}};

/// Brings the quiz game into the application: a resource file with views, which run as the application's own code. So
/// only the bytes that were checked are loaded, never the file itself.
class QuizGameModule : public QObject
{
    Q_OBJECT

public:
    /// From the folder of the game, where the start of the application has put it. A file that is not the game is
    /// deleted, so that the next start fetches it anew.
    void loadFile();
    void loadFromFallback();
    /// What is still on its way is not fetched any further.
    void stop();

Q_SIGNALS:
    void loaded(const QUrl &view);
    void failed();

private:
    void take(const QByteArray &bytes);

    QNetworkAccessManager m_network;
    QPointer<QNetworkReply> m_reply;
    Turn m_turn;
};

} // namespace quiz
