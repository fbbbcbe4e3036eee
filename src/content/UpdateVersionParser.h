#pragma once

#include "content/IContentsParser.h"

/// Contents whose lines stand in an XML text, which may also list web animations.
class UpdateVersionParser : public IContentsParser
{
public:
    using IContentsParser::IContentsParser;
    std::optional<KXTextList> makeKXTextData() override;
    std::optional<StudyStepInfos> makeStudyStepData() override { return oneForAllSteps(m_haveaKrText, m_flashList); }

private:
    void addLine(const XmlElement &text);
    void readFlashList(const QString &text);

    bool m_haveaKrText = false; ///< as the last line has it
    LinkedHashMap<QString, QString> m_flashList;
};
