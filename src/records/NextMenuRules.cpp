#include "records/NextMenuRules.h"

#include "foundation/Const.h"

namespace
{

using Node = MenuStepInfo::Node;

/// The menus of a listening contents: quizzes, the steps of each script, and what follows the scripts.
struct ListeningGroups {
    QStringList quizzes, ofScript, afterScripts;
};

const ListeningGroups &listeningGroups()
{
    static const ListeningGroups elementary{{"MLIQUIZ"}, {"MLIFOLI", "MLIDT", "MSPSR", "MSPSE"},
        {"MLISHLI", "MLIQT", "MVCCU", "MVCVW", "MVCMS", "MLIVCGA"}};
    static const ListeningGroups others{{"MLIQUIZ", "MLIQT"}, {"MLIFOLIM", "MLIDTSS", "MLIDTST", "MSPSR", "MSPSE"},
        {"MVCCU", "MVCVW", "MVCMS", "MLIVCGAM"}};
    return Const::levelCodeEnum == LevelCodeEnums::Elementary ? elementary : others;
}

/// The steps below a node that count and are not done.
bool isOpen(const Node &step)
{
    return !step->isExceptionToProgress && step->progressRate() < 100;
}

} // namespace

Node NextMenuRules::ofReading(const MenuStepInfo &root, const QString &menuCode, bool skipsMenu)
{
    Node first, after;
    bool isPassed = false;
    for (const Node &group : root.submenus().values()) {
        Node firstInGroup;
        for (const Node &step : group->submenus().values()) {
            const bool isCurrent = step->menuCode == menuCode;
            if (isOpen(step) && !(skipsMenu && isCurrent)) {
                if (!first)
                    first = step;
                if (!firstInGroup)
                    firstInGroup = step;
                if (isPassed && !after)
                    after = step;
            }
            isPassed = isPassed || isCurrent;
        }
        if (!skipsMenu && firstInGroup && group->isChild(menuCode))
            return firstInGroup;
    }
    // the quiz waits until everything before it is done
    return after && after->stepCode != "QUIZ" ? after : first;
}

NextMenuRules::ListeningResult NextMenuRules::ofListening(LearningManager &study, QString menuCode, bool honoursSkip)
{
    const ListeningGroups &groups = listeningGroups();
    KXStudyUnit &unit = study.currentContents()->studyUnit();
    const auto isDoneSoFar = [&](const Node &step) {
        return groups.ofScript.contains(step->menuCode)
            && step->learningStepHistory->stepQuestions().size()
            == study.studyTextCount(step->menuCode, unit.currentScriptIndex);
    };

    Node first, after, firstOfScript;
    bool isPassed = false;
    for (const Node &group : study.currentMenuStep()->submenus().values()) {
        for (const Node &step : group->submenus().values()) {
            if (menuCode.isEmpty())
                menuCode = step->menuCode;
            if (isOpen(step)) {
                const bool isUsable = !honoursSkip || step->learningStepHistory->studySkip != "T";
                if (!first && isUsable)
                    first = step;
                if (!after && isUsable && isPassed && !isDoneSoFar(step))
                    after = step;
                if (!firstOfScript && groups.ofScript.contains(step->menuCode))
                    firstOfScript = step;
            }
            isPassed = isPassed || step->menuCode == menuCode;
        }
    }

    if (!honoursSkip && after && after->progressRate() == 0)
        unit.currentScriptIndex = unit.getFirstScriptIndex();
    if (!first)
        return {};
    const bool isScriptDone = !after || groups.afterScripts.contains(after->menuCode);
    if (firstOfScript && isScriptDone) {
        const bool onlyWrong = study.learningOptions().isHomework() && study.lcStudyCode() == LCStudyCodeEnum::ZD;
        const int nextScript = unit.getNextScriptIndex(onlyWrong);
        if (nextScript != unit.currentScriptIndex) {
            unit.currentScriptIndex = nextScript;
            return {firstOfScript, true};
        }
    }
    if (groups.quizzes.contains(first->menuCode) || !after)
        return {first};
    return {after};
}
