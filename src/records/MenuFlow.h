#pragma once

#include "records/MenuStepInfo.h"

/// What the menu of a homework becomes after its first quiz. Groups that leave take their histories with them.
namespace MenuFlow
{

/// After a listening quiz of an elementary book, and of any other book: with all answers right little is left to do,
/// otherwise the wrong ones are solved again before the rest.
void afterListeningQuiz(MenuStepInfo &root, bool isAllCorrect);
void afterListeningQuizMiddle(MenuStepInfo &root, bool isAllCorrect);
/// After a grammar quiz with wrong answers.
void afterGrammarQuiz(MenuStepInfo &root);

} // namespace MenuFlow
