/*
 * Builds the lines of the contents from their XML and picks up the list of web animations on the
 * way. Parts are looked for two levels below the outermost element. makeStudyStepData() hands on
 * the translation flag and the animations gathered here, so makeKXTextData() has to run first.
 */
#include "content/UpdateVersionParser.h"

#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

std::optional<KXTextList> UpdateVersionParser::makeKXTextData()
{
    const auto document = documentOf(m_contents->studyXML, "the lines");
    if (!document)
        return std::nullopt;
    for (const XmlElement &contents : document->children()) {
        for (const XmlElement &part : contents.children()) {
            if (part.name() == "SUB_CONTENTS_MST")
                addLine(part);
            if (part.name() != "CONTENTS_OPTIONS")
                continue;
            for (const XmlElement *list : part.children("FLASH_STUDY_LIST2"))
                readFlashList(list->text());
        }
    }
    return m_lines;
}

void UpdateVersionParser::addLine(const XmlElement &text)
{
    const auto line = std::make_shared<KXText>();
    line->setTextEN(text.childText("TEXT_ENGLISH"));
    // Works on the text just set, so it must come after setTextEN().
    line->setExEN(KXText::withoutLetters(line->textEN()));
    if (const XmlElement *korean = text.child("TEXT_KOREAN")) {
        // Each line with a TEXT_KOREAN element overwrites the flag; a line without one leaves it
        // as it was.
        m_haveaKrText = !UtilApi::isNullOrEmpty(korean->text(), true);
        line->setTextKR(m_haveaKrText ? korean->text() : QString());
    }
    const auto timeOf = [&text](const QString &name) {
        const QString seconds = text.childText(name);
        // An empty time becomes nullopt, which keeps "not given" apart from a time of 0.
        return seconds.isEmpty() ? std::nullopt : std::optional(wholeReal(seconds));
    };
    line->setStartTime(timeOf("START_TIME"));
    line->setEndTime(timeOf("END_TIME"));
    line->mp3StartTime = timeOf("MP3_START_TIME");
    line->mp3EndTime = timeOf("MP3_END_TIME");
    line->vodStartTime = timeOf("VOD_START_TIME");
    line->vodEndTime = timeOf("VOD_END_TIME");
    m_lines.append(line);
}

/// Lines "key:file", which are offered in the order of their texts. The last list that holds something counts.
void UpdateVersionParser::readFlashList(const QString &text)
{
    // Returning before the clear keeps the entries of an earlier list when this one is blank.
    if (text.trimmed().isEmpty())
        return;
    m_flashList.clear();
    QStringList lines = text.split(u'\n'); // an XML reader makes every line end this one
    // The sort takes place before the entries are put in: "b:2.swf" ahead of "a:1.swf" is offered
    // as a, then b.
    lines.sort();
    for (const QString &line : lines) {
        const QStringList parts = line.split(u':');
        // Lines without a colon, such as empty ones, are skipped.
        if (parts.size() > 1)
            m_flashList.put(parts.at(0), parts.at(1));
    }
}
