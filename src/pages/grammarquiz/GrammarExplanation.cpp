/*
 * Tracks whether the explanation is open and enlarged, and blinks a hint when it is left alone.
 * After 3000 ms without touch(), m_isShow flips every 500 ms; touching or resizing hides the
 * bubble and starts the wait again.
 */
#include "pages/grammarquiz/GrammarExplanation.h"

#include "foundation/AppDirInfoExtend.h"
#include "records/LearningManager.h"

namespace grammarquiz
{

namespace
{

constexpr int UntouchedMs = 3000;
constexpr int BlinkMs = 500;

} // namespace

QString GrammarExplanation::imgPath()
{
    const ContentsEntity &contents = *LearningManager::current()->currentContents()->contentsEntity();
    return AppDirInfoExtend::instance().getFullPathOfSentence(contents.makeGrammarImgPath() + ".jpg");
}

void GrammarExplanation::open()
{
    // Set before touch(), which does nothing while the explanation is closed.
    m_isReferState = true;
    touch();
}

void GrammarExplanation::close()
{
    m_isReferState = false;
    // Its changed() also announces the flag cleared above.
    disableUserAlert();
}

void GrammarExplanation::imgExtendReduce()
{
    m_isImgExRedCheck = !m_isImgExRedCheck;
    touch();
}

void GrammarExplanation::touch()
{
    if (!m_isReferState)
        return;
    disableUserAlert();
    m_userAlert.later(UntouchedMs, [this] { showUserAlert(); });
}

void GrammarExplanation::showUserAlert()
{
    m_userAlert.every(BlinkMs, [this] {
        m_isShow = !m_isShow;
        Q_EMIT changed();
    });
}

void GrammarExplanation::disableUserAlert()
{
    m_userAlert.next();
    m_isShow = false;
    Q_EMIT changed();
}

} // namespace grammarquiz
