#pragma once

#include "link/QueryResultEntity.h"

/// Looks words up in the English-Korean dictionary. Meanings arrive escaped.
class DictionaryQuery
{
public:
    /// The meanings of a word given in lower case, one a row: "part_speech_name", "main_mean", "sub_mean".
    static void getWord(QueryCallback callback, const QString &word);
    /// English words one of whose meanings begins with the text: "main_mean", "en_word", "part_speech_name".
    static void getEnglishWord(QueryCallback callback, const QString &korean);
    /// As getWord, for a word exactly as the dictionary writes it.
    static void getEnWordDetailInfo(QueryCallback callback, const QString &word);
};
