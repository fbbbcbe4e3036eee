/*
 * Measures two delays on the page where a learner reads sentences aloud: from his voice to the
 * meter, and from the recogniser's reply to the medal. A sound file stands in for the microphone
 * and a RecordServer in this process for the recogniser, so both moments are known. For each
 * sentence main waits for the reading phase, then for the voice, ends the reading, and waits for
 * the medal. The slowest of the five is reported.
 */
#include "Frames.h"
#include "Timing.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Storage.h"
#include "media/ANEWavRecorder.h"
#include "media/Microphone.h"
#include "pages/speaking/FollowReadingMobilePage.h"
#include "records/TestStudy.h"
#include "server/RecordServer.h"
#include "support/TestSounds.h"

#include <QDir>
#include <QGuiApplication>
#include <QTemporaryDir>

using speaking::FollowReadingMobilePage;

namespace
{

constexpr int Sentences = 5;
constexpr int VoiceMs = 2000; ///< the first half is silent

constexpr const char *PageView = R"(
    import learningtools.pages.speaking
    Item {
        id: window; property FollowReadingMobilePage page; width: 995; height: 692
        FollowReadingView { page: window.page; anchors.fill: parent }
    })";

std::shared_ptr<DefaultStudyInfo> makeStep()
{
    auto step = std::make_shared<DefaultStudyInfo>();
    // The current study is dereferenced, so one has to exist; main makes its TestStudy before it
    // calls this.
    step->contentsEntity = LearningManager::current()->currentContents()->contentsEntity();
    for (int i = 0; i < Sentences; ++i) {
        const auto text = std::make_shared<KXText>();
        text->setTextEN("One cat sat on a mat.");
        // Sentences lie at 0 to 2, 3 to 5 and so on up to 12 to 14, with a gap of 1 between them.
        text->setStartTime(3 * i);
        text->setEndTime(3 * i + 2);
        step->kxTexts.append(text);
    }
    return step;
}

// Sleeps between events, so the condition must be one that an event can make true.
template <typename Condition> void waitUntil(Condition condition)
{
    while (!condition())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
}

} // namespace

/// How soon a learner sees that he is heard, and how well he read. Bare is a frame in which all sentences change.
int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    QGuiApplication application(argc, argv);
    const QTemporaryDir folder;
    // Set before the temporary folder is asked for, so that its path can follow from this storage.
    applicationStorageSetting.set(folder.filePath("storage"));
    QDir().mkpath(AppDirInfoExtend::instance().tmp());
    QDir(folder.path()).mkdir("microphone");
    QFile::copy(makeSound("voice.wav", VoiceMs), folder.filePath("microphone/voice.wav"));
    microphoneFolderSetting.set(folder.filePath("microphone"));
    // The server's callback holds a reference to it, so it is declared first and outlives the
    // server.
    QElapsedTimer sinceReply;
    const RecordServer server(folder.filePath("speech"), QHostAddress::LocalHost, 0,
        [&sinceReply](const QString &, const QStringList &words) {
            // The clock starts as the scores are made, so sending them back is part of the delay.
            // Each word gets 70.
            sinceReply.start();
            return QList<int>(words.size(), 70);
        });
    recognitionServerHost.set("127.0.0.1");
    // The server was given port 0, so the port it really got is asked for here.
    recognitionServerPort.set(server.serverPort());

    const TestStudy study("MLR MFWRD/FWRD");
    FollowReadingMobilePage page({});
    page.setStepCode("FWRD");
    page.setStudyStepEntity(makeStep());
    page.setLearningStepHistory(study.history("FWRD"));
    page.startStudy();
    Frames frames(PageView, {{"page", QVariant::fromValue(&page)}});

    QList<double> meter;
    QList<double> reply;
    QElapsedTimer timer;
    for (int i = 0; i < Sentences; ++i) {
        waitUntil([&] { return page.phase() == FollowReadingMobilePage::Reading; });
        timer.start();
        waitUntil([&] { return page.attempt()->voice() > 6; });
        frames.draw();
        // Takes off the silent first second: 1,030,000 microseconds since the reading began leave
        // a delay of 30,000.
        meter.append(double(timer.nsecsElapsed()) / 1000 - VoiceMs / 2 * 1000.0);
        page.finishReading();
        // No other medal ends this wait, so the score of 70 above has to earn a Good one.
        waitUntil([&] { return page.sentences().at(i)->medal() == speaking::FollowSentence::Good; });
        frames.draw();
        reply.append(double(sinceReply.nsecsElapsed()) / 1000);
    }
    const double frame = medianMicroseconds(20, [&] {
        // Switches between two languages, so that no drawing finds the sentences unchanged.
        page.setLanguageType(page.showsKorean() ? "EN" : "EK");
        frames.draw();
    });
    report("the meter follows the voice", std::ranges::max(meter), frame);
    report("a reply is seen", std::ranges::max(reply), frame);
}
