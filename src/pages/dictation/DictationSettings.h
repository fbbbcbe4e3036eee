#pragma once

#include "controls/Machine.h"
#include "records/DictationStudyTypeEnum.h"
#include "records/LearningOptions.h"

namespace dictation
{

/// How the academy words the ways of answering in its options.
inline DictationStudyTypeEnum studyTypeOf(const QString &method, DictationStudyTypeEnum standard)
{
    if (method == "CL")
        return DictationStudyTypeEnum::CLICK;
    if (method == "TY")
        return DictationStudyTypeEnum::TYPING;
    return method == "ST" ? DictationStudyTypeEnum::SHADOW : standard;
}

/// Whether the learner may pick typing. Desktops have a keyboard, also when none is found.
inline bool mayType(bool canTyping)
{
    return canTyping || Machine::hasPointer();
}

/// What a right answer earns in a homework, before mistakes and hints take away from it.
constexpr int HomeworkAnswer = 20;

/// Self-study has these values.
struct DictationSettings {
    bool isHomework = false;
    bool canTyping = true; ///< the learner may pick typing

    int answer = 10; ///< points of a sentence, and what mistakes take away from them
    int clickWrong = -5;
    int typingWrong = -10;
    int retryAnswer = 10; ///< the same for a sentence that was answered before
    int retryClickWrong = -5;
    int retryTypingWrong = -10;

    DictationStudyTypeEnum studyType = DictationStudyTypeEnum::CLICK;
    int blankPercent = 60; ///< or SentencePage::KeyWords
    int repeat = 1; ///< how often each sentence is answered
    int hintCount = -1; ///< for each sentence; -1 = no limit

    static DictationSettings of(const LearningOptions &options, bool canTyping);
};

} // namespace dictation
