/*
 * Reads the XML of a step into scripts with questions, in one way for each kind of step.
 * xmlParse() drives it: it wraps the text in a StepXml, lets the read() of the class build the
 * scripts, and keeps them only if no failure was noted. The read() methods therefore don't check
 * for errors and may work on with empty values. Their questions point to the lines of the
 * contents, so kxTexts and the picture folder must be set beforehand.
 */
#include "content/XmlStudyInfo.h"

#include "content/StepXml.h"
#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

namespace
{

// Adds to what the text already holds, so that several elements can be joined by repeated calls:
// "A" and then the lines "B" and "C" give "A\r\nB\r\nC". The member pointer chooses between
// English and Korean.
void appendLines(QString &text, const KXTextList &lines, const QString &(KXText::*language)() const)
{
    for (const auto &line : lines)
        text += (text.isEmpty() ? QString() : QStringLiteral("\r\n")) + (*line.*language)();
}

} // namespace

int XmlStudyInfo::totalQuestionCount() const
{
    int count = 0;
    // Questions are counted over all groups: two scripts with three and two questions give 5.
    for (const StudyScript &script : m_scripts)
        count += int(script.questionArray.size());
    return count;
}

bool XmlStudyInfo::xmlParse()
{
    // A step without XML is no error; it simply has no questions.
    if (studyStepXML.isEmpty())
        return true;
    StepXml xml(studyStepXML, kxTexts, downloadServerImagePath);
    const QList<StudyScript> scripts = read(xml);
    // Checked only after read() is through, as a failure does not stop it. On failure m_scripts
    // and the contents' pictures stay untouched, though times and limits that read() stores in
    // members may already be set.
    if (!xml.failure().isEmpty()) {
        UtilApi::tracelog("ERROR", "a study step cannot be read: " + xml.failure());
        return false;
    }
    m_scripts = scripts;
    // The entity is shared through a pointer, so its other holders see these paths too. They are
    // appended, and a second run would add them again.
    contentsEntity->imgURL.append(xml.pictures());
    return true;
}

StudyQuizEntity SentenceCompletionStudyInfo::question(int index) const
{
    // An index out of range gives an empty question, whose kxText is an empty line and not null.
    return studyScriptArr().value(0).questionArray.value(index);
}

// Maps the word at which each blank starts to the length of the blank. The starts are stored as
// doubles and become whole keys here, so a start of 3.0 is found under 3.
LinkedHashMap<int, double> SentenceCompletionStudyInfo::getBlankInfo(int index) const
{
    const StudyQuizEntity asked = question(index);
    LinkedHashMap<int, double> blanks;
    for (const double start : asked.chunkLengthData.keys())
        blanks.put(withoutFraction(start), asked.chunkLengthData.get(start));
    // Without any lengths the starts come from the example data, and each gets the length 0, which
    // tells the caller that a blank is there but its length is not given.
    if (blanks.isEmpty()) {
        for (const double start : asked.blankWordExampleData.keys())
            blanks.put(withoutFraction(start), 0);
    }
    return blanks;
}

// Makes one script with a question for each KX_TEXT, since question() looks only into the first
// script.
QList<StudyScript> SentenceCompletionStudyInfo::read(StepXml &xml)
{
    StudyScript script;
    for (const XmlElement *element : xml.input().children("KX_TEXT")) {
        StudyQuizEntity question;
        question.kxText = xml.line(*element);
        // Explanations are keyed by their own INDEX, which is separate from the INDEX that names
        // the line.
        for (const XmlElement *explanation : element->children("EXPLAIN_DATA"))
            question.explainList.put(withoutFraction(xml.number(*explanation, "INDEX")), xml.text(*explanation));
        xml.readBlanks(*element, question);
        for (const XmlElement *picture : element->children("PICTURE"))
            question.studyImageName = xml.picture(*picture);
        script.questionArray.append(question);
    }
    return {script};
}

// The whole input is a single question, put together from several elements, so it is created
// before the loop and appended once after it. If an element is repeated, the later one wins.
QList<StudyScript> NeatWritingQuiz::read(StepXml &xml)
{
    StudyScript script;
    StudyQuizEntity question;
    for (const XmlElement &element : xml.input().children()) {
        if (element.name() == "PICTURE")
            question.studyImageName = xml.picture(element);
        if (element.name() == "LIMIT") {
            // LIMIT must carry all three attributes; if one is missing the whole step is refused.
            m_limitTime = xml.number(element, "LIMIT_TIME");
            m_wordMaximum = xml.number(element, "WORD_MAXIMUM");
            m_wordMinimun = xml.number(element, "WORD_MINIMUM");
        }
        for (const XmlElement &text : element.children()) {
            // The Korean wording of the question goes into correctAnswerText, not into a field for
            // answers of the quiz.
            if (element.name() == "QUESTION_TEXT" && text.name() == "ENGLISH")
                script.questionText = xml.text(text);
            else if (element.name() == "QUESTION_TEXT" && text.name() == "KOREAN")
                script.correctAnswerText = xml.text(text);
            else if (element.name() == "ANSWER" && text.name() == "CORRECT_ENGLISH")
                question.questionText_Quiz = xml.text(text);
            else if (element.name() == "ANSWER" && text.name() == "CORRECT_KOREAN")
                question.answerText_Quiz = xml.text(text);
        }
    }
    script.questionArray.append(question);
    return {script};
}

QList<StudyScript> QuestionStudyInfo::read(StepXml &xml)
{
    // ANSWER and EXAMPLE go into one map in the order of the document, with true for ANSWER. The
    // text is the key, so choices within a quiz need different texts.
    const auto readQuiz = [&xml](const XmlElement &quiz) {
        StudyQuizEntity question;
        for (const XmlElement &element : quiz.children()) {
            if (element.name() == "QUESTION_TEXT")
                question.questionText_Quiz = xml.text(element);
            else if (element.name() == "ANSWER" || element.name() == "EXAMPLE")
                question.example.put(xml.text(element), element.name() == "ANSWER");
        }
        return question;
    };
    QList<StudyScript> scripts;
    // Each child of the input becomes a script, whatever its name and even if it holds no quiz.
    for (const XmlElement &group : xml.input().children()) {
        StudyScript script;
        for (const XmlElement *direction : group.children("DIRECTION")) {
            for (const XmlElement *question : direction->children("QUESTION"))
                appendLines(script.questionText, xml.lines(*question), &KXText::textEN);
            for (const XmlElement *answer : direction->children("ANSWER"))
                appendLines(script.correctAnswerText, xml.lines(*answer), &KXText::textEN);
        }
        for (const XmlElement *quiz : group.children("QUIZ"))
            script.questionArray.append(readQuiz(*quiz));
        scripts.append(script);
    }
    return scripts;
}

// Each child of the input is a group with one expression and a question for each CASE1 or CASE2 in
// it.
QList<StudyScript> PatternExerciseStudyInfo::read(StepXml &xml)
{
    QList<StudyScript> scripts;
    for (const XmlElement &group : xml.input().children()) {
        StudyScript script;
        for (const XmlElement &element : group.children()) {
            if (element.name() == "EXPRESSION") {
                for (const XmlElement *english : element.children("ENGLISH"))
                    script.englishExpression = xml.text(*english);
                for (const XmlElement *korean : element.children("KOREAN"))
                    script.koreaExpression = xml.text(*korean);
            } else if (element.name() == "CASE1" || element.name() == "CASE2") {
                StudyQuizEntity question;
                for (const XmlElement *line : element.children("KX_TEXT")) {
                    // With several KX_TEXT in a case the last one gives the line. Blanks read from
                    // an earlier one remain if the last has none of its own.
                    question.kxText = xml.line(*line);
                    xml.readBlanks(*line, question);
                }
                script.questionArray.append(question);
            }
        }
        scripts.append(script);
    }
    return scripts;
}

QList<StudyScript> ParseXmlDataForDefault::read(StepXml &xml)
{
    StudyScript script;
    // Only the KX_TEXT directly below the input are read, and each becomes a question that carries
    // nothing but its line.
    for (const auto &line : xml.lines(xml.input())) {
        StudyQuizEntity question;
        question.kxText = line;
        script.questionArray.append(question);
    }
    return {script};
}

// Gives one script: the directions supply its texts and the times, and each QUIZ a question.
QList<StudyScript> NeatSpeakingQuiz::read(StepXml &xml)
{
    StudyScript script;
    for (const XmlElement *direction : xml.input().children("DIRECTION")) {
        m_readyTime = xml.number(*direction, "READY_TIME");
        m_responseTime = xml.number(*direction, "RESPONSE_TIME");
        // The same lines are used twice, in English for the question text and in Korean for
        // correctAnswerText, and both texts grow over several directions. The times are those of
        // the last direction.
        const KXTextList lines = xml.lines(*direction);
        appendLines(script.questionText, lines, &KXText::textEN);
        appendLines(script.correctAnswerText, lines, &KXText::textKR);
    }
    for (const XmlElement *quiz : xml.input().children("QUIZ")) {
        StudyQuizEntity question;
        for (const XmlElement *asked : quiz->children("QUESTION")) {
            // Anything but exactly "Y" hides the question, and a missing attribute is a failure.
            // With several QUESTION elements the lines add up, while the last one decides on the
            // display.
            question.questionDisplay = xml.attribute(*asked, "DISPLAY_YN") == "Y";
            question.questionKXTextArr.append(xml.lines(*asked));
        }
        for (const XmlElement *answer : quiz->children("ANSWER"))
            question.answerKXTextArr.append(xml.lines(*answer));
        for (const XmlElement *picture : quiz->children("PICTURE"))
            question.studyImageName = xml.picture(*picture);
        script.questionArray.append(question);
    }
    return {script};
}

QList<StudyScript> BlankSpeakingStudyInfo::read(StepXml &xml)
{
    StudyScript script;
    for (const XmlElement *element : xml.input().children("KX_TEXT")) {
        StudyQuizEntity question;
        question.kxText = xml.line(*element);
        xml.readBlanks(*element, question);
        script.questionArray.append(question);
    }
    // Here the picture belongs to the script and not to a question. Of several the last is shown
    // by name, but the paths of all are collected.
    for (const XmlElement *picture : xml.input().children("PICTURE"))
        script.studyScriptImageName = xml.picture(*picture);
    return {script};
}
