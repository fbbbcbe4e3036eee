#pragma once

#include <QList>
#include <QStringList>

/// One word of the contents' vocabulary.
struct WordEntity {
    QString englishWord;
    QString koreaWord;
    QString serverMP3Path;
    QString mp3FileName; ///< in the words folder
    QString version = {};
};

/// The English of each, under which answers are recorded.
inline QStringList englishOf(const QList<WordEntity> &words)
{
    QStringList texts;
    for (const WordEntity &word : words)
        texts.append(word.englishWord);
    return texts;
}
