/*
 * Turns the two XML texts of a contents into lines and steps. The body gives the sound paths,
 * which go into the contents entity, and the lines, which gather in m_lines. Each step then
 * receives that list, so makeKXTextData has to run before makeStudyStepData. When documentOf gives
 * no document the call returns no value, while a single bad sound, line or step is passed over and
 * the rest is still read.
 */
#include "content/NeatStudyParser.h"

#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

std::optional<KXTextList> NeatStudyParser::makeKXTextData()
{
    const auto document = documentOf(m_contents->contentsBodyXml, "the body");
    if (!document)
        return std::nullopt;
    for (const XmlElement &body : document->children()) {
        for (const XmlElement &part : body.children()) {
            if (part.name() == "CONTENTS")
                addSounds(part);
            if (part.name() != "KX_TEXT")
                continue;
            for (const XmlElement *text : part.children("TEXT"))
                addLine(*text);
        }
    }
    return m_lines;
}

void NeatStudyParser::addSounds(const XmlElement &contents)
{
    for (const XmlElement *sound : contents.children("MP3")) {
        if (sound->text().isEmpty())
            UtilApi::tracelog("ERROR", "the body of the contents names a sound without a path");
        else
            m_contents->mp3URL.append(sound->text());
    }
}

/// A line in which something is empty is left out as a whole.
void NeatStudyParser::addLine(const XmlElement &text)
{
    for (const QString name : {"INDEX", "ENGLISH", "KOREAN", "START_TIME", "END_TIME"}) {
        // A field that is absent does not drop the line: without START_TIME it is kept, and its
        // start reads as 0.
        const XmlElement *field = text.child(name);
        if (field && field->text().isEmpty()) {
            UtilApi::tracelog("ERROR", "a line of the contents is left out, its " + name + " is empty");
            return;
        }
    }
    const auto line = std::make_shared<KXText>();
    line->setTextEN(text.childText("ENGLISH"));
    line->setTextKR(text.childText("KOREAN"));
    // Made from the stored text, not from the XML, so that both have the same words at the same
    // places.
    line->setExEN(KXText::withoutLetters(line->textEN()));
    if (const XmlElement *index = text.child("INDEX"))
        line->textIndex = wholeInteger(index->text());
    if (const XmlElement *start = text.child("START_TIME"))
        line->setStartTime(wholeReal(start->text()));
    if (const XmlElement *end = text.child("END_TIME"))
        line->setEndTime(wholeReal(end->text()));
    m_lines.append(line);
}

std::optional<StudyStepInfos> NeatStudyParser::makeStudyStepData()
{
    const auto document = documentOf(m_contents->studyXML, "the steps");
    if (!document)
        return std::nullopt;
    StudyStepInfos steps;
    for (const XmlElement &study : document->children()) {
        for (const XmlElement &group : study.children()) {
            // The picture folder is an attribute of the outer element, so all steps below it share
            // one.
            for (const XmlElement *input : group.children("INPUT"))
                addStep(steps, *input, study.attribute("IMAGE_DIR"));
        }
    }
    return steps;
}

/// The first of several steps with the same code holds. One that cannot be read is left out.
void NeatStudyParser::addStep(StudyStepInfos &steps, const XmlElement &input, const QString &pictureFolder) const
{
    const QString code = input.attribute("CODE");
    if (code.isEmpty())
        UtilApi::tracelog("ERROR", "a step of the contents has no code");
    if (code.isEmpty() || steps.containsKey(code))
        return;
    // The fields are set before xmlParse so that it can find them. When it fails the code stays
    // free, and a later step with the same code can still be taken.
    const auto step = StudyStepFactory::createStudyStep(code);
    step->studyStepXML = input.toString();
    step->contentsEntity = m_contents;
    step->downloadServerImagePath = pictureFolder;
    step->kxTexts = m_lines;
    if (step->xmlParse())
        steps.put(code, step);
}
