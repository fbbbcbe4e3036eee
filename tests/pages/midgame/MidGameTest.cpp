/*
 * Marks parts of a sentence on the sound graph and checks in the sound journal which stretch is
 * then repeated. The fixture supplies the wave by hand, start() opens the page with it, and mark()
 * does on the SegmentRepeater what the window test does with the mouse. Places are pixels of the
 * graph, so a place x stands for second 1 + x / 200.
 */
#include "foundation/Const.h"
#include "media/SoundJournal.h"
#include "pages/midgame/VocaGameMiddlePage.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/TestScripts.h"
#include "support/TestSounds.h"

using midgame::VocaGameMiddlePage;

namespace
{

/// The second script is at hand. Its first sentence lasts from the first to the fifth second: 200 pixels for each.
struct MidGame : PageTest {
    MidGame()
    {
        study->currentContents()->setStudyUnit(loadScripts(academy, {0, 0}));
        KXStudyUnit &unit = study->currentContents()->studyUnit();
        unit.currentScriptIndex = 1;
        const auto script = unit.scriptList().at(1);
        script->mp3LocalPath = makeSound("game.mp3", 6000);
        script->kxTextList.first()->setStartTime(1);
        script->kxTextList.first()->setEndTime(5);
        page.setStepCode("LIVCGAM");
        page.setLearningStepHistory(study.history("LIVCGAM"));
    }
    void start()
    {
        const QString sound = study->currentContents()->studyUnit().scriptList().at(1)->mp3LocalPath;
        // The wave goes in under the path of the script's sound before the page starts, with bytes
        // for the full 6000 ms.
        study->currentContents()->lhmWaveByte.put(sound, QByteArray(qsizetype(6000 * Mp3Resampler::BytesPerMs), 1));
        page.startStudy();
        clock.advance(100);
    }
    /// The stretch that was heard last, in tenths of seconds, with a dot while more is heard.
    QString heard() const
    {
        // Needs a sound that has ended: once the one still playing is dropped, last() must find
        // another in the list.
        QList<PlayedSound> sounds = journal.sounds();
        const bool isPlaying = sounds.last().end == SoundEnd::None;
        if (isPlaying)
            sounds.removeLast();
        return QStringLiteral("%1-%2").arg(qRound(sounds.last().from / 100)).arg(qRound(sounds.last().to / 100))
            + (isPlaying ? "." : "");
    }
    void mark(double from, double to)
    {
        repeater.press(from);
        repeater.move(to);
        repeater.release();
    }

    TestAcademy academy;
    const TestStudy study{"MLIVCGAM MLIVCGAM/LIVCGAM", StudyTypeEnum::LC};
    const SoundJournal journal;
    VocaGameMiddlePage page;
    // Stands behind page because members are made in the order of their declaration.
    SegmentRepeater &repeater = *page.repeater();
};

} // namespace

TEST_F(MidGame, APartThatIsMarkedIsRepeated)
{
    EXPECT_FALSE(repeater.pause());
    start();
    EXPECT_EQ(repeater.wave().boundingRect().width(), SegmentRepeater::CANVAS_WIDTH);
    clock.advance(5000);
    EXPECT_EQ(heard(), "10-50");

    struct Mark {
        double from, to;
        QString part;
    };
    // Each mark builds on the one before, so their order counts. 500 back to 300 is second 3.5 to
    // 2.5 and gives 25-35. The tap at 600 is second 4, behind that end. 900 lies beyond the 800
    // pixels of the graph and is cut to the end of the sentence.
    const QList<Mark> marks{
        {200, 400, "20-30."},
        {500, 300, "25-35."},
        {600, 600, "25-40."}, // a tap behind the end moves that
        {400, 400, "30-40."}, // any other moves the start
        {700, 900, "45-50."},
    };
    for (const Mark &part : marks) {
        mark(part.from, part.to);
        clock.advance(10'000);
        EXPECT_EQ(heard(), part.part) << part.from;
    }
    // 5 pixels are 25 ms.
    mark(400, 405);
    EXPECT_FALSE(repeater.isPlaying()) << "too short";

    mark(200, 400);
    // One round of a second and half of the next have sounded by now, so the pause falls at second
    // 2.5. The second pause() lets it go on from there, which gives the stretch 25-30.
    clock.advance(1500);
    EXPECT_TRUE(repeater.pause());
    clock.advance(10'000);
    EXPECT_FALSE(repeater.isPlaying());
    EXPECT_TRUE(repeater.pause());
    clock.advance(600);
    EXPECT_EQ(heard(), "25-30.");
    repeater.repeatClear();
    // The round that is running began at second 2. It now passes 3 and runs to 5 in one stretch.
    clock.advance(2500);
    EXPECT_TRUE(repeater.isPlaying()) << "on to the end of the sentence";
    clock.advance(1000);
    EXPECT_EQ(heard(), "20-50");
    EXPECT_FALSE(repeater.pause());
    repeater.play();
    end(page);
    EXPECT_FALSE(repeater.isPlaying());
    EXPECT_EQ(study.history("LIVCGAM")->progressRate(), 0);
    EXPECT_EQ(study.history("LIVCGAM")->maxKXPoint, 40);
}

TEST_F(MidGame, IsPlayedByItsButtons)
{
    PageWindow window(page);
    window.pressIn("btnPlay"); // there is no wave yet
    window.pressIn("btnRepeatClear");
    start();
    EXPECT_TRUE(window.shows("grpClickWarning"));
    window.pressIn("btnStop");
    EXPECT_FALSE(repeater.isPlaying());
    // The left edge of the graph in the window, so the distances added below are the pixels of the
    // mark.
    const QPointF wave = window.item("gSoundGraph")->mapToScene({0, 35});
    window.press(int(wave.x()) + 200, int(wave.y()));
    window.hover(int(wave.x()) + 300, int(wave.y()));
    window.hover(int(wave.x()) + 400, int(wave.y()));
    window.release(int(wave.x()) + 400, int(wave.y()));
    clock.advance(1500);
    EXPECT_EQ(heard(), "20-30.");
    EXPECT_FALSE(window.shows("grpClickWarning"));
}

TEST_F(MidGame, ATabletSaysThatItNeedsAPc)
{
    Const::machineEnum = MachineEnums::MOBILE;
    PageWindow window(page);
    start();
    EXPECT_FALSE(window.item("btnPlay")->isEnabled());
    EXPECT_TRUE(window.item("hint")->property("text").toString().contains("PC"));
}
