#include "pages/sentencelistening/FlashListeningPage.h"

#include "foundation/Chance.h"
#include "globals/AppGlobalInfos.h"
#include "media/SoundJournal.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/TestScripts.h"
#include "support/FileServer.h"
#include "support/TestSounds.h"

#include <QDir>

using namespace sentencelistening;

namespace
{

ListeningSettings homework(int repeats = 1)
{
    return {.isHomework = true, .rightPoints = 5, .wrongPoints = -5, .repeats = repeats};
}

/// A text whose sentences take a second each.
struct SentenceListening : PageTest {
    SentenceListening()
    {
        text->contentsEntity = study->currentContents()->contentsEntity();
        text->contentsEntity->studyTypeCode = "RD";
        text->contentsEntity->mp3URL = {"/data/text.mp3"};
        text->kxTexts =
            linesOf({"It snows.|눈이 와요.", "We run home.|눈이 와요.", "Now it melts.|눈이 와요.", "Bye.|눈이 와요."});
    }
    template <class Page = ListeningPage> std::unique_ptr<Page> open(const ListeningSettings &settings = {})
    {
        auto page = std::make_unique<Page>(settings);
        page->setStudyStepEntity(text);
        page->setLearningStepHistory(history);
        page->listen(SPGCommandEvent::SPGCommands, page.get(),
            [this](const SPGCommandEvent &event) { command = event.command.commandEnums; });
        follow(*page);
        page->startStudy();
        return page;
    }
    static void answer(ListeningPage &page, bool isRight = true)
    {
        const WordQuestion question = *page.question();
        page.choose(int(question.choices.indexOf(question.answer)) ^ int(!isRight));
    }
    /// Until the condition holds, questions are answered right.
    template <class Condition> bool studies(ListeningPage &page, Condition condition)
    {
        return clock.advanceUntil(
            [&] {
                const bool isThere = condition();
                if (!isThere && page.isAsking())
                    answer(page);
                return isThere;
            },
            60'000);
    }
    bool asks(ListeningPage &page)
    {
        return clock.advanceUntil([&] { return page.isAsking(); }, 10'000);
    }
    /// What was played in whole seconds: "0-1 2-3".
    QString played() const
    {
        QStringList stretches;
        for (const PlayedSound &one : journal.sounds()) {
            if (one.file.endsWith("text.mp3"))
                stretches.append(QStringLiteral("%1-%2").arg(qRound(one.from / 1000)).arg(qRound(one.to / 1000)));
        }
        return stretches.join(' ');
    }
    /// The passes of all sentences, by their IDs: "0:2 1:1".
    QString recorded() const
    {
        QStringList sentences;
        for (const auto &question : history->stepQuestions().values()) {
            sentences.append(question->qId + ':'
                + dynamic_cast<const RepeatedUserAnswer &>(*question->firstAnswer()).currentRepeatCount);
        }
        return sentences.join(' ');
    }

    TestAcademy academy;
    const TestStudy study{"MLR MLRLI/LRLI"};
    const std::shared_ptr<LearningStepHistory> history = study.history("LRLI");
    const std::shared_ptr<DefaultStudyInfo> text = std::make_shared<DefaultStudyInfo>();
    const QString sound = giveSound(8000);
    const SoundJournal journal;
    std::optional<SPGCommandEnums> command;
};

} // namespace

TEST_F(SentenceListening, AHomeworkOfTwoPassesIsTakenUpInTheSecond)
{
    auto page = open(homework(2));
    ASSERT_TRUE(studies(*page, [&] { return page->pass() == 2 && page->sentence() == 1; }));
    end(*page);
    end(*page);
    clock.advance(5000);
    EXPECT_EQ(recorded(), "0:2 1:1 2:1 3:1");
    EXPECT_EQ(history->progressRate(), 62.5);

    page = open(homework(2));
    EXPECT_EQ(page->pass(), 2);
    EXPECT_EQ(page->sentence(), 1);
    ASSERT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    EXPECT_EQ(played(), "0-1 1-2 2-3 3-4 0-1 1-1 1-2 2-3 3-4");
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(command, SPGCommandEnums::CompleteAnimation);
    EXPECT_EQ(ends, 0);
    page->nextStudy();
    EXPECT_EQ(ends, 1);

    page = open(homework(2));
    EXPECT_TRUE(page->isFinished()) << "opened again, there is nothing left to do";
}

TEST_F(SentenceListening, AnswersEarnPointsAndMoreOfThemWhenAllIsHeardAgain)
{
    struct Case {
        ListeningSettings settings;
        bool isRight;
        int points;
    };
    for (const auto &[settings, isRight, points] :
        {Case{homework(), true, 5}, Case{homework(), false, 0}, Case{{}, true, 2}, Case{{}, false, 2}}) {
        history->clearStepQuestion();
        const auto page = open(settings);
        ASSERT_TRUE(asks(*page));
        answer(*page, isRight);
        if (!isRight)
            answer(*page);
        EXPECT_EQ(history->kxPoint(), points);
        ASSERT_TRUE(studies(*page, [&] { return page->isFinished(); }));
        const int earned = history->kxPoint();
        page->studyAgain();
        ASSERT_TRUE(asks(*page));
        answer(*page, isRight);
        if (!isRight)
            answer(*page);
        EXPECT_EQ(history->kxPoint(), earned + 2);
        EXPECT_EQ(history->progressRate(), 100);
    }
}

TEST_F(SentenceListening, AQuestionHoldsTheSentenceUntilItIsAnswered)
{
    const auto page = open();
    ASSERT_TRUE(asks(*page));
    const int asked = page->sentence();
    clock.advance(4000);
    EXPECT_FALSE(page->reminder()->isShown());
    clock.advance(3000);
    EXPECT_TRUE(page->reminder()->isShown());
    answer(*page);
    EXPECT_FALSE(page->reminder()->isShown());
    EXPECT_EQ(page->sentence(), asked);
    page->stop(); // before it goes on
    clock.advance(5000);
    EXPECT_EQ(page->sentence(), 0);
    EXPECT_FALSE(page->isPlaying());
    EXPECT_TRUE(history->isDoneQuest(QString::number(asked)));

    page->soundPlayControl();
    ASSERT_TRUE(studies(*page, [&] { return page->sentence() == 3; }));
    page->soundPlayControl();
    clock.advance(5000);
    EXPECT_EQ(page->sentence(), 3) << "it pauses";
    EXPECT_EQ(recorded(), "0:1 1:1 2:1");
}

TEST_F(SentenceListening, ACaptionThatHidesTheQuestionLeadsOn)
{
    const auto page = open();
    ASSERT_TRUE(asks(*page));
    clock.advance(2000);
    const int asked = page->sentence();
    page->selectCaption("BL");
    EXPECT_EQ(page->sentence(), asked + 1);
    EXPECT_TRUE(clock.advanceUntil([&] { return page->isFinished(); }, 10'000)) << "nothing is asked any more";
}

TEST_F(SentenceListening, HomeworkThatCannotBeHeardIsNotDone)
{
    const QString atAcademy = academy.filesFolder() + "/data/text.mp3";
    QDir().mkpath(QFileInfo(atAcademy).path());
    QFile::rename(sound, atAcademy);
    AppGlobalInfos::getInstance().setDownloadSeverInfo(academy.serverInfo());
    auto page = open(homework());
    EXPECT_TRUE(notice().contains("소리"));
    clock.advance(10'000);
    EXPECT_EQ(recorded(), "");
    ASSERT_TRUE(waitUntil([this] { return QFile::exists(sound); })) << "it is fetched again";
    page->soundPlayControl();
    ASSERT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    EXPECT_EQ(history->progressRate(), 100);

    end(*page);
    QFile::remove(sound);
    page = open(); // by himself the learner may read on
    EXPECT_TRUE(studies(*page, [&] { return page->isFinished(); }));
}

TEST_F(SentenceListening, ASoundThatWasFetchedInVainIsFetchedOnceMore)
{
    FileServer server;
    QFile file(sound);
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    server.contents["/data/text.mp3"] = file.readAll();
    server.missing.append("/data/text.mp3");
    file.remove();
    AppGlobalInfos::getInstance().setDownloadSeverInfo({"127.0.0.1", server.serverPort()});
    const auto page = open(homework());
    EXPECT_FALSE(notice().isEmpty());
    ASSERT_TRUE(waitUntil([&] {
        if (server.asked.size() == 3) // by then it is given up
            server.missing.clear();
        page->soundPlayControl();
        return notice().isEmpty();
    }));
    ASSERT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    EXPECT_EQ(played(), "0-1 1-2 2-3 3-4");
}

/// The third sentence always asks.
TEST_F(SentenceListening, ASoundThatComesLateCostsNoQuestion)
{
    AppGlobalInfos::getInstance().setDownloadSeverInfo(academy.serverInfo());
    const QString elsewhere = sound + ".coming";
    for (const bool isComing : {true, false}) {
        SCOPED_TRACE(isComing);
        history->clearStepQuestion();
        auto page = open(homework());
        ASSERT_TRUE(studies(*page, [&] { return page->sentence() == 2; }));
        end(*page);
        ASSERT_TRUE(QFile::rename(sound, elsewhere));
        if (isComing)
            ComingFiles::instance().add(sound);
        page = open(homework());
        EXPECT_EQ(notice().isEmpty(), isComing);
        clock.advance(10'000);
        EXPECT_EQ(recorded(), "0:1 1:1");
        ASSERT_TRUE(QFile::rename(elsewhere, sound));
        if (isComing)
            ComingFiles::instance().settle(sound);
        else
            page->soundPlayControl();
        EXPECT_TRUE(page->isAsking());
        EXPECT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    }
}

TEST_F(SentenceListening, ASoundThatNeverComesCostsNobodyTheStep)
{
    study->currentContents()->setStudyUnit(loadScripts(academy, {0, 0}));
    text->kxTexts = linesOf({});
    const auto &scripts = study->currentContents()->studyUnit().scriptList();
    const QString atAcademy = academy.filesFolder() + scripts.first()->mp3ServerPath;
    QDir().mkpath(QFileInfo(atAcademy).path());
    QFile::rename(sound, atAcademy);
    AppGlobalInfos::getInstance().setDownloadSeverInfo(academy.serverInfo());
    ComingFiles::instance().add(scripts.first()->mp3LocalPath);

    const auto page = open(homework());
    ComingFiles::instance().settle(scripts.first()->mp3LocalPath);
    clock.advance(2000);
    EXPECT_FALSE(notice().isEmpty()) << "it was waited for in vain";
    ASSERT_TRUE(waitUntil([&] { return QFile::exists(scripts.first()->mp3LocalPath); })) << "it is fetched again";
    page->soundPlayControl();
    ASSERT_TRUE(studies(*page, [&] { return page->sentence() == 1; }));
    EXPECT_FALSE(notice().isEmpty()) << "nobody has the second one";
    EXPECT_EQ(recorded(), "0:1");
    ASSERT_TRUE(waitUntil([&] {
        page->soundPlayControl();
        return notice().isEmpty();
    }));
    EXPECT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    EXPECT_EQ(history->progressRate(), 100);
}

TEST_F(SentenceListening, AnAnswerDrownsNoFirstWord)
{
    giveEffect("Answer.mp3");
    for (const int answeredAfter : {800, 2000}) {
        history->clearStepQuestion();
        const auto page = open();
        ASSERT_TRUE(asks(*page));
        clock.advance(answeredAfter);
        answer(*page);
        EXPECT_TRUE(beginsAlone("text.mp3", journal)) << answeredAfter;
    }
}

TEST_F(SentenceListening, ATextForReadingSoundsInOnePieceUnlessItAsks)
{
    text->contentsEntity->studyTypeCode = "TR";
    const auto page = open({.caption = "KR"});
    clock.advance(800);
    EXPECT_EQ(page->sentence(), 1) << "the next sentence shows a little earlier";
    ASSERT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    EXPECT_EQ(played(), "0-4");
    EXPECT_EQ(recorded(), "0:1 1:1 2:1 3:1");

    page->selectCaption("EN");
    page->studyAgain();
    ASSERT_TRUE(asks(*page));
    const int asked = page->sentence();
    clock.advance(5000);
    EXPECT_EQ(page->sentence(), asked);
    EXPECT_EQ(played(), QStringLiteral("0-4 0-%1").arg(asked + 1));
    answer(*page);
    EXPECT_TRUE(studies(*page, [&] { return page->isFinished(); }));
}

TEST_F(SentenceListening, ATextForReadingIsHeardLineByLineWhereItsSoundHasAnotherOrder)
{
    text->contentsEntity->studyTypeCode = "TR";
    const auto hears = [&](const QStringList &times) {
        for (int line = 0; line < times.size(); ++line)
            text->kxTexts.at(line)->parseTime(times.at(line));
        const auto page = open({.caption = "KR"});
        const auto former = played().size();
        EXPECT_TRUE(studies(*page, [&] { return page->isFinished(); }));
        return played().mid(former).trimmed();
    };
    EXPECT_EQ(hears({"0,1", "1,2", "2,3", ","}), "0-3") << "nobody hears the last line, nor the rest of the file";
    EXPECT_EQ(hears({"0,1", ",", "1,2", "2,3"}), "0-1 1-3");
    EXPECT_EQ(hears({"2,3", "0,1", "3,4", "1,2"}), "2-3 0-1 3-4 1-2");
    EXPECT_EQ(hears({"0,1", "1,3", "1,3", "3,4"}), "0-4") << "two lines are heard at once";
}

TEST_F(SentenceListening, WhatItsSoundLacksTakesItsTime)
{
    text->kxTexts = linesOf({"It snows.", "We run home.", "Now it melts.", "Bye."}, 3); // in a sound of 8 s
    for (const QString type : {"RD", "TR"}) {
        SCOPED_TRACE(type.toStdString());
        text->contentsEntity->studyTypeCode = type;
        history->clearStepQuestion();
        const auto page = open(homework());
        ASSERT_TRUE(studies(*page, [&] { return page->sentence() == 3; }));
        EXPECT_FALSE(page->isAsking());
        clock.advance(2900);
        EXPECT_LT(history->progressRate(), 100);
        clock.advance(200);
        EXPECT_TRUE(page->isFinished());
    }
}

TEST_F(SentenceListening, ATextForReadingGoesOnWithoutItsLastEndOrItsSound)
{
    text->contentsEntity->studyTypeCode = "TR";
    text->kxTexts.last()->setEndTime(0);
    auto page = open({.caption = "KR"});
    clock.advance(7000);
    EXPECT_EQ(page->sentence(), 3);
    EXPECT_FALSE(page->isFinished());
    ASSERT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    EXPECT_EQ(played(), "0-8");

    QFile damaged(sound);
    ASSERT_TRUE(damaged.open(QIODevice::WriteOnly | QIODevice::Truncate) && damaged.write("no sound") > 0);
    damaged.close();
    page = open({.caption = "KR"});
    clock.advance(2500);
    EXPECT_EQ(page->sentence(), 2) << "each sentence takes its own time";
}

TEST_F(SentenceListening, ALastSentenceWithoutItsEndIsHeardAlsoWhenItsSoundCameAfterThePage)
{
    text->kxTexts.last()->setEndTime({});
    for (const QString type : {"RD", "TR"}) {
        text->contentsEntity->studyTypeCode = type;
        history->clearStepQuestion();
        ASSERT_TRUE(QFile::rename(sound, sound + ".coming"));
        ListeningPage page(homework());
        page.setStudyStepEntity(text);
        page.setLearningStepHistory(history);
        ASSERT_TRUE(QFile::rename(sound + ".coming", sound));
        page.startStudy();
        ASSERT_TRUE(studies(page, [&] { return page.isFinished(); }));
        EXPECT_TRUE(played().endsWith("3-8")) << type.toStdString();
    }
}

TEST_F(SentenceListening, SentencesComeFromTheScriptsOrThereAreNone)
{
    study->currentContents()->setStudyUnit(loadScripts(academy, {0, 0}));
    text->kxTexts = linesOf({});
    open();
    EXPECT_EQ(history->selectedQuestCount, 2);
    EXPECT_EQ(ends, 0);

    study->currentContents()->setStudyUnit(std::make_unique<KXStudyUnit>());
    const auto page = open(homework());
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(history->progressRate(), 0);
    PageWindow window(*page); // nothing else is left, and the learner stays
    EXPECT_FALSE(window.shows("imgPlay") || window.shows("ibeRePlay"));
    window.pressIn("ibeMove");
    EXPECT_EQ(ends, 2);
}

TEST_F(SentenceListening, ASentenceThatNobodyHearsAsksNothing)
{
    text->kxTexts.first()->parseTime(",");
    for (int seed = 0; seed < 20; ++seed) {
        Chance::seed(seed);
        EXPECT_FALSE(open()->isAsking());
    }
}

TEST_F(SentenceListening, OneSentenceInThreeAsksForAWordWorthIt)
{
    const QStringList texts{"The cat, I see!", "Tom is a well-known dog.", "It's in the box.", "We run.", "It flies.",
        "She sings.", "He is."};
    const QStringList good{"cat", "see", "well-known", "dog", "box", "run", "flies", "sings"};
    for (int seed = 0; seed < 50; ++seed) {
        Chance::seed(seed);
        WordQuestions questions(texts);
        QList<int> asked;
        for (int sentence = 0; sentence < 6; ++sentence) {
            const auto question = questions.ask(sentence, true);
            if (!question)
                continue;
            asked.append(sentence / 3);
            EXPECT_TRUE(good.contains(question->answer)) << question->answer.toStdString();
            EXPECT_EQ(texts.at(sentence).split(' ').at(question->word).left(question->answer.size()), question->answer);
            EXPECT_EQ(question->choices.size(), 2);
            EXPECT_NE(question->choices.first(), question->choices.last());
            questions.answered();
        }
        EXPECT_EQ(asked, (QList{0, 1}));

        questions.stoppedAt(5);
        EXPECT_FALSE(questions.ask(0, true) || questions.ask(2, true) || questions.ask(5, false));
        EXPECT_TRUE(questions.ask(5, true));
        EXPECT_FALSE(WordQuestions({"go", "go", "go!"}).ask(2, true)) << "there is no other word";
    }
}

TEST_F(SentenceListening, IsPlayedByItsButtons)
{
    const auto page = open();
    PageWindow window(*page);
    ASSERT_TRUE(asks(*page));
    EXPECT_TRUE(window.shows("blank"));
    const auto right = page->choices().indexOf(page->question()->answer);
    window.pressIn("choice" + QString::number(1 - right));
    EXPECT_TRUE(page->isAsking());
    window.pressIn("choice" + QString::number(right));
    EXPECT_FALSE(page->isAsking());
    EXPECT_FALSE(window.shows("blank"));
    window.pressIn("imgPlay");
    EXPECT_FALSE(page->isPlaying());
    window.pressIn("ibeSound");
    EXPECT_TRUE(page->isPlaying());
    ASSERT_TRUE(studies(*page, [&] { return page->sentence() == 3; }));
    window.pressIn("word");
    EXPECT_EQ(command, SPGCommandEnums::SearchWord);
    window.pressIn("ibeStop");
    EXPECT_EQ(page->sentence(), 0);
    window.pressIn("imgPlay");
    ASSERT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    window.pressIn("ibeRePlay");
    EXPECT_EQ(page->sentence(), 0);
    ASSERT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    window.pressIn("ibeMove");
    EXPECT_EQ(ends, 1);
}

TEST_F(SentenceListening, WaitsWhileItsTextIsPrinted)
{
    text->contentsEntity->categoryCode = "AP";
    text->contentsEntity->subCategoryCode = "APJR";
    const auto page = open({.caption = "EK"});
    PageWindow window(*page);
    clock.advance(500);
    window.pressIn("btn_print");
    EXPECT_TRUE(window.shows("btn_printList"));
    clock.advance(10'000);
    EXPECT_EQ(page->sentence(), 0);
    window.pressIn("btn_print");
    EXPECT_FALSE(window.shows("btn_printList"));
    EXPECT_TRUE(studies(*page, [&] { return page->isFinished(); }));
    EXPECT_EQ(played(), "0-1 1-1 1-2 2-3 3-4") << "from where it stopped";
}

TEST_F(SentenceListening, BesideWebAnimationsTheLearnerMovesAsHeLikes)
{
    text->flashList.put("story", "story.html");
    text->contentsEntity->studyType = StudyTypeEnum::MFX;
    const auto page = open<FlashListeningPage>(ListeningSettings::ofAnimated(LearningOptions()));
    EXPECT_EQ(page->captions(), (QStringList{"EN", "BL"}));
    PageWindow window(*page);
    ASSERT_TRUE(asks(*page));
    const int asked = page->sentence();
    answer(*page);
    const int points = history->kxPoint();
    page->nextSentence();
    EXPECT_EQ(page->sentence(), asked + 1);
    clock.advance(600);
    EXPECT_EQ(page->sentence(), asked + 1) << "the answer has led on already";
    for (int back = 0; back < 5; ++back)
        page->previousSentence();
    EXPECT_EQ(page->sentence(), 0);
    ASSERT_TRUE(asks(*page));
    const bool isRetry = history->isDoneQuest(QString::number(page->sentence()));
    answer(*page);
    EXPECT_EQ(history->kxPoint(), points + 2);
    EXPECT_EQ(history->getStepQuestion(QString::number(page->sentence()))->firstAnswer()->retryKXpoint(), 2 * isRetry);

    window.pressIn("btnFlash");
    const int seen = page->sentence();
    clock.advance(10'000);
    EXPECT_EQ(page->sentence(), seen);
    window.pressIn("btnQuestion");
    EXPECT_TRUE(page->isPlaying());
    EXPECT_TRUE(studies(*page, [&] { return page->isFinished(); }));
}
