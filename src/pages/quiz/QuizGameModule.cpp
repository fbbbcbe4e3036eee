#include "pages/quiz/QuizGameModule.h"

#include "QuizGameDigest.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Chance.h"
#include "foundation/Log2File.h"

#include <QCryptographicHash>
#include <QFile>
#include <QResource>
#include <QUrlQuery>

namespace quiz
{

Setting<QString> quizModuleDigest{"quiz_module_digest", QuizGameDigest};

namespace
{

constexpr qint64 MostBytes = 32 * 1024 * 1024; ///< of a game from the second address

QByteArray digestOf(const QByteArray &bytes)
{
    return QCryptographicHash::hash(bytes, QCryptographicHash::Sha256).toHex();
}

bool isGame(const QByteArray &bytes)
{
    return digestOf(bytes) == quizModuleDigest().toLatin1().toLower();
}

/// Where the game's files are now. The engine keeps what it has made of a view by the view's address, on the device,
/// too: so each game has a place of its own, for the rest of the run.
QString addResources(const QByteArray &bytes)
{
    static QHash<QString, QByteArray> games;
    const QString place = "/quizgame/" + digestOf(bytes);
    if (!games.contains(place)) {
        games.insert(place, bytes);
        QResource::registerResource(reinterpret_cast<const uchar *>(games[place].constData()), place);
    }
    return place;
}

} // namespace

void QuizGameModule::loadFile()
{
    stop();
    QFile file(AppDirInfoExtend::instance().dataGame() + "/TestQuiz.rcc");
    const QByteArray bytes = file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    file.close();
    if (!isGame(bytes))
        file.remove();
    take(bytes);
}

void QuizGameModule::loadFromFallback()
{
    stop();
    QUrl address(quizModuleFallbackURL());
    QUrlQuery query(address);
    query.addQueryItem("cacheBlocker", QString::number(Chance::below(1000)));
    address.setQuery(query);
    QNetworkRequest request(address);
    request.setRawHeader("pragma", "no-cache");
    QNetworkReply *reply = m_network.get(request);
    m_reply = reply;
    connect(reply, &QNetworkReply::readyRead, reply, [reply] {
        if (reply->bytesAvailable() > MostBytes)
            reply->abort();
    });
    connect(reply, &QNetworkReply::finished, m_turn.owner(),
        [this, reply] { take(reply->isOpen() ? reply->readAll() : QByteArray()); });
    connect(reply, &QNetworkReply::finished, reply, &QObject::deleteLater);
}

void QuizGameModule::stop()
{
    m_turn.next();
    if (m_reply)
        m_reply->abort();
}

void QuizGameModule::take(const QByteArray &bytes)
{
    if (!isGame(bytes)) {
        Log2File::getInstance().logging(this, Log2File::ERROR, "{0} bytes are not the quiz game", bytes.size());
        Q_EMIT failed();
        return;
    }
    Q_EMIT loaded(QUrl("qrc:" + addResources(bytes) + "/TestQuiz.qml"));
}

} // namespace quiz
