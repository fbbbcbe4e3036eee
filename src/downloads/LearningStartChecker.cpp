#include "downloads/LearningStartChecker.h"

namespace
{

void addOnce(QStringList &list, const QString &name)
{
    if (!list.contains(name))
        list.append(name);
}

} // namespace

LearningStartChecker &LearningStartChecker::getInstnace()
{
    static LearningStartChecker instance;
    return instance;
}

void LearningStartChecker::addDoTask(const QString &task, bool required, const QString &stepCode)
{
    if (stepCode.isEmpty())
        addOnce(required ? m_required : m_optional, task);
    else if (required)
        addOnce(m_steps[stepCode], task);
}

void LearningStartChecker::completeTask(const QString &task, const QString &stepCode)
{
    if (!stepCode.isEmpty())
        m_steps[stepCode].removeOne(task);
    else if (!m_required.removeOne(task))
        m_optional.removeOne(task);
}

void LearningStartChecker::additionalRequiredTask(const QString &task)
{
    addOnce(m_additional, task);
}
