#pragma once

#include "content/StudyScript.h"
#include "foundation/XmlElement.h"

/// The XML text of a step while it is read. The first thing that it lacks is kept as the reason why it cannot be read;
/// readers go on with empty values and need not ask after each.
class StepXml
{
public:
    StepXml(const QString &text, const KXTextList &lines, const QString &pictureFolder);

    const XmlElement &input() const { return m_input; }
    /// Why it cannot be read; empty as long as it can.
    const QString &failure() const { return m_failure; }
    /// Their paths on the server.
    const QStringList &pictures() const { return m_pictures; }

    QString text(const XmlElement &element);
    QString attribute(const XmlElement &element, const QString &name);
    double number(const XmlElement &element, const QString &name);
    /// The line that a "KX_TEXT" names.
    std::shared_ptr<KXText> line(const XmlElement &element);
    KXTextList lines(const XmlElement &parent);
    /// The name of its file.
    QString picture(const XmlElement &element);
    /// Reads the "SPECIFIC_BLANK" of an element, if it has one.
    void readBlanks(const XmlElement &element, StudyQuizEntity &question);

private:
    void fail(const QString &reason);

    XmlElement m_input;
    KXTextList m_lines;
    QString m_pictureFolder;
    QString m_failure;
    QStringList m_pictures;
};
