/*
 * Gives the readers of a step checked access to its XML and gathers the pictures it names.
 * Elements refer to lines of the contents by index, which are looked up in the list handed to the
 * constructor. A reader runs to its end whatever is missing, and its caller then has to ask
 * failure() before it uses the result.
 */
#include "content/StepXml.h"

#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

StepXml::StepXml(const QString &text, const KXTextList &lines, const QString &pictureFolder)
    : m_lines(lines)
    , m_pictureFolder(pictureFolder)
{
    const auto document = XmlElement::parse(text, &m_failure);
    // The readers start at the first child of the outermost element, not at that element itself.
    if (document && !document->children().empty())
        m_input = document->children().front();
}

void StepXml::fail(const QString &reason)
{
    // Later failures are often mere results of the first, so they must not replace it.
    if (m_failure.isEmpty())
        m_failure = reason;
}

QString StepXml::text(const XmlElement &element)
{
    if (element.text().isEmpty())
        fail(element.name() + " is empty");
    return element.text();
}

QString StepXml::attribute(const XmlElement &element, const QString &name)
{
    if (!element.hasAttribute(name))
        fail(element.name() + " lacks " + name);
    return element.attribute(name);
}

double StepXml::number(const XmlElement &element, const QString &name)
{
    return wholeReal(attribute(element, name));
}

std::shared_ptr<KXText> StepXml::line(const XmlElement &element)
{
    // INDEX counts from 0: with three lines, 0 to 2 are valid. The result is the very object in
    // the list, not a copy.
    const int index = wholeInteger(attribute(element, "INDEX"));
    if (index >= 0 && index < m_lines.size())
        return m_lines.at(index);
    fail("there is no line " + QString::number(index));
    // An empty line rather than a null pointer, since callers use the result without a check.
    return std::make_shared<KXText>();
}

KXTextList StepXml::lines(const XmlElement &parent)
{
    KXTextList lines;
    for (const XmlElement *element : parent.children("KX_TEXT"))
        lines.append(line(*element));
    return lines;
}

QString StepXml::picture(const XmlElement &element)
{
    if (m_pictureFolder.isEmpty())
        fail("there is no folder for its pictures");
    const QString name = text(element);
    // The caller gets the bare name, while the path for the download is kept aside: folder "a/b"
    // and name "c.jpg" give "a/b/c.jpg".
    m_pictures.append(m_pictureFolder + u'/' + name);
    return name;
}

void StepXml::readBlanks(const XmlElement &element, StudyQuizEntity &question)
{
    // Without such an element the question keeps the blanks it already has; of several elements
    // the last one counts.
    const auto blanks = element.children("SPECIFIC_BLANK");
    if (blanks.isEmpty())
        return;
    const QString specification = text(*blanks.last());
    question.blankWordExampleData.clear();
    // one by one: a blank without examples must not take those of the one before it
    for (const QString &blank : specification.split(QStringLiteral("||"), Qt::SkipEmptyParts)) {
        const auto words = UtilApi::getBlankList(blank);
        question.blankWordExampleData.put(words.keys().first(), words.values().first());
    }
    question.chunkLengthData = UtilApi::getChunkList(specification);
    question.WordExampleArr = UtilApi::getExampleList(specification);
}
