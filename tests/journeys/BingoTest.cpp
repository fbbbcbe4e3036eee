#include "foundation/Chance.h"
#include "journeys/OfferedFiles.h"
#include "journeys/Screen.h"
#include "pages/bingo/VocaGamePage.h"
#include "support/TestSounds.h"

#include <QFile>

#include <gtest/gtest.h>

using bingo::BingoBoard;
using bingo::VocaGameEnum;
using bingo::VocaGamePage;

namespace
{

/// Of half a second each.
void giveWordSounds(TestAcademy &academy)
{
    QFile sound(makeSound("word.mp3", 500));
    ASSERT_TRUE(sound.open(QIODevice::ReadOnly));
    const QByteArray content = sound.readAll();
    const QString files =
        academy.value("select group_concat(distinct replace(lower(WORD_EN), ' ', '_')) from CT_SCRIPT_WORD_MST");
    for (const QString &file : files.split(','))
        offerFile(academy, "/data/contents/study/VC/" + file + ".mp3", content);
}

/// With this seed the first three words to find lie in a line.
quint32 seedOfALine(const QList<WordEntity> &words)
{
    for (quint32 seed = 1;; ++seed) {
        Chance::seed(seed);
        BingoBoard board;
        board.deal(words, VocaGameEnum::ENG);
        for (const int card : board.draw(3))
            board.cards().at(card)->correctCheck(1);
        if (!board.completeLines().isEmpty())
            return seed;
    }
}

} // namespace

TEST(Bingo, ALearnerPausesWhileTheFuseBurnsAndFindsALine)
{
    Screen screen;
    giveWordSounds(screen.academy);
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9002",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="LIVCGA"/>
            </LOGICALSTEP></FLOW></HOMEWORK>)"});
    screen.study({.contents = "10000", .homework = "9002"});
    VocaGamePage &page = screen.page<VocaGamePage>();
    Chance::seed(seedOfALine(LearningManager::current()->currentContents()->wordList()));
    ASSERT_TRUE(screen.press("btnConfirm"));

    bingo::VocaCountDownBomb &bomb = *page.timerBomb();
    ASSERT_TRUE(screen.waitFor([&] { return bomb.burnt() > 200; }));
    ASSERT_TRUE(screen.press("btnPause"));
    screen.clock.advance(600'000);
    ASSERT_TRUE(screen.press("btnResume"));
    EXPECT_LT(bomb.burnt(), 300);
    ASSERT_TRUE(screen.waitFor([&] { return bomb.burnt() > 400; }));
    for (int word = 0; word < 3; ++word) {
        ASSERT_TRUE(screen.waitFor([&] { return page.canPick(); }));
        ASSERT_TRUE(screen.press("btnWord" + QString::number(page.target())));
    }
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("두번째 PLAY가 시작됩니다."); }));
    // two words found at once, and the line
    EXPECT_EQ(page.learningStepHistory()->kxPoint(), 2 * 5 + 3);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9002"), "16");
}
