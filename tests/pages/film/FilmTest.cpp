#include "pages/film/FlashMediaPage.h"
#include "pages/film/VodListeningVDPage.h"
#include "popups/PopupLayer.h"
#include "records/StepAnswers.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"

#include <QProcess>
#include <QTcpServer>
#include <QTemporaryDir>

using namespace film;

namespace
{

/// What the player reports of a film that isn't there.
void reports(CustomVideoPlayer &player, double time, double length)
{
    player.dispatchEvent(
        CustomEvent(CustomVideoPlayer::CURRENT_PLAY, QVariantMap{{"currentTime", time}, {"totalTime", length}}, true));
}

/// A film of 10 s with sentences of 2 s, from its second second on.
struct Film : PageTest {
    Film()
    {
        film->contentsEntity = study->currentContents()->contentsEntity();
        for (int i = 0; i < 4; ++i) {
            const auto line = std::make_shared<KXText>();
            line->setTextEN(QStringLiteral("Hill %1 hums.").arg(i));
            line->setExEN(KXText::withoutLetters(line->textEN()));
            line->setTextKR("산이 웅웅거린다.");
            line->setStartTime(1 + 2 * i);
            line->setEndTime(3 + 2 * i);
            film->kxTexts.append(line);
        }
    }
    std::unique_ptr<VodListeningVDPage> open(const VodSettings &settings = {})
    {
        auto page = std::make_unique<VodListeningVDPage>(settings);
        page->setStudyStepEntity(film);
        page->setLearningStepHistory(history);
        follow(*page);
        page->startStudy();
        return page;
    }
    /// From one second to another, as it plays.
    static void plays(VodListeningVDPage &page, double from, double to)
    {
        for (double time = from; time <= to; time += 0.5)
            reports(*page.player(), time, 10);
    }
    static void ends(VodListeningVDPage &page)
    {
        page.player()->dispatchEvent(CustomEvent(CustomVideoPlayer::END, {}, true));
    }
    static void watch(VodListeningVDPage &page)
    {
        plays(page, 0, 10);
        ends(page);
    }

    const TestStudy study{"MMF MLMVD/LMVD"};
    const std::shared_ptr<LearningStepHistory> history = study.history("LMVD");
    const std::shared_ptr<DefaultStudyInfo> film = std::make_shared<DefaultStudyInfo>();
};

} // namespace

TEST_F(Film, TheScriptKeepsStepWithEachOfTheRepeats)
{
    auto haeun = std::make_unique<UserEntity>();
    haeun->userId = "haeun";
    AppGlobalInfos::getInstance().setCurrentUser(std::move(haeun));
    auto page = open({.isHomework = true, .repeats = 2});
    EXPECT_EQ(page->repeatsLeft(), 2);
    plays(*page, 0, 2.5);
    EXPECT_EQ(page->sentence(), 0);
    plays(*page, 3, 3);
    EXPECT_EQ(page->sentence(), 1);
    EXPECT_EQ(history->progressRate(), 12.5);
    plays(*page, 3.5, 9.5);
    EXPECT_EQ(history->progressRate(), 37.5) << "the last sentence stays until the film's end";
    ends(*page);
    EXPECT_EQ(history->progressRate(), 50);
    EXPECT_EQ(page->repeatsLeft(), 1);
    EXPECT_EQ(page->sentence(), 0);
    EXPECT_FALSE(page->isFinished());
    watch(*page);
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(history->kxPoint(), 0);
    EXPECT_TRUE(page->isFinished());
    EXPECT_FALSE(PopupLayer::instance().popups().isEmpty()) << "the splash";

    EXPECT_EQ(history->getStepQuestion("0")->firstAnswer()->userId, "haeun");

    page->studyAgain();
    EXPECT_EQ(page->repeatsLeft(), 2);
    plays(*page, 0, 4);
    EXPECT_EQ(history->progressRate(), 100) << "what is finished stays so";
    end(*page);
    page = open({.isHomework = true, .repeats = 2});
    plays(*page, 0, 4);
    EXPECT_EQ(history->progressRate(), 100);
}

TEST_F(Film, AnUnfinishedVisitIsReplacedByTheFirstAnswerOfTheNext)
{
    auto page = open({.isHomework = true, .repeats = 2});
    watch(*page);
    plays(*page, 0, 5);
    end(*page);
    end(*page);
    plays(*page, 5, 9);
    EXPECT_EQ(history->progressRate(), 75);

    page = open({.isHomework = true, .repeats = 2});
    EXPECT_EQ(page->repeatsLeft(), 2);
    EXPECT_EQ(history->progressRate(), 75) << "opening it costs nothing";
    plays(*page, 0, 3);
    EXPECT_EQ(history->progressRate(), 12.5);
}

TEST_F(Film, WhoJumpsToTheEndWatchesTheRepeatAnew)
{
    const auto page = open();
    plays(*page, 0, 2);
    plays(*page, 9.9, 9.9);
    EXPECT_EQ(page->sentence(), 1) << "one sentence for each report";
    ends(*page);
    EXPECT_EQ(page->sentence(), 0);
    EXPECT_FALSE(page->isFinished());
    watch(*page);
    EXPECT_TRUE(page->isFinished());
}

TEST_F(Film, SentencesThatEndWithTheFilmOrBehindItArePassedWithIt)
{
    film->kxTexts.at(2)->setEndTime(9.8);
    film->kxTexts.at(3)->setEndTime(12);
    const auto page = open();
    plays(*page, 0, 9.5);
    EXPECT_EQ(page->sentence(), 2);
    ends(*page);
    EXPECT_TRUE(page->isFinished());
    EXPECT_EQ(history->progressRate(), 100);
}

TEST_F(Film, WatchedToItsEndItIsDoneWhateverItsFileAndItsTimesTell)
{
    const struct {
        const char *what;
        double told, end;
        const char *times[4];
    } cases[]{{"no length", 0, 5, {"1,3", "3,5", "5,7", "7,9"}},
        {"it was cut off", 60, 5, {"1,3", "3,5", "5,7", "7,9"}},
        {"the last lines have no time", 10, 10, {"1,3", "3,5", "5,12", ","}},
        {"a wrong time", 10, 10, {"1,3", "3,50", "5,7", "7,9"}}};
    for (const auto &[what, told, end, times] : cases) {
        for (int i = 0; i < 4; ++i)
            film->kxTexts.at(i)->parseTime(times[i]);
        const auto page = open();
        for (double time = 0; time <= end; time += 0.5)
            reports(*page->player(), time, told);
        ends(*page);
        EXPECT_TRUE(page->isFinished()) << what;
    }
}

TEST_F(Film, TheScriptKeepsStepWithoutTheEndsOfItsSentences)
{
    for (const auto &line : film->kxTexts)
        line->setEndTime({});
    const auto page = open();
    plays(*page, 0, 4);
    EXPECT_EQ(page->sentence(), 1);
    plays(*page, 4.5, 10);
    ends(*page);
    EXPECT_TRUE(page->isFinished());
}

TEST_F(Film, TheArrowsMoveThroughTheSentences)
{
    const auto page = open();
    page->previousSentence();
    EXPECT_EQ(page->sentence(), 0);
    page->nextSentence();
    page->nextSentence();
    page->previousSentence();
    EXPECT_EQ(page->sentence(), 1);
    EXPECT_EQ(history->progressRate(), 50);
    page->nextSentence();
    page->nextSentence();
    EXPECT_EQ(page->sentence(), 3);
    page->nextSentence();
    EXPECT_TRUE(page->isFinished());
    EXPECT_EQ(history->progressRate(), 100);
}

TEST_F(Film, CaptionsAreInTheLanguageThatWasPicked)
{
    LearningOptions options(LearningOptionTypeEnums::HomeworkLearningOption);
    for (const auto &[option, caption] : {std::pair{"KR", "영어"}, {"EN", "영어"}, {"EK", "영한"}}) {
        options.setOption(StudyStepCodeEnum::VDListening, "vd_subtitle", option);
        const auto page = open(VodSettings::of(options));
        EXPECT_EQ(page->caption(), caption);
        EXPECT_EQ(page->captions(), (QStringList{"영어", "영한"}));
    }
    struct Case {
        QString caption;
        QString first, second;
        bool isShown = true;
    };
    const auto page = open();
    for (const auto &[caption, first, second, isShown] :
        {Case{"한글", "산이 웅웅거린다.", ""}, Case{"무자막", "____ 0 ____.", "", false},
            Case{"영한", "Hill 0 hums.", "산이 웅웅거린다."}, Case{"영어", "Hill 0 hums.", ""}}) {
        page->selectCaption(caption);
        EXPECT_EQ(page->firstTexts().first(), first);
        EXPECT_EQ(page->secondTexts().first(), second);
        EXPECT_EQ(page->isCaptionShown(), isShown);
    }
}

TEST_F(Film, AFilmWithoutATextOnlyLeadsOn)
{
    film->kxTexts.clear();
    const auto page = open();
    EXPECT_EQ(PageTest::ends, 1);
    PageWindow window(*page); // nothing else is left, and the learner stays
    for (const char *name : {"btnPlayPause", "btnStop", "btnShowScript", "btnSpeaker", "currentLabel", "btnRetry"})
        EXPECT_FALSE(window.shows(name)) << name;
    window.pressIn("btnNext");
    EXPECT_EQ(PageTest::ends, 2);
}

TEST_F(Film, AFilmThatCannotBePlayedLeadsOnUncounted)
{
    const auto page = open({.isHomework = true, .repeats = 10});
    PageWindow window(*page);
    EXPECT_TRUE(window.item("sentenceRepeat")->property("displayText").toString().endsWith("10"));
    EXPECT_FALSE(window.shows("btnNext"));
    ASSERT_TRUE(waitUntil([&] { return page->hasFailed(); }));
    window.pressIn("btnNext");
    EXPECT_EQ(PageTest::ends, 1);
    EXPECT_EQ(history->progressRate(), 0);
    EXPECT_EQ(history->studySkip, "") << "it comes again when nothing else is open";
}

TEST_F(Film, IsWatchedByItsButtons)
{
    const auto page = open();
    PageWindow window(*page);
    EXPECT_TRUE(window.shows("currentStudyControlPlaying"));
    window.pressIn("btnShowScript");
    EXPECT_TRUE(window.shows("gScript"));
    EXPECT_FALSE(window.shows("currentStudyControlPlaying"));
    window.pressIn("btnShowScript");
    plays(*page, 0, 5);
    window.pressIn("btnStop");
    EXPECT_EQ(page->sentence(), 0);
    watch(*page);
    ASSERT_TRUE(clock.advanceUntil([] { return PopupLayer::instance().popups().isEmpty(); }));
    window.pressIn("btnRetry");
    EXPECT_FALSE(page->isFinished());
    watch(*page);
    ASSERT_TRUE(clock.advanceUntil([] { return PopupLayer::instance().popups().isEmpty(); }));
    window.pressIn("btnNext");
    EXPECT_EQ(PageTest::ends, 1);
}

namespace
{

struct Lecture : PageTest {
    Lecture()
    {
        page.setStudyStepEntity(std::make_shared<DefaultStudyInfo>());
        page.setLearningStepHistory(history);
        page.listen(LearningEvent::STUDY_PROGRESS, &page, [this](LearningEvent &) { ++answers; });
    }

    const TestStudy study{"MFM MFMVD/FMVD"};
    const std::shared_ptr<LearningStepHistory> history = study.history("FMVD");
    FlashMediaPage page;
    int answers = 0;
};

} // namespace

TEST_F(Lecture, CountsOnceItEndsWhateverLengthItsFileTells)
{
    const auto end = [this] { page.player()->dispatchEvent(CustomEvent(CustomVideoPlayer::END, {}, true)); };
    page.startStudy();
    end(); // as a picture does that calls itself a film
    for (const double told : {0.0, 0.1, 59.9, 60.0, 90.0})
        reports(*page.player(), 59.9, told);
    EXPECT_EQ(history->progressRate(), 0);
    end();
    end();
    EXPECT_EQ(answers, 1);
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(history->kxPoint(), 10);
    EXPECT_EQ(history->kxLearningPoint(), 0);

    XmlElement saved("StudyStep");
    history->writeToXMLNode(saved);
    const auto later = history->createStepQuestion()->records.createStudyStepInfo({});
    later->readFromXMLNode(saved);
    EXPECT_EQ(later->progressRate(), 100);
}

TEST_F(Lecture, IsTriedAgainForAWhileUntilItBegins)
{
    const QTemporaryDir folder;
    const auto hasFailed = [this] { return page.player()->state() == "playbackError"; };
    for (const int missedRetries : {0, 10}) {
        const QString film = folder.filePath(QStringLiteral("Missed%1.flv").arg(missedRetries));
        page.studyStepEntity()->contentsEntity->streamURL = film;
        page.startStudy();
        ASSERT_TRUE(waitUntil(hasFailed));
        clock.advance(missedRetries * 10'000 + 5000);
        ASSERT_TRUE(waitUntil(hasFailed));
        ASSERT_EQ(QProcess::execute(
                      "ffmpeg", {"-v", "error", "-f", "lavfi", "-i", "testsrc=size=64x36:rate=10:duration=1", film}),
            0);
        clock.advance(10'000);
        EXPECT_EQ(hasFailed(), missedRetries == 10);
        if (missedRetries == 0)
            EXPECT_TRUE(waitUntil([this] { return page.isFinished(); }));
    }
}

TEST_F(Lecture, ThatStillLoadsIsNotBegunAnew)
{
    QTcpServer slow;
    ASSERT_TRUE(slow.listen(QHostAddress::LocalHost));
    int requests = 0;
    QObject::connect(&slow, &QTcpServer::newConnection, [&] { ++requests; });
    page.studyStepEntity()->contentsEntity->streamURL =
        QStringLiteral("http://127.0.0.1:%1/lecture.mp4").arg(slow.serverPort());
    page.startStudy();
    ASSERT_TRUE(waitUntil([&] { return requests == 1; }));
    clock.advance(25'000);
    EXPECT_FALSE(waitUntil([&] { return requests > 1; }, 500));
    clock.advance(6000); // nothing came of it
    ASSERT_TRUE(waitUntil([this] { return page.player()->state() == "playbackError"; }));
    clock.advance(10'000);
    EXPECT_TRUE(waitUntil([&] { return requests > 1; }));
}

TEST_F(Lecture, AloneOnTheScreenItsBarComesWithATap)
{
    PageWindow window(page);
    window.pressIn("videoDisplay");
    EXPECT_TRUE(window.shows("playerControls"));
    window.pressIn("fullScreenButton2");
    EXPECT_TRUE(page.isFullScreen());
    EXPECT_FALSE(window.shows("playerControls"));
    EXPECT_FALSE(window.shows("btn_EndStudy"));
    window.pressIn("videoDisplay");
    EXPECT_TRUE(window.shows("playerControls"));
    window.click(3, 685);
    EXPECT_TRUE(window.shows("playerControls")) << "beside its buttons";
    window.pressIn("videoDisplay");
    EXPECT_FALSE(window.shows("playerControls"));
    page.player()->dispatchEvent(CustomEvent(CustomVideoPlayer::END, {}, true));
    EXPECT_TRUE(window.shows("playerControls")) << "the way on is seen at its end";
    window.pressIn("fullScreenButton2");
    EXPECT_TRUE(window.shows("playerControls"));
    EXPECT_TRUE(window.shows("btn_EndStudy"));
}
