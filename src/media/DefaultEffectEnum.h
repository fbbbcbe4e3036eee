#pragma once

#include "foundation/Enums.h"

// constant, value text, file in the local sounds folder
// clang-format off
#define DEFAULT_EFFECTS(EFFECT) \
    EFFECT(CLICK, "Click", "Click.mp3") \
    EFFECT(READY, "Ready", "ready_v3.mp3") \
    EFFECT(START, "Start", "start_v3.mp3") \
    EFFECT(CHEEUUP, "Cheerup", "cheerup_v4.mp3") \
    EFFECT(EXCELLENT, "Excellent", "Excellent_v4.mp3") \
    EFFECT(COMPLETE, "Complete", "complete_v4.mp3") \
    EFFECT(MOUSE_OVER, "MouseOver", "MouseOver.mp3") \
    EFFECT(ANSWER, "Answer", "Answer.mp3") \
    EFFECT(WRONG, "Wrong", "Wrong.mp3") \
    EFFECT(ROULLET_SPIN, "RoulletSpin", "RoulletSpin.mp3") \
    EFFECT(SHOW_QUIZ, "ShowQuiz", "ShowQuiz.mp3") \
    EFFECT(TIME_OVER, "TimeOver", "TimeOver.mp3") \
    EFFECT(TYPING, "Typing", "Typing.mp3") \
    EFFECT(VOCA_CHANGING, "VocaChanging", "VocaChanging.mp3") \
    EFFECT(STOP_WATCH, "StopWatch", "StopWatch.mp3") \
    EFFECT(NEXT_CARD, "NextCard", "NextCard_v3.mp3") \
    EFFECT(NEXT_CARD_ONEPIECE, "NextCardOnePiece", "NextCard_v2.mp3") \
    EFFECT(NEXT_CARD_WORD_STUDY, "NextCardWordStudy", "WordStudyNextCard_v1.mp3") \
    EFFECT(NEXT_PAGE, "NextPage", "NextPage_v2.mp3") \
    EFFECT(ANSWER_RESULT, "AnswerResult", "AnswerResult.mp3") \
    EFFECT(WRONG_RESULT, "WrongResult", "WrongResult.mp3") \
    EFFECT(WRONG_NOTICE, "WrongNotice", "WrongNotice.mp3") \
    EFFECT(ACQUIRE_MEDAL, "AcquireMedal", "AcquireMedal_v2.mp3") \
    EFFECT(PRINTING, "Printing", "Printing.mp3") \
    EFFECT(EXIT, "Exit", "Exit.mp3") \
    EFFECT(HELP, "Help", "Help.mp3") \
    EFFECT(READING_UP_DOWN_MOVING, "ReadingUpDownMoving", "ReadingUpDownMoving.mp3") \
    EFFECT(RECODING, "Recoding", "Recoding.mp3") \
    EFFECT(REPORT, "Report", "Report.mp3") \
    EFFECT(RESULT, "Result", "Result.mp3") \
    EFFECT(START_BG, "StartBG", "StartBG.mp3") \
    EFFECT(BINGO_TIMER, "bingo_timer", "bingo_timer_v2.mp3") \
    EFFECT(BINGO1_GOOD_JOB, "bingo1_good_job", "bingo1_good_job_v2.mp3") \
    EFFECT(BINGO1_GREAT, "bingo1_great", "bingo1_great_v2.mp3") \
    EFFECT(BINGO1_NICE_JOB, "bingo1_nice_job", "bingo1_nice_job_v2.mp3") \
    EFFECT(BINGO2_AMAZING, "bingo2_amazing", "bingo2_amazing_v2.mp3") \
    EFFECT(BINGO2_EXCELLENT, "bingo2_excellent", "bingo2_excellent_v2.mp3") \
    EFFECT(BINGO2_WONDERFUL, "bingo2_wonderful", "bingo2_wonderful_v2.mp3") \
    EFFECT(BINGO3_FANTSTIC, "bingo3_fantastic", "bingo3_fantastic_v2.mp3") \
    EFFECT(BINGO3_PERFECT, "bingo3_perfect", "bingo3_perfect_v2.mp3") \
    EFFECT(BINGO3_TERRIFIC, "bingo3_terrific", "bingo3_terrific_v2.mp3") \
    EFFECT(BINGO4_JEWEL, "jewel_sound", "jewel_sound_v2.mp3") \
    EFFECT(BINGO_SOUND, "bingo_sound", "bingo_sound.mp3") \
    EFFECT(VOCA_BG_SOUND, "voca_bg_sound", "voca_bg_sound_v2.mp3") \
    EFFECT(LISTENING_END, "listening_end", "listening_end.mp3") \
    EFFECT(LISTENING_MEDAL_CLICK, "Listening_medal_click", "Listening_medal_click.mp3") \
    EFFECT(TRANSLATION_CLICK, "Translation_click", "Translation_click.mp3") \
    EFFECT(GRAMMAR_ANSWER, "grammar_answer", "grammar_answer.mp3") \
    EFFECT(GRAMMAR_WRONG, "grammar_wrong", "grammar_wrong.mp3") \
    EFFECT(GRAMMAR_RESULT, "grammar_result", "grammar_restult.mp3") \
    EFFECT(GRAMMAR_RESULT_WRONG, "result_wrong", "result_wrong_v2.mp3") \
    EFFECT(GRAMMAR_RESUlT_ALL_CORRECT, "result_correct", "result_correct.mp3")
// clang-format on

/// The effect sounds that every screen may play.
enum class DefaultEffectEnum {
#define EFFECT(constant, text, file) constant,
    DEFAULT_EFFECTS(EFFECT)
#undef EFFECT
};

template <> struct EnumTexts<DefaultEffectEnum> {
    static constexpr EnumText<DefaultEffectEnum> all[]{
#define EFFECT(constant, text, file) {DefaultEffectEnum::constant, u##text},
        DEFAULT_EFFECTS(EFFECT)
#undef EFFECT
    };
};

/// Of the constant's own name, "CLICK", not of its value text.
template <> std::optional<DefaultEffectEnum> Convert(QStringView name);

QString effectFileName(DefaultEffectEnum effect);
