#include "pages/scriptdictation/DictationScriptSentenceMobilePage.h"
#include "records/StepAnswers.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/StagedPage.h"
#include "study/TestScripts.h"

using scriptdictation::DictationSettings;
using scriptdictation::SentenceMobileControl;
using Page = scriptdictation::DictationScriptSentenceMobilePage;

namespace
{

/// Two scripts. All words are blanks but for the shortest.
struct ScriptDictation : PageTest {
    ScriptDictation()
    {
        study->currentContents()->setStudyUnit(loadScripts(academy, {1, 1}));
        write(0, {"It rains.", "I see a cat."});
        write(1, {"She runs home."});
    }
    void write(int script, const QStringList &sentences) const
    {
        unit().scriptList().at(script)->kxTextListDictation = linesOf(sentences);
        unit().scriptList().at(script)->mp3LocalPath = makeSound("script.mp3", 5000);
    }
    static KXTextList linesOf(const QStringList &sentences)
    {
        KXTextList lines;
        for (const QString &sentence : sentences) {
            auto line = std::make_shared<KXText>();
            line->setTextEN(sentence);
            line->setStartTime(double(lines.size()));
            line->setEndTime(double(lines.size()) + 1);
            lines.append(line);
        }
        return lines;
    }
    std::unique_ptr<Page> open(DictationSettings settings)
    {
        settings.blankPercent = 100;
        study->learningOptions().optionType =
            settings.isHomework ? LearningOptions::HomeworkLearningOption : LearningOptions::ClassLearningOption;
        auto page = std::make_unique<Page>(settings);
        page->setStepCode("LIDTSS");
        page->setLearningStepHistory(study.history("LIDTSS"));
        QObject::connect(page.get(), &Page::earned, [this](int points) { earned.append(points); });
        follow(*page);
        page->startStudy();
        return page;
    }
    KXStudyUnit &unit() const { return study->currentContents()->studyUnit(); }
    bool comesTo(const Page &page, Page::Phase phase)
    {
        return clock.advanceUntil([&] { return page.phase() == phase; }, 20'000);
    }

    /// Picks a word for the blank that is open; false when none is.
    static bool answer(Page &page, bool isRight = true)
    {
        for (int row = 0; row < page.rows().size(); ++row) {
            SentenceMobileControl &sentence = *page.rows().at(row);
            if (sentence.choices().isEmpty())
                continue;
            EXPECT_EQ(sentence.choices().size(), 4);
            const auto right = sentence.choices().indexOf(sentence.answer());
            EXPECT_GE(right, 0) << qPrintable(sentence.choices().join(' '));
            page.choose(row, int(isRight ? right : (right + 1) % 4));
            return true;
        }
        return false;
    }
    /// Each sentence with its points, how it was cleared and at which hearing: "0.1:20T1".
    QString recorded() const
    {
        QStringList records;
        for (const auto &question : study.history("LIDTSS")->stepQuestions().values()) {
            const auto &answer = dynamic_cast<const DictationScriptSentenceUserAnswer &>(*question->firstAnswer());
            records.append(question->qId + ':' + QString::number(answer.kxLearingPoint()) + answer.isclearSentence
                + QString::number(answer.userPassCount));
        }
        return records.join(' ');
    }

    TestAcademy academy;
    const TestStudy study{"MLIDTSS MLIDTSS/LIDTSS", StudyTypeEnum::LC};
    QList<int> earned;
};

} // namespace

TEST_F(ScriptDictation, WhatIsWrongInAScriptIsAskedAgainSentenceBySentence)
{
    const auto page = open({.isHomework = true});
    EXPECT_EQ(page->phase(), Page::Opening);
    page->start(); // too early
    ASSERT_TRUE(comesTo(*page, Page::Ready));
    page->start();
    answer(*page); // It
    answer(*page); // rains
    answer(*page); // see
    answer(*page, false); // cat
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    page->submit();
    EXPECT_EQ(page->userRate(), 75);
    EXPECT_EQ(page->result(), "PASS");
    page->openBlank(1, 0);
    EXPECT_FALSE(answer(*page));
    EXPECT_EQ(recorded(), "0.0:20F1") << "also when the machine is switched off now";

    page->nextPage();
    EXPECT_EQ(page->sentence(), 1);
    answer(*page, false);
    answer(*page, false);
    answer(*page, false);
    EXPECT_FALSE(answer(*page)) << "who guesses has to wait";
    clock.advance(3000);
    EXPECT_TRUE(answer(*page));
    EXPECT_EQ(page->phase(), Page::Finished);
    EXPECT_EQ(recorded(), "0.0:20F1 0.1:5T1");
    EXPECT_EQ(earned, (QList{20, 5}));
    EXPECT_EQ(study.history("LIDTSS")->kxPoint(), 25) << "nothing was recorded twice";
    EXPECT_EQ(page->userRate(), 100);
    page->nextStudy();
    EXPECT_EQ(ends, 1);

    end(*page);
    unit().currentScriptIndex = 1;
    SPGCommand next(SPGCommandEnums::ScriptNext);
    page->runCommand(next); // the next script comes on the same page
    EXPECT_EQ(page->phase(), Page::Ready);
    page->start();
    for (int i = 0; i < 3; ++i)
        answer(*page);
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    page->submit();
    EXPECT_EQ(page->result(), "PERFECT");
    EXPECT_EQ(page->rows().first()->blankCount(), 0) << "it is read as it is written";
    EXPECT_EQ(recorded(), "0.0:20F1 0.1:5T1 1.0:20F1");
    EXPECT_EQ(study.history("LIDTSS")->progressRate(), 100);
}

TEST_F(ScriptDictation, WhoHasHeardAScriptOftenEnoughPasses)
{
    const auto page = open({.passCount = 2});
    page->skipOpening();
    page->start();
    answer(*page, false);
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    page->submit();
    EXPECT_EQ(page->result(), "FAIL");
    page->rePlayPage();
    EXPECT_FALSE(answer(*page)) << "now the learner picks what to change";
    page->openBlank(0, 0);
    answer(*page);
    EXPECT_FALSE(answer(*page));
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    page->submit();
    EXPECT_EQ(page->result(), "PASS");
    end(*page);
    EXPECT_EQ(recorded(), "") << "no sentence was right";
}

TEST_F(ScriptDictation, AHomeworkThatWasLeftGoesOnWhereSentencesAreMissing)
{
    auto page = open({.isHomework = true});
    page->skipOpening();
    page->start();
    answer(*page);
    answer(*page);
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    page->hearAgain();
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    page->submit();
    ASSERT_EQ(page->result(), "PASS");
    end(*page); // behind the panel
    end(*page);
    EXPECT_EQ(recorded(), "0.0:20F2");

    unit().currentScriptIndex = 1;
    page = open({.isHomework = true});
    EXPECT_EQ(page->walk()->index(), 0);
    page->skipOpening();
    page->start();
    EXPECT_EQ(page->phase(), Page::Testing);
    EXPECT_EQ(page->sentence(), 1);
    while (answer(*page)) { }
    EXPECT_EQ(recorded(), "0.0:20F2 0.1:20T0");
    EXPECT_EQ(page->userRate(), 50) << "with which it was passed";
    EXPECT_EQ(page->property("listeningCount").toInt(), 2);
    EXPECT_EQ(ends, 0);
    end(*page);

    page = open({.isHomework = true});
    EXPECT_EQ(page->walk()->index(), 1);
    page->start();
    for (int i = 0; i < 3; ++i)
        answer(*page);
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    page->submit();
    end(*page);
    page = open({.isHomework = true});
    EXPECT_EQ(ends, 1) << "nothing is left to ask";
}

TEST_F(ScriptDictation, SentencesAreRepeatedAndPlayedUntilTheyAreComplete)
{
    const auto page = open({.isScriptStudy = false, .repeatCount = 2});
    page->start();
    EXPECT_EQ(page->phase(), Page::Testing);
    answer(*page);
    answer(*page);
    EXPECT_EQ(page->sentence(), 0) << "once more";
    EXPECT_EQ(recorded(), "");
    answer(*page, false);
    answer(*page);
    page->nextSentence();
    EXPECT_EQ(page->sentence(), 1);
    page->nextSentence(); // there is none
    page->previousSentence();
    EXPECT_EQ(page->sentence(), 0);
    answer(*page);
    answer(*page);
    answer(*page);
    EXPECT_EQ(recorded(), "0.0:8T0");
    EXPECT_EQ(page->sentence(), 1);
    while (answer(*page)) { }
    EXPECT_EQ(page->phase(), Page::Finished) << "the last one is not repeated";
    EXPECT_EQ(recorded(), "0.0:8T0 0.1:10T0");

    end(*page); // no other step is left
    page->studyAgain();
    page->start();
    while (answer(*page)) { }
    EXPECT_EQ(recorded(), "0.0:8T0 0.1:10T0");
    EXPECT_EQ(study.history("LIDTSS")->kxPoint(), 38) << "with the points for a retry";
    page->studyAgain();
    page->start();
    for (int wrong = 0; wrong < 3; ++wrong)
        answer(*page, false);
    end(*page);
    clock.advance(5000);
    EXPECT_FALSE(answer(*page)) << "nothing goes on once it has ended";
}

TEST_F(ScriptDictation, NoEffectDrownsTheFirstWordWhenASentenceIsRepeated)
{
    giveEffect("Wrong.mp3");
    unit().scriptList().first()->mp3LocalPath = giveSound(3000);
    const SoundJournal journal;
    const auto page = open({.isScriptStudy = false});
    page->start();
    clock.advance(2500);
    answer(*page, false);
    EXPECT_TRUE(beginsAlone("text.mp3", journal));
}

TEST_F(ScriptDictation, WithoutAnythingToAskItLeadsOn)
{
    write(0, {"Hello!", "I - a"});
    const auto page = open({.isHomework = true});
    page->skipOpening();
    page->start();
    EXPECT_EQ(page->phase(), Page::Finished);
    EXPECT_EQ(recorded(), "0.0:20F0 0.1:20F0");

    write(1, {});
    unit().currentScriptIndex = 1;
    SPGCommand next(SPGCommandEnums::ScriptNext);
    page->runCommand(next);
    page->start();
    EXPECT_EQ(page->phase(), Page::Finished);
}

TEST_F(ScriptDictation, ATitleIsReadAndWhatTheSoundLacksGuessedForNothing)
{
    KXScript &script = *unit().scriptList().first();
    script.kxTextListDictation.first()->isCanPlay = false;
    script.mp3LocalPath.clear();
    const auto page = open({.isScriptStudy = false, .isHomework = true});
    page->start();
    EXPECT_EQ(page->sentence(), 1);
    answer(*page, false);
    while (answer(*page)) { }
    EXPECT_EQ(recorded(), "0.1:20T0 0.0:20T0");
}

TEST_F(ScriptDictation, AsksTheLinesOfAContentsWithoutScripts)
{
    const TestStudy reading("MDC MLIDTST/LIDTST");
    const auto data = std::make_shared<DefaultStudyInfo>();
    data->kxTexts = linesOf({"It rains.", "She runs home."});
    Page page({.isScriptStudy = false, .isHomework = true, .blankPercent = 100});
    page.setStepCode("LIDTST");
    page.setStudyStepEntity(data);
    page.setLearningStepHistory(reading.history("LIDTST"));
    page.startStudy();
    page.start();
    answer(page);
    answer(page);
    EXPECT_EQ(reading.history("LIDTST")->progressRate(), 50);
    EXPECT_EQ(reading.history("LIDTST")->lastQuestId(), "0");
    EXPECT_EQ(page.sentence(), 1);
    while (answer(page)) { }

    data->kxTexts.removeLast();
    page.setLearningStepHistory(reading.history("LIDTST"));
    EXPECT_EQ(reading.history("LIDTST")->progressRate(), 100) << "the text has become shorter";
    EXPECT_EQ(reading.history("LIDTST")->maxKXPoint, 40);
}

TEST_F(ScriptDictation, NoSignTellsARightChoice)
{
    write(0, {"“Wait, teacher!” It’s a well-known film: see it.", "It begins at 7:00, I think."});
    const auto page = open({.isScriptStudy = false});
    page->start();
    QStringList right;
    do {
        for (const SentenceMobileControl *row : page->rows()) {
            EXPECT_TRUE(row->choices().filter(QRegularExpression("[“”’,.!]")).isEmpty())
                << row->choices().join(' ').toStdString();
            right.append(row->answer());
        }
    } while (answer(*page));
    right.removeAll({});
    EXPECT_EQ(right.join(' '), "Wait teacher It's well-known film: see it It begins at 7:00 think");
}

TEST_F(ScriptDictation, AQuickSecondPressFillsNoOtherBlank)
{
    const auto page = open({.isScriptStudy = false});
    StagedPage window(*page);
    page->start();
    clock.advance(500);
    const SentenceMobileControl &sentence = *page->rows().first();
    const QString choice = "choice" + QString::number(sentence.choices().indexOf(sentence.answer()) + 1);
    window.pressIn(choice);
    window.pressIn(choice);
    EXPECT_EQ(sentence.blankCount(), 1);
    EXPECT_EQ(sentence.wrongCount, 0);
}

TEST_F(ScriptDictation, IsPlayedByItsButtons)
{
    const auto page = open({});
    PageWindow window(*page);
    window.pressIn("btnSkip");
    EXPECT_FALSE(window.shows("grpClickWarning"));
    clock.advance(10'000);
    EXPECT_TRUE(window.shows("grpClickWarning"));
    window.pressIn("btnStart");
    EXPECT_FALSE(window.shows("grpClickWarning"));
    window.pressIn("choice1");
    EXPECT_FALSE(page->rows().first()->picks().first().isEmpty());
    window.pressIn("btnCloseChoices");
    EXPECT_FALSE(window.shows("choice1"));
    window.pressIn("btnPlay");
    clock.advance(60'000);
    EXPECT_EQ(page->phase(), Page::Listening) << "it waits";
    window.pressIn("btnPlay");
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    window.pressIn("btnReplay");
    ASSERT_TRUE(comesTo(*page, Page::Heard));
    window.pressIn("pcbBlankRate");
    EXPECT_TRUE(window.item("pcbBlankRate")->property("isSpread").toBool());
    window.pressIn("btnSubmit");
    EXPECT_FALSE(window.item("pcbBlankRate")->property("isSpread").toBool());
    window.pressIn("btnResult");
    EXPECT_EQ(page->phase(), Page::Listening);
}

TEST_F(ScriptDictation, TakesItsNumbersFromTheOptions)
{
    constexpr auto Script = StudyStepCodeEnum::DictationScrSent;
    constexpr auto Sentence = StudyStepCodeEnum::DictationSentence;
    LearningOptions options(LearningOptions::HomeworkLearningOption);
    EXPECT_EQ(DictationSettings::ofScripts(options).blankPercent, 35);
    options.addOptions(value(Script), {});
    options.setOption(Script, "script_blank_rate", "20");
    options.setOption(Script, "pass_rate", "300");
    options.setOption(Script, "pass_cnt", "0");
    EXPECT_EQ(DictationSettings::ofScripts(options).blankPercent, 20);
    EXPECT_EQ(DictationSettings::ofScripts(options).passRate, 100);
    EXPECT_EQ(DictationSettings::ofScripts(options).passCount, 3);
    options.setOption(Script, "script_blank_rate_sb", "SB");
    EXPECT_EQ(DictationSettings::ofScripts(options).blankPercent, DictationSettings::KeyWords);
    options.setOption(Sentence, "sentence_blank_rate", "80");
    options.setOption(Sentence, "repeat_cnt_mid", "3");
    EXPECT_EQ(DictationSettings::ofSentences(options).blankPercent, 80);
    EXPECT_EQ(DictationSettings::ofSentences(options).repeatCount, 3);
    options.optionType = LearningOptions::ClassLearningOption;
    EXPECT_EQ(DictationSettings::ofSentences(options).blankPercent, 40);
}
