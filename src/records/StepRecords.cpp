/*
 * Looks up in one table which history, question and answer classes belong to a learning step, and
 * creates objects of them. The table is searched when a StepRecords is built; after that the
 * object holds only its step code and a pointer to constant data, so it can be copied freely. The
 * create functions call through that pointer, and the check functions compare a given object's
 * class with the chosen ones.
 */
#include "records/StepRecords.h"

#include "foundation/Const.h"
#include "foundation/UtilApi.h"
#include "records/DCUserAnswer.h"
#include "records/LearningManager.h"
#include "records/StepAnswers.h"
#include "records/StepHistories.h"

#include <cassert>
#include <typeinfo>

#ifdef SANITIZE
#include <sanitizer/common_interface_defs.h>
#endif

// The functions take everything they need as arguments, so plain pointers are enough. Both
// type_info objects live until the program ends, which makes it sound to hold references to them.
struct StepRecords::Classes {
    std::shared_ptr<LearningStepHistory> (*createHistory)(const StepRecords &, std::optional<StudyMenuCodeEnum>);
    std::shared_ptr<StepQuestion> (*createQuestion)(const StepRecords &, const QString &);
    std::shared_ptr<UserAnswer> (*createAnswer)();
    const std::type_info &question;
    const std::type_info &answer;
};

namespace
{

// One constant for each combination of classes that the table names. The lambdas capture nothing,
// as otherwise they would not convert to the function pointers.
template <class History, class Question, class Answer>
constexpr StepRecords::Classes recorded{
    [](const StepRecords &records, std::optional<StudyMenuCodeEnum> menuCode) -> std::shared_ptr<LearningStepHistory> {
        return std::make_shared<History>(records, menuCode);
    },
    [](const StepRecords &records, const QString &qId) -> std::shared_ptr<StepQuestion> {
        return std::make_shared<Question>(records, qId);
    },
    []() -> std::shared_ptr<UserAnswer> { return std::make_shared<Answer>(); },
    typeid(Question),
    typeid(Answer),
};

/// Reading of elementary books is recorded as follow reading, outside the developers' templates.
bool isElementary(const LearningManager &study)
{
    // The contents is tested before its entity is read; a study without one counts as not
    // elementary.
    return Const::templeteVersion != "DEVELOP" && study.currentContents()
        && study.currentContents()->contentsEntity()->bookLevelGroup == LevelCodeEnums::Elementary;
}

/// Only students hear the original of a listening contents in counted repeats.
bool isWithoutRepeats(const LearningManager &study)
{
    return study.isListening() && !study.isOfStudent();
}

// A row without isOnlyFor holds for every study, and also when no study is given.
struct Row {
    QList<StudyStepCodeEnum> steps;
    const StepRecords::Classes &classes;
    bool (*isOnlyFor)(const LearningManager &) = nullptr;
};

/// The first row with the step holds. A step without a row has the plain classes.
const StepRecords::Classes &classesOf(StudyStepCodeEnum stepCode, const LearningManager *study)
{
    using enum StudyStepCodeEnum;
    using History = LearningStepHistory;
    using Question = StepQuestion;
    // Order matters where a step has two rows: the conditional one must stand first. For
    // ListeningOriginal, a student fails isWithoutRepeats and falls to the next row, with the page
    // history. Were the two swapped, the plain history would never be chosen.
    static const Row table[]{
        {{VocaCheckUp, VocaView, VocaView2, VocaMeanNSpelling, VocabEngKorQuiz, VocabKorEngQuiz, VocabTyping},
            recorded<History, VocaStepQuestion, UserAnswer>},
        {{VocaSpeak}, recorded<History, Question, VocaUserAnswer>},
        {{Listening, VDListening}, recorded<ListeningPageLearningStepHistory, Question, ListeningPageUserAnswer>},
        {{ListeningOriginal}, recorded<History, Question, ListeningPageUserAnswer>, isWithoutRepeats},
        {{ListeningOriginal}, recorded<ListeningPageLearningStepHistory, Question, ListeningPageUserAnswer>},
        {{Reading}, recorded<FollowReadingLearningStepHistory, Question, FollowReadingUserAnswer>, isElementary},
        {{Reading}, recorded<ReadingLearningStepHistory, Question, ReadingUserAnswer>},
        {{FollowReading}, recorded<FollowReadingLearningStepHistory, Question, FollowReadingUserAnswer>},
        {{LineUp}, recorded<History, Question, LineUpUserAnswer>},
        {{FocusListeningMiddle}, recorded<History, Question, FLMUserAnswer>},
        {{DictationComposition, WritingComposition}, recorded<DCLearningStepHistory, Question, DCUserAnswer>},
        {{Dictation}, recorded<History, Question, DictationCompositionUserAnswer>},
        {{DictationSentence, DictationScrSent}, recorded<History, Question, DictationScriptSentenceUserAnswer>},
        {{SpeakingParagraph}, recorded<History, ParagraphStepQuestion, UserAnswer>},
        {{SpeakingSentence}, recorded<History, Question, SpeakingSentenceUserAnswer>},
        {{SpeakingSpeechRecognition}, recorded<History, Question, SentenceSpeakingUserAnswer>},
        {{Translation}, recorded<History, Question, TranslationNewUserAnswer>},
        {{GrammarQuiz, GrammarQuestionSolve}, recorded<History, GrammarStepQuestion, GrammarUserAnswer>},
        {{Quiz}, recorded<QuizLearningStepHistory, Question, UserAnswer>},
    };
    for (const Row &row : table) {
        // Without a study a conditional row is passed over, so Reading then gets
        // ReadingLearningStepHistory even for an elementary book.
        if (row.steps.contains(stepCode) && (!row.isOnlyFor || (study && row.isOnlyFor(*study))))
            return row.classes;
    }
    return recorded<History, Question, UserAnswer>;
}

} // namespace

// The choice is made here for good: a study whose contents changes later does not alter it.
StepRecords::StepRecords(StudyStepCodeEnum stepCode, const LearningManager *study)
    : m_stepCode(stepCode)
    , m_classes(&classesOf(stepCode, study))
{
}

std::shared_ptr<LearningStepHistory> StepRecords::createStudyStepInfo(std::optional<StudyMenuCodeEnum> menuCode) const
{
    return m_classes->createHistory(*this, menuCode);
}

std::shared_ptr<StepQuestion> StepRecords::createStepQuestion(const QString &qId) const
{
    return m_classes->createQuestion(*this, qId);
}

std::shared_ptr<UserAnswer> StepRecords::createUserAnswer() const
{
    return m_classes->createAnswer();
}

// The question's class alone would not tell steps apart. VocaSpeak and LineUp both use
// StepQuestion, but their answers are VocaUserAnswer and LineUpUserAnswer, so the second
// comparison refuses a question of the one in the other.
bool StepRecords::check(const StepQuestion &question) const
{
    return checkClass(typeid(question), m_classes->question)
        && checkClass(question.records.m_classes->answer, m_classes->answer);
}

bool StepRecords::check(const UserAnswer &answer) const
{
    return checkClass(typeid(answer), m_classes->answer);
}

bool StepRecords::checkClass(const std::type_info &given, const std::type_info &right) const
{
    // The match is exact: a GrammarStepQuestion is refused where a plain StepQuestion is due,
    // although it derives from it.
    if (given == right)
        return true;
    UtilApi::tracelog(
        "ERROR", "step " + value(m_stepCode) + " is recorded with a", given.name(), "not a", right.name());
#ifdef SANITIZE
    __sanitizer_print_stack_trace();
#endif
    // The negated text is false, so this stops the program wherever asserts are active, after the
    // log line is written. Elsewhere the caller gets false and has to leave the object out.
    assert(!"questions and answers come from the history of their step");
    return false;
}
