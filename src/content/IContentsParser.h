#pragma once

#include "content/StudyStepEntity.h"
#include "foundation/XmlElement.h"

/// By the text of their step codes.
using StudyStepInfos = LinkedHashMap<QString, std::shared_ptr<StudyStepEntity>>;

/// Reads one stored form of a contents, once: first its lines, then what each of its steps studies.
class IContentsParser
{
public:
    explicit IContentsParser(std::shared_ptr<ContentsEntity> contents)
        : m_contents(std::move(contents))
    {
    }
    virtual ~IContentsParser() = default;

    /// None, with a log line, when the text is damaged.
    virtual std::optional<KXTextList> makeKXTextData() = 0;
    virtual std::optional<StudyStepInfos> makeStudyStepData() = 0;

protected:
    /// None, with a log line that says what it is, when a text is no XML.
    static std::optional<XmlElement> documentOf(const QString &text, const QString &what);
    /// The same data for every step.
    StudyStepInfos oneForAllSteps(bool haveaKrText, const LinkedHashMap<QString, QString> &flashList = {}) const;

    const std::shared_ptr<ContentsEntity> m_contents;
    KXTextList m_lines;
};

namespace ContentsParserFactory
{

/// None for a contents that is stored in no known form.
std::unique_ptr<IContentsParser> createParser(const std::shared_ptr<ContentsEntity> &contents);

} // namespace ContentsParserFactory
