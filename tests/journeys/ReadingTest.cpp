/*
 * Reads a homework text part of the way, leaves, comes back and hands it in, for two learners on
 * different texts. readTo moves the page along and takes the medals; readHomework compares the
 * stored study document, the progress and the points with what the page showed.
 */
#include "journeys/Screen.h"
#include "pages/reading/ReadingPage.h"
#include "records/LearningHistoryDocument.h"

#include <gtest/gtest.h>

using reading::ReadingPage;

namespace
{

/// Reads to this sentence and takes the medals at which the line waits.
void readTo(Screen &screen, ReadingPage &page, int sentence)
{
    ASSERT_TRUE(screen.waitFor([&] {
        // Checked before the sentence is looked up: when reading to the end, page.sentence()
        // reaches the size of the list, and at() would be out of range.
        if (page.sentence() >= sentence)
            return true;
        if (page.sentences().at(page.sentence())->medal() == reading::ReadingSentence::Medal::Offered)
            page.takeMedal(page.sentences().at(page.sentence()));
        return false;
    }));
}

/// Leaves the homework half-way, hands it in, and looks at what the academy has then.
void readHomework(const Screen::Call &call)
{
    Screen screen;
    // Reads one attribute of the reading step from the study document in the database. An empty
    // string stands for a missing document, step or attribute alike.
    const auto kept = [&](const QString &attribute) {
        const QString document =
            screen.academy.value("select STUDY_TMP from USER_STUDY_TRX where USER_HOMEWORK_RAWID = ?", {call.homework});
        const auto contents = LearningHistoryDocument::getContentsNode(document);
        const XmlElement *step = contents ? LearningHistoryDocument::getStudyStepNode(*contents, "LRRD") : nullptr;
        return step ? step->attribute(attribute) : QString();
    };
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    readTo(screen, screen.page<ReadingPage>(), 4);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    const int stopped = kept("current_q_id").toInt();
    // The page was read to sentence 4; the number kept may lie one behind it.
    EXPECT_GE(stopped, 3);

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    ReadingPage &page = screen.page<ReadingPage>();
    ASSERT_TRUE(screen.waitFor([&] { return !page.sentences().isEmpty(); }));
    EXPECT_EQ(page.sentence(), stopped);
    const int count = int(page.sentences().size());
    readTo(screen, page, count);
    ASSERT_TRUE(screen.press("btnFinishCustom"));
    // Pace and band are noted while the result is on the page, since they are needed after the
    // study has been left.
    const QString myTime = page.speedResult()->myTime();
    const int band = page.speedResult()->band();
    page.speedResult()->confirm(); // its card still slides
    ASSERT_TRUE(screen.press("ibeMove"));

    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = ?", {call.homework}), "100");
    // Every second sentence brings a medal, rounded down: 7 sentences give 3.
    const int medals = count / 2; // the last sentence of an odd text is over before its medal
    const int bonus = band == 3 ? 20 : band == 2 || band == 4 ? 5 : 0;
    // Two points for each medal, the bonus of the band and a fixed 150: 10 sentences read in band
    // 3 give 5 * 2 + 20 + 150 = 180.
    EXPECT_EQ(screen.academy.value("select TOTAL_POINT from USER_POINT_TRX where HOMEWORK_RAWID = ?", {call.homework}),
        QString::number(medals * 2 + bonus + 150));
    EXPECT_EQ(kept("my_speed"), myTime);
    EXPECT_FALSE(kept("result_desc").isEmpty());
}

} // namespace

TEST(Reading, AHomeworkIsHandedInWithItsMedalsAndItsPace)
{
    readHomework({.contents = "5000", .homework = "9009"});
}

TEST(Reading, AHomeworkOfTheMiddleLevelIsHandedIn)
{
    readHomework({.user = "haeun", .contents = "6000", .homework = "9015", .level = "MID"});
}
