#include "shell/Start.h"

#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <QQmlApplicationEngine>

#include <gtest/gtest.h>

namespace
{

QString invocation(const ServerInfo &server, const QString &password)
{
    return QString("hub://start?h=%1&p=%2&t=S&u=minjun&w=%3&s=KX&i=&c=1000&k=-1&e=-1&l=ELE")
        .arg(server.host)
        .arg(server.port)
        .arg(password);
}

} // namespace

TEST(Start, GreetsTheLearnerWhoKnowsHisPassword)
{
    TestAcademy academy;
    Start start;
    int logins = 0;
    QObject::connect(&start, &Start::loggedIn, [&] { ++logins; });
    start.begin(invocation(academy.serverInfo(), "minjun"));
    ASSERT_TRUE(waitUntil([&] { return start.isLoggedIn(); }));
    EXPECT_EQ(start.userName(), "이민준");
    EXPECT_EQ(start.academyName(), "햇살 영어 학원");
    EXPECT_EQ(start.points(), "1,250 포인트");
    EXPECT_FALSE(start.hasFailed());

    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    engine.setInitialProperties({{"start", QVariant::fromValue(&start)}});
    engine.load(QUrl("qrc:/qt/qml/learningtools/shell/StartView.qml"));
    EXPECT_EQ(engine.rootObjects().size(), 1);

    // this academy gives out no files
    ASSERT_TRUE(waitUntil([&] { return start.hasFailed(); }));
    EXPECT_FALSE(start.isReady());
    EXPECT_EQ(logins, 1); // nothing that comes later touches the learner's name
}

TEST(Start, SaysWhyThereIsNoLogin)
{
    TestAcademy academy;
    QStringList problems;
    for (const QString &text :
        {QString("hub://start"), invocation(academy.serverInfo(), "wrong"), invocation({"127.0.0.1", 1}, "minjun")}) {
        Start start;
        start.begin(text);
        ASSERT_TRUE(waitUntil([&] { return start.hasFailed(); }));
        EXPECT_FALSE(start.isLoggedIn());
        problems.append(start.status());
    }
    EXPECT_EQ(problems,
        QStringList({"잘못된 호출 입니다.", "사용자를 확인할 수 없습니다.", "학원 서버에 연결할 수 없습니다."}));
}
