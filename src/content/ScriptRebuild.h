#pragma once

#include "content/KXText.h"
#include "content/ScriptOptions.h"
#include "content/ScriptText.h"
#include "foundation/XmlElement.h"

/// Turns the newer form of a script, a packed XML document with an item for each line, into lines of text, from which
/// the quizzes are read, and into the records of these lines.
class ScriptRebuild
{
public:
    /// Whether an English text is such a document. Only newer scripts have no Korean text beside it.
    static bool isPacked(const ScriptText &text);

    explicit ScriptRebuild(const ScriptOptions &options)
        : m_options(options)
    {
    }
    /// False, with a log line, when the document cannot be read.
    bool run(const QString &packed);

    /// The display text stays as it was.
    void replace(ScriptText &text) const;
    const KXTextList &lines() const { return m_lines; }

private:
    /// An item without one of these has that of the item before it.
    struct Marks {
        bool isQuestion = false;
        bool isExample = false;
        QString specificBlank;
        QString quizIndex;
    };

    void add(const XmlElement &item);
    void readMarks(const XmlElement &item);
    void openBlocks(KXTextTypeEnum type);
    void appendLine(const QString &english, const QString &korean, const QString &time);

    ScriptOptions m_options;
    QStringList m_english, m_korean, m_time;
    KXTextList m_lines;

    Marks m_marks;
    int m_quizIndex = -1;
    int m_exampleCount = 0;
};
