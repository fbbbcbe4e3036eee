/*
 * Builds the label from the first and last quiz of a script: quizIndex counts from 0, so 4 to 6
 * give "Q5~Q7", and 4 alone gives "Q5".
 */
#include "study/ScriptQuizNumbers.h"

#include "records/LearningManager.h"

void ScriptQuizNumbers::setScript(double script)
{
    m_script = script;
    const LearningManager *study = LearningManager::current();
    if (!study || !study->currentContents())
        return;
    const auto &scripts = study->currentContents()->studyUnit().scriptList();
    // Put as a negated range so that NaN fails too and doesn't reach the cast to int.
    if (!(script >= 1 && script <= double(scripts.size())))
        return;
    const auto &quizzes = scripts.at(int(script) - 1)->quizList;
    if (quizzes.isEmpty())
        return;
    m_text = 'Q' + QString::number(quizzes.first()->quizIndex + 1);
    if (quizzes.size() > 1)
        m_text += "~Q" + QString::number(quizzes.last()->quizIndex + 1);
    Q_EMIT textChanged();
}
