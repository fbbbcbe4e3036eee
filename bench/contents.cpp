/*
 * Times how long 200 scripts take to be read from each of two stored forms, one a Base64 document
 * of XML and the other three texts of parallel lines. Both forms hold the same passage and
 * quizzes, and readScript stops the program if either comes out incomplete. Each form has its own
 * bare time, because the amount of text differs between them.
 */
#include "Timing.h"

#include "content/KXScript.h"

#include <QXmlStreamReader>

namespace
{

// The two texts are put in by one call, so a percent sign with a number in the English could not
// be taken for the place of the Korean. The later calls each fill the lowest number left. A start
// of 3 gives an end of 5.5.
QString item(const QString &english, const QString &korean, double start, const QString &marks)
{
    return QStringLiteral("<SUB_CONTENTS_MST><TEXT_ENGLISH>%1</TEXT_ENGLISH><TEXT_KOREAN>%2</TEXT_KOREAN>"
                          "<START_TIME>%3</START_TIME><END_TIME>%4</END_TIME>%5</SUB_CONTENTS_MST>\n")
        .arg(english, korean)
        .arg(start)
        .arg(start + 2.5)
        .arg(marks);
}

/// A passage of ten sentences and five quizzes with four examples each.
QString document()
{
    QString text = QStringLiteral("<SCRIPT>\n");
    double start = 0;
    for (int line = 0; line < 10; ++line)
        text += item("The magpie climbs the long stair of letters.", "까치가 긴 글자 계단을 올라가요.", start += 3, {});
    // A quiz is one question item followed by four example items, so the document has 10 + 5 * 5 =
    // 35 items. The start goes on by 3 with each of them, up to 105.
    for (int quiz = 0; quiz < 5; ++quiz) {
        text += item("Who climbs the stair?", "누가 계단을 오르나요?", start += 3,
            QStringLiteral("<QUIZ_YN>true</QUIZ_YN><QUIZ_INDEX>%1</QUIZ_INDEX>").arg(quiz));
        for (const char *example : {"The magpie", "The hare", "The tortoise", "The moon"})
            text += item(example, "까치", start += 3, "<QUIZ_YN>false</QUIZ_YN><EXAMPLE_YN>true</EXAMPLE_YN>");
    }
    return text + QStringLiteral("</SCRIPT>");
}

// The row has to be read in before the quizzes are set, and the script is asked for last. The 35
// texts are the 10 lines and 5 times a question with its 4 examples. Checking them keeps a reading
// that drops something from passing as a fast one.
void readScript(const LinkedHashMap<> &row, const LinkedHashMap<> &quiz)
{
    KXScript script;
    script.initData(row);
    for (int i = 0; i < 5; ++i)
        script.setQuiz(quiz, i);
    script.getScript();
    if (script.kxTextList.size() != 35 || script.quizList.last()->exampleList.size() != 4)
        qFatal("the script is not whole");
}

} // namespace

/// The scripts of a large contents: 200 with 1,000 quizzes, in both stored forms. Bare is a reader that walks the same
/// text as XML.
int main()
{
    const QString text = document();
    LinkedHashMap<> packed, lines, quiz;
    // Base64 is plain ASCII, so the way through Latin-1 loses nothing.
    packed.put("text_en", QString::fromLatin1(text.toUtf8().toBase64()));
    QStringList english, korean, times;
    for (int line = 0; line < 10; ++line) {
        english.append("The magpie climbs the long stair of letters.");
        korean.append("까치가 긴 글자 계단을 올라가요.");
        times.append("3,5.5");
    }
    // The three lists must stay in step, line for line. A block adds seven entries to each, and
    // the marks @== and #== have a lone comma as their time. That makes 10 + 5 * 7 = 45 lines in
    // each list.
    for (int block = 0; block < 5; ++block) {
        english += {"@==", "Who climbs the stair?", "#==", "The magpie", "The hare", "The tortoise", "The moon"};
        korean += {"@==", "누가 계단을 오르나요?", "#==", "까치", "토끼", "거북이", "달"};
        times += {",", "3,5.5", ",", "3,5.5", "3,5.5", "3,5.5", "3,5.5"};
    }
    lines.put("text_en", english.join("\r\n"));
    lines.put("text_kr", korean.join("\r\n"));
    lines.put("text_time", times.join("\r\n"));
    quiz.put("quiz_type", "O");
    quiz.put("answer", "The magpie");

    const auto walk = [](const QString &xml) {
        for (int script = 0; script < 200; ++script) {
            QXmlStreamReader reader(xml);
            while (!reader.atEnd())
                reader.readNext();
        }
    };
    const double bare = medianMicroseconds(21, [&] { walk(text); });
    const auto readAll = [&](const LinkedHashMap<> &row) {
        return medianMicroseconds(21, [&] {
            for (int script = 0; script < 200; ++script)
                readScript(row, quiz);
        });
    };
    report("200 scripts as documents", readAll(packed), bare);
    // The reader needs one root element, and the texts hold no markup that would have to be
    // escaped.
    const QString plain = "<T>" + (english + korean + times).join("\r\n") + "</T>";
    report("200 scripts in lines", readAll(lines), medianMicroseconds(21, [&] { walk(plain); }));
}
