#include "globals/KXMessageManager.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct Receiver : IMessageEventReceiver {
    QStringList classes;
    QStringList ids;
    QStringList heard;

    QStringList dataClassFilters() const override { return classes; }
    QStringList dataIDFilters() const override { return ids; }
    void ReceiveMessageEvent(const MessageEventEntity &entity) override
    {
        heard.append(
            entity.fromId + " " + entity.dataClass() + entity.dataID() + " " + entity.getValue("x").toString());
    }
};

KXMessage relayed(const QString &dataClass, const QString &dataId)
{
    LinkedHashMap<> datas;
    datas.put("data_class", dataClass);
    datas.put("data_id", dataId);
    KXMessage message("sendMessage");
    message.put("from_id", "u");
    message.put("data", QVariant::fromValue(datas));
    return message;
}

} // namespace

TEST(MessageEvents, ReceiversHearWhatTheirFiltersLetThrough)
{
    MessageEventExecutor &executor = MessageEventExecutor::getInstance();
    Receiver all;
    Receiver some;
    some.classes = {"A", "B"};
    some.ids = {"7"};
    all.ids = {"1"}; // not looked at without classes
    for (Receiver *receiver : {&all, &some, &some})
        executor.addReceiver(receiver);
    for (const char *message : {"A7", "A8", "C7"})
        executor.kxClassClientEventHandler(relayed(QString(message).left(1), QString(message).mid(1)));
    executor.removeReceiver(&some);
    executor.kxClassClientEventHandler(relayed("B", "7"));
    executor.kxClassClientEventHandler(KXMessage("sendMessage"));
    EXPECT_EQ(all.heard, QStringList({"u A7 ", "u A8 ", "u C7 ", "u B7 ", "  "}));
    EXPECT_EQ(some.heard, QStringList({"u A7 ", "u A7 ", "u B7 "}));
}

TEST(MessageEvents, AGroupHearsItsMembersThroughTheClassServer)
{
    const TestAcademy academy;
    KXMessageManager manager;
    manager.initializeClassServer(academy.serverInfo(), true);
    Receiver receiver;
    MessageEventExecutor &executor = MessageEventExecutor::getInstance();
    executor.addReceiver(&receiver);

    // somebody else in the same group, and a third one who is not
    EventDispatcher others;
    QStringList heard;
    others.listen(FrameClient::SOCKET_DATA, &others,
        [&](CustomEvent &event) { heard.append(FrameClient::messageOf(event).getCmd()); });
    KXClassClient friendOfHers(academy.serverInfo().host, academy.serverInfo().port, &others);
    KXClassClient stranger(academy.serverInfo().host, academy.serverInfo().port, &others);
    friendOfHers.connect();
    stranger.connect();
    ASSERT_TRUE(waitUntil([&] { return heard.size() == 2 && manager.isConnected(); }));
    manager.client()->joinGroup("g", "me", "나", "S");
    friendOfHers.joinGroup("g", "friend", "친구", "S");
    stranger.joinGroup("h", "stranger", "", "S");

    UserEntity me;
    me.userId = "me";
    LinkedHashMap<> datas;
    datas.put("x", "안녕");
    const auto say = [&] { executor.sendMessage(me, "chat", "1", datas); };
    say();
    ASSERT_TRUE(waitUntil([&] { return !receiver.heard.isEmpty(); }));
    // the friend may have joined after the first word
    say();
    ASSERT_TRUE(waitUntil([&] { return receiver.heard.size() == 2 && heard.contains("sendMessage"); }));
    EXPECT_EQ(receiver.heard.last(), "me chat1 안녕");
    executor.sendMessageExcludeSelf(me, "chat", "2", datas);
    executor.sendPM("friend", me, "chat", "3", datas);
    ASSERT_TRUE(waitUntil([&] { return heard.contains("sendPM"); }));
    EXPECT_EQ(heard.count("sendMessageExcludeSelf"), 1);
    EXPECT_EQ(receiver.heard.size(), 2);
}
