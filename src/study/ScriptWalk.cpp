/*
 * Leads a page through the scripts of a listening unit. The unit's currentScriptIndex says where
 * to go, while m_index holds the script the page is on; arrive() brings the two together and tells
 * the page before and after. The counter and goOn() set the unit's index themselves, whereas the
 * map and the shell have set it by the time they call. A listener number other than 0 marks a walk
 * that has begun and not ended.
 */
#include "study/ScriptWalk.h"

#include "records/LearningManager.h"
#include "study/ScriptManager.h"

namespace
{

int walks = 0; ///< a page is made before the one in whose place it comes has gone

} // namespace

ScriptWalk::ScriptWalk()
{
    ++walks;
}

ScriptWalk::~ScriptWalk()
{
    // The next page's walk may be counted already; then the count stays above 0 and the map
    // remains visible.
    if (--walks == 0)
        ScriptManager::getInstance().visibleInit(false);
}

bool ScriptWalk::isListening()
{
    return LearningManager::current()->isListening();
}

QString ScriptWalk::questionId(int script, int sentence)
{
    return KXStudyUnit::sentenceId(script, sentence);
}

QStringList ScriptWalk::questionIds(std::optional<bool> onlyWrong)
{
    // value_or() evaluates its argument even when `onlyWrong` is given, so a current study is
    // needed in either case.
    const bool passesOver = onlyWrong.value_or(LearningManager::current()->isOnlyWrongScripts());
    return isListening() ? unit().sentenceIds(passesOver) : QStringList();
}

KXStudyUnit &ScriptWalk::unit()
{
    return LearningManager::current()->currentContents()->studyUnit();
}

void ScriptWalk::begin(std::optional<bool> onlyWrong)
{
    ScriptManager &map = ScriptManager::getInstance();
    // begin() may come twice without end() between; dropping the former listener keeps one click
    // on the map from arriving twice.
    map.stopListening(m_mapListener);
    m_mapListener = map.listen(ScriptManager::CLICK_RETURN, this, [this](Event &) { arrive(true); });
    m_onlyWrong = onlyWrong.value_or(LearningManager::current()->isOnlyWrongScripts());
    // A negative current index is taken as the first script, though the unit keeps its own value.
    m_index = std::max(0, unit().currentScriptIndex);
    map.visibleInit(true);
    map.init();
    map.setWrongIndex();
    Q_EMIT numberChanged();
}

bool ScriptWalk::end()
{
    // Setting the number to 0 makes a second end() return false and lets scriptNext() see that the
    // walk is over.
    const auto listener = std::exchange(m_mapListener, 0);
    ScriptManager::getInstance().stopListening(listener);
    return listener != 0;
}

int ScriptWalk::count()
{
    return isListening() ? unit().scriptCount() : 0;
}

int ScriptWalk::countQuestions(LearningStepHistory &history, std::optional<bool> onlyWrong)
{
    return history.countQuestions(questionIds(onlyWrong));
}

bool ScriptWalk::isFree()
{
    const LearningManager &study = *LearningManager::current();
    return !study.learningOptions().isHomework() || study.progressRate() >= 100;
}

bool ScriptWalk::isLast() const
{
    return unit().getNextScriptIndex(m_onlyWrong) == unit().currentScriptIndex;
}

int ScriptWalk::sentenceCount(int script)
{
    // value() gives a null pointer for an index outside the list, which then counts as no
    // sentences.
    const auto of = unit().scriptList().value(script);
    return of ? int(of->kxTextListDictation.size()) : 0;
}

int ScriptWalk::firstOpen(const LearningStepHistory &history, int script) const
{
    int sentence = 0;
    while (sentence < sentenceCount(script) && history.isDoneQuest(questionId(script, sentence)))
        ++sentence;
    return sentence;
}

int ScriptWalk::lastRecorded(const LearningStepHistory &history) const
{
    const QString &id = history.lastQuestId();
    bool isNumber = false;
    // The number is what follows the first dot; an id without a dot fails here. Comparing the
    // whole id afterwards rules out the same sentence number in another script.
    const int sentence = id.section('.', 1).toInt(&isNumber);
    return isNumber && id == questionId(sentence) ? sentence : -1;
}

int ScriptWalk::resumeAt(const LearningStepHistory &history) const
{
    const int last = lastRecorded(history);
    const bool isThere = last >= 0 && last < sentenceCount(m_index);
    // With sentence 5 recorded last and 3 still open, it resumes at 3. With 2 recorded last and 6
    // the first open, it resumes at 2, which is done again.
    return isThere ? std::min(last, firstOpen(history)) : 0;
}

void ScriptWalk::seekOpen(const LearningStepHistory &history)
{
    // The count is tested before unit() is used, since other contents have no scripts; the search
    // then loops over nothing.
    if (!isFree() || count() == 0 || !isOpen(history, unit().currentScriptIndex))
        seekFirstOpen(history, LearningManager::current()->isOnlyWrongScripts());
}

void ScriptWalk::seekFirstOpen(const LearningStepHistory &history, bool onlyWrong)
{
    // When no script qualifies, the current index stays as it was.
    for (int script = 0; script < count(); ++script) {
        if ((!onlyWrong || unit().scriptList().at(script)->hasWrongQuiz()) && isOpen(history, script)) {
            unit().currentScriptIndex = script;
            return;
        }
    }
}

bool ScriptWalk::isOpen(const LearningStepHistory &history, int script) const
{
    return firstOpen(history, script) < sentenceCount(script);
}

void ScriptWalk::previous()
{
    const int previous = unit().getPreviousScriptIndex(m_onlyWrong);
    if (isFree() && previous != m_index)
        moveTo(previous);
    else
        Q_EMIT numberChanged(); // the counter has moved already
}

void ScriptWalk::next()
{
    // goOn() doesn't look at isFree(), so the page can lead a homework onward while the learner's
    // counter can't.
    if (!isFree() || !goOn())
        Q_EMIT numberChanged();
}

bool ScriptWalk::goOn()
{
    if (isLast())
        return false;
    moveTo(unit().getNextScriptIndex(m_onlyWrong));
    return true;
}

void ScriptWalk::moveTo(int script)
{
    unit().currentScriptIndex = script;
    arrive(false);
}

void ScriptWalk::scriptNext()
{
    if (m_mapListener != 0) {
        arrive(false);
        return;
    }
    // After end() there is nothing left to record, so leaving() is not sent. begin() also reads
    // anew whether only wrong scripts are walked.
    begin();
    Q_EMIT arrived(false);
}

void ScriptWalk::arrive(bool isChosen)
{
    // leaving() must precede the change of m_index, because questionId(sentence) builds its ids
    // from it.
    Q_EMIT leaving();
    m_index = unit().currentScriptIndex;
    ScriptManager::getInstance().setWrongIndex();
    Q_EMIT numberChanged();
    Q_EMIT arrived(isChosen);
}
