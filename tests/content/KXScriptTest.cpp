#include "content/KXScript.h"
#include "content/CurrentStudy.h"

#include "foundation/AppDirInfoExtend.h"
#include "globals/AppGlobalInfos.h"

#include <gtest/gtest.h>

namespace
{

struct StudyOf : ILearningManager, CurrentStudy {
    explicit StudyOf(StudyTypeEnum type)
        : type(type)
    {
    }
    StudyTypeEnum studyType() const override { return type; }
    const StudyTypeEnum type;
};

struct StoredLine {
    QString english, korean, time;
};

LinkedHashMap<> row(const std::initializer_list<std::pair<const char *, QString>> &columns)
{
    LinkedHashMap<> row;
    for (const auto &[label, value] : columns)
        row.put(QString(label), value);
    return row;
}

LinkedHashMap<> scriptRow(const QString &english, const QString &korean, const QString &time)
{
    return row({{"rawid", "501"}, {"company_cd", "AC"}, {"book_cd", "B1"}, {"chapter_cd", "3"}, {"text_en", english},
        {"text_kr", korean}, {"text_time", time}, {"quiz_first_yn", "Y"}, {"version", "4"}});
}

LinkedHashMap<> scriptRow(const QList<StoredLine> &lines)
{
    QStringList english, korean, time;
    for (const StoredLine &line : lines) {
        english.append(line.english);
        korean.append(line.korean);
        time.append(line.time);
    }
    return scriptRow(english.join("\r\n"), korean.join("\r\n"), time.join("\r\n"));
}

/// With a quiz for each answer; nothing is shuffled.
KXScript read(const LinkedHashMap<> &stored, const QStringList &answers = {}, ScriptOptions options = {},
    const LinkedHashMap<QString, QString> &abWord = {})
{
    options.isShuffle = false;
    KXScript script(options, abWord);
    script.initData(stored);
    for (const QString &answer : answers)
        script.setQuiz(row({{"rawid", "801"}, {"quiz_type", "O"}, {"answer", answer}}), script.quizCount());
    script.getScript();
    return script;
}

/// Each line as its type's first letter, "d" for dictation, its text and its times.
QStringList linesOf(const KXTextList &lines)
{
    QStringList texts;
    for (const auto &line : lines) {
        texts.append(value(line->textType).left(1) + (line->isDictation ? "d " : " ") + line->textEN() + '|'
            + line->textKR() + QString(" %1-%2").arg(line->startTime()).arg(line->endTime()));
    }
    return texts;
}

QString packed(const QString &document)
{
    return QString::fromLatin1(document.toUtf8().toBase64());
}

const QList<StoredLine> Kite{{"MD#Listen to the talk.", "MD#들어 보세요.", "0,2"},
    {"Tom has  a red kite.", "톰은 연이 있다.", "2,4.5"}, {"!@#$He flies it.", "그는 날린다.", "4.5,7"},
    {"DD#not for the list", "", "7,8"}, {"@==", "@==", ","}, {"RP#What does Tom have?", "RP#무엇?", "8,9"},
    {"#==", "#==", ","}, {"A kite.", "연.", "9,10"}, {"A boat.", "배.", "10,11"}, {"@==", "@==", "10.5,12"},
    {"Who flies it?", "누구?", ""}, {"#==", "#==", "12.5,13.5"}, {"Ann", "앤", ""}, {"Tom", "톰", "14,15"}};

} // namespace

TEST(KXScript, LinesBecomeThePassageItsQuizzesAndTheirTimes)
{
    const KXScript script = read(scriptRow(Kite), {"A boat.", "Tom"});
    EXPECT_EQ(linesOf(script.kxTextList),
        QStringList({"Sd Listen to the talk.|들어 보세요. 0-2", "Sd Tom has a red kite.|톰은 연이 있다. 2-4.5",
            "S He flies it.|그는 날린다. 4.5-7", "Q What does Tom have?|무엇? 8-9", "E A kite.|연. 9-10",
            "E A boat.|배. 10-11", "Q Who flies it?|누구? -1--1", "E Ann|앤 -1--1", "E Tom|톰 14-15"}));
    EXPECT_EQ(script.kxTextListDictation, script.kxTextList.first(2));
    EXPECT_FALSE(script.kxTextList.at(2)->isComposition);
    EXPECT_EQ(script.start, 0);
    EXPECT_EQ(script.end, 8);
    EXPECT_EQ(script.endDirection, 2);
    EXPECT_TRUE(script.isCanPlay);
    EXPECT_TRUE(script.isQuizFirst);
    EXPECT_EQ(script.mp3ServerPath, "/data/contents/study/SR/AC/AC_B1_3_501.mp3");
    EXPECT_EQ(script.mp3LocalPath, AppDirInfoExtend::instance().dataStudyScript() + "/AC_B1_3_501.mp3");

    const KXQuiz &first = *script.quizList.at(0), &second = *script.quizList.at(1);
    EXPECT_EQ(first.question, "RP#What does Tom have?\r\n");
    EXPECT_EQ(first.exampleList, QStringList({"A kite.", "A boat."}));
    EXPECT_EQ(first.exampleListKR, QStringList({"연.", "배."}));
    EXPECT_EQ(first.answerIndex, 1);
    EXPECT_EQ(first.exampleStart, QList<double>({9, 10}));
    EXPECT_EQ(second.start, 10.5);
    EXPECT_EQ(second.end, 12);
    EXPECT_EQ(second.exampleStart, QList<double>({12.5, 14}));
}

TEST(KXScript, AQuizWithoutTimesDoesNotGetThoseOfTheNext)
{
    const KXScript script =
        read(scriptRow({{"Hi.", "", "0,1"}, {"@==", "", ""}, {"Who?", "", ""}, {"#==", "", ""}, {"Ann", "", ""},
                 {"@==", "", ""}, {"Where?", "", "5,6"}, {"#==", "", ""}, {"Here", "", ""}}),
            {"Ann", "Here"});
    EXPECT_FALSE(script.quizList.at(0)->isCanPlay);
    EXPECT_EQ(script.quizList.at(1)->start, 5);
}

TEST(KXScript, OnlyThePassageWhenAStudyWantsNoMore)
{
    EXPECT_EQ(linesOf(read(scriptRow(Kite), {}, {.isGetOnlyScript = true}).kxTextList),
        QStringList("Sd Tom has a red kite.|톰은 연이 있다. 2-4.5"));
    const KXScript silent =
        read(scriptRow({{"Title", "", ""}, {"@==", "", ""}, {"Who?", "", "1,2"}, {"한글", "", "2,3"}}));
    EXPECT_EQ(linesOf(silent.kxTextListDictation), QStringList("Qd Who?| 1-2"));
}

TEST(KXScript, TheNewerFormGivesLinesBlocksAndKeyWords)
{
    const auto item = [](const QString &inside) { return "<SUB_CONTENTS_MST>" + inside + "</SUB_CONTENTS_MST>"; };
    const QString document = "<SCRIPT>"
        + item(
            "<PRE_TEXT>MD#</PRE_TEXT><TEXT_ENGLISH>I like red big apples</TEXT_ENGLISH><TEXT_KOREAN>사과</TEXT_KOREAN>"
            "<START_TIME>1</START_TIME><END_TIME>2.5</END_TIME><SPECIFIC_BLANK>2^^a|b||4|2^x</SPECIFIC_BLANK>")
        + item("<TEXT_ENGLISH>Who?</TEXT_ENGLISH><START_TIME>-1</START_TIME><END_TIME>-1</END_TIME><QUIZ_YN>true</"
               "QUIZ_YN>")
        + item(
            "<TEXT_ENGLISH>Tom</TEXT_ENGLISH><START_TIME>3</START_TIME><END_TIME>4</END_TIME><QUIZ_YN>false</QUIZ_YN>"
            "<EXAMPLE_YN>true</EXAMPLE_YN>")
        + item("<TEXT_ENGLISH>Ann</TEXT_ENGLISH>")
        + item("<TEXT_ENGLISH>Where?</TEXT_ENGLISH><QUIZ_YN>true</QUIZ_YN><START_TIME>5</START_TIME><END_TIME>6</"
               "END_TIME>")
        + item("<TEXT_ENGLISH>Here</TEXT_ENGLISH><QUIZ_YN>false</QUIZ_YN>") + "</SCRIPT>";
    // some tools break long texts into lines
    const KXScript script = read(scriptRow(packed(document).insert(40, "\r\n"), "", ""), {"Ann", "Here"});
    EXPECT_TRUE(script.isNewVersion);
    EXPECT_EQ(linesOf(script.kxTextList),
        QStringList({"Sd I like red big apples|사과 1-2.5", "Q Who?| -1--1", "Ed Tom| 3-4", "Ed Ann| 0-1",
            "Qd Where?| 5-6", "Ed Here| 0-1"}));
    EXPECT_EQ(script.startDirection, 1);
    const KXText &line = *script.kxTextList.first();
    EXPECT_EQ(line.textENSpecificBlank(), "I like ___ big ______");
    EXPECT_EQ(line.specificBlank.values(), QList<QStringList>({{"a", "b"}, {}}));
    EXPECT_EQ(line.specificChunk.get(4), 2);

    EXPECT_EQ(script.quizList.at(0)->question, "Who?\r\n");
    EXPECT_EQ(script.quizList.at(0)->answerIndex, 1);
    EXPECT_EQ(script.quizList.at(0)->exampleEnd, QList<double>({4, 1}));
    EXPECT_EQ(script.quizList.at(1)->start, 5);
}

TEST(KXScript, ADamagedDocumentIsNeverShown)
{
    for (const QString &text :
        {packed("<SCRIPT><SUB_CONTENTS_MST>"), packed("<SCRIPT/>").chopped(3), QString("PFND?")}) {
        KXScript script;
        script.initData(scriptRow(text, "", ""));
        EXPECT_FALSE(script.getScript());
        EXPECT_TRUE(script.kxTextList.isEmpty()) << text.toStdString();
    }
}

TEST(KXScript, ReadingScriptsHaveASubjectSentencesAndReplacedWords)
{
    AppGlobalInfos::getInstance().setLearningManager(std::make_unique<StudyOf>(StudyTypeEnum::Reading));
    const QList<StoredLine> lines{{"!@#$", "", "0,1"}, {"My Morning", "나의 아침", "1,2"},
        {"@@subject", "@@subject", ","},
        {"I get up at seven.点 I wash点 Then I eat", "일곱 시에点 세수를点 먹는다", "2,4"},
        {"I can't stop.", "못 멈춘다.", "4,6"}, {"@==", "@==", ""}, {"Can I stop?", "멈출까?", "6,7"},
        {"#==", "#==", ""}, {"Yes.", "응.", "7,8"}, {"I can't.", "못해.", "8,9"}};
    LinkedHashMap<QString, QString> words;
    words.put("can't", "cannot");
    const KXScript script = read(scriptRow(lines), {"I can't."}, {}, words);
    EXPECT_EQ(script.subject, "My Morning");
    EXPECT_EQ(linesOf(script.kxTextList),
        QStringList(
            {"Sd I get up at seven. I wash Then I eat|일곱 시에 세수를 먹는다 2-4", "Sd I cannot stop.|못 멈춘다. 4-6",
                "Qd Can I stop?|멈출까? 6-7", "Ed Yes.|응. 7-8", "Ed I cannot.|못해. 8-9"}));
    EXPECT_EQ(script.kxTextList.first()->srtSentenceEN.values(),
        QStringList({"I get up at seven.", "I wash.", "Then I eat."}));
    EXPECT_EQ(script.paragraphCount, 2);
    EXPECT_EQ(script.start, 2);
    EXPECT_TRUE(script.kxTextListDictation.isEmpty());
    EXPECT_EQ(script.quizList.first()->answerText, "I cannot.");
    EXPECT_EQ(script.quizList.first()->answerIndex, 1);
    EXPECT_EQ(script.quizList.first()->start, 6);

    // the newer form gives the same lines, once
    const QString item = "<SUB_CONTENTS_MST><PRE_TEXT>%1</PRE_TEXT><TEXT_ENGLISH>%2</TEXT_ENGLISH></SUB_CONTENTS_MST>";
    const KXScript newer = read(scriptRow(packed("<SCRIPT>" + item.arg("", "Title") + item.arg("@@subject", "")
                                              + item.arg("", "I can't.") + "</SCRIPT>"),
                                    "", ""),
        {}, {}, words);
    EXPECT_EQ(linesOf(newer.kxTextList), QStringList("Sd I cannot.| 0-1"));
    EXPECT_EQ(newer.kxTextListDictation, newer.kxTextList);
}
