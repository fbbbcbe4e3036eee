#pragma once

#include "records/LearningStepHistory.h"

/// A node of the menu tree of a contents: the root, a group of steps, or a step with its history. Progress and points
/// are those of the histories below it.
class MenuStepInfo
{
public:
    using Node = std::shared_ptr<MenuStepInfo>;

    explicit MenuStepInfo(QString menuCode = "root", QString stepCode = "root")
        : menuCode(std::move(menuCode))
        , stepCode(std::move(stepCode))
    {
    }

    /// The tree of the steps that the template has and the study's options select; none when it cannot be read.
    static Node makeMenuStepInfoByTemplate(const QString &templateText, const LearningManager &study);
    static Node makeGroup(const QString &menuCode) { return std::make_shared<MenuStepInfo>(menuCode, QString()); }
    /// A step with a new history.
    static Node makeStep(const QString &menuCode, const StepRecords &records);

    /// The children by their menu codes, in the order of study.
    const LinkedHashMap<QString, Node> &submenus() const { return m_submenus; }
    void addSubmenu(const Node &child) { m_submenus.put(child->menuCode, child); }
    /// Adds a group, if it has steps. One whose steps have no end does not count in the progress.
    void addSteps(const Node &group);
    /// Takes a child out; none when there is none.
    Node takeSubmenu(const QString &menuCode);
    void clearSubmenus() { m_submenus.clear(); }

    /// From 0 to 100, with fractions: the mean over the own history and the children; 100 without either.
    double progressRate() const;
    qint32 kxpoint() const;
    qint32 kxLearningPoint() const;
    qint32 maxKXPoint() const;

    /// The history of the first node with this step code, or none.
    std::shared_ptr<LearningStepHistory> getLearningHistory(const QString &stepCode) const;
    /// The child that holds this menu, or none.
    Node findParent(const QString &menuCode) const;
    bool isChild(const QString &menuCode) const { return m_submenus.containsKey(menuCode); }
    bool is(StudyMenuCodeEnum menu) const { return menuCode == value(menu); }

    const QString menuCode;
    const QString stepCode; ///< empty for a group
    std::shared_ptr<LearningStepHistory> learningStepHistory; ///< of a step
    bool isExceptionToProgress = false; ///< does not count in its parent's progress

private:
    LinkedHashMap<QString, Node> m_submenus;
};
