#include "foundation/AppDirInfoExtend.h"
#include "media/ANE3gpPlayer.h"
#include "media/ANE3gpRecorder.h"
#include "media/ANEWavRecorder.h"
#include "media/Microphone.h"
#include "media/WaveWriter.h"
#include "server/RecordServer.h"
#include "support/MovedClock.h"
#include "support/ScriptedServer.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

namespace
{

const QString Local = QStringLiteral("127.0.0.1");

/// A page with a microphone that hears half a tone and half silence in each recording of four seconds.
struct NativeRecorderTest : testing::Test {
    NativeRecorderTest()
    {
        AppDirInfoExtend::instance().initializeDirectory();
        QDir(folder.path()).mkdir("microphone");
        QFile::copy(makeSound("tone.wav", 4000), folder.filePath("microphone/tone.wav"));
        microphoneFolderSetting.set(folder.filePath("microphone"));
        for (const auto &type : {ANE3gpRecorder::UPLOAD_SUCCESS, ANE3gpRecorder::UPLOAD_FAIL,
                 ANEWavRecorder::REQ_RECOGNIZE_SUCCESS, ANEWavRecorder::REQ_RECOGNIZE_FAIL}) {
            page.listen(type, &page, [this](CustomEvent &event) {
                outcomes.append({event.type, event.data.toString()});
            });
        }
        page.listen(ANEWavRecorder::VU_METER, &page, [this](CustomEvent &event) { levels.append(event.data.toInt()); });
        page.listen(ANE3gpPlayer::COMPLETION, &page, [this](Event &) { ++completions; });
    }

    template <typename Recorder> QString record(Recorder &recorder, const char *name)
    {
        const QString path = folder.filePath(name);
        EXPECT_TRUE(recorder.start(path));
        clock.advance(4000);
        recorder.stop();
        return path;
    }

    MovedClock clock;
    const QTemporaryDir folder;
    EventDispatcher page;
    QList<std::pair<QString, QString>> outcomes;
    QList<int> levels;
    int completions = 0;
};

} // namespace

TEST_F(NativeRecorderTest, FileIsCompleteAfterStopAndTheMeterFollowsTheVoice)
{
    ANEWavRecorder recorder(&page);
    QFile file(record(recorder, "said.wav"));
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QByteArray bytes = file.readAll();
    EXPECT_EQ(bytes.size(), 44 + 4 * 16'000 * 2);
    EXPECT_EQ(bytes.first(44), WaveWriter::toWave(std::vector<float>(64'000), 16'000).first(44));
    clock.advance(0);
    EXPECT_EQ(levels.size(), 80);
    EXPECT_EQ(levels.value(10), 1);
    EXPECT_GT(levels.value(70), 10);

    // a recording that can't begin leaves no old one to be sent in its place
    microphoneFolderSetting.set(folder.filePath("nothing"));
    EXPECT_FALSE(recorder.start(file.fileName()));
    EXPECT_FALSE(QFile::exists(file.fileName()));
}

TEST_F(NativeRecorderTest, RecordingsReachTheRecordServerAndPlayFromThere)
{
    const RecordServer server(folder.filePath("records"), QHostAddress::LocalHost, 0);
    const QString path = "data/record/20260302/7_SentenceSpeaking_1.3gp";
    QString local;
    {
        ANE3gpRecorder recorder(&page);
        local = record(recorder, "said.3gp");
        recorder.upload3gp(Local, server.serverPort(), local, '/' + path);
        recorder.upload3gp(Local, server.serverPort(), folder.filePath("missing.3gp"), "/data/record/missing.3gp");
        ASSERT_TRUE(clock.advanceUntil([this] { return outcomes.size() == 2; }));
        EXPECT_EQ(outcomes.at(0).first, "UPLOAD_SUCCESS");
        EXPECT_EQ(outcomes.at(1).first, "UPLOAD_FAIL");
        recorder.upload3gp(Local, server.serverPort(), local, "/data/record/last.3gp");
        EXPECT_TRUE(recorder.start(local)) << "the next try takes the place of what was sent";
    }
    EXPECT_TRUE(clock.advanceUntil([&] { return QFile::exists(server.pathOf("data/record/last.3gp")); }))
        << "the page that sent it has gone";

    QFile file(server.pathOf(path));
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QByteArray bytes = file.readAll();
    EXPECT_LT(bytes.indexOf("moov"), bytes.indexOf("mdat")) << "servers that can't jump send it too";

    ANE3gpPlayer player(&page);
    ASSERT_TRUE(player.initPlayer(server.pathOf(path)));
    EXPECT_TRUE(player.start());
    EXPECT_NEAR(player.getDuration(), 4000, 70);
    clock.advance(1000);
    EXPECT_NEAR(player.getCurrentPosition(), 1000, 1);
    EXPECT_TRUE(player.pause());
    EXPECT_TRUE(player.seek(3000));
    clock.advance(500);
    EXPECT_EQ(player.getCurrentPosition(), 3000);
    player.start();
    clock.advance(1100);
    clock.advance(0);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(player.getCurrentPosition(), player.getDuration());
    EXPECT_FALSE(player.initPlayer(folder.filePath("missing.3gp")));
    EXPECT_FALSE(player.start());
}

TEST_F(NativeRecorderTest, AnUploadIsTriedUntilItArrivesBehindOthersAndNeverInThePlaceOfANewerOne)
{
    const RecordServer server(folder.filePath("records"), QHostAddress::LocalHost, 0);
    QDir().mkpath(server.pathOf("said.3gp")); // nothing can be written there
    ANE3gpRecorder recorder(&page);
    const auto upload = [&](const QString &name, int ms) {
        const QString path = folder.filePath("said.3gp");
        recorder.start(path);
        clock.advance(ms);
        recorder.stop();
        recorder.upload3gp(Local, server.serverPort(), path, name);
        return QFileInfo(path).size();
    };
    upload("said.3gp", 3000);
    const qint64 newer = upload("said.3gp", 1000);
    for (const char *name : {"a.3gp", "b.3gp", "c.3gp", "d.3gp", "e.3gp"}) {
        QDir().mkpath(server.pathOf(name));
        upload(name, 1000);
    }
    upload("other.3gp", 1000);
    clock.advance(4000);
    EXPECT_TRUE(QFile::exists(server.pathOf("other.3gp"))) << "it has not waited for each of them";
    clock.advance(300'000);
    QDir().rmdir(server.pathOf("said.3gp"));
    ASSERT_TRUE(clock.advanceUntil([this] { return outcomes.size() == 3; }));
    clock.advance(10'000);
    EXPECT_EQ(QFileInfo(server.pathOf("said.3gp")).size(), newer);
    EXPECT_EQ(outcomes.first().first, "UPLOAD_FAIL");
    EXPECT_EQ(outcomes.last().first, "UPLOAD_SUCCESS");
}

TEST_F(NativeRecorderTest, EveryRequestHasOneOutcomeInTheOrderOfRequests)
{
    const QHash<QString, int> table{{"rabbit", 90}, {"runs", 7}};
    const RecordServer server(
        folder.filePath("speech"), QHostAddress::LocalHost, 0, [&](const QString &recording, const QStringList &words) {
            QList<int> scores;
            for (const QString &word : words)
                scores.append(table.value(word));
            return QFile::exists(recording) ? scores : QList<int>();
        });
    const ScriptedServer breaking([](QTcpSocket &socket, const KXMessage &) { socket.abort(); });
    const ScriptedServer closing;
    QObject::connect(&closing, &QTcpServer::newConnection, &closing, [&] { closing.connections.last()->close(); });
    const ScriptedServer silent;
    const ScriptedServer repeating;

    ANEWavRecorder recorder(&page);
    const QString path = record(recorder, "said.wav");
    recorder.req_recognize(Local, server.serverPort(), "rabbit runs ", path, "said.wav");
    recorder.req_recognize(Local, breaking.serverPort(), "rabbit", path, "said.wav");
    recorder.req_recognize(Local, closing.serverPort(), "rabbit", path, "folder/said.wav");
    recorder.req_recognize_only(Local, server.serverPort(), "runs", "said.wav");
    recorder.req_recognize_only(Local, server.serverPort(), "runs", "never-sent.wav");
    recorder.req_recognize(Local, server.serverPort(), "rabbit", folder.filePath("missing.wav"), "missing.wav");
    EXPECT_TRUE(outcomes.isEmpty());
    ASSERT_TRUE(clock.advanceUntil([this] { return outcomes.size() == 6; }));

    clock.serverIsSilent = true;
    recorder.req_recognize_only(Local, silent.serverPort(), "rabbit", "said.wav");
    ASSERT_TRUE(waitUntil([&] { return !silent.received.isEmpty(); }));
    clock.advance(9999);
    EXPECT_EQ(outcomes.size(), 6);
    clock.advance(1);
    clock.advance(60'000);
    recorder.req_recognize_only(Local, repeating.serverPort(), "rabbit", "said.wav");
    ASSERT_TRUE(waitUntil([&] { return !repeating.received.isEmpty(); }));
    for (int second = 0; second < 11; ++second) {
        repeating.connections.last()->write(KXMessage("uploadProgress").getBytes());
        ASSERT_TRUE(waitUntil([&] { return repeating.connections.last()->bytesToWrite() == 0; }));
        clock.advance(1000);
    }

    QStringList types;
    for (const auto &[type, text] : outcomes)
        types.append(type.section('_', -1));
    EXPECT_EQ(types, QStringList({"SUCCESS", "FAIL", "FAIL", "SUCCESS", "FAIL", "FAIL", "FAIL", "FAIL"}));
    EXPECT_EQ(outcomes.at(0).second, "0\nrabbit runs\n90 7");
    EXPECT_EQ(outcomes.at(3).second, "0\nruns\n7");
}

TEST_F(NativeRecorderTest, WordsAreCountedAsThePagesCountThem)
{
    const RecordServer server(folder.filePath("speech"), QHostAddress::LocalHost, 0,
        [](const QString &, const QStringList &words) { return QList<int>(words.size(), 50); });
    ANEWavRecorder recorder(&page);
    const QString path = record(recorder, "said.wav");
    const struct {
        QString text;
        const char *scores;
    } cases[]{{"it's 9 o'clock, Mr.\u00a0Smith", "50 50 50 50"}, {"two\nlines ", "50"}, {"", "50"}};
    for (const auto &[text, scores] : cases) {
        outcomes.clear();
        recorder.req_recognize(Local, server.serverPort(), text, path, "said.wav");
        ASSERT_TRUE(clock.advanceUntil([this] { return !outcomes.isEmpty(); }));
        EXPECT_EQ(outcomes.first().second.section('\n', 2), scores);
    }
}

TEST_F(NativeRecorderTest, PlayerAndRecorderMayDieInsideTheirEvents)
{
    auto recorder = std::make_unique<ANEWavRecorder>(&page);
    const QString path = record(*recorder, "said.wav");
    auto player = std::make_unique<ANE3gpPlayer>(&page);
    page.listen(ANE3gpPlayer::COMPLETION, &page, [&](Event &) { player.reset(); });
    ASSERT_TRUE(player->initPlayer(path));
    player->start();
    EXPECT_TRUE(clock.advanceUntil([&] { return !player; }));

    levels.clear();
    page.listen(ANEWavRecorder::VU_METER, &page, [&](CustomEvent &) { recorder.reset(); });
    recorder->start(path);
    clock.advance(1000);
    EXPECT_FALSE(recorder);
    EXPECT_EQ(levels.size(), 1);
}
