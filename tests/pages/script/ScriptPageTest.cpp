#include "pages/script/FlashListeningOriginalPage.h"

#include "globals/AppGlobalInfos.h"
#include "media/SoundJournal.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/ScriptManager.h"
#include "study/TestScripts.h"
#include "support/TestSounds.h"

#include <QDir>

using script::ListeningOriginalPage;

namespace
{

/// Sentences of a second each, of a text or of scripts.
struct ScriptPage : PageTest {
    template <class Page = ListeningOriginalPage> std::unique_ptr<Page> open(const QString &step = "LIOR")
    {
        auto page = std::make_unique<Page>();
        page->setStepCode(step);
        page->setStudyStepEntity(text);
        page->setLearningStepHistory(study.history(step));
        page->listen(SPGCommandEvent::SPGCommands, page.get(),
            [this](const SPGCommandEvent &event) { searched = event.command.data.toString(); });
        follow(*page);
        return page;
    }
    /// A text with so many sentences, which is no listening contents.
    void giveText(int count, const QString &type = "RD")
    {
        ContentsEntity &contents = *study->currentContents()->contentsEntity();
        contents.studyType = StudyTypeEnum::Reading;
        contents.studyTypeCode = type;
        contents.mp3URL = {"/data/text.mp3"};
        text->contentsEntity = study->currentContents()->contentsEntity();
        for (int i = 0; i < count; ++i) {
            const auto line = std::make_shared<KXText>();
            line->setTextEN("It's number " + QString::number(i) + ".");
            line->setTextKR(QString::number(i) + "번이에요.");
            line->setExEN("__'_ ______ .");
            line->setStartTime(i);
            line->setEndTime(i + 1);
            text->kxTexts.append(line);
        }
        giveSound(1000 * count);
    }
    void tick(ListeningOriginalPage &page, const QList<int> &sentences)
    {
        for (const int sentence : sentences)
            page.script()->tick(page.script()->sentences().at(sentence));
    }
    bool isHeard(ListeningOriginalPage &page)
    {
        return clock.advanceUntil([&] { return !page.script()->player()->isPlaying(); }, 30'000);
    }
    bool comesTo(ListeningOriginalPage &page, int sentence)
    {
        return clock.advanceUntil([&] { return page.script()->player()->sounding() == sentence; }, 10'000);
    }
    /// What was played in whole seconds: "0-1 2-3".
    QString played() const
    {
        QStringList stretches;
        for (const PlayedSound &sound : journal.sounds()) {
            if (sound.file.endsWith("text.mp3"))
                stretches.append(QStringLiteral("%1-%2").arg(qRound(sound.from / 1000)).arg(qRound(sound.to / 1000)));
        }
        return stretches.join(' ');
    }
    QString records(const QString &step = "LIOR") const
    {
        return QStringList(study.history(step)->stepQuestions().keys()).join(' ');
    }

    TestAcademy academy;
    const TestStudy study{"MLIOR MLIOR/LIOR\nMLIFOLI MLIFOLI/LIFOLI", StudyTypeEnum::LC};
    const std::shared_ptr<DefaultStudyInfo> text = std::make_shared<DefaultStudyInfo>();
    const SoundJournal journal;
    QString searched;
};

} // namespace

TEST_F(ScriptPage, HearsWhatIsTickedAndRecordsEverySentence)
{
    giveText(5);
    text->kxTexts.at(3)->parseTime(","); // nobody can hear it
    const auto page = open();
    ScriptPlayer &player = *page->script()->player();
    page->startStudy();
    tick(*page, {0, 2});
    EXPECT_TRUE(player.isPlaying());
    ASSERT_TRUE(isHeard(*page));
    EXPECT_EQ(played(), "1-2 4-5");
    EXPECT_EQ(records(), "0.0 0.1 0.2 0.3 0.4");
    EXPECT_EQ(study.history("LIOR")->progressRate(), 100);
    EXPECT_EQ(study.history("LIOR")->kxPoint(), 0);
    EXPECT_TRUE(player.wasHeard());
    EXPECT_EQ(ends, 0);

    player.play(); // once more, from the beginning
    EXPECT_EQ(player.sounding(), 1);
    ASSERT_TRUE(isHeard(*page));
    EXPECT_EQ(study.history("LIOR")->progressRate(), 100);
    page->script()->goToNextStudy();
    EXPECT_EQ(ends, 1);
}

TEST_F(ScriptPage, ASentenceHeardAgainInterruptsTheOthers)
{
    giveText(4);
    const auto page = open();
    ScriptPlayer &player = *page->script()->player();
    page->startStudy();
    ASSERT_TRUE(comesTo(*page, 2));
    player.replay(0);
    EXPECT_EQ(player.waiting(), 2);
    ASSERT_TRUE(comesTo(*page, 2));
    EXPECT_EQ(player.waiting(), -1);
    player.replay(2); // that is the one at hand, and goes on with the next
    ASSERT_TRUE(comesTo(*page, 3));
    EXPECT_EQ(records(), "0.0 0.1 0.2");
    player.play();
    EXPECT_FALSE(player.isPlaying());
    clock.advance(5000);
    player.back();
    EXPECT_TRUE(player.isPlaying()) << "the learner wants to hear something";
    EXPECT_EQ(player.sounding(), 2);
    player.stop();
    clock.advance(5000);
    EXPECT_EQ(player.sounding(), -1);
    EXPECT_FALSE(player.wasHeard());
    player.replay(1);
    ASSERT_TRUE(isHeard(*page));
    EXPECT_EQ(played(), "0-1 1-2 2-2 0-1 2-2 2-3 3-3 2-2 1-2") << "after a stop it is heard alone";
}

TEST_F(ScriptPage, ATextForReadingIsHeardInOnePiece)
{
    giveText(5, "TR");
    const auto page = open();
    page->startStudy();
    tick(*page, {3});
    clock.advance(800);
    EXPECT_EQ(page->script()->player()->sounding(), 1) << "the next sentence shows a little earlier";
    ASSERT_TRUE(isHeard(*page));
    EXPECT_EQ(played(), "0-3 4-5");
    EXPECT_EQ(records(), "0.0 0.1 0.2 0.3 0.4");

    text->contentsEntity->mp3URL.clear();
    page->startStudy();
    clock.advance(2500);
    EXPECT_EQ(page->script()->player()->sounding(), 2) << "without its sound it takes the same time";
}

TEST_F(ScriptPage, GoesThroughTheScriptsAndComesBackWhereOneIsOpen)
{
    study->currentContents()->setStudyUnit(loadScripts(academy, {1, 0, 1}));
    KXStudyUnit &unit = study->currentContents()->studyUnit();
    const auto page = open("LIFOLI");
    EXPECT_EQ(study.history("LIFOLI")->selectedQuestCount, 3);
    page->startStudy();
    ASSERT_TRUE(isHeard(*page));
    ScriptManager::getInstance().choose(2);
    ASSERT_TRUE(isHeard(*page));
    EXPECT_EQ(records("LIFOLI"), "0.0 2.0");
    end(*page);
    clock.advance(5000);

    page->startStudy();
    EXPECT_EQ(unit.currentScriptIndex, 1);
    end(*page);
    unit.currentScriptIndex = 2;
    SPGCommand next(SPGCommandEnums::ScriptNext);
    page->runCommand(next); // the shell brings it back
    ASSERT_TRUE(isHeard(*page));
    ScriptManager::getInstance().choose(1);
    ASSERT_TRUE(isHeard(*page));
    EXPECT_EQ(study.history("LIFOLI")->progressRate(), 100);
}

TEST_F(ScriptPage, WithoutSentencesItOnlyLeadsOn)
{
    study->currentContents()->setStudyUnit(std::make_unique<KXStudyUnit>());
    const auto page = open();
    page->startStudy();
    EXPECT_EQ(ends, 1);
    clock.advance(1000);
    EXPECT_TRUE(page->script()->player()->wasHeard());
    EXPECT_EQ(records(), "");
}

TEST_F(ScriptPage, ShowsSentencesAsTheLearnerLikes)
{
    giveText(3);
    const auto page = open();
    page->startStudy();
    PageWindow window(*page);
    window.pressIn("word");
    EXPECT_EQ(searched, "It's");
    window.pressIn("btn_CheckBox");
    EXPECT_FALSE(page->script()->isAllTicked());
    window.pressIn("btn_allCheck");
    EXPECT_TRUE(page->script()->isAllTicked());
    window.pressIn("btn_allCheck");
    EXPECT_FALSE(page->script()->sentences().last()->isTicked);
    window.pressIn("btn_SoundPlay");
    EXPECT_EQ(page->script()->player()->sounding(), 0);

    page->script()->selectCaption("BLANK");
    EXPECT_FALSE(window.shows("word"));
    SPGCommand size(SPGCommandEnums::ChangeFontSize, 36);
    page->runCommand(size);
    EXPECT_FALSE(window.shows("word"));
    page->script()->selectCaption("TOTAL");
    EXPECT_TRUE(window.shows("word"));
    EXPECT_EQ(page->script()->sentences().first()->words()->font().pixelSize(), 36);
}

TEST_F(ScriptPage, ATutorTicksSentencesThroughTheBoard)
{
    giveText(3);
    const auto page = open();
    page->startStudy();
    PageWindow window(*page);
    SPGCommand board(SPGCommandEnums::StartPaintBoard);
    page->runCommand(board);
    window.pressIn("btn_CheckBox");
    EXPECT_FALSE(page->script()->sentences().first()->isTicked);
    EXPECT_TRUE(page->script()->textBoard()->digitalBoard()->drawings().isEmpty());
}

TEST_F(ScriptPage, WaitsWhileItsLinesArePrinted)
{
    giveText(12);
    ContentsEntity &contents = *study->currentContents()->contentsEntity();
    contents.categoryCode = "AP";
    contents.subCategoryCode = "APJR";
    const auto page = open();
    int menuToggles = 0;
    page->listen(LearningEvent::TOP_MENU, page.get(), [&menuToggles](LearningEvent &) { ++menuToggles; });
    page->startStudy();
    PageWindow window(*page);
    ASSERT_TRUE(comesTo(*page, 1));
    window.pressIn("btn_print");
    EXPECT_FALSE(window.shows("mainScroll"));
    EXPECT_EQ(menuToggles, 1);
    clock.advance(5000);
    window.pressIn("btn_soundPlay"); // off
    EXPECT_FALSE(page->script()->player()->isPlaying());
    window.pressIn("kor");
    EXPECT_TRUE(page->script()->print()->isKorean());
    window.pressIn("btn_print");
    EXPECT_EQ(page->script()->player()->sounding(), 1);
    ASSERT_TRUE(comesTo(*page, 2));
    page->script()->player()->play();
    window.pressIn("btn_print");
    EXPECT_FALSE(page->script()->player()->isPlaying()) << "the learner had paused";
    end(*page);
    EXPECT_EQ(menuToggles, 4) << "the menu comes back with the next page";
}

TEST_F(ScriptPage, TheMiddleLevelGoesFromTheScriptToItsSentences)
{
    study->currentContents()->setStudyUnit(loadScripts(academy, {1}));
    Const::levelCodeEnum = LevelCodeEnums::Middle;
    ListeningOriginalControl script({.hasSentencePage = true});
    EXPECT_TRUE(script.hasSentencePage());
    QString reported;
    QObject::connect(
        script.player(), &ScriptPlayer::sentenceLeft, [&](int sentence) { reported += QString::number(sentence); });
    QObject::connect(&script, &ListeningOriginalControl::changeListeningMode,
        [&](int sentence) { reported += ">" + QString::number(sentence); });
    script.start(StudyLines::ofScript(0) + StudyLines::ofScript(0), {}, 0);
    clock.advance(400);
    script.goToSentencePage();
    EXPECT_EQ(reported, "0>1");
    EXPECT_TRUE(script.sentences().isEmpty());
}

TEST_F(ScriptPage, TheQuizzesOfTheScriptLieOverIt)
{
    study->currentContents()->setStudyUnit(loadScripts(academy, {1, 2}));
    study->currentContents()->contentsEntity()->studyTypeCode = "LQSB";
    for (const auto &script : study->currentContents()->studyUnit().scriptList())
        script->kxTextListDictation.first()->setTextENSpecificBlank("___ runs.");
    const auto page = open();
    page->startStudy();
    PageWindow window(*page);
    ListeningOriginalControl &script = *page->script();
    script.selectKeyWords(true);
    EXPECT_EQ(window.item("word")->property("text"), "___");
    window.pressIn("btnQuizView");
    EXPECT_EQ(script.quizView()->quizzes().size(), 1);
    window.pressIn("btn1A");
    EXPECT_EQ(script.quizView()->quizzes().first()->quiz().userCheckIndex, -1);
    for (Board *board : {script.textBoard(), script.quizView()->board()})
        board->digitalBoard()->press({5, 5});
    ScriptManager::getInstance().choose(1);
    EXPECT_EQ(script.quizView()->quizzes().size(), 2);
    for (Board *board : {script.textBoard(), script.quizView()->board()})
        EXPECT_TRUE(board->digitalBoard()->drawings().isEmpty()) << "what was drawn belongs to the former script";
    window.pressIn("btnQuizView");
    EXPECT_FALSE(window.shows("quizView"));
}

TEST_F(ScriptPage, AScriptThatIsPickedClosesTheWebAnimations)
{
    study->currentContents()->setStudyUnit(loadScripts(academy, {1, 1}));
    text->flashList.put("story", "story.html");
    const auto page = open<script::FlashListeningOriginalPage>();
    page->startStudy();
    page->animations()->toggle();
    ScriptManager::getInstance().choose(1);
    EXPECT_FALSE(page->animations()->isShown());
    ASSERT_TRUE(isHeard(*page));
    EXPECT_EQ(records(), "1.0");
}

TEST_F(ScriptPage, IsSilentWhileItsWebAnimationsAreSeen)
{
    giveText(3);
    study->currentContents()->contentsEntity()->studyType = StudyTypeEnum::MFX;
    text->flashList.put("story", "story.html");
    const auto page = open<script::FlashListeningOriginalPage>();
    ListeningOriginalControl &script = *page->script();
    EXPECT_EQ(script.captions(), (QStringList{"ENG", "BLANK"}));
    page->startStudy();
    ASSERT_TRUE(comesTo(*page, 1));
    PageWindow window(*page);
    window.pressIn("btnFlash");
    EXPECT_EQ(page->animations()->address().section('/', -1), "story.html");
    clock.advance(5000);
    EXPECT_EQ(script.player()->sounding(), 1);
    window.pressIn("btnQuestion");
    EXPECT_EQ(page->animations()->address(), "");
    ASSERT_TRUE(comesTo(*page, 2));

    script.selectCaption("BLANK");
    tick(*page, {0});
    script.stop();
    EXPECT_TRUE(script.isAllTicked());
    EXPECT_EQ(script.caption(), "ENG");
}
