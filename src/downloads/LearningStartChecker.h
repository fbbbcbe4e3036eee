#pragma once

#include <QHash>
#include <QStringList>

/// The gate of named start tasks: the study may begin when no required task is left, a step when also none of its own
/// is left. Optional tasks hold nothing back.
class LearningStartChecker
{
public:
    static LearningStartChecker &getInstnace();

    /// A task with a step code belongs to that step's list; optional ones have no such list.
    void addDoTask(const QString &task, bool required = true, const QString &stepCode = {});
    /// Without a step code, a name that is both required and optional leaves the required list first.
    void completeTask(const QString &task, const QString &stepCode = {});

    bool isReadyComplete() const { return m_required.isEmpty(); }
    /// How many required tasks are left, or how many of one step.
    qsizetype remainTaskCount(const QString &stepCode = {}) const
    {
        return stepCode.isEmpty() ? m_required.size() : m_steps.value(stepCode).size();
    }
    qsizetype remainTaskCountOptions() const { return m_optional.size(); }
    bool containsOptionTask(const QString &task) const { return m_optional.contains(task); }
    /// Forgets the required tasks.
    void clearDoTask() { m_required.clear(); }

    void additionalRequiredTask(const QString &task);
    /// The list itself; who has dealt with it empties it.
    QStringList &AdditionalCheckTask() { return m_additional; }

    bool learningRunning() const { return m_learningRunning; }
    void setLearningRunning(bool running) { m_learningRunning = running; }

private:
    QStringList m_required;
    QStringList m_optional;
    QHash<QString, QStringList> m_steps;
    QStringList m_additional;
    bool m_learningRunning = false;
};
