/*
 * Checks two ways of translating a text sentence by sentence: picking one of five choices and
 * typing. The fixture holds the text, the history and the last command sent, opens either page on
 * them and steers it by the clock, since choices are taken only after the sentence has been heard.
 * Pages opened one after another share the history and so go on where the last one stopped. Other
 * tests try the dealing of choices and the measuring of typed texts without a page, and some work
 * through a window with keys, touches and an input method.
 */
#include "controls/EffectKXPointLogic.h"
#include "foundation/Chance.h"
#include "globals/AppGlobalInfos.h"
#include "media/SoundJournal.h"
#include "pages/translation/TranslationChoices.h"
#include "pages/translation/TranslationPage.h"
#include "pages/translation/TranslationPageNew.h"
#include "records/StepAnswers.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/StagedPage.h"
#include "support/TestSounds.h"

#include <QDir>
#include <QGuiApplication>
#include <QInputMethodEvent>

using namespace translation;

namespace
{

// Wrong choices are taken off the points of the right one: two of them leave 20 - 5 - 5 = 10.
constexpr TranslationSettings Homework{.isHomework = true, .rightPoints = 20, .wrongPoints = -5};

/// A text whose sentences take a second each.
struct Translation : PageTest {
    Translation()
    {
        text->contentsEntity = study->currentContents()->contentsEntity();
        text->contentsEntity->studyTypeCode = "RD";
        text->contentsEntity->mp3URL = {"/data/text.mp3"};
        // The second line has no translation and is skipped. Recorded IDs are places in the text,
        // 0, 2 and 3, while sentence() counts what is asked, 0, 1 and 2.
        giveText({"It snows.|눈이 와요.", "Untranslated.|", "We run home.|우리는 집으로 달려가요. ", "Bye.|잘 가."});
    }
    // Keeps the translations in the order in which they are asked, so that sentence() is an index
    // into them. They are trimmed because the choices are compared without outer blanks. A page
    // opened later gets the changed text, as the entity stays the same.
    void giveText(const QStringList &sentences)
    {
        text->kxTexts = linesOf(sentences);
        translations.clear();
        for (const auto &line : std::as_const(text->kxTexts)) {
            if (!line->textKR().isEmpty())
                translations.append(line->textKR().trimmed());
        }
    }
    template <class Page = TranslationPage, class Settings = TranslationSettings>
    std::unique_ptr<Page> open(const Settings &settings = {})
    {
        auto page = std::make_unique<Page>(settings);
        page->setStudyStepEntity(text);
        page->setLearningStepHistory(history);
        page->listen(SPGCommandEvent::SPGCommands, page.get(),
            [this](const SPGCommandEvent &event) { command = event.command.commandEnums; });
        // Listening and following come before the start, because a text with nothing to ask ends
        // the step within startStudy.
        follow(*page);
        page->startStudy();
        return page;
    }
    /// Once the sentence has been heard.
    void choose(TranslationPage &page, bool isRight = true)
    {
        // A choice made too early is ignored, so the page has to be ready first; a second of sound
        // fits well into the three seconds allowed.
        ASSERT_TRUE(clock.advanceUntil([&] { return page.isChoosing(); }, 3000));
        page.choose(choiceOf(page, isRight));
    }
    // Finds the first choice that is right, or the first that is wrong, and gives -1 when there is
    // none. It has to be asked anew after a wrong choice, which brings others.
    int choiceOf(const TranslationPage &page, bool isRight = true) const
    {
        for (int i = 0; i < page.choices().size(); ++i) {
            if ((page.choices().at(i) == translations.at(page.sentence())) == isRight)
                return i;
        }
        return -1;
    }
    /// What is recorded, by the IDs: "0:T20 2:F10".
    QString recorded() const
    {
        QStringList answers;
        for (const auto &question : history->stepQuestions().values())
            answers.append(question->qId + ':' + question->firstAnswer()->correct
                + QString::number(question->firstAnswer()->kxpoint()));
        return answers.join(' ');
    }

    const TestStudy study{"MTR MTRLT/TRLT"};
    // Members are made in the order they are declared, so the history has to stand below the study
    // it comes from.
    const std::shared_ptr<LearningStepHistory> history = study.history("TRLT");
    const std::shared_ptr<DefaultStudyInfo> text = std::make_shared<DefaultStudyInfo>();
    const QString sound = giveSound(8000);
    const SoundJournal journal;
    QStringList translations;
    std::optional<SPGCommandEnums> command;
};

} // namespace

TEST_F(Translation, EachWrongChoiceOfAHomeworkCostsPointsAndBringsOthers)
{
    const auto page = open(Homework);
    EXPECT_EQ(history->selectedQuestCount, 3) << "what has no translation is not asked";
    EXPECT_EQ(history->maxKXPoint, 60);
    page->choose(0);
    // 900 ms is still within the first sentence, which takes a second.
    clock.advance(900);
    page->choose(0);
    EXPECT_EQ(page->picked(), -1) << "first it is heard";

    choose(*page, false);
    // The wrong choice is still being shown, so even the right one is not taken until others have
    // been dealt.
    page->choose(choiceOf(*page));
    EXPECT_FALSE(page->isRight()) << "one choice at a time";
    choose(*page, false);
    choose(*page);
    EXPECT_TRUE(page->isRight());
    EXPECT_EQ(recorded(), "0:F10");
    // After a right choice the page moves on by itself within this time.
    clock.advance(1300);
    choose(*page);
    clock.advance(1300);
    choose(*page);
    EXPECT_TRUE(page->isFinished());
    EXPECT_EQ(recorded(), "0:F10 2:T20 3:T20");
    EXPECT_EQ(command, SPGCommandEnums::CompleteAnimation);

    // A repeated study asks the same sentences but leaves marks and points alone, even after a
    // wrong choice.
    page->studyAgain();
    choose(*page, false);
    choose(*page);
    EXPECT_EQ(recorded(), "0:F10 2:T20 3:T20") << "the first answer stays";
    EXPECT_EQ(ends, 0);
    page->nextStudy();
    EXPECT_EQ(ends, 1);
}

TEST_F(Translation, GoesOnWhereTheLearnerLeft)
{
    auto page = open(Homework);
    choose(*page);
    // The move to the next sentence is still pending here. Ending has to cancel it, and ending
    // twice has to do no harm: half a minute later nothing has moved, sounded or reminded.
    end(*page); // before the next sentence
    end(*page);
    clock.advance(30'000);
    EXPECT_EQ(page->sentence(), 0);
    EXPECT_FALSE(page->isPlaying() || page->reminder()->isShown());

    // What was answered goes by its ID, so the first sentence counts as done although its words
    // are new. The last line is gone, and one more answer completes the step.
    giveText({"New.|새로운 것.", "Untranslated.|", "We run home.|우리는 집으로 달려가요."});
    page = open(Homework);
    EXPECT_EQ(page->sentence(), 1);
    choose(*page);
    EXPECT_EQ(history->progressRate(), 100);
    // The new page is started before the assignment drops the former one, so for a moment both
    // exist.
    page = open();
    EXPECT_EQ(page->sentence(), 0) << "who has done all begins anew";

    giveText({"Untranslated.|"});
    open();
    EXPECT_EQ(ends, 1) << "there is nothing to ask";
}

TEST_F(Translation, ByHimselfTheLearnerMovesAsHeLikes)
{
    const auto page = open();
    choose(*page);
    // The learner is quicker than the page: its own move must not follow his, or he would be at
    // sentence 2 after the wait.
    page->nextSentence(); // before it comes by itself
    clock.advance(1300);
    EXPECT_EQ(page->sentence(), 1);
    page->previousSentence();
    // A wrong choice in a sentence that was right before leaves its T. New choices would come
    // after a moment, but by then another sentence is shown and must keep its own.
    choose(*page, false);
    page->nextSentence();
    clock.advance(1100);
    EXPECT_EQ(page->sentence(), 1) << "other choices belong to their sentence";
    page->nextSentence();
    page->nextSentence();
    EXPECT_TRUE(page->isFinished());
    // Sentences passed without a choice are listed with N.
    EXPECT_EQ(recorded(), "0:T5 2:N5 3:N5");
}

TEST_F(Translation, WaitsAsLongAsASoundThatIsMissing)
{
    QFile::remove(sound);
    auto page = open();
    // Without a file there is no end of sound to wait for, so the length of the sentence in the
    // text serves: not at 900 ms, but at 1100.
    clock.advance(900);
    EXPECT_FALSE(page->isChoosing());
    clock.advance(200);
    EXPECT_TRUE(page->isChoosing());
    clock.advance(20'000);
    EXPECT_TRUE(page->reminder()->isShown());

    text->contentsEntity->studyType = StudyTypeEnum::WritingStudy;
    page = open();
    EXPECT_TRUE(page->isChoosing()) << "there is no sound";
}

TEST_F(Translation, ChoicesAreMadeOfTheText)
{
    const QStringList texts{"나는 학교에 간다", "그는 사과를 먹었다", "우리는 집에서 책을 읽는다", "눈이 온다"};
    const QString &right = texts.first();
    // A variant has as many words as the right text and differs in just one of them. The second
    // other text has three words too but shares none, so it is not taken for a variant. value()
    // gives an empty word beyond the end, which keeps longer choices from reading out of range.
    const auto isVariant = [&](const QString &choice) {
        const QStringList words = choice.split(' '), own = right.split(' ');
        int other = 0;
        for (int i = 0; i < words.size(); ++i)
            other += words.at(i) != own.value(i);
        return words.size() == own.size() && other == 1;
    };
    // Dealing is left to chance, so the rules are tried with many seeds; a fixed seed makes a
    // failure come again.
    for (int seed = 0; seed < 100; ++seed) {
        Chance::seed(seed);
        const KXTextList lines =
            linesOf({"1|" + texts.at(0), "2|" + texts.at(1), "3|" + texts.at(2), "4|" + texts.at(3)});
        const TranslationChoices dealt(*lines.first(), lines);
        const QStringList choices = dealt.deal(true);
        EXPECT_EQ(choices.size(), 5);
        EXPECT_EQ(choices.count(right), 1);
        // One right text, two variants and so two other choices make the five.
        EXPECT_EQ(std::count_if(choices.begin(), choices.end(), isVariant), 2) << choices.join('/').toStdString();
        EXPECT_EQ(dealt.deal(false).count(right), 1);
        // nothing else to choose from
        const KXTextList alone = linesOf({"Yes|네"});
        // With no other text the right one fills all five places, so that there is still something
        // to choose. One other text is enough for it to appear just once.
        EXPECT_EQ(TranslationChoices(*alone.first(), alone).deal(false).count("네"), 5);
        const KXTextList two = linesOf({"Yes.|네.", "No.|아니요."});
        EXPECT_EQ(TranslationChoices(*two.first(), two).deal(false).count("네."), 1);
    }
}

TEST_F(Translation, NoWrongChoiceTranslatesTheSentenceAsWell)
{
    // The first two lines differ only in the mark after the same English words, so the second
    // translation is right as well. The third differs from that by a comma. Putting a single word
    // of the others into the right text could also make such a sentence, and that must not be
    // offered either.
    const KXTextList lines = linesOf({"I'm sorry.|정말 미안해 친구야.", "I'm sorry!|정말 죄송해요 친구야.",
        "Excuse me.|정말 죄송해요, 친구야.", "See you.|내일 또 만나자.", "It is cold.|오늘은 정말 추워."});
    for (int seed = 0; seed < 300; ++seed) {
        Chance::seed(seed);
        // Even seeds deal with variants, odd ones without.
        const QStringList choices = TranslationChoices(*lines.first(), lines).deal(seed % 2 == 0);
        EXPECT_EQ(choices.count("정말 미안해 친구야."), 1);
        EXPECT_EQ(choices.filter("정말 죄송해요").size(), 0) << choices.join('/').toStdString();
    }
}

TEST_F(Translation, IsPlayedByButtonsAndKeys)
{
    const auto page = open();
    PageWindow window(*page);
    clock.advance(1100);
    // Keys count the choices from 1, as do the names of the rows, while choiceOf counts from 0.
    window.key(Qt::Key(Qt::Key_1 + choiceOf(*page, false)));
    EXPECT_EQ(page->picked(), choiceOf(*page, false));
    const auto *cross = window.root().findChild<EffectKXPointLogic *>();
    ASSERT_TRUE(cross);
    const QQuickItem *row = window.item("choice" + QString::number(page->picked() + 1));
    // The middle of the cross, after its movement, has to meet the middle of the picked row, both
    // measured in the scene.
    EXPECT_EQ(
        cross->place.y() + cross->move + EffectKXPointLogic::Height / 2.0, row->mapToScene({0, row->height() / 2}).y())
        << "it would mark the next one";
    ASSERT_TRUE(clock.advanceUntil([&] { return page->isChoosing(); }, 3000));
    window.pressIn("choice" + QString::number(choiceOf(*page) + 1));
    EXPECT_TRUE(page->isRight());
    window.pressIn("speaker");
    EXPECT_TRUE(page->isPlaying());
    clock.advance(1300);
    EXPECT_TRUE(window.shows("passed"));
    choose(*page);
    clock.advance(1300);
    choose(*page);
    window.pressIn("hear");
    EXPECT_TRUE(page->isPlaying());
    window.pressIn("word");
    EXPECT_EQ(command, SPGCommandEnums::SearchWord);
    window.pressIn("ibeRestudy");
    EXPECT_FALSE(page->isFinished() || window.shows("passed"));
}

TEST_F(Translation, TheResultStaysWhereItIsWhileASentenceIsHeardAgain)
{
    // Twenty rows make the list long enough to be scrolled, and equal lines make no difference
    // here.
    giveText(QStringList(20, "It snows.|눈이 와요."));
    const auto page = open();
    PageWindow window(*page);
    while (!page->isFinished())
        page->nextSentence();
    // Drawing once lays the list out, so that its place can be set afterwards.
    window.picture();
    QQuickItem *list = window.item("result");
    window.touch(0, 400, 500); // or the list would still go to its first row
    constexpr double Place = 300;
    list->setProperty("contentY", Place);
    // The pictures are taken during and after the sound, because the list would move when the row
    // that is heard changes, and again when it is done.
    page->hear(8);
    window.picture();
    clock.advance(1100);
    window.picture();
    EXPECT_FALSE(page->isPlaying());
    EXPECT_EQ(list->property("contentY").toDouble(), Place);
}

TEST_F(Translation, TypedTextsAreMeasuredByTheirWordsAndTheirLength)
{
    const QString school = "나는 학교에 간다";
    const QString long_ = "나는 오늘 아침 일찍 학교에 가서 친구를 만나 함께 공부했다";
    struct Case {
        // match and length are percentages, the widths are those of two bars that are full at 294.
        QString answer, typed;
        int match, length, matchWidth, lengthWidth, points;
    };
    for (const auto &[answer, typed, match, length, matchWidth, lengthWidth, points] : {
             // Nine characters are expected. Eight typed give a length of 88 percent and a bar of
             // 8 / 9 * 294 = 261, reckoned from the characters and not from the rounded
             // percentage; the other bar is, 88 * 2.94 = 258. Twelve characters give 133 percent,
             // but the bar stays at 294. Word order does not matter, a repeated word counts once,
             // and 90 percent earns 20 points where 88 earns 10. Quotes, dots, dashes, blanks and
             // composed syllables are levelled before comparing.
             Case{school, school + ' ', 100, 100, 294, 294, 30},
             Case{school, "나는 학교 간다", 88, 88, 258, 261, 10},
             Case{school, "학교에 나는", 66, 66, 194, 196, 10},
             Case{school, school + " 오늘", 100, 133, 294, 294, 30},
             Case{school, "나는  학교에", 66, 77, 194, 228, 10},
             Case{school, "간다 간다 간다", 33, 88, 97, 261, 10},
             Case{"그는 사과를 먹었다", "그가 사과를 먹는다", 61, 100, 179, 294, 10},
             Case{"사과를", "과를사", 33, 100, 97, 294, 10},
             Case{"Tom은 학교에 간다", "tom은 학교에 간다", 66, 100, 194, 294, 10},
             Case{long_, long_.chopped(5), 90, 84, 264, 249, 20},
             Case{school, "", 0, 0, 0, 0, 10},
             Case{"“이리 와…”", "\"이리 와...\"", 100, 100, 294, 294, 30},
             Case{QString("한국–영국\u00A0시·도").normalized(QString::NormalizationForm_D), "한국-영국 시.도", 100, 100,
                 294, 294, 30},
         }) {
        const TypedTranslation text(answer, typed);
        EXPECT_EQ(text.match(), match) << typed.toStdString();
        EXPECT_EQ(text.length(), length) << typed.toStdString();
        EXPECT_EQ(text.matchWidth(), matchWidth) << typed.toStdString();
        EXPECT_EQ(text.lengthWidth(), lengthWidth) << typed.toStdString();
        EXPECT_EQ(text.grade().points, points) << typed.toStdString();
    }
}

TEST_F(Translation, ATypedTextPassesAsOftenAsItIsAskedFor)
{
    auto page = open<TranslationPageNew>(TypingSettings());
    page->typingRepeat = 2;
    // Without the full stop the text still passes. It is the first of two passes, so nothing is
    // recorded yet, and the wrong text that follows does not undo it.
    page->type("눈이 와요");
    page->correctCheck();
    page->type("비");
    page->correctCheck();
    EXPECT_EQ(notice(), "올바른 해석이 아닙니다.");
    EXPECT_EQ(recorded(), "");
    // Asking again before anything is typed costs no further hint, so ten calls use up five. The
    // typed text differs each time, which makes the next hint a new one.
    for (int i = 0; i < 5; ++i) {
        page->takeHint();
        page->takeHint();
        page->type(QString(i + 1, 'a'));
    }
    page->takeHint();
    EXPECT_EQ(notice(), "힌트를 모두 사용하셨습니다.");
    page->typingRepeat = 1; // it has passed once
    page->type("눈이 와요.");
    page->correctCheck();
    EXPECT_EQ(recorded(), "0:T30");
    EXPECT_EQ(dynamic_cast<TranslationNewUserAnswer &>(*history->getStepQuestion("0")->firstAnswer()).userHintCount, 5);
    // The next sentence has its five hints again, while the five used stay with the recorded
    // answer.
    EXPECT_EQ(page->hints(), 5);
    end(*page);

    page = open<TranslationPageNew>(TypingSettings());
    EXPECT_EQ(page->sentence(), 1);
    page->nextSentence();
    page->type("잘 가.");
    page->correctCheck();
    EXPECT_TRUE(page->isFinished());
    EXPECT_EQ(recorded(), "0:T30 2:F0 3:T30");
    // The maximum is 100, not the 90 that three full answers of 30 would give.
    EXPECT_EQ(history->maxKXPoint, 100);
}

TEST_F(Translation, ARightTextDrownsNoFirstWord)
{
    giveEffect("Answer.mp3");
    // Both sounds have to be there before the page opens. The journal below hides the one of the
    // fixture and is made for this test alone.
    giveSound(4000);
    const SoundJournal journal;
    const auto page = open<TranslationPageNew>(TypingSettings());
    clock.advance(500);
    page->type("눈이 와요.");
    page->correctCheck();
    // The page is at the next sentence at once, but its sound has to wait until the effect is
    // over.
    EXPECT_EQ(page->sentence(), 1);
    EXPECT_TRUE(beginsAlone("text.mp3", journal));
}

TEST_F(Translation, EnterSendsWhatIsTyped)
{
    const auto page = open<TranslationPageNew>(TypingSettings());
    StagedPage window(*page);
    clock.advance(500);
    window.type("Bye");
    window.key(Qt::Key_F1);
    EXPECT_TRUE(page->isHintShown());
    window.key(Qt::Key_Return);
    EXPECT_EQ(notice(), "올바른 해석이 아닙니다.");
    clock.advance(500);
    // The event first commits its string and then shows "요" as still being composed, so the field
    // holds the whole text while part of it is not yet final.
    QInputMethodEvent syllables("요", {});
    syllables.setCommitString("눈이 와");
    auto *field = window.item("inputCorrect1");
    field->setProperty("text", "");
    QCoreApplication::sendEvent(QGuiApplication::focusObject(), &syllables);
    // Five of six characters, as the full stop is missing: 5 / 6 * 294 = 245.
    EXPECT_EQ(page->lengthWidth(), 245) << "with the syllable that is being composed";
    QInputMethodEvent end;
    end.setCommitString("요");
    QCoreApplication::sendEvent(QGuiApplication::focusObject(), &end);
    window.key(Qt::Key_Return);
    // The missing full stop leaves 10 of the 30 points.
    EXPECT_EQ(recorded(), "0:T10");
    EXPECT_EQ(field->property("text"), "");
    window.key(Qt::Key_Return);
    EXPECT_EQ(notice(), "") << "the second of two quick presses";
    // After this pause a press counts again, and the empty field is turned down like a wrong text.
    clock.advance(400);
    window.pressIn("btnSend");
    EXPECT_EQ(notice(), "올바른 해석이 아닙니다.");
}
