/*
 * Cuts the parallel English, Korean, display and time texts of a script into lines and quiz
 * blocks. The English text leads: its separator lines decide where a quiz or its examples begin,
 * and the Korean and time lines at the same index go with it. takeSubject() changes the texts
 * themselves, so it has to run before the other methods if the subject is not to count as script.
 */
#include "content/ScriptText.h"

const QString ScriptText::LineEnd = QStringLiteral("\r\n");

namespace
{

const QString QuizSeparator = QStringLiteral("@==");
const QString ExampleSeparator = QStringLiteral("#==");
/// A shorter time line beside an example separator holds no times.
constexpr int LongestEmptyTime = 7;

} // namespace

QStringList ScriptText::parts(const QString &text)
{
    return text.split(QuizSeparator + LineEnd);
}

QStringList ScriptText::timeLines() const
{
    // A time text may have bare "\n" ends; split at "\r\n" it would be a single line and its
    // indexes would no longer match the English ones.
    return time.split(time.contains(LineEnd) ? LineEnd : QStringLiteral("\n"));
}

QString ScriptText::takeSubject()
{
    static const QString marker = QStringLiteral("@@subject") + LineEnd;
    const QStringList cut = english.split(marker);
    if (cut.size() < 2)
        return {};
    // The marker's own line counts too: "A\r\nB\r\n" ahead of it has two line ends, so three lines
    // leave the time text, and the Korean text if that has no marker.
    const auto lineCount = cut.first().count(LineEnd) + 1;
    time = timeLines().mid(lineCount).join(LineEnd);
    korean = korean.contains(marker) ? korean.split(marker).at(1) : korean.split(LineEnd).mid(lineCount).join(LineEnd);
    display = display.contains(marker) ? display.split(marker).at(1) : display;
    english = cut.at(1);
    return cut.first();
}

QList<ScriptText::Line> ScriptText::lines() const
{
    if (english.isEmpty())
        return {};
    const QStringList englishLines = english.split(LineEnd);
    const QStringList koreanLines = korean.split(LineEnd);
    const QStringList times = timeLines();
    QList<Line> lines;
    auto type = KXTextTypeEnum::Script;
    // Past the end of a shorter Korean or time text value(i) is empty, so the line is kept,
    // without translation or with times of -1.
    for (int i = 0; i < englishLines.size(); ++i) {
        const QString line = englishLines.at(i).trimmed();
        if (line == QuizSeparator)
            type = KXTextTypeEnum::Question;
        else if (line == ExampleSeparator)
            type = KXTextTypeEnum::Example;
        else
            lines.append({type, line, koreanLines.value(i).trimmed(), SoundSpan::of(times.value(i).trimmed())});
    }
    return lines;
}

ScriptText::Times ScriptText::times() const
{
    const QStringList englishLines = english.split(LineEnd);
    const QStringList lines = timeLines();
    Times times;
    QList<QStringList> blocks;
    for (int i = 0; i < englishLines.size(); ++i) {
        const QString text = englishLines.at(i).trimmed();
        const QString time = lines.value(i);
        if (text == QuizSeparator) {
            const QStringList fields = time.split(u',');
            // "12.5,15" beside a quiz separator becomes the first line of the block; "12.5,"
            // leaves the block empty at first.
            const bool hasTimes = fields.size() == 2 && !fields.at(1).trimmed().isEmpty();
            blocks.append(hasTimes ? QStringList(time) : QStringList());
        } else if (blocks.isEmpty()) {
            times.script.extend(SoundSpan::of(time));
            if (text.contains(QLatin1String("MD#")))
                times.direction = SoundSpan::ofLenient(time);
        } else if (text != ExampleSeparator) {
            blocks.last().append(time);
        } else {
            // The separator stays in the block's time text, which keeps question times apart from
            // example times. Its own time line follows only from eight characters on, such as
            // "12.5,15.0".
            blocks.last().append(ExampleSeparator);
            if (time.size() > LongestEmptyTime)
                blocks.last().append(time);
        }
    }
    for (const QStringList &block : blocks)
        times.blocks.append(block.join(LineEnd));
    return times;
}
