#include "content/KXQuiz.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Chance.h"

#include <gtest/gtest.h>

namespace
{

KXQuiz quizOf(const char *type, const QString &answer, const char *pictures = "N")
{
    LinkedHashMap<> row;
    const std::pair<const char *, QString> columns[]{{"rawid", "801"}, {"version", "2"}, {"quiz_number", "5"},
        {"quiz_type", type}, {"answer", answer}, {"quiz_desc", "a ##lt;## b"}, {"pic_type", pictures},
        {"disp_type", "D"}};
    for (const auto &[label, value] : columns)
        row.put(QString(label), value);
    KXQuiz quiz;
    quiz.setQuiz(row);
    quiz.getQuizPicture({"AC", "B1", "3", "501"});
    return quiz;
}

} // namespace

TEST(KXQuiz, TheRightExampleMovesWithItsTimesAndPicture)
{
    const QStringList stored{"one", "two", "three", "four"};
    QSet<int> places;
    for (int seed = 0; seed < 40; ++seed) {
        Chance::seed(seed);
        KXQuiz quiz = quizOf("O", "three", "E4");
        const QStringList pictures = quiz.picList;
        quiz.parseQuiz({.quiz = "Which?\r\n#==\r\n" + stored.join("\r\n"),
            .quizTime = "1.5,2\r\n,4.25\r\n12..5,\r\n#==\r\n1,2\r\n2,3\r\n3,4"});
        ASSERT_EQ(quiz.exampleList.at(quiz.answerIndex), "three");
        EXPECT_EQ(quiz.answerText, "three");
        EXPECT_EQ(quiz.exampleStart.at(quiz.answerIndex), 3);
        EXPECT_EQ(quiz.picList.at(quiz.answerIndex), pictures.at(2));
        EXPECT_EQ(quiz.exampleList.at(2), stored.at(quiz.answerIndex));
        EXPECT_EQ(quiz.exampleStart.size(), 4); // the fourth has no time
        EXPECT_EQ(quiz.start, 1.5);
        EXPECT_EQ(quiz.end, 4.25);
        places.insert(quiz.answerIndex);
    }
    EXPECT_EQ(places.size(), 4);
}

TEST(KXQuiz, NothingElseMoves)
{
    for (const char *type : {"ST", "PS", "TC"}) {
        KXQuiz quiz = quizOf(type, "c");
        quiz.parseQuiz(
            {.quiz = "?\r\n#==\r\na\r\n\r\n b \r\nc\r\n#==\r\nd", .quizTime = "#==\r\n,\r\n5,6\r\n12..5,13\r\n7,8"});
        EXPECT_EQ(quiz.exampleList, QStringList({"a", "b", "c"}));
        EXPECT_EQ(quiz.answerIndex, 2);
        EXPECT_EQ(quiz.exampleStart, QList<double>({5, 7, -1}));
    }
}

TEST(KXQuiz, PicturesStandInTheScriptFolder)
{
    const KXQuiz quiz = quizOf("O", "", "E2");
    const QString local = AppDirInfoExtend::instance().dataStudyScript();
    EXPECT_EQ(quiz.picList, QStringList({local + "/AC_B1_3_501_801_EX1.jpg", local + "/AC_B1_3_501_801_EX2.jpg"}));
    EXPECT_EQ(quiz.quizDownloadList.first(),
        (DownloadData{"/data/contents/study/SR/AC_PIC/AC_B1_3_501_801_EX1.jpg", quiz.picList.first(), false, "2"}));
    EXPECT_EQ(quizOf("O", "", "other").pictureCount, 0);

    KXQuiz outside;
    outside.picType = PicTypeEnum::E1;
    outside.getQuizPicture({"../../../etc/x", "B1", "3", "501"});
    EXPECT_TRUE(outside.quizDownloadList.isEmpty());
}

TEST(KXQuiz, AnswersAreJudgedByTextOrByPlace)
{
    const KXQuiz written = quizOf("S", "apple\r\nan apple");
    EXPECT_TRUE(written.isCorrect("an apple"));
    EXPECT_FALSE(written.isCorrect("0"));
    EXPECT_FALSE(written.acceptsKorean());
    EXPECT_TRUE(quizOf("S", "be\r\n~에 있다").acceptsKorean());
    // written in a word processor, or on another system
    EXPECT_TRUE(quizOf("S", "“he’ll go\u00A0home” – 9·30…").isCorrect("\"he'll go home\" - 9.30..."));
    EXPECT_TRUE(quizOf("S", "cafe\u0301").isCorrect("caf\u00E9"));

    KXQuiz chosen = quizOf("O", "a");
    chosen.isShuffle = false;
    chosen.parseQuiz({.quiz = "Q\r\n#==\r\na\r\nb", .quizDisp = "Shown\r\n#==\r\na\r\nb"});
    EXPECT_EQ(chosen.question, "Shown\r\n");
    EXPECT_EQ(chosen.questionSolution, "a < b");
    EXPECT_EQ(chosen.quizIndex, 5);
    EXPECT_TRUE(chosen.isCorrect("0"));
    for (const char *value : {"1", "", "nothing"})
        EXPECT_FALSE(chosen.isCorrect(value)) << value;
}
