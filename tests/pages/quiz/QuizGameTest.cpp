/*
 * Plays the quiz game through its keys and buttons and checks what the page makes of it: points,
 * mark, report and one save at the end. The fixture puts a good game module on the device, so most
 * tests start without a network; the last three spoil or remove that file and serve another from a
 * local server. When the module can't be had, the page asks whether to connect again, and
 * isAsked() gives the learner's answer. The moved clock drives the times of the page, while
 * windows and sockets need real waiting with waitUntil().
 */
#include "pages/quiz/QuizGamePage.h"

#include "foundation/Chance.h"
#include "pages/quiz/QuizContents.h"
#include "popups/InfomationPopup.h"
#include "records/TestStudy.h"
#include "server/StreamServer.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "study/StagedPage.h"

#include <QDir>
#include <QJSValue>
#include <QQuickWindow>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTemporaryDir>
#include <QTest>

using namespace quiz;

namespace
{

// Counts the saves instead of storing anything, so a test can tell both that a save came and that
// it came once.
struct CountedSaves : IStoreHistory {
    void saveLearningHistory(bool) override { ++count; }

    int count = 0;
};

QByteArray contentOf(const QString &path)
{
    QFile file(path);
    // A file that can't be opened gives empty bytes, the same as an empty file.
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

void write(const QString &path, const QByteArray &content)
{
    // The section up to the last but one part is the folder, which may not exist yet and has to
    // before the file is opened.
    QDir().mkpath(path.section('/', 0, -2));
    QFile file(path);
    // A write cut short counts as a failure too. The ASSERT leaves this helper but not its caller.
    ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(content) == content.size());
}

/// A student's quiz, with the academy's own game on the device.
struct QuizGame : PageTest {
    QuizGame()
    {
        auto store = std::make_unique<CountedSaves>();
        // Taken before the move, after which store is empty. The study owns the object, and saves
        // may be used as long as the study keeps it.
        saves = store.get();
        study->setStoreLearingHistory(std::move(store));
        giveWords(10);
        write(file, module);
    }

    void giveWords(int count) const
    {
        study->currentContents()->wordStudyPossibleCheck(); // none of them has a sound
        QStringList words;
        for (const WordEntity &word : quizWords(count))
            words.append(word.englishWord + ' ' + word.koreaWord);
        study.giveWords(words);
    }
    std::unique_ptr<QuizGamePage> open(const KXTextList &lines = quizLines(8), bool isHomework = true)
    {
        const auto data = std::make_shared<DefaultStudyInfo>();
        data->kxTexts = lines;
        auto page = std::make_unique<QuizGamePage>(isHomework);
        page->setStudyStepEntity(data);
        page->setLearningStepHistory(history);
        follow(*page);
        return page;
    }
    /// The game on the screen; none while there is none.
    static QQuickItem *game(Window &window) { return window.item("game"); }
    static QVariant valueOf(const QQuickItem &game, const char *name)
    {
        // A QML var that holds a list or an object arrives as a QJSValue, and toVariant() turns it
        // into a list or map that C++ can read.
        return game.property(name).value<QJSValue>().toVariant();
    }
    /// By keys, and goes on.
    static void answer(Window &window, bool isRight)
    {
        const QVariantMap question = valueOf(*game(window), "question").toMap();
        const QStringList choices = question["choices"].toStringList();
        // Choices are counted from 0 and keys from 1, so the choice at 2 is pressed with "3".
        const auto press = [&window](qsizetype choice) {
            window.key(Qt::Key(Qt::Key_1 + choice), QString::number(choice + 1));
        };
        QString right = question["answer"].toString();
        // The pieces are to be pressed in the order in which they make up the answer. For "The old
        // cat" with the pieces "cat", "The", "old" the places are 1, 2, 0 and the keys 2, 3, 1.
        if (question["kind"] == "order") {
            QStringList pieces = choices;
            QList<qsizetype> places;
            // The pieces have to make up the answer in full, since the loop ends when nothing of
            // it is left.
            while (!right.isEmpty()) {
                for (qsizetype i = 0; i < pieces.size(); ++i) {
                    // The blank on both sides lets whole words match: "a" fits "a garden" but not
                    // "and".
                    if (!pieces.at(i).isEmpty() && (right + ' ').startsWith(pieces.at(i) + ' ')) {
                        // One more than the piece takes the blank with it. At the end of the
                        // answer there is none, and remove() stops at the end of the text.
                        right.remove(0, pieces.at(i).size() + 1);
                        // Emptied so that a word that occurs twice is taken from another place the
                        // second time.
                        pieces[i].clear();
                        places.append(i);
                        break;
                    }
                }
            }
            if (!isRight)
                std::reverse(places.begin(), places.end());
            for (const qsizetype place : places)
                press(place);
            window.key(Qt::Key_Return);
        } else {
            const qsizetype place = choices.indexOf(right);
            // The neighbour is a wrong choice, and behind the last place it wraps to the first: of
            // four, place 3 leads to 0.
            press(isRight ? place : (place + 1) % choices.size());
        }
        // The first Return confirmed an order; this one leaves the question, whatever its kind.
        window.key(Qt::Key_Return);
    }
    /// The question of a game that could not be had. It is answered.
    static bool isAsked(bool answer)
    {
        // Answers the first such question and returns at once, so in waitUntil() one call answers
        // one question. true lets the page try again, false gives up.
        for (Popup *popup : PopupLayer::instance().popups()) {
            if (const auto *question = qobject_cast<InfomationPopup *>(popup)) {
                EXPECT_EQ(question->_infoText, "재접속하시겠습니까?");
                popup->close(answer);
                return true;
            }
        }
        return false;
    }

    const QByteArray module = contentOf(QUIZ_GAME);
    const QString file = AppDirInfoExtend::instance().dataGame() + "/TestQuiz.rcc";
    TestStudy study{"MQUIZ MQUIZ/QUIZ"};
    // Stands behind study, from which it is taken.
    std::shared_ptr<LearningStepHistory> history = study.history("QUIZ");
    CountedSaves *saves;
};

} // namespace

TEST_F(QuizGame, IsPlayedByKeysToAMarkThatItsRowShares)
{
    const auto page = open();
    PageWindow window(*page);
    page->startStudy();
    ASSERT_TRUE(game(window));
    // Keys reach only the active window, and becoming active takes real time.
    ASSERT_TRUE(waitUntil([&window] { return window.root().window()->isActive(); }));
    window.key(Qt::Key_Return);
    for (int number = 1; number <= 25; ++number) {
        EXPECT_EQ(saves->count, 0);
        clock.advance(1000);
        // Questions 1, 9 and 25 go wrong, which leaves 22 of 25 and so a mark of 88.
        answer(window, number > 1 && number != 9 && number != 25);
    }
    EXPECT_EQ(saves->count, 1) << "before the learner leaves";
    EXPECT_EQ(study.record().quizMark, 88);
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(history->maxKXPoint, 290);
    // The groups have 8, 6, 6 and 5 questions at 5, 10, 15 and 20 points. A wrong one costs 3, 5
    // or 10 here, which makes 32 + 45 + 90 + 70 = 237 of 290.
    EXPECT_EQ(history->kxPoint(), (7 * 5 - 3) + (5 * 10 - 5) + 6 * 15 + (4 * 20 - 10));
    const QuizReportEntity row = *study->currentQuizResultData();
    // Eight questions at one second each make the study time of 8.
    EXPECT_EQ(QList<double>({row.vocaItemCnt, row.vocaAnswerCnt, row.vocaStudyTime}), QList<double>({8, 7, 8}));
    EXPECT_EQ(QList<double>({row.readingItemCnt, row.readingAnswerCnt}), QList<double>({17, 15}));
    // These five are counted in the 17 above as well: 8 and 17 already make 25.
    EXPECT_EQ(QList<double>({row.dictationItemCnt, row.dictationAnswerCnt}), QList<double>({5, 4}));
    EXPECT_EQ(row.quizBody.count("문제 : "), 25);
    EXPECT_TRUE(row.quizBody.startsWith("문제 : word")) << qPrintable(row.quizBody);
    EXPECT_EQ(window.item("mark")->property("text").toString(), "88점");
    window.pressIn("btnFinish");
    EXPECT_EQ(ends, 1);
    end(*page);
    window.pressIn("btnFinish");
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(history->stepQuestions().size(), 25);
}

TEST_F(QuizGame, QuickKeysDontPassOverTheMark)
{
    const auto page = open({});
    StagedPage window(*page);
    page->startStudy();
    window.pressIn("btnStart");
    for (int number = 1; number <= 20; ++number) {
        clock.advance(1000);
        answer(window, true);
    }
    ASSERT_TRUE(window.shows("mark"));
    // The mark has just come up, so a Return meant for the last question must not close it. 400 ms
    // later the same key does.
    window.key(Qt::Key_Return);
    EXPECT_EQ(ends, 0);
    clock.advance(400);
    window.key(Qt::Key_Return);
    EXPECT_EQ(ends, 1);
}

TEST_F(QuizGame, LeftHalfWayItLeavesNothingAndIsHeardNoMore)
{
    const auto page = open();
    PageWindow window(*page);
    page->startStudy();
    window.pressIn("btnStart");
    window.pressIn("choice1");
    // One of 25 questions is 4 percent.
    EXPECT_EQ(history->progressRate(), 4);
    page->endApp();
    EXPECT_EQ(ends, 0);
    end(*page);
    end(*page);
    // Calls that reach the page after it was left are dropped. Even a full round of scores and a
    // report leave no record, no save and no end.
    page->startGame();
    for (int number = 1; number <= 25; ++number)
        page->updateScore(number, 5, 1, 4);
    page->reportQuiz({true}, {"a"}, {"b"}, {"b"});
    page->endApp();
    EXPECT_EQ(history->stepQuestions().size(), 0);
    EXPECT_EQ(saves->count + ends, 0);

    page->startStudy();
    window.pressIn("btnStart");
    EXPECT_EQ(valueOf(*game(window), "answers").toList().size(), 0) << "begun anew";
}

TEST_F(QuizGame, InSelfStudyMistakesCostNothing)
{
    const auto page = open(quizLines(8), false);
    PageWindow window(*page);
    page->startStudy();
    window.pressIn("btnStart");
    answer(window, true);
    answer(window, false);
    // One right answer brings 1 point, and the wrong one behind it takes nothing off.
    EXPECT_EQ(history->kxPoint(), 1);
    EXPECT_EQ(history->maxKXPoint, 41);
}

TEST_F(QuizGame, AsksAsManyQuestionsWhateverThereIs)
{
    const KXTextList one = quizLines(1);
    // One line with a Korean text is enough for 25 questions, even if its English has no letters.
    // With no line, or one whose Korean is blank, there are 20. The number of words makes no
    // difference.
    const struct {
        int words;
        KXTextList lines;
        int questions;
    } cases[]{
        {10, quizLines(8), 25},
        {1, one, 25},
        {0, one, 25},
        {3, {quizLine("?!", "네?")}, 25},
        {30, {}, 20},
        {2, {quizLine("Only English.", " ")}, 20},
    };
    for (const auto &[words, lines, questions] : cases) {
        SCOPED_TRACE(questions);
        giveWords(words);
        const auto page = open(lines);
        PageWindow window(*page);
        page->startStudy();
        window.pressIn("btnStart");
        EXPECT_EQ(valueOf(*game(window), "questions").toList().size(), questions);
        EXPECT_EQ(history->selectedQuestCount, questions);
        window.pressIn("choice1");
        end(*page);
        // The game needs choices even with one word or none, but what fills them up must not end
        // in the word list of the contents.
        EXPECT_EQ(study->currentContents()->wordList().size(), words) << "they are the contents' own";
    }
    // With neither words nor lines there is nothing to ask, so the page ends at once.
    giveWords(0);
    open({})->startStudy();
    EXPECT_EQ(ends, 1);
}

TEST_F(QuizGame, OffersNothingThatIsRightAsWell)
{
    // The last two lines mean the same but for a full stop and an exclamation mark, so either
    // would be a right answer to the other's question.
    const auto page =
        open(quizLines(1) + KXTextList{quizLine("Thanks.", "고마워."), quizLine("Thank you.", "고마워!")});
    PageWindow window(*page);
    page->startStudy();
    window.pressIn("btnStart");
    int thanks = 0;
    for (const QVariant &entry : valueOf(*game(window), "questions").toList()) {
        const QVariantMap question = entry.toMap();
        if (question["kind"] != "sentence" || !question["answer"].toString().startsWith("Thank"))
            continue;
        ++thanks;
        EXPECT_EQ(question["choices"].toStringList().filter("Thank").size(), 1);
    }
    // Makes sure that the check in the loop was reached for both lines.
    EXPECT_GE(thanks, 2);
}

TEST_F(QuizGame, OnlyTheRightBytesAreLoadedWhereverTheyComeFrom)
{
    QByteArray changed = module;
    // One flipped bit in the middle leaves the size as it was, so the content alone tells the two
    // apart.
    changed[changed.size() / 2] ^= 1;
    const QTemporaryDir folder;
    const StreamServer server(folder.path(), QHostAddress::LocalHost, 0);
    quizModuleFallbackURL.set(server.address() + "TestQuiz.rcc");
    const auto page = open();
    PageWindow window(*page);

    write(file, changed);
    page->startStudy();
    EXPECT_FALSE(game(window));
    EXPECT_FALSE(QFile::exists(file)) << "the next start fetches it anew";
    // Put there before the answer, because the answer is what starts the fetch. These bytes are
    // refused as well, so the question comes a second time.
    write(folder.filePath("TestQuiz.rcc"), changed);
    EXPECT_TRUE(isAsked(true));
    EXPECT_TRUE(waitUntil([] { return isAsked(false); }));
    EXPECT_FALSE(game(window));
    end(*page);

    page->startStudy(); // there is no file
    write(folder.filePath("TestQuiz.rcc"), module);
    EXPECT_TRUE(isAsked(true));
    EXPECT_TRUE(waitUntil([&window] { return game(window); }));
    // A minute later no question comes up, so the time limit of the fetch ended with its success.
    clock.advance(60'000);
    EXPECT_FALSE(isAsked(false));
    end(*page);

    quizModuleDigest.set({});
    write(file, module);
    page->startStudy();
    EXPECT_TRUE(isAsked(false));
    EXPECT_FALSE(game(window));
}

TEST_F(QuizGame, AnAddressThatSendsWithoutEndIsNotReadToItsEnd)
{
    // The header promises 2^40 bytes, far more than is ever sent.
    constexpr qint64 Endless = 1LL << 40;
    const QByteArray piece(1 << 20, 'x');
    QTcpServer server;
    qint64 sent = 0;
    int asked = 0, left = 0;
    QObject::connect(&server, &QTcpServer::newConnection, &server, [&] {
        QTcpSocket *socket = server.nextPendingConnection();
        QObject::connect(socket, &QTcpSocket::readyRead, &server, [&asked, socket] {
            ++asked;
            socket->readAll();
            socket->write("HTTP/1.1 200 OK\r\nContent-Length: " + QByteArray::number(Endless) + "\r\n\r\n");
        });
        QObject::connect(socket, &QTcpSocket::bytesWritten, &server, [&sent, &piece, socket] {
            // The next piece goes out once the last one has left the buffer. The header's own
            // bytesWritten starts the chain, and sent stays close to what the page has taken.
            if (socket->bytesToWrite() == 0)
                sent += socket->write(piece);
        });
        QObject::connect(socket, &QTcpSocket::disconnected, &server, [&left] { ++left; });
    });
    ASSERT_TRUE(server.listen(QHostAddress::LocalHost));
    // Built after listen(), which has picked a free port.
    quizModuleFallbackURL.set(QStringLiteral("http://127.0.0.1:%1/TestQuiz.rcc").arg(server.serverPort()));
    QFile::remove(file);
    const auto page = open();
    page->startStudy();
    EXPECT_TRUE(isAsked(true));
    EXPECT_TRUE(waitUntil([] { return isAsked(true); })) << "it was too much";
    // 200 MiB is the bound: the page has to break off by itself long before the promised end.
    EXPECT_LT(sent, 200 << 20);

    EXPECT_TRUE(waitUntil([&] { return asked == 2; }));
    end(*page);
    // The first connection was cut when too much had come, the second when the page ended.
    EXPECT_TRUE(waitUntil([&] { return left == 2; })) << "the learner has gone";
}

TEST_F(QuizGame, WhatComesTooLateIsDropped)
{
    const QTemporaryDir folder;
    write(folder.filePath("TestQuiz.rcc"), module);
    const StreamServer server(folder.path(), QHostAddress::LocalHost, 0);
    quizModuleFallbackURL.set(server.address() + "TestQuiz.rcc");
    QFile::remove(file);
    const auto page = open();
    PageWindow window(*page);
    // Replies come in real time, which the moved clock does not pass, so this lets the event loop
    // run for about 200 ms.
    const auto waitForReply = [] {
        for (int i = 0; i < 20; ++i)
            QTest::qWait(10);
    };

    page->startStudy();
    EXPECT_TRUE(isAsked(true));
    // Moves past the time limit before the reply is read. The good module that then arrives must
    // not start a game behind the open question.
    clock.advance(15'000);
    waitForReply();
    EXPECT_FALSE(game(window)) << "while the learner is asked again";
    EXPECT_TRUE(isAsked(true));
    // Leaves with the second fetch still on its way, so its reply finds no study to start.
    end(*page);
    waitForReply();
    EXPECT_FALSE(game(window)) << "the learner has left";

    page->startStudy();
    end(*page);
    EXPECT_FALSE(isAsked(false)) << "the question went with the page";
}
