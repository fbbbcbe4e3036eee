#pragma once

#include "study/LineChoices.h"

#include <QStringList>

namespace translation
{

/// Five translations of a line to choose from: the right one, and four that are made of those of the whole text.
class TranslationChoices
{
public:
    TranslationChoices(const KXText &asked, const KXTextList &lines);

    /// Of a question, two of the wrong ones differ from the right one in a single word.
    QStringList deal(bool isQuestion) const;

private:
    TranslationChoices(const QString &answer, const LineChoices &lines);
    QString findWrongSentence(const QString &other = {}) const;
    QString generateWrongSentence(const QString &translation) const;
    QString checkDuplicateCorrectAnswer(const QString &wrong) const;

    const QString m_answer;
    const QStringList m_right; ///< it, and what translates the same sentence otherwise
    const QStringList m_wrong;
};

} // namespace translation
