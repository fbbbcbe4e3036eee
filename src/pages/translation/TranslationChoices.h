#pragma once

#include <QStringList>

namespace translation
{

/// Five translations to choose from: the right one, and four that are made of the translations of the whole text.
class TranslationChoices
{
public:
    explicit TranslationChoices(QStringList translations);

    /// Of a question, two of the wrong ones differ from the right one in a single word.
    QStringList deal(const QString &right, bool isQuestion) const;

private:
    QString anyTranslation() const;
    QString findWrongSentence(const QString &right, const QString &other = {}) const;
    QString generateWrongSentence(const QString &translation) const;
    QString checkDuplicateCorrectAnswer(const QString &wrong, const QString &right) const;

    const QStringList m_translations;
};

} // namespace translation
