/*
 * Pairs three texts line by line into the lines of a contents, dropping those whose English is
 * empty.
 */
#include "content/OldVersionParser.h"

std::optional<KXTextList> OldVersionParser::makeKXTextData()
{
    const QString lineEnd = QStringLiteral("\r\n");
    const QStringList english = m_contents->studyXML.split(lineEnd);
    const QStringList korean = m_contents->textKR.split(lineEnd);
    const QStringList times = m_contents->textTIME.split(lineEnd);
    for (int i = 0; i < english.size(); ++i) {
        const auto line = std::make_shared<KXText>();
        line->setTextEN(english.at(i));
        if (line->textEN().isEmpty())
            continue;
        // Counted with the empty English lines: of "A", "", "B" the last takes translation 2 but
        // time 1, both from 0. A missing translation is empty.
        line->setTextKR(korean.value(i));
        line->setExEN(KXText::withoutLetters(line->textEN()));
        // times are given for the lines that are kept
        if (const auto place = m_lines.size(); place < times.size()) {
            line->parseTime(times.at(place));
            line->parseMP3Tiime(times.at(place));
            line->parseVODTiime(times.at(place));
        }
        m_lines.append(line);
    }
    return m_lines;
}
