#pragma once

#include <QString>

/// One word of the contents' vocabulary.
struct WordEntity {
    QString englishWord;
    QString koreaWord;
    QString serverMP3Path;
    QString mp3FileName; ///< in the words folder
    QString version = {};
};
