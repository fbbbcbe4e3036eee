/*
 * Chooses the step that follows a given menu by walking the groups of the tree and their steps in
 * order and remembering the first open steps that fit. Outside listening contents the tree alone
 * decides. In listening contents the current script of the study unit counts too, and the search
 * may move currentScriptIndex, so asking for the next step can change the study. That search first
 * leaves out the steps marked to be skipped and runs again with them only when it has found
 * nothing.
 */
#include "records/NextMenuRules.h"

#include "foundation/Const.h"

namespace
{

using Node = MenuStepInfo::Node;
using NextMenuRules::Result;
using Menus = QList<StudyMenuCodeEnum>;

/// The menus of a listening contents: quizzes, the steps of each script, and what follows the scripts.
struct ListeningGroups {
    Menus quizzes, ofScript, afterScripts;
};

const ListeningGroups &listeningGroups()
{
    using enum StudyMenuCodeEnum;
    // Both tables are built on the first call, but the level is asked each time. MLIQT comes after
    // the scripts in the one and is a quiz in the other.
    static const ListeningGroups elementary{
        {MLIQUIZ}, {MLIFOLI, MLIDT, MSPSR, MSPSE}, {MLISHLI, MLIQT, MVCCU, MVCVW, MVCMS, MLIVCGA}};
    static const ListeningGroups others{
        {MLIQUIZ, MLIQT}, {MLIFOLIM, MLIDTSS, MLIDTST, MSPSR, MSPSE}, {MVCCU, MVCVW, MVCMS, MLIVCGAM}};
    return Const::isMiddle() ? others : elementary;
}

bool isOneOf(const Menus &menus, const Node &step)
{
    return std::any_of(menus.begin(), menus.end(), [&step](StudyMenuCodeEnum menu) { return step->is(menu); });
}

/// A step that counts, is not done and may be the answer.
bool isOpen(const Node &step, const QStringList &passedOver)
{
    return !step->isExceptionToProgress && step->progressRate() < 100 && !passedOver.contains(step->menuCode);
}

// The group of menuCode goes first, from its start, unless menuCode is passed over: with b1 done
// and b2 open in one group, b2 follows b1 even while an earlier group has open steps. Otherwise
// the first open step after menuCode is taken and, failing that, the first of the whole tree; none
// when no step is open.
Node nextOfReading(const MenuStepInfo &root, const QString &menuCode, const QStringList &passedOver)
{
    Node first, after;
    bool isPassed = false;
    for (const Node &group : root.submenus().values()) {
        Node firstInGroup;
        for (const Node &step : group->submenus().values()) {
            if (isOpen(step, passedOver)) {
                if (!first)
                    first = step;
                if (!firstInGroup)
                    firstInGroup = step;
                if (isPassed && !after)
                    after = step;
            }
            // Set after the tests above, so that the step of menuCode does not count as coming
            // after itself.
            isPassed = isPassed || step->menuCode == menuCode;
        }
        if (firstInGroup && group->isChild(menuCode) && !passedOver.contains(menuCode))
            return firstInGroup;
    }
    // the quiz waits until everything before it is done
    return after && after->stepCode != "QUIZ" ? after : first;
}

/// Steps that are marked to be passed over count only when the marks are not honoured.
Result nextOfListening(const LearningManager &study, const MenuStepInfo &root, const QString &menuCode,
    const QStringList &passedOver, bool honoursSkip)
{
    const ListeningGroups &groups = listeningGroups();
    KXStudyUnit &unit = study.currentContents()->studyUnit();
    const QStringList soFar = unit.sentenceIds(study.isOnlyWrongScripts(), unit.currentScriptIndex);
    // Without sentences all_of holds, and a script step counts as done so far.
    const auto isDoneSoFar = [&](const Node &step) {
        return isOneOf(groups.ofScript, step) && std::ranges::all_of(soFar, [&](const QString &id) {
            return step->learningStepHistory->isDoneQuest(id);
        });
    };

    Node first, after, firstOfScript;
    bool isPassed = menuCode.isEmpty(); // at the start all steps are still to come
    for (const Node &group : root.submenus().values()) {
        for (const Node &step : group->submenus().values()) {
            if (isOpen(step, passedOver)) {
                const bool isUsable = !honoursSkip || step->learningStepHistory->studySkip != "T";
                if (!first && isUsable)
                    first = step;
                if (!after && isUsable && isPassed && !isDoneSoFar(step))
                    after = step;
                // Neither the place after menuCode nor the work done in the current script matters
                // here, because the next script starts over from this step.
                if (!firstOfScript && isOneOf(groups.ofScript, step))
                    firstOfScript = step;
            }
            isPassed = isPassed || step->menuCode == menuCode;
        }
    }

    if (!honoursSkip && after && after->progressRate() == 0)
        unit.currentScriptIndex = unit.getFirstScriptIndex();
    // In the first pass this leaves before the script index can move, so the second pass starts
    // from the same script.
    if (!first)
        return {};
    // Suppose MSPSE was the last script step of an elementary contents and MLISHLI is the open
    // step after it. The script is then done, and if MLIFOLI is still below 100, it is the answer
    // again, for the next script. An unchanged index falls through to the steps below.
    const bool isScriptDone = !after || isOneOf(groups.afterScripts, after);
    if (firstOfScript && isScriptDone) {
        const int nextScript = unit.getNextScriptIndex(study.isOnlyWrongScripts());
        if (nextScript != unit.currentScriptIndex) {
            unit.currentScriptIndex = nextScript;
            return {firstOfScript, true};
        }
    }
    if (isOneOf(groups.quizzes, first) || !after)
        return {first};
    return {after};
}

} // namespace

Result NextMenuRules::next(
    const LearningManager &study, const MenuStepInfo &root, const QString &menuCode, const QStringList &passedOver)
{
    if (!study.isListening())
        return {nextOfReading(root, menuCode, passedOver)};
    Result result = nextOfListening(study, root, menuCode, passedOver, true);
    // The flag is also set when the second pass finds nothing, so next has to be looked at as
    // well.
    if (!result.next) {
        result = nextOfListening(study, root, menuCode, passedOver, false);
        result.isFinishOutsideMic = true;
    }
    return result;
}
