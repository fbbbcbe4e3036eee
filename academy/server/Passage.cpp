/*
 * Turns rows whose texts are written line by line into the rows that are stored, with a start and
 * an end for each sentence. Passage::of() finds the column with the lines, and the constructor
 * splits them into marks, English and Korean. spoken() names the sound and its sentences,
 * SoundTimes finds their spans, and stored() writes both as plain columns or as XML. The writers
 * draw the spans in the order of the lines, one for each spoken line, so lines, sentences and
 * spans must stay in step.
 */
#include "server/Passage.h"

#include "server/Database.h"

#include <QRegularExpression>
#include <QXmlStreamWriter>

namespace
{

const QString LineEnd = QStringLiteral("\r\n");
const QString QuestionSeparator = QStringLiteral("@==");
const QString ExampleSeparator = QStringLiteral("#==");
/// Stands between the sentences of one line.
const QString SentenceMark = QStringLiteral("点");
constexpr Span NoSpan{-1, -1};

QString number(double value)
{
    return QString::number(value, 'g', QLocale::FloatingPointShortest);
}

/// The file of a script's sound has the name that its codes give.
QString soundOfScript(const WrittenRow &row)
{
    const auto value = [&](const char *column) { return row.values.get(column); };
    const QString company = value("COMPANY_CD");
    return "/data/contents/study/SR/" + company + '/'
        + QStringList{company, value("BOOK_CD"), value("CHAPTER_CD"), value("RAWID")}.join('_') + ".mp3";
}

/// Writes a document without a declaration, as stored texts have none.
QString xml(const QString &root, const std::function<void(QXmlStreamWriter &)> &writeContent)
{
    QString text;
    QXmlStreamWriter writer(&text);
    writer.writeStartElement(root);
    writeContent(writer);
    writer.writeEndElement();
    return text;
}

/// The words between asterisks in the notation of a sentence's blanks.
QString blanks(const QString &english)
{
    QStringList entries;
    const QStringList words = english.split(' ');
    for (qsizetype i = 0; i < words.size(); ++i) {
        // i counts words from 0, and the text between the first two asterisks of a word is taken:
        // "I *have* a *cat*." gives "1^have^||3^cat^".
        if (words.at(i).contains('*'))
            entries.append(QString("%1^%2^").arg(i).arg(words.at(i).section('*', 1, 1)));
    }
    return entries.join("||");
}

} // namespace

SoundTimes::SoundTimes(const QByteArray &lines)
{
    for (const QByteArray &line : lines.split('\n')) {
        // A line holds the sound's name and then, behind tabs, a "start,end" for each sentence:
        // "a.mp3", "0,1.5" and "1.5,3" give two spans. A second line for the same sound adds to
        // the first.
        const QByteArrayList fields = line.trimmed().split('\t');
        QList<Span> &spans = m_spans[QString::fromUtf8(fields.first())];
        for (const QByteArray &field : fields.sliced(1)) {
            const QByteArrayList ends = field.split(',');
            spans.append({ends.first().toDouble(), ends.last().toDouble()});
        }
    }
}

QList<Span> SoundTimes::of(const SpokenText &text) const
{
    QList<Span> spans = m_spans.value(text.sound);
    // Noted times count only when there is one for each sentence; otherwise all are estimated.
    // stored() relies on getting as many spans as sentences.
    if (spans.size() == text.sentences.size())
        return spans;
    spans.clear();
    double start = 0;
    for (const QString &sentence : text.sentences) {
        const double end = start + 1 + 0.5 * static_cast<double>(sentence.count(' '));
        spans.append({start, end});
        start = end;
    }
    return spans;
}

QList<SpokenText> spokenTexts(const QString &folder)
{
    QList<SpokenText> texts;
    for (const WrittenRow &row : readRows(folder)) {
        const auto passage = Passage::of(row);
        if (passage && !passage->spoken().sound.isEmpty())
            texts.append(passage->spoken());
    }
    return texts;
}

std::optional<Passage> Passage::of(const WrittenRow &row)
{
    for (const char *form : {"text", "shown", "xml"}) {
        const QString column = QString("LINES (%1)").arg(form);
        if (row.values.containsKey(column))
            return Passage(row, column);
    }
    return std::nullopt;
}

Passage::Passage(WrittenRow row, const QString &column)
    : m_row(std::move(row))
    , m_isXml(column.contains("xml"))
    , m_isShown(column.contains("shown"))
{
    // The lazy English part ends at the first bar, and the blanks around the bar belong to neither
    // side: "MD#Hello. | 안녕" gives "MD#", "Hello." and "안녕". Without a bar the Korean is empty.
    static const QRegularExpression form(R"(^((?:!@#\$|MD#|RD#|RP#|DD#)*)(.*?)\s*(?:\|\s*(.*?)\s*)?$)");
    for (const QString &line : m_row.values.get(column).split(LineEnd)) {
        if (line.trimmed().isEmpty()) // between paragraphs; pages would give its time to the next sentence
            continue;
        const auto match = form.match(line);
        const QString english = match.captured(2);
        // A separator repeats itself as its Korean, so both languages keep the same line
        // structure.
        const bool isSeparator = english == QuestionSeparator || english == ExampleSeparator || english == "@@subject";
        m_lines.append({match.captured(1), english, isSeparator ? english : match.captured(3), !isSeparator});
    }
    m_row.values.remove(column);
}

QList<QStringList> Passage::examples() const
{
    QList<QStringList> examples;
    bool isExample = false;
    for (const Line &line : m_lines) {
        // Each question opens a list, also when no examples follow, so the position in the result
        // equals QUIZ_INDEX in scriptXml(). "@==", "What?", "#==", "Yes", "No", "@==" gives a list
        // of Yes and No and an empty one.
        if (line.english == QuestionSeparator)
            examples.append(QStringList());
        else if (isExample && line.isSpoken && !examples.isEmpty())
            examples.last().append(line.plainEnglish());
        if (!line.isSpoken)
            isExample = line.english == ExampleSeparator;
    }
    return examples;
}

SpokenText Passage::spoken() const
{
    SpokenText text{m_row.table == "CT_SCRIPT_MST" ? soundOfScript(m_row) : m_row.values.get("URL"), {}};
    for (const Line &line : m_lines) {
        if (line.isSpoken)
            text.sentences.append(line.plainEnglish().replace(SentenceMark, " "));
    }
    return text;
}

WrittenRow Passage::stored(const SoundTimes &times) const
{
    QList<Span> spans = times.of(spoken());
    // Takes the next span from the front, so the writers must go through the lines once and in
    // order.
    const auto next = [&spans](const Line &line) { return line.isSpoken ? spans.takeFirst() : NoSpan; };
    WrittenRow row = m_row;
    if (row.table == "CONTENTS_BODY_MST") {
        row.values.put("BODY_XML (base64)", bodyXml(next));
        row.values.remove("URL");
    } else if (m_isXml) {
        row.values.put("TEXT_EN (base64)", row.table == "CT_SCRIPT_MST" ? scriptXml(next) : contentsXml(next));
        // contentsXml() reads the animations from m_row, so they may leave the copy.
        row.values.remove("ANIMATIONS");
    } else {
        addTexts(row, next);
    }
    return row;
}

void Passage::addTexts(WrittenRow &row, const NextSpan &next) const
{
    QStringList english;
    QStringList korean;
    QStringList spans;
    for (const Line &line : m_lines) {
        english.append(line.marks + line.plainEnglish());
        // An empty entry keeps the place, so that the same line of each column belongs together.
        korean.append(line.korean.isEmpty() ? QString() : line.marks + line.korean);
        const Span span = next(line);
        // A separator gets a lone comma; two sentences around one give "0,2", "," and "2,3".
        spans.append(line.isSpoken ? number(span.start) + ',' + number(span.end) : ",");
    }
    // Separators have Korean of their own, so this is false only when no line has Korean and none
    // is a separator.
    const bool hasKorean = !korean.join("").isEmpty();
    // a contents without Korean is taken for Base64
    row.values.put(
        hasKorean || row.table == "CT_SCRIPT_MST" ? "TEXT_EN (escaped)" : "TEXT_EN (base64)", english.join(LineEnd));
    row.values.put("TEXT_KR (escaped)", hasKorean ? korean.join(LineEnd) : QString());
    // spans holds estimates even without a sound, and those are not stored.
    row.values.put("TEXT_TIME", spoken().sound.isEmpty() ? QString() : spans.join(LineEnd));
    if (m_isShown)
        row.values.put("DISP_EN (escaped)", english.join(LineEnd));
}

QString Passage::contentsXml(const NextSpan &next) const
{
    return xml("CONTENTS", [&](QXmlStreamWriter &writer) {
        if (const QString animations = m_row.values.get("ANIMATIONS"); !animations.isEmpty()) {
            writer.writeStartElement("CONTENTS_OPTIONS");
            writer.writeTextElement("FLASH_STUDY_LIST2", animations);
            writer.writeEndElement();
        }
        for (const Line &line : m_lines) {
            // Separators are written too, with -1 for both times.
            const Span span = next(line);
            writer.writeStartElement("SUB_CONTENTS_MST");
            writer.writeTextElement("TEXT_ENGLISH", line.plainEnglish());
            writer.writeTextElement("TEXT_KOREAN", line.korean);
            for (const char *times : {"", "MP3_"}) {
                writer.writeTextElement(times + QString("START_TIME"), number(span.start));
                writer.writeTextElement(times + QString("END_TIME"), number(span.end));
            }
            writer.writeEndElement();
        }
    });
}

QString Passage::scriptXml(const NextSpan &next) const
{
    // -1 marks lines before the first question. The lines of a question then have QUIZ_YN true,
    // and behind "#==" EXAMPLE_YN is true instead, with the same index.
    int quiz = -1;
    bool isExample = false;
    return xml("SCRIPT", [&](QXmlStreamWriter &writer) {
        for (const Line &line : m_lines) {
            if (line.english == QuestionSeparator)
                ++quiz;
            if (!line.isSpoken) {
                isExample = line.english == ExampleSeparator;
                // No span is drawn here, which keeps the order, as separators have none to take.
                continue;
            }
            const Span span = next(line);
            writer.writeStartElement("SUB_CONTENTS_MST");
            writer.writeTextElement("PRE_TEXT", line.marks);
            writer.writeTextElement("TEXT_ENGLISH", line.plainEnglish());
            writer.writeTextElement("TEXT_KOREAN", line.korean);
            writer.writeTextElement("COMPOSITION_YN", "true");
            writer.writeTextElement("START_TIME", number(span.start));
            writer.writeTextElement("END_TIME", number(span.end));
            // Needs the English with its asterisks, which blanks() looks for.
            writer.writeTextElement("SPECIFIC_BLANK", blanks(line.english));
            writer.writeTextElement("QUIZ_YN", quiz >= 0 && !isExample ? "true" : "false");
            writer.writeTextElement("EXAMPLE_YN", isExample ? "true" : "false");
            writer.writeTextElement("QUIZ_INDEX", QString::number(quiz));
            writer.writeEndElement();
        }
    });
}

QString Passage::bodyXml(const NextSpan &next) const
{
    return xml("BODY", [&](QXmlStreamWriter &writer) {
        writer.writeStartElement("CONTENTS");
        writer.writeTextElement("MP3", m_row.values.get("URL"));
        writer.writeEndElement();
        writer.writeStartElement("KX_TEXT");
        for (qsizetype i = 0; i < m_lines.size(); ++i) {
            const Span span = next(m_lines.at(i));
            writer.writeStartElement("TEXT");
            // Counts separators as well, so the indexes run without a gap over all lines.
            writer.writeTextElement("INDEX", QString::number(i));
            writer.writeTextElement("ENGLISH", m_lines.at(i).plainEnglish());
            writer.writeTextElement("KOREAN", m_lines.at(i).korean);
            writer.writeTextElement("START_TIME", number(span.start));
            writer.writeTextElement("END_TIME", number(span.end));
            writer.writeEndElement();
        }
        writer.writeEndElement();
    });
}
