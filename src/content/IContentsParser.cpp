/*
 * Chooses the parser for the form in which a contents is stored, and holds the helpers that
 * parsers share. A parser is asked for its lines first, since the step data is built from them.
 */
#include "content/IContentsParser.h"

#include "content/NeatStudyParser.h"
#include "content/OldVersionParser.h"
#include "content/StudyStepCodeEnum.h"
#include "content/UpdateVersionParser.h"
#include "foundation/UtilApi.h"

std::optional<XmlElement> IContentsParser::documentOf(const QString &text, const QString &what)
{
    QString whyNot;
    const auto document = XmlElement::parse(text, &whyNot);
    if (!document)
        UtilApi::tracelog("ERROR", what + " of the contents cannot be read: " + whyNot);
    return document;
}

// Stores one step under the default code, which KXContents::getStudyStepInfo falls back to for a
// step without an entry of its own. m_lines must be filled before this call.
StudyStepInfos IContentsParser::oneForAllSteps(bool haveaKrText, const LinkedHashMap<QString, QString> &flashList) const
{
    const QString code = value(StudyStepCodeEnum::DefaultStudyStep);
    const auto step = StudyStepFactory::createStudyStep(code);
    step->contentsEntity = m_contents;
    step->kxTexts = m_lines;
    step->haveaKrText = haveaKrText;
    step->flashList = flashList;
    StudyStepInfos steps;
    steps.put(code, step);
    return steps;
}

// The order of the tests matters. A template with a filled body wins; next, an empty studyXML or a
// Korean text means the old form, even with a template; a template still left over has no parser.
std::unique_ptr<IContentsParser> ContentsParserFactory::createParser(const std::shared_ptr<ContentsEntity> &contents)
{
    const bool hasTemplate = !contents->templeteRawid.isEmpty();
    if (hasTemplate && !contents->contentsBodyRawid.isEmpty() && !contents->contentsBodyXml.isEmpty())
        return std::make_unique<NeatStudyParser>(contents);
    if (contents->studyXML.isEmpty() || !contents->textKR.isEmpty())
        return std::make_unique<OldVersionParser>(contents);
    if (hasTemplate)
        return nullptr;
    if (contents->textTIME.isEmpty())
        return std::make_unique<UpdateVersionParser>(contents);
    return std::make_unique<OldVersionParser>(contents);
}
