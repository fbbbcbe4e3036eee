#pragma once

#include "content/StudyMenuCodeEnum.h"
#include "content/StudyStepCodeEnum.h"

#include <QString>

#include <memory>
#include <optional>
#include <typeinfo>

class LearningManager;
class LearningStepHistory;
class StepQuestion;
class UserAnswer;

/// In which classes a step is recorded: its history, its questions and its answers. One table says so for all steps.
/// Pages get questions and answers from the history of their step, which knows this.
class StepRecords
{
public:
    /// Some steps are recorded differently in some studies.
    StepRecords(StudyStepCodeEnum stepCode, const LearningManager *study = nullptr);

    StudyStepCodeEnum stepCode() const { return m_stepCode; }
    std::shared_ptr<LearningStepHistory> createStudyStepInfo(std::optional<StudyMenuCodeEnum> menuCode) const;
    std::shared_ptr<StepQuestion> createStepQuestion(const QString &qId = {}) const;
    std::shared_ptr<UserAnswer> createUserAnswer() const;

    /// Whether it is of the right class: one of another would not count, or come back from the document without what it
    /// adds. That is a page's mistake. It is logged and left out; a test ends there and says where it was made.
    [[nodiscard]] bool check(const StepQuestion &question) const;
    [[nodiscard]] bool check(const UserAnswer &answer) const;
    bool checkClass(const std::type_info &given, const std::type_info &right) const;

    struct Classes;

private:
    StudyStepCodeEnum m_stepCode;
    const Classes *m_classes;
};
