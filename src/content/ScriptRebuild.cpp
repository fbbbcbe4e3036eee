/*
 * Unpacks a Base64 XML script into lines and, alongside, into three plain texts with block
 * separators. run decodes the document and hands its items to add, which fills a line, opens the
 * blocks ahead of it and appends to the texts. replace then writes these over the packed text, so
 * it belongs after a successful run. Marks, quiz index and example count live on from item to
 * item, so the order of the items matters.
 */
#include "content/ScriptRebuild.h"

#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

#include <QRegularExpression>

namespace
{

/// The times of an item; one that is not there stays as it is.
void readTime(const XmlElement &item, const QString &name, auto &seconds)
{
    if (const QString text = item.childText(name); !text.isEmpty())
        seconds = SoundSpan::secondsOf(text);
}

QString timeText(double seconds)
{
    return seconds < 0 ? QString() : textForm(seconds);
}

/// The key words of a line: entries "word index|length^^example|example", separated by "||".
void readKeyWords(const QString &text, KXText &line)
{
    // "3|2^^go|went" gives word 3 the examples "go" and "went" and the length 2; the field between
    // the two "^" is not used.
    for (const QString &entry : text.split(QStringLiteral("||"), Qt::SkipEmptyParts)) {
        const QStringList fields = entry.split(u'^');
        if (fields.size() < 2)
            continue;
        const QStringList head = fields.first().split(u'|');
        const int word = wholeInteger(head.first());
        line.specificBlank.put(word, fields.size() > 2 ? fields.at(2).split(u'|') : QStringList());
        if (const int length = wholeInteger(head.value(1)); length > 0)
            UtilApi::putLHM(line.specificChunk, word, length);
    }
}

} // namespace

// The packed document holds both languages itself, so a script with a Korean text beside it is not
// taken as packed.
bool ScriptRebuild::isPacked(const ScriptText &text)
{
    return text.korean.isEmpty() && text.english.startsWith("PFND"); // "<SC"
}

bool ScriptRebuild::run(const QString &packed)
{
    static const QRegularExpression whiteSpace(QStringLiteral("\\s+"));
    QString whyNot = QStringLiteral("it has no document");
    const auto document = XmlElement::parse(UtilApi::Base64Decoding(QString(packed).remove(whiteSpace)), &whyNot);
    if (!document || document->children().empty()) {
        UtilApi::tracelog("ERROR", "a script cannot be rebuilt: " + whyNot);
        return false;
    }
    for (const XmlElement &root : document->children()) {
        for (const XmlElement *item : root.children("SUB_CONTENTS_MST"))
            add(*item);
    }
    return true;
}

void ScriptRebuild::replace(ScriptText &text) const
{
    text.english = m_english.join(ScriptText::LineEnd);
    text.korean = m_korean.join(ScriptText::LineEnd);
    text.time = m_time.join(ScriptText::LineEnd);
}

void ScriptRebuild::add(const XmlElement &item)
{
    const auto line = std::make_shared<KXText>();
    line->setTextEN(item.childText("TEXT_ENGLISH"));
    line->setTextKR(item.childText("TEXT_KOREAN"));
    line->setExEN(KXText::withoutLetters(line->textEN()));
    line->textPronounce = item.childText("TEXT_PRONOUNCE");
    line->preText = item.childText("PRE_TEXT");
    line->isComposition = item.childText("COMPOSITION_YN") == "true";

    // A new line reads as 0 to 1, so an item without times can be played; one from 4 to 4 cannot.
    double start = line->startTime(), end = line->endTime();
    readTime(item, "START_TIME", start);
    readTime(item, "END_TIME", end);
    line->setStartTime(start);
    line->setEndTime(end);
    readTime(item, "MP3_START_TIME", line->mp3StartTime);
    readTime(item, "MP3_END_TIME", line->mp3EndTime);
    readTime(item, "VOD_START_TIME", line->vodStartTime);
    readTime(item, "VOD_END_TIME", line->vodEndTime);
    line->isCanPlay = start >= 0 && start < end;
    line->isDictation = line->isCanPlay;

    readMarks(item);
    line->textType = m_marks.isQuestion ? KXTextTypeEnum::Question
        : m_marks.isExample             ? KXTextTypeEnum::Example
                                        : KXTextTypeEnum::Script;
    // Has to come before the line is appended: the separators stand ahead of it, and the last of
    // m_lines must still be the line before.
    openBlocks(line->textType);
    if (line->textType == KXTextTypeEnum::Script && !m_marks.specificBlank.isEmpty()) {
        readKeyWords(m_marks.specificBlank, *line);
        line->setEnglishTextSpecificBlank();
    }
    // The texts get the line in any case; the options below only decide whether it enters m_lines.
    appendLine(line->preText + line->textEN(), line->preText + line->textKR(), timeText(start) + u',' + timeText(end));

    if (m_options.leavesOut(line->textType, line->preText) || line->preText.contains("DD#"))
        return;
    line->number = int(m_lines.size());
    m_lines.append(line);
}

// A mark that an item lacks keeps its last value: after QUIZ_YN "true", items without it stay
// questions until one says otherwise.
void ScriptRebuild::readMarks(const XmlElement &item)
{
    if (const XmlElement *mark = item.child("QUIZ_YN"))
        m_marks.isQuestion = mark->text() == "true";
    if (const XmlElement *mark = item.child("EXAMPLE_YN"))
        m_marks.isExample = mark->text() == "true";
    if (const XmlElement *mark = item.child("SPECIFIC_BLANK"))
        m_marks.specificBlank = mark->text();
    if (const XmlElement *mark = item.child("QUIZ_INDEX"))
        m_marks.quizIndex = mark->text();
}

/// Writes the separators that stand ahead of a line of this type.
void ScriptRebuild::openBlocks(KXTextTypeEnum type)
{
    if (type == KXTextTypeEnum::Question) {
        const bool follows = !m_lines.isEmpty() && m_lines.last()->textType == KXTextTypeEnum::Question;
        // Without a given index, a question after another kind of line takes the next number, say
        // 3 after 2, and opens a block. A question line right after it stays at 3 and joins that
        // block, unless it is given a different index.
        const int index = m_marks.quizIndex.isEmpty() ? m_quizIndex + !follows : wholeInteger(m_marks.quizIndex);
        if (!follows || index != m_quizIndex) {
            appendLine("@==", "@==", ",");
            m_quizIndex = index;
            m_exampleCount = 0;
        }
    } else if (type == KXTextTypeEnum::Example) {
        // Examples that come before any question still get a block to stand in.
        if (m_quizIndex < 0) {
            appendLine("@==", "@==", ",");
            ++m_quizIndex;
        }
        // The count restarts with each question block, so "#==" stands once, ahead of its first
        // example.
        if (m_exampleCount++ == 0)
            appendLine("#==", "#==", ",");
    }
}

// The three lists grow together, so that a line has the same place in each of them; separators
// therefore need a time too, the empty ",".
void ScriptRebuild::appendLine(const QString &english, const QString &korean, const QString &time)
{
    m_english.append(english);
    m_korean.append(korean);
    m_time.append(time);
}
