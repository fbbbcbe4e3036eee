/*
 * Ties each kind of study step to the short text by which stored data names it. Reading goes
 * through Convert, which walks the table from its front and compares texts exactly. Its
 * specialization has to be visible wherever a stored code is converted, so it belongs in this
 * header beside the table.
 */
#pragma once

#include "foundation/Enums.h"

/// One kind of study activity. It keys the data, history and options of a step, and names its page.
/// Two steps are read under an older text too; those stand at the end of the table.
enum class StudyStepCodeEnum {
    NWQ,
    NSQ,
    QNA,
    VLP,
    VMM,
    STSP,
    CRLN,
    PE,
    SDWR,
    BLWR,
    NCP,
    MS,
    PAWR,
    // Stands for a step whose code is not known: StudyStepFactory falls back to it when Convert
    // finds nothing.
    DefaultStudyStep,
    VocaCheckUp,
    VocaView,
    VocaView2,
    VocaSpeak,
    VocaMeanNSpelling,
    Listening,
    Reading,
    LineUp,
    VDListening,
    MFListening,
    DictationComposition,
    SpeakingParagraph,
    SpeakingSpeechRecognition,
    SpeakingSentence,
    SpeakingComposition,
    Translation,
    Quiz,
    Essay,
    DevTest,
    WritingComposition,
    ListeningQuiz,
    FocusListening,
    ShedListening,
    Dictation,
    QuestionSolve,
    VocaGame,
    FocusListeningMiddle,
    DictationScrSent,
    DictationSentence,
    VocaGameMiddle,
    ListeningOriginal,
    FollowReading,
    GrammarQuiz,
    GrammarQuestionSolve,
    VocabEngKorQuiz,
    VocabKorEngQuiz,
    VocabTyping,
    TSTEP,
    TSTEP_1,
    FlashMedia
};
// A new constant needs an entry here as well, or no stored text can lead to it.
template <> struct EnumTexts<StudyStepCodeEnum> {
    using enum StudyStepCodeEnum;
    // Texts may differ from the constants' names: "LRLI" is Listening. Both "DTCP" and
    // "DTCP_deving" give DictationComposition, and both "GRQUIZ" and "GQUIZ" give GrammarQuiz. The
    // older text comes last so that a search for the constant from the front meets the current one
    // first.
    static constexpr EnumText<StudyStepCodeEnum> all[]{{NWQ, u"NWQ"}, {NSQ, u"NSQ"}, {QNA, u"QNA"}, {VLP, u"VLP"},
        {VMM, u"VMM"}, {STSP, u"STSP"}, {CRLN, u"CRLN"}, {PE, u"PE"}, {SDWR, u"SDWR"}, {BLWR, u"BLWR"}, {NCP, u"NCP"},
        {MS, u"MS"}, {PAWR, u"PAWR"}, {DefaultStudyStep, u"defaultStudy"}, {VocaCheckUp, u"VCCU"}, {VocaView, u"VCVW"},
        {VocaView2, u"VCVW2"}, {VocaSpeak, u"VCSP"}, {VocaMeanNSpelling, u"VCMS"}, {Listening, u"LRLI"},
        {Reading, u"LRRD"}, {LineUp, u"LRLU"}, {VDListening, u"LMVD"}, {MFListening, u"LMMF"},
        {DictationComposition, u"DTCP"}, {SpeakingParagraph, u"SPPG"}, {SpeakingSpeechRecognition, u"SPSR"},
        {SpeakingSentence, u"SPSE"}, {SpeakingComposition, u"SPTR"}, {Translation, u"TRLT"}, {Quiz, u"QUIZ"},
        {Essay, u"ESSAY"}, {DevTest, u"DEVTEST"}, {WritingComposition, u"WSCP"}, {ListeningQuiz, u"LIQUIZ"},
        {FocusListening, u"LIFOLI"}, {ShedListening, u"LISHLI"}, {Dictation, u"LIDT"}, {QuestionSolve, u"LIQT"},
        {VocaGame, u"LIVCGA"}, {FocusListeningMiddle, u"LIFOLIM"}, {DictationScrSent, u"LIDTSS"},
        {DictationSentence, u"LIDTST"}, {VocaGameMiddle, u"LIVCGAM"}, {ListeningOriginal, u"LIOR"},
        {FollowReading, u"FWRD"}, {GrammarQuiz, u"GRQUIZ"}, {GrammarQuestionSolve, u"GRQT"}, {VocabEngKorQuiz, u"VOEK"},
        {VocabKorEngQuiz, u"VOKE"}, {VocabTyping, u"VOTP"}, {TSTEP, u"TSTEP"}, {TSTEP_1, u"TSTEP_1"},
        {FlashMedia, u"FMVD"}, {DictationComposition, u"DTCP_deving"}, {GrammarQuiz, u"GQUIZ"}};
};

/// The default step is reached by its name alone, never from a stored text.
template <> inline std::optional<StudyStepCodeEnum> Convert<StudyStepCodeEnum>(QStringView text)
{
    for (const auto &entry : EnumTexts<StudyStepCodeEnum>::all) {
        // "VCVW2" gives VocaView2 and not VocaView, as whole texts are compared, and case counts
        // too. "defaultStudy" is passed over although it is in the table, so it ends like an
        // unknown text.
        if (text == QStringView(entry.text) && entry.constant != StudyStepCodeEnum::DefaultStudyStep)
            return entry.constant;
    }
    // An empty result leaves the choice of a fallback to the caller.
    return std::nullopt;
}
