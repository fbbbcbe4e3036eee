#include "server/SampleAcademy.h"
#include "server/Database.h"
#include "server/Passage.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

const QDate Today(2026, 3, 2);

struct SampleAcademy : testing::Test {
    void write(const QByteArray &rows)
    {
        QFile file(folder.filePath("a.rows"));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(rows);
    }
    void make(const QDate &today = Today)
    {
        makeSampleAcademy(databaseFile, {folder.path(), folder.filePath("sound.times"), today});
    }
    /// The rows' values, separated by blanks and line feeds.
    QString rows(const QString &sql)
    {
        Database database(databaseFile, Database::Access::ReadWrite);
        Statement statement(database, sql);
        QStringList rows;
        while (statement.next()) {
            QStringList values;
            for (int i = 0; i < statement.columns(); ++i)
                values.append(statement.text(i));
            rows.append(values.join(' '));
        }
        return rows.join('\n');
    }

    QTemporaryDir folder;
    const QString databaseFile = folder.filePath("academy.db");
};

} // namespace

TEST_F(SampleAcademy, ReadsBothFormsOfRows)
{
    write("# one row\n"
          "[CONTENTS_MST]\n"
          "RAWID = 7\n"
          "TITLE (escaped) = Tom & {Jerry}\n"
          "TEXT_EN =\n"
          "    # Once\n"
          "\n"
          "      upon = a | time\n"
          "TEXT_KR (base64) = 옛날\n"
          "\n"
          "# several rows, which share a value\n"
          "[CONTENTS_WORD_MST]\n"
          "CONTENTS_RAWID = 7\n"
          "| WORD_EN | WORD_KR |\n"
          "| hare    | 산토끼  |\n"
          "| nap     |         |\n");
    make();
    EXPECT_EQ(rows("select TITLE, TEXT_EN, TEXT_KR from CONTENTS_MST"),
        "Tom ##amp;## ##lb;##Jerry##rb;## # Once\r\n\r\n  upon = a | time 7Jib64Kg");
    EXPECT_EQ(rows("select CONTENTS_RAWID, WORD_EN, nvl(WORD_KR, '-') from CONTENTS_WORD_MST order by RAWID"),
        "7 hare 산토끼\n7 nap -");
}

TEST_F(SampleAcademy, KeepsTheSentencesOfATextInStepWithTheirTranslationAndSound)
{
    write("[CT_SCRIPT_MST]\n"
          "COMPANY_CD = SUN\n"
          "BOOK_CD = TALK\n"
          "CHAPTER_CD = 3\n"
          "RAWID = 8\n"
          "LINES (text) =\n"
          "    MD#Listen. | 들어 보세요.\n"
          "\n"
          "    Tom & I run.|톰과 나는 달려요.\n"
          "    @==\n"
          "    Who runs? | 누가 달리나요?\n");
    const QString columns = "select TEXT_EN, TEXT_KR, TEXT_TIME from CT_SCRIPT_MST";
    const QString texts = "MD#Listen.\r\nTom ##amp;## I run.\r\n@==\r\nWho runs?"
                          " MD#들어 보세요.\r\n톰과 나는 달려요.\r\n@==\r\n누가 달리나요? ";
    make();
    EXPECT_EQ(rows(columns), texts + "0,1\r\n1,3.5\r\n,\r\n3.5,5") << "guessed";

    const SpokenText spoken = spokenTexts(folder.path()).value(0);
    EXPECT_EQ(spoken.sound, "/data/contents/study/SR/SUN/SUN_TALK_3_8.mp3");
    EXPECT_EQ(spoken.sentences, QStringList({"Listen.", "Tom & I run.", "Who runs?"}));
    QFile times(folder.filePath("sound.times"));
    ASSERT_TRUE(times.open(QIODevice::WriteOnly));
    times.write(spoken.sound.toUtf8() + "\t0.1,0.92\t1.2,2.75\t3,4\n");
    times.close();
    make();
    EXPECT_EQ(rows(columns), texts + "0.1,0.92\r\n1.2,2.75\r\n,\r\n3,4") << "measured";
}

TEST_F(SampleAcademy, NamesThePlaceOfAMistake)
{
    const struct {
        const char *rows;
        const char *message;
    } cases[] = {
        {"RAWID = 1", "a.rows:1: "},
        {"[USER_MST]\nRAWID = 1\n\n[USER_MST]\nRAWID = 1", "a.rows:4: UNIQUE"},
        {"[USER_MST]\nUSERNAME = x", "a.rows:1: no such column"},
        {"[USER_MST]\n| RAWID | USER_ID |\n| 1 |", "a.rows:3: "},
        {"[USER_MST]\n| RAWID |\n| one |", "a.rows:3: "},
        {"[CALL_PAY_TRX]\nEND_DT = tomorrow", "a.rows:1: a date"},
        {"[USER_MST]\nUSER_ID (secret) = x", "a.rows:1: "},
        {"[USER_MST]\nUSERNAME = \xB1\xE8", "a.rows:2: this is not UTF-8"},
        {"[CT_SCRIPT_MST]\nRAWID = 1\nLINES (text) =\n    Who ran?\n    @==\n    Who?\n    #==\n    Tom.\n    Ann.\n"
         "[CT_QUIZ_MST]\nCT_SCRIPT_RAWID = 1\n| QUIZ_NUM | ANSWER |\n| 1 | Ann. |\n| 1 | Tim. |",
            "a.rows:14: the answer is none"},
        {"[CONTENTS_MST]\nRAWID = 1\nSTUDY_TYPE = LQ\n[CONTENTS_WORD_MST]\nCONTENTS_RAWID = 1\nWORD_EN = hare",
            "a.rows:4: the words of a listening"},
        {"[CONTENTS_MST]\nRAWID = 1\nSTUDY_TYPE = TR\n[CT_SCRIPT_LINK_MST]\nCONTENTS_RAWID = 1\nCT_SCRIPT_RAWID = 2\n"
         "[CT_SCRIPT_WORD_MST]\nCT_SCRIPT_RAWID = 2\nWORD_EN = hare",
            "a.rows:7: only scripts of listening"},
        {"[CONTENTS_MST]\nRAWID = 1\n[CT_SCRIPT_WORD_MST]\nCT_SCRIPT_RAWID = 1\nWORD_EN = hare",
            "a.rows:3: only scripts of listening"},
        {"[CONTENTS_WORD_MST]\nCONTENTS_RAWID = 1\nWORD_EN = hare", "a.rows:1: there is no contents 1"},
        {"[CONTENTS_MST]\nURL = /run.mp3\n| LINES (text) |\n| A hare ran. |\n| A hare ran. |\n| A hare slept. |",
            "a.rows:6: a.rows:4 has another text"},
        {"[CONTENTS_MST]\nLINES (text) =\n    A hare ran. | 토끼가 뛰었어요.\n    | 거북이는 걸었어요.",
            "a.rows:1: sentence 2 has no English"},
    };
    for (const auto &[text, message] : cases) {
        write(text);
        try {
            make();
            ADD_FAILURE() << text;
        } catch (const Refusal &refusal) {
            EXPECT_EQ(QString(refusal.what()).left(qstrlen(message)), message) << refusal.what();
        }
    }
}

TEST_F(SampleAcademy, NeverGrowsOldAndKeepsWhatLearnersHaveSaved)
{
    const QByteArray homeworks = "[USER_HOMEWORK_TRX]\n"
                                 "SUBJECT_DT = today + 2 18:00\n"
                                 "| RAWID | CONTENTS_RAWID |\n"
                                 "| 1     | 10             |\n"
                                 "| 2     | 20             |\n";
    const QString dueDates =
        "select RAWID, CONTENTS_RAWID, to_char(SUBJECT_DT, 'yyyy-mm-dd hh24:mi:ss'), nvl(PROGRESS, 0)"
        " from USER_HOMEWORK_TRX order by RAWID";
    write(homeworks);
    make();
    rows("update USER_HOMEWORK_TRX set PROGRESS = 40 where RAWID = 2");
    rows("insert into USER_STUDY_TRX (RAWID, STUDY_TMP) values (1000001, '<nClass/>')");
    rows("update sequence set VALUE = 1000001 where NAME = 'SEQ_USER_STUDY_TRX'");
    make();
    EXPECT_EQ(rows(dueDates), "1 10 2026-03-04 18:00:00 0\n2 20 2026-03-04 18:00:00 40");

    make(Today.addDays(5));
    EXPECT_EQ(rows(dueDates), "1 10 2026-03-09 18:00:00 0\n2 20 2026-03-04 18:00:00 40");

    write(QByteArray(homeworks).replace("| 10 ", "| 11 ").replace("| 20 ", "| 21 "));
    make(Today.addDays(5));
    EXPECT_EQ(rows(dueDates), "1 11 2026-03-09 18:00:00 0\n2 20 2026-03-04 18:00:00 40");
    EXPECT_EQ(rows("select RAWID, STUDY_TMP from USER_STUDY_TRX"), "1000001 <nClass/>");
    EXPECT_EQ(rows("select VALUE from sequence where NAME = 'seq_user_study_trx'"), "1000001");

    write("[USER_HOMEWORK_TRX]\nRAWID = one");
    EXPECT_THROW(make(Today.addDays(5)), Refusal);
    EXPECT_EQ(rows("select RAWID, STUDY_TMP from USER_STUDY_TRX"), "1000001 <nClass/>") << "a mistake loses nothing";
}
