#include "pages/quiz/ReadingQuizPage.h"

#include "foundation/Const.h"
#include "pages/quiz/MiddleLevelReadingQuizStep1Page.h"
#include "pages/quiz/MiddleLevelReadingQuizStep2Page.h"
#include "pages/quiz/MiddleLevelReadingQuizStep4Page.h"
#include "pages/quiz/QuizContents.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"

#include <QQuickWindow>
#include <QTextDocument>

using namespace quiz;

namespace
{

struct CountedSaves : IStoreHistory {
    void saveLearningHistory(bool) override { ++count; }

    int count = 0;
};

/// A student's quiz at a desktop, of ten words and eight sentences.
struct ReadingQuiz : PageTest {
    ReadingQuiz()
    {
        Const::machineEnum = MachineEnums::PC;
        giveWords(10);
        auto store = std::make_unique<CountedSaves>();
        saves = store.get();
        study->setStoreLearingHistory(std::move(store));
    }

    void giveWords(int count) const
    {
        study->currentContents()->wordStudyPossibleCheck(); // none of them has a sound
        QStringList words;
        for (const WordEntity &word : quizWords(count))
            words.append(word.englishWord + ' ' + word.koreaWord);
        study.giveWords(words);
    }
    std::unique_ptr<ReadingQuizPage> open(int lineCount = 8, bool haveaKrText = true)
    {
        const auto data = std::make_shared<DefaultStudyInfo>();
        data->kxTexts = quizLines(lineCount);
        data->haveaKrText = haveaKrText;
        auto page = std::make_unique<ReadingQuizPage>(true);
        page->setStudyStepEntity(data);
        page->setLearningStepHistory(history);
        follow(*page);
        page->startStudy();
        return page;
    }
    template <class Step> static Step *step(const ReadingQuizPage &page) { return dynamic_cast<Step *>(page.step()); }

    /// Answers a step, with so many wrong answers at its beginning, and goes on.
    void answer(const ReadingQuizPage &page, int wrong = 0)
    {
        const QuizStep *answered = page.step();
        if (auto *words = step<MiddleLevelReadingQuizStep1Page>(page)) {
            for (WordQuestion *question : words->questions())
                question->setAnswer(wrong-- > 0 ? "oops" : question->englishWord());
            words->checkAnswer();
            clock.advance(int(words->questions().size()) * 1000);
            words->next();
        } else if (auto *order = step<MiddleLevelReadingQuizStep4Page>(page)) {
            while (!order->isOver()) {
                for (const QString &word : order->solutionWords())
                    order->pick(int(order->buttons().indexOf(MarkedWord(word).word)));
                if (wrong-- > 0) {
                    order->reTryCurrentQuiz();
                    while (!order->isFilled()) // the extra word first
                        order->pick(wrongButton(*order));
                }
                clock.advance(3000);
                order->compareQuizResult();
                order->decisionNextProcess();
            }
        } else {
            while (page.step() == answered) {
                auto *choice = step<MiddleLevelReadingQuizStep2Page>(page);
                const int right = rightExample(*choice);
                choice->choose(wrong-- > 0 ? (right + 1) % 4 : right);
                clock.advance(2000);
            }
        }
    }
    static int wrongButton(const MiddleLevelReadingQuizStep4Page &order)
    {
        QStringList right;
        for (const QString &word : order.solutionWords())
            right.append(MarkedWord(word).word);
        for (int i = 0; i < order.buttons().size(); ++i) {
            if (!order.buttons().at(i).isEmpty() && !right.contains(order.buttons().at(i)))
                return i;
        }
        return int(order.buttons().indexOf(right.at(order.fills().size())));
    }
    /// Whose sentence has the place that the question names.
    static int rightExample(const MiddleLevelReadingQuizStep2Page &choice)
    {
        const QString sentence = "The old cat sleeps near a " + choice.script().section(' ', 1) + '.';
        for (int i = 0; i < choice.examples().size(); ++i) {
            if (QString(choice.question().isEmpty() ? "____" : choice.question())
                    .replace("____", choice.examples().at(i))
                == sentence)
                return i;
        }
        return -1;
    }

    TestStudy study{"MVC MVCCU/VCCU\nMQUIZ MQUIZ/QUIZ"};
    std::shared_ptr<LearningStepHistory> history = study.history("QUIZ");
    CountedSaves *saves;
};

} // namespace

TEST_F(ReadingQuiz, EndsInAMarkThatItsReportAndItsRowShare)
{
    const auto page = open();
    answer(*page, 2);
    answer(*page, 1);
    answer(*page);
    EXPECT_EQ(saves->count, 0);
    answer(*page, 1);
    EXPECT_EQ(saves->count, 1) << "nothing else saves it";
    EXPECT_EQ(study.record().quizMark, 84); // 21 of 25
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(history->maxKXPoint, 290);
    EXPECT_EQ(history->kxPoint(), (6 * 5 - 2 * 3) + (5 * 10 - 5) + 6 * 15 + (4 * 20 - 10));

    const QuizReportEntity &row = *study->currentQuizResultData();
    EXPECT_EQ(QList<double>({row.vocaItemCnt, row.vocaAnswerCnt, row.vocaStudyTime}), QList<double>({8, 6, 7}));
    EXPECT_EQ(QList<double>({row.readingItemCnt, row.readingAnswerCnt, row.readingStudyTime}),
        QList<double>({17, 15, 1 + 12 + 12 + 15}));
    EXPECT_EQ(QList<double>({row.grammaItemCnt, row.grammaAnswerCnt}), QList<double>({11, 9}));
    EXPECT_EQ(QList<double>({row.dictationItemCnt, row.dictationAnswerCnt}), QList<double>({5, 4}));
    EXPECT_EQ(row.quizBody.count("문제 : "), 25);
    EXPECT_EQ(row.quizBody.count("학생 : oops\n\n"), 2);

    EXPECT_FALSE(page->report());
    clock.advance(1000);
    ASSERT_TRUE(page->report());
    EXPECT_EQ(page->report()->score(), 84);
    QStringList headings;
    int right = 0;
    for (const QVariant &entry : page->report()->rows()) {
        const QVariantMap reported = entry.toMap();
        right += reported.value("isRight").toBool();
        if (const QString heading = reported.value("heading").toString(); !heading.isEmpty())
            headings.append(reported.value("number").toString() + ' ' + heading);
    }
    EXPECT_EQ(right, 21);
    EXPECT_EQ(headings, (QStringList{"1 단어학습", "9 객관식 한영 학습", "15 객관식 영한 학습", "21 문장배열 학습"}));
    const QString printed = page->report()->printout()->toPlainText();
    EXPECT_TRUE(printed.contains("84점")) << qPrintable(printed);
    EXPECT_EQ(printed.count("학생 : "), 25);
    page->finish(); // the learner was still pressing "Next"
    EXPECT_EQ(ends, 0);
    clock.advance(1000);
    page->finish();
    EXPECT_EQ(ends, 1);
    end(*page);
    EXPECT_EQ(history->stepQuestions().size(), 25);
}

TEST_F(ReadingQuiz, LeftHalfWayItLeavesNothing)
{
    auto page = open();
    answer(*page);
    step<MiddleLevelReadingQuizStep2Page>(*page)->choose(0);
    EXPECT_EQ(history->progressRate(), 36);
    XmlElement kept("StudyStep");
    history->writeToXMLNode(kept);
    EXPECT_FALSE(kept.child("StudyResult")) << "a save in between keeps none of it";
    QList<double> told;
    page->listen(LearningEvent::STUDY_PROGRESS, page.get(),
        [&told](const LearningEvent &event) { told.append(event.progressRate); });
    end(*page);
    end(*page);
    EXPECT_EQ(told, QList<double>{0}) << "the study menu shows it";
    clock.advance(10'000);
    EXPECT_EQ(history->stepQuestions().size(), 0);
    EXPECT_EQ(saves->count, 0);
    page->startStudy();
    EXPECT_TRUE(step<MiddleLevelReadingQuizStep1Page>(*page));
}

TEST_F(ReadingQuiz, TakenAgainItReplacesTheOldOneOnlyWhenItIsComplete)
{
    const auto takeAgain = [this](int steps) {
        const auto page = open();
        for (int i = 0; i < steps; ++i)
            answer(*page, 5);
        end(*page);
    };
    const auto page = open();
    for (int i = 0; i < 4; ++i)
        answer(*page);
    end(*page);
    EXPECT_EQ(study.record().quizMark, 100);
    const auto report = study->currentQuizResultData();

    takeAgain(3);
    EXPECT_EQ(history->kxPoint(), 290);
    EXPECT_EQ(study.record().quizMark, 100);
    EXPECT_EQ(study->currentQuizResultData(), report);
    takeAgain(4);
    EXPECT_EQ(history->stepQuestions().size(), 25);
    EXPECT_LT(history->kxPoint(), 50);
    EXPECT_EQ(study.record().quizMark, 20);
    EXPECT_EQ(study->currentQuizResultData()->vocaAnswerCnt, 3);
}

TEST_F(ReadingQuiz, AsksOnlyWhatThereIs)
{
    giveWords(0);
    const auto sentences = open();
    EXPECT_EQ(step<MiddleLevelReadingQuizStep2Page>(*sentences)->script().section(' ', 0, 0), "1.");

    giveWords(3);
    const auto words = open(8, false);
    answer(*words);
    clock.advance(1000);
    EXPECT_TRUE(words->report());
    EXPECT_EQ(study->currentQuizResultData()->vocaItemCnt, 20);
    EXPECT_EQ(study->currentQuizResultData()->readingItemCnt, 0);
    end(*words);

    giveWords(0);
    history->clearStepQuestion();
    EXPECT_EQ(ends, 0);
    const auto nothing = open(0);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(history->selectedQuestCount, 0);
}

TEST_F(ReadingQuiz, IsTakenByKeysAndButtons)
{
    const auto page = open();
    PageWindow window(*page);
    auto *words = step<MiddleLevelReadingQuizStep1Page>(*page);
    ASSERT_TRUE(waitUntil([&window] { return window.root().window()->isActive(); }));
    window.type("oo3ps");
    window.key(Qt::Key_Return);
    window.type("b");
    EXPECT_EQ(words->questions().at(0)->answer(), "oops");
    EXPECT_EQ(words->questions().at(1)->answer(), "b");
    window.pressIn("btnConfirmAnswer");
    notice();
    window.type("c");
    window.key(Qt::Key_Tab);
    window.type("d");
    EXPECT_EQ(words->questions().at(2)->answer(), "c");
    EXPECT_EQ(words->questions().at(3)->answer(), "d");
    for (int i = 0; i < 4; ++i)
        window.key(Qt::Key_Tab);
    const QQuickItem &field = *window.root().window()->activeFocusItem();
    EXPECT_TRUE(waitUntil([&field] { return field.mapToScene({0, field.height()}).y() < 600; })) << "it is in sight";
    for (WordQuestion *question : words->questions())
        question->setAnswer("d");
    window.pressIn("btnConfirmAnswer");
    clock.advance(8000);
    window.pressIn("btnNext");

    auto *choice = step<MiddleLevelReadingQuizStep2Page>(*page);
    ASSERT_TRUE(choice);
    window.key(Qt::Key_9, "9");
    EXPECT_EQ(choice->chosen(), -1);
    window.key(Qt::Key_2, "2", Qt::KeypadModifier);
    window.key(Qt::Key_3, "3");
    EXPECT_EQ(choice->chosen(), 1);
    clock.advance(2000);
    window.pressIn("example4");
    EXPECT_EQ(choice->chosen(), 3);
    clock.advance(2000);
    for (int i = 0; i < 4 + 6; ++i) {
        window.key(Qt::Key_1, "1");
        clock.advance(2000);
    }

    auto *order = step<MiddleLevelReadingQuizStep4Page>(*page);
    ASSERT_TRUE(order);
    window.key(Qt::Key_2, "2");
    window.key(Qt::Key_2, "2");
    EXPECT_EQ(order->fills().size(), 1);
    window.pressIn("word1");
    EXPECT_EQ(order->fills().size(), 2);
    window.pressIn("btnRetry");
    EXPECT_EQ(order->fills().size(), 0);
    for (int sentence = 0; sentence < 5; ++sentence) {
        for (const char key : {'1', '2', '3', '4', '5'})
            window.key(Qt::Key(key), QString(QChar(key)));
        window.pressIn("btnConfirmAnswer");
        window.pressIn("btnNext");
    }
    clock.advance(2000);
    window.pressIn("btnFinish");
    EXPECT_EQ(ends, 1);
}
