#include "study/StepTraits.h"

#include <map>

const StepTraits &StepTraits::of(StudyStepCodeEnum step)
{
    using enum StudyStepCodeEnum;
    static const std::map<StudyStepCodeEnum, StepTraits> table{
        {VocaCheckUp, {.typeQuestion = {.option = "word_type", .withoutKorean = "CU"}, .hasWordList = true}},
        {VocaView, {.hasWordList = true, .needsChosenWords = true}},
        {VocaView2, {.needsChosenWords = true}},
        {VocaSpeak, {.hasWordList = true, .needsChosenWords = true}},
        {VocaMeanNSpelling, {.hasWordList = true, .needsChosenWords = true}},
        {VocaGame, {.hidesDictionary = true}},
        {VocaGameMiddle, {.hidesDictionary = true}},
        {DictationComposition, {.typeQuestion = {.option = "dtcp_type", .withoutKorean = "DT", .isOfReading = false}}},
        {Translation, {.typeQuestion = {.option = "translation_type", .withoutKorean = "TL", .needsTyping = true}}},
        {Quiz, {.typeQuestion = {.option = "quiz_type", .isAskedEachTime = true}, .hidesDictionary = true}},
        {FollowReading, {.hasFontSize = true}},
        {SpeakingParagraph, {.hasFontSize = true}},
        {SpeakingSpeechRecognition, {.needsEncoder = true}},
        {SpeakingComposition, {.needsEncoder = true}},
        {FocusListening, {.hasBoard = true}},
        {FocusListeningMiddle, {.hasBoard = true}},
        {ListeningOriginal, {.hasBoard = true, .hasFontSize = true}},
        {ListeningQuiz, {.hasBoard = true, .hidesDictionary = true}},
        {GrammarQuiz, {.hasBoard = true, .hidesDictionary = true}},
        {GrammarQuestionSolve, {.hidesDictionary = true}},
        {MFListening, {.isDesktopOnly = true}},
    };
    static const StepTraits none;
    const auto row = table.find(step);
    return row == table.end() ? none : row->second;
}

const StepTraits &StepTraits::of(const QString &stepCode)
{
    static const StepTraits none;
    const auto step = Convert<StudyStepCodeEnum>(stepCode);
    return step ? of(*step) : none;
}
