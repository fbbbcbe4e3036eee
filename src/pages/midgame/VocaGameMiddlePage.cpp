/*
 * Gives the repeater one sentence to play with: startStudy() loads the sound of the first line,
 * and once the repeater is ready, the first line with times sets the part it shows. endStudy()
 * unloads the sound again.
 */
#include "pages/midgame/VocaGameMiddlePage.h"

#include "records/LearningManager.h"
#include "study/ScriptWalk.h"

#include <algorithm>

namespace midgame
{

namespace
{

constexpr int Points = 20; ///< of a sentence, had it any

} // namespace

VocaGameMiddlePage::VocaGameMiddlePage()
{
    connect(&m_repeater, &SegmentRepeater::readyChanged, this, [this] {
        // The signal tells of both directions, and only a ready repeater gets a span.
        if (!m_repeater.isReady())
            return;
        const QList<StudyLine> lines = this->lines();
        // Lines without times are passed over; if none has times, initView() is not called.
        if (const auto line = std::ranges::find_if(lines, &StudyLine::hasTimes); line != lines.end())
            m_repeater.initView(line->start, line->end);
    });
}

QList<StudyLine> VocaGameMiddlePage::lines() const
{
    if (ScriptWalk::isListening())
        return StudyLines::ofScript(
            LearningManager::current()->currentContents()->studyUnit().currentScriptIndex, false);
    return StudyLines::ofStep(dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity()));
}

void VocaGameMiddlePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = ScriptWalk::isListening() ? LearningManager::current()->studyTextCount(value(*history->menuCode))
                                                : int(lines().size());
    // Six sentences make 6 questions and 120 points.
    history->setQuestions(count, count * Points);
}

void VocaGameMiddlePage::startStudy(int)
{
    if (const QList<StudyLine> lines = this->lines(); !lines.isEmpty())
        m_repeater.load(lines.first().sound);
}

void VocaGameMiddlePage::endStudy(EndStudyEvent &)
{
    m_repeater.unload();
}

} // namespace midgame
