/*
 * Builds the menu of a study as a tree of groups and steps from an XML template and sums progress
 * and points over it. A step node holds a LearningStepHistory, and a group holds steps.
 * makeMenuStepInfoByTemplate checks the whole template first, then makes the steps that the
 * learning options select and hands each group to addSteps. Totals are computed anew by walking
 * the tree on each call, so they follow the histories without being told.
 */
#include "records/MenuStepInfo.h"

#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"
#include "records/LearningManager.h"

#include <algorithm>

namespace
{

/// A step that lacks one of its codes could neither be opened nor saved.
bool isWhole(const XmlElement &menu)
{
    for (const XmlElement *group : menu.children("LOGICALSTEP")) {
        if (!group->hasAttribute("MENUCD"))
            return false;
        for (const XmlElement *step : group->children("PHYSICALSTEP")) {
            if (!step->hasAttribute("MENUCD") || !step->hasAttribute("STEPCD") || !step->hasAttribute("USE_YN"))
                return false;
        }
    }
    return true;
}

/// A game without points or answers: who has to do it would never be done.
bool hasNoEnd(StudyStepCodeEnum step)
{
    return step == StudyStepCodeEnum::VocaGameMiddle;
}

} // namespace

MenuStepInfo::Node MenuStepInfo::makeStep(const QString &menuCode, const StepRecords &records)
{
    const Node node = std::make_shared<MenuStepInfo>(menuCode, value(records.stepCode()));
    node->learningStepHistory = records.createStudyStepInfo(Convert<StudyMenuCodeEnum>(menuCode));
    node->isExceptionToProgress = hasNoEnd(records.stepCode());
    return node;
}

MenuStepInfo::Node MenuStepInfo::makeMenuStepInfoByTemplate(const QString &templateText, const LearningManager &study)
{
    QString whyNot = "no menu, or a step without its codes";
    const auto document = XmlElement::parseDocument(templateText, &whyNot);
    if (!document || document->children().empty() || !isWhole(document->children().front())) {
        UtilApi::tracelog("ERROR", "the template cannot be read:", whyNot);
        return nullptr;
    }
    const Node root = std::make_shared<MenuStepInfo>();
    for (const XmlElement *logicalStep : document->children().front().children("LOGICALSTEP")) {
        const Node group = makeGroup(logicalStep->attribute("MENUCD"));
        for (const XmlElement *physicalStep : logicalStep->children("PHYSICALSTEP")) {
            // An unknown code gives no step and is left out, as is one that the options do not
            // select; homework also drops steps without an end.
            const auto step = Convert<StudyStepCodeEnum>(physicalStep->attribute("STEPCD"));
            if (step && study.learningOptions().isSelectedStudyStepCode(*step)
                && !(study.learningOptions().isHomework() && hasNoEnd(*step)))
                group->addSubmenu(makeStep(physicalStep->attribute("MENUCD"), {*step, &study}));
        }
        root->addSteps(group);
    }
    return root;
}

void MenuStepInfo::addSteps(const Node &group)
{
    // An empty group is not added. The early return also matters below, as all_of is true for an
    // empty list.
    const QList<Node> steps = group->submenus().values();
    if (steps.isEmpty())
        return;
    // The result of Convert is dereferenced unchecked, so each submenu has to carry a known step
    // code, as those from makeStep do.
    group->isExceptionToProgress = std::ranges::all_of(
        steps, [](const Node &step) { return hasNoEnd(*Convert<StudyStepCodeEnum>(step->stepCode)); });
    addSubmenu(group);
}

MenuStepInfo::Node MenuStepInfo::takeSubmenu(const QString &menuCode)
{
    const Node child = m_submenus.get(menuCode);
    m_submenus.remove(menuCode);
    return child;
}

double MenuStepInfo::progressRate() const
{
    double sum = 0;
    int count = 0;
    if (learningStepHistory) {
        // A history's rate may pass 100; uncapped, it would hide in the average what is missing
        // elsewhere.
        sum += std::min(learningStepHistory->progressRate(), 100.0);
        ++count;
    }
    for (const Node &child : m_submenus.values()) {
        // An excepted child counts only inside a node that is itself excepted, so such a group
        // still has a rate of its own.
        if (child->isExceptionToProgress && !isExceptionToProgress)
            continue;
        sum += child->progressRate();
        ++count;
    }
    // Submenus weigh the same whatever their size: a group with steps at 100 and 50 has 75, and
    // with a second group at 25 the root has 50. A node with nothing to count is complete.
    return count == 0 ? 100 : sum / count;
}

qint32 MenuStepInfo::kxpoint() const
{
    double points = learningStepHistory ? learningStepHistory->kxPoint() : 0;
    for (const Node &child : m_submenus.values())
        points += child->kxpoint();
    return withoutFraction(points);
}

qint32 MenuStepInfo::kxLearningPoint() const
{
    double points = learningStepHistory ? learningStepHistory->kxLearningPoint() : 0;
    for (const Node &child : m_submenus.values())
        points += child->kxLearningPoint();
    return withoutFraction(points);
}

qint32 MenuStepInfo::maxKXPoint() const
{
    double points = learningStepHistory ? withoutFraction(learningStepHistory->maxKXPoint) : 0;
    for (const Node &child : m_submenus.values())
        points += child->maxKXPoint();
    return withoutFraction(points);
}

std::shared_ptr<LearningStepHistory> MenuStepInfo::getLearningHistory(const QString &wanted) const
{
    if (stepCode == wanted)
        return learningStepHistory;
    for (const Node &child : m_submenus.values()) {
        // A match without a history does not end the search; the next submenu is tried.
        if (const auto history = child->getLearningHistory(wanted))
            return history;
    }
    return nullptr;
}

MenuStepInfo::Node MenuStepInfo::findParent(const QString &wanted) const
{
    for (const Node &child : m_submenus.values()) {
        if (child->isChild(wanted))
            return child;
    }
    return nullptr;
}
