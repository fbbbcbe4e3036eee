#pragma once

#include "content/IContentsParser.h"

/// Contents whose English lines, translations and times stand in three plain texts.
class OldVersionParser : public IContentsParser
{
public:
    using IContentsParser::IContentsParser;
    std::optional<KXTextList> makeKXTextData() override;
    std::optional<StudyStepInfos> makeStudyStepData() override { return oneForAllSteps(!m_contents->textKR.isEmpty()); }
};
