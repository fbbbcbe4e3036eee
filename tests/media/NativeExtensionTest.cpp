#include "media/ANE3gpPlayer.h"
#include "media/ANE3gpRecorder.h"
#include "media/ANEExec.h"
#include "media/ANEHWKeyboard.h"
#include "media/ANESoundPlayer.h"
#include "media/ANESystem.h"
#include "media/ANEWavRecorder.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

#include <QDesktopServices>
#include <QRegularExpression>
#include <QUrl>

namespace
{

/// Writes down what it is called with, and answers each call with the same.
struct WrittenContext : NativeContext {
    explicit WrittenContext(QVariant answer)
        : answer(std::move(answer))
    {
        latest = this;
    }
    QVariant call(const QString &function, const QVariantList &arguments) override
    {
        QStringList texts{function};
        for (const QVariant &argument : arguments)
            texts.append(argument.toString());
        calls.append(texts.join(QLatin1Char(' ')));
        return answer;
    }

    static void use(const QVariant &answer)
    {
        replaceFactory([answer](const QString &) { return std::make_unique<WrittenContext>(answer); });
    }

    const QVariant answer;
    static inline QStringList calls;
    static inline WrittenContext *latest = nullptr;
};

} // namespace

TEST(NativeExtension, WrappersSendTheirArgumentsInTheAgreedOrder)
{
    MovedClock clock(QDateTime(QDate(2026, 3, 2), QTime(9, 0), Qt::OffsetFromUTC, 9 * 3600));
    WrittenContext::use(true);
    ANE3gpRecorder recorder;
    EXPECT_TRUE(recorder.start("a.3gp"));
    recorder.upload3gp("host", 62001, "a.3gp", "/data/record/a.3gp");
    ANEWavRecorder wavRecorder;
    wavRecorder.start("a.wav");
    wavRecorder.req_recognize("host", 63001, "the words ", "/tmp/a.wav", "a.wav");
    wavRecorder.req_recognize_only("host", 63001, "the words ", "a.wav");
    EXPECT_TRUE(ANEExec().startApp("hub", "store"));
    EXPECT_TRUE(ANEHWKeyboard().checkHWKeyboard());
    ANE3gpPlayer().seek(1500);
    ANESoundPlayer player;
    player.open(QStringLiteral("/소리/가.mp3"));
    player.setVolume(700);

    // "sound" and the time since the epoch less nine hours more; both texts in EUC-KR and Base64
    const QString id = QByteArray("sound1772377200000").toBase64();
    const QString path = QByteArray("/\xbc\xd2\xb8\xae/\xb0\xa1.mp3").toBase64();
    EXPECT_EQ(WrittenContext::calls,
        QStringList({"start a.3gp 1 16 16000", "upload3gp host 62001 a.3gp /data/record/a.3gp", "start a.wav 16000",
            "req_recognize host 63001 the words  /tmp/a.wav a.wav", "req_recognize_only host 63001 the words  a.wav",
            "startApp hub store", "checkHWKeyboard", "seek 1500", "Open " + path + ' ' + id,
            "SetVolume " + id + " 700"}));
}

TEST(NativeExtension, TargetsHearTheCodesOfTheirWrapperOnly)
{
    WrittenContext::use(true);
    EventDispatcher target;
    QStringList heard;
    for (const auto &type : {ANE3gpRecorder::UPLOAD_SUCCESS, ANEWavRecorder::VU_METER}) {
        target.listen(
            type, &target, [&](CustomEvent &event) { heard.append(event.type + ' ' + event.data.toString()); });
    }
    target.listen(ANESoundPlayer::COMPLETION, &target, [&](Event &event) { heard.append(event.type); });
    const ANE3gpRecorder recorder(&target);
    for (const char *code : {"UPLOAD_SUCCESS", "VU_METER", "COMPLETION"})
        Q_EMIT WrittenContext::latest->status(code, "0\nb\n");
    const ANESoundPlayer player(&target);
    for (const char *code : {"UPLOAD_SUCCESS", "VU_METER", "COMPLETION"})
        Q_EMIT WrittenContext::latest->status(code, "text");
    const ANE3gpPlayer nobodys;
    Q_EMIT WrittenContext::latest->status("COMPLETION", {});
    EXPECT_EQ(heard, QStringList({"UPLOAD_SUCCESS 0\nb\n", "COMPLETION"}));
}

TEST(NativeExtension, WithoutAnExtensionTheCallerGoesOn)
{
    NativeContext::replaceFactory([](const QString &) { return nullptr; });
    EventDispatcher page;
    int failures = 0;
    page.listen(ANEWavRecorder::REQ_RECOGNIZE_FAIL, &page, [&](CustomEvent &) { ++failures; });
    ANEWavRecorder recorder(&page);
    EXPECT_FALSE(recorder.start("a.wav"));
    recorder.stop();
    EXPECT_FALSE(recorder.req_recognize("host", 1, "words", "a.wav", "a.wav"));
    EXPECT_EQ(failures, 0) << "never within the call";
    EXPECT_TRUE(waitUntil([&] { return failures == 1; }));
    EXPECT_EQ(ANE3gpPlayer().getDuration(), 0);
    EXPECT_EQ(ANESystem().getModel(), "");
}

TEST(NativeExtension, HardwareAddressHasNoSeparators)
{
    const QRegularExpression plain("^([0-9A-F]{12})?$");
    EXPECT_TRUE(plain.match(ANESystem().getMacAddress()).hasMatch());
    ANESystem::version = "AND 11";
    WrittenContext::use("a4:5E:60:d8:00:1f");
    EXPECT_EQ(ANESystem().getMacAddress(), "a45E60d8001f");
}

namespace
{

class Browser : public QObject
{
    Q_OBJECT
public Q_SLOTS:
    void open(const QUrl &url) { opened.append(url.toString()); }

public:
    QStringList opened;
};

} // namespace

TEST(NativeExtension, LauncherOpensTheHubAndItsStoreAndNothingElse)
{
    Browser browser;
    for (const char *scheme : {"pelorn", "file", "market"})
        QDesktopServices::setUrlHandler(scheme, &browser, "open");
    ANEExec launcher;
    EXPECT_TRUE(launcher.startApp("pelorn://hub?date=2026", "market://details?id=hub"));
    EXPECT_TRUE(launcher.startApp("file:///bin/sh", "market://details?id=hub"));
    EXPECT_FALSE(launcher.startApp("pelorn://other", "file:///bin/sh"));
    EXPECT_EQ(browser.opened, QStringList({"pelorn://hub?date=2026", "market://details?id=hub"}));
}

#include "NativeExtensionTest.moc"
