#pragma once

#include "content/StudyTypeEnum.h"

#include <QStringList>

/// In what the pages differ that show a whole script.
struct ScriptViewSettings {
    QStringList captions{"KOR", "TOTAL", "ENG", "BLANK"}; ///< as they can be picked, from the top
    QList<StudyTypeEnum> withoutKorean{StudyTypeEnum::EnglishListening, StudyTypeEnum::EnglishReading};
    bool isMp3Timed = false; ///< texts of every type go by the times of their MP3
    bool playsThrough = true; ///< a text for reading is heard in one piece
    bool canPrint = true;
    bool isResetByStop = false; ///< a stop ticks all sentences and shows them in English
    int below = 200; ///< how much of the list stays in sight below the current sentence
    bool hasSentencePage = false; ///< the page can also show the sentences one by one
};
