#include "shell/StudyUnitRules.h"

std::optional<StudyUnitRules> StudyUnitRules::of(StudyTypeEnum studyType)
{
    using enum StudyTypeEnum;
    switch (studyType) {
    case Grammar:
    case FlashMedia:
        return StudyUnitRules{.isGetMP3 = false};
    case Reading:
    case LC:
    case EnglishListening:
    case PublicListening2:
    case ESPTListeningLevel1:
    case ESPTListeningLevel2:
    case ESPTListeningLevel3:
    case ESPTListeningLevel4:
        return StudyUnitRules{};
    case PublicReading:
    case PublicListening:
        return StudyUnitRules{.isGetOnlyScript = true};
    case PublicSpeakingLC:
    case PublicSpeakingRC:
    case PublicSpeakingRCLC:
    case PublicWritingRC:
    case PublicWritingLCRC:
        return StudyUnitRules{.isGetOnlyScript = true, .isShuffle = false};
    case ESPTSpeakingLevel1:
    case ESPTSpeakingLevel2:
    case ESPTSpeakingLevel3:
    case ESPTSpeakingLevel4:
        return StudyUnitRules{.isShuffle = false};
    default:
        return std::nullopt;
    }
}
