#pragma once

#include "content/IContentsParser.h"

/// Contents whose lines stand in an XML body and whose steps have XML texts of their own.
class NeatStudyParser : public IContentsParser
{
public:
    using IContentsParser::IContentsParser;
    std::optional<KXTextList> makeKXTextData() override;
    std::optional<StudyStepInfos> makeStudyStepData() override;

private:
    void addSounds(const XmlElement &contents);
    void addLine(const XmlElement &text);
    void addStep(StudyStepInfos &steps, const XmlElement &input, const QString &pictureFolder) const;
};
