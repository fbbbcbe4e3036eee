/*
 * Keeps a mark for each script of a listening unit and turns the marks and the current script into
 * picture names for the buttons. visibleInit() has to come first, as it sets the flag by which
 * unit() finds the study unit; init() then sizes the marks and setWrongIndex() fills them from the
 * quizzes.
 */
#include "study/ScriptManager.h"

#include "records/LearningManager.h"

ScriptManager &ScriptManager::getInstance()
{
    static auto *instance = new ScriptManager;
    return *instance;
}

bool ScriptManager::isHomework()
{
    const LearningManager *study = LearningManager::current();
    return study && study->learningOptions().isHomework();
}

KXStudyUnit *ScriptManager::unit() const
{
    // The flag is a snapshot from visibleInit(): while it is set, the study and its contents must
    // still exist, as neither is checked again here.
    return m_isListening ? &LearningManager::current()->currentContents()->studyUnit() : nullptr;
}

void ScriptManager::visibleInit(bool show)
{
    const LearningManager *study = LearningManager::current();
    m_isListening = study && study->currentContents() && study->isListening();
    m_isVisible = show && m_isListening;
    Q_EMIT changed();
}

void ScriptManager::init()
{
    if (!unit())
        return;
    if (m_marks.size() != unit()->scriptCount())
        m_marks = QList<QuizResultEnum>(unit()->scriptCount(), QuizResultEnum::N);
    Q_EMIT changed();
}

void ScriptManager::setWrongIndex()
{
    if (!unit())
        return;
    for (int i = 0; i < m_marks.size(); ++i) {
        for (const auto &quiz : unit()->scriptList().at(i)->quizList) {
            // One "F" settles the script: T, F, T gives X, because the break keeps the later T
            // from overwriting it.
            m_marks[i] = quiz->correct == "T" ? QuizResultEnum::O : QuizResultEnum::N;
            if (quiz->correct == "F") {
                m_marks[i] = QuizResultEnum::X;
                break;
            }
        }
    }
    Q_EMIT changed();
}

QStringList ScriptManager::pictures() const
{
    QStringList names;
    for (int i = 0; i < m_marks.size(); ++i) {
        QString name = unit() && unit()->currentScriptIndex == i ? "btn_numopt" : "btn_num";
        if (m_marks.at(i) == QuizResultEnum::X)
            name += "wrong";
        if (m_marks.at(i) == QuizResultEnum::O)
            name += "answer";
        names.append(name);
    }
    return names;
}

void ScriptManager::choose(int script)
{
    if (!unit() || isHomework() || unit()->currentScriptIndex == script)
        return;
    // The index moves before the event goes out, because listeners read the new script from the
    // unit.
    unit()->currentScriptIndex = script;
    dispatchEvent(Event(CLICK_RETURN));
    Q_EMIT changed();
}
