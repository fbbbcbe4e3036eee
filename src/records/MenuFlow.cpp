#include "records/MenuFlow.h"

namespace
{

using Node = MenuStepInfo::Node;
using Menus = QList<StudyMenuCodeEnum>;
using enum StudyMenuCodeEnum;

/// A new group that holds one step under its own menu code.
Node groupOfOne(StudyMenuCodeEnum menu, StudyStepCodeEnum step)
{
    const Node group = MenuStepInfo::makeGroup(value(menu));
    group->addSubmenu(MenuStepInfo::makeStep(value(menu), step));
    return group;
}

QList<Node> takeGroups(MenuStepInfo &root, const Menus &menus)
{
    QList<Node> groups;
    for (const StudyMenuCodeEnum menu : menus) {
        if (const Node group = root.takeSubmenu(value(menu)))
            groups.append(group);
    }
    return groups;
}

/// The essay has nothing to do with the answers.
void keepOnly(MenuStepInfo &root, const QList<Node> &groups)
{
    const QList<Node> essay = takeGroups(root, {ESSAYL});
    root.clearSubmenus();
    for (const Node &group : groups + essay)
        root.addSubmenu(group);
}

/// Adds a group at the end, in place of an earlier one, and moves the named ones behind it.
void append(MenuStepInfo &root, const Node &newGroup, const Menus &behindIt = {})
{
    root.takeSubmenu(newGroup->menuCode);
    const QList<Node> moved = takeGroups(root, behindIt);
    root.addSubmenu(newGroup);
    for (const Node &group : moved)
        root.addSubmenu(group);
}

} // namespace

void MenuFlow::afterListeningQuiz(MenuStepInfo &root, bool isAllCorrect)
{
    if (isAllCorrect) {
        const QList<Node> quiz = takeGroups(root, {MLIQUIZ}), game = takeGroups(root, {MLIVCGA});
        keepOnly(root, quiz + QList{groupOfOne(MLISHLI, StudyStepCodeEnum::ShedListening)} + game);
    } else {
        append(root, groupOfOne(MLIQT, StudyStepCodeEnum::QuestionSolve), {MVC, MLIVCGA});
    }
}

void MenuFlow::afterListeningQuizMiddle(MenuStepInfo &root, bool isAllCorrect)
{
    if (isAllCorrect)
        keepOnly(root, takeGroups(root, {MLIQUIZ, MLIVCGAM}));
    else
        append(root, groupOfOne(MLIQT, StudyStepCodeEnum::QuestionSolve),
            {MLIFOLIM, MLIDTSS, MLIDTST, MSP, MVC, MLIVCGAM});
}

void MenuFlow::afterGrammarQuiz(MenuStepInfo &root)
{
    append(root, groupOfOne(MGRQT, StudyStepCodeEnum::GrammarQuestionSolve));
}
