/*
 * Leads the learner through scripts sentence by sentence and keeps the score of the one at hand.
 * startStudy() sets the walk going, startScript() loads its lines, and goTo() resets the score and
 * presents a sentence. Mistakes, hints and the finish then change that score, and showAnswer()
 * moves on until goTo() runs past the last line and finishes. The score fields are used again for
 * each sentence, so record() must run before goTo() overwrites them.
 */
#include "pages/dictation/DictationPage.h"

#include "records/LearningManager.h"
#include "records/StepAnswers.h"

namespace dictation
{

namespace
{

// Negative because it is added to the points. Homework and self-study pay the same.
constexpr int PointsOfHint = -3;
constexpr int UnheardMs = 1000;

constexpr AnswerRules Rules{.repeatSoundMs = 3000,
    .showAnswerMs = 700,
    .hintMs = 500,
    .rightBlank = DefaultEffectEnum::ANSWER,
    .isPickAvoided = false};

} // namespace

DictationPage::DictationPage(const DictationSettings &settings)
    : SentencePage(Rules, settings.isHomework, settings.canTyping)
    , m_settings(settings)
    , m_repeat(settings.repeat)
{
    setAnswering(settings.studyType, settings.blankPercent);
    connect(&m_walk, &ScriptWalk::leaving, this, &DictationPage::recordFinished);
    connect(&m_walk, &ScriptWalk::arrived, this, [this] {
        // A retry lasts for one script: arriving at another one counts the normal points again.
        m_isRetry = false;
        startScript();
    });
}

bool DictationPage::hasKeyWords()
{
    return LearningManager::current()->currentContents()->contentsEntity()->hasKeyWords();
}

void DictationPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    // Open questions and those in the history may overlap, so the set below counts each id once.
    // The part before the first dot names the script: 12.1, 12.2 and 15.1 give two sentences for
    // 12 and one for 15, and each script adds its own maximum.
    const QStringList ids = ScriptWalk::questionIds(false) + history->stepQuestions().keys();
    QHash<QString, int> scripts; // and how many sentences each has, with those that have gone
    for (const QString &id : QSet<QString>(ids.begin(), ids.end()))
        ++scripts[id.section('.', 0, 0)];
    int points = 0;
    for (const int sentences : std::as_const(scripts))
        points += BonusPlan::maximum(sentences, BonusPlan::PlainPoints);
    history->setQuestions(ScriptWalk::countQuestions(*history), points);
}

void DictationPage::startStudy(int)
{
    // Without questions the study ends here, before the walk has begun.
    if (ScriptWalk::questionIds().isEmpty()) {
        invokeEndStudy();
        return;
    }
    if (isHomework())
        m_walk.seekOpen(*learningStepHistory());
    m_walk.begin();
    startScript();
}

void DictationPage::endStudy(EndStudyEvent &event)
{
    SentencePage::endStudy(event);
    m_walk.end();
}

void DictationPage::runCommand(SPGCommand &command)
{
    SentencePage::runCommand(command);
    if (command.commandEnums == SPGCommandEnums::ScriptNext)
        m_walk.scriptNext();
}

/// A homework goes on behind what was answered before.
void DictationPage::startScript()
{
    chat()->clear();
    setLines(StudyLines::ofScript(m_walk.index()));
    const int first = isHomework() && !m_isRetry ? m_walk.firstOpen(*learningStepHistory()) : 0;
    m_plan.begin(count() - first);
    for (int i = 0; i < first; ++i) {
        chat()->say(koreanOf(i));
        sayEnglish(i);
    }
    goTo(first);
}

void DictationPage::goTo(int sentence)
{
    if (sentence >= count()) {
        finishStudy(m_walk.isLast());
        return;
    }
    if (sentence == 0)
        m_plan.clear();
    else
        m_plan.draw(sentence - 1, count());
    m_bonus = m_plan.take(sentence);
    m_points = m_settings.answer;
    m_retryPoints = m_settings.retryAnswer;
    m_pass = 1;
    m_hints = 0;
    present(sentence);
}

// Lowers both scores, whichever of them counts now, but returns the cost of the one that does.
// Typing stops at 0, while clicks may push the points below it until takeFinish() cuts them off:
// 10 points and three wrong clicks at -5 make -5, which ends as 0. The returned cost is the full
// one, also where the score was held at 0.
int DictationPage::takeWrong()
{
    const int cost = isClick() ? m_settings.clickWrong : m_settings.typingWrong;
    const int retryCost = isClick() ? m_settings.retryClickWrong : m_settings.retryTypingWrong;
    m_points += cost;
    if (!isClick())
        m_points = std::max(m_points, 0);
    m_retryPoints = std::max(m_retryPoints + retryCost, 0);
    return m_isRetry ? retryCost : cost;
}

int DictationPage::takeHint()
{
    ++m_hints;
    m_points += PointsOfHint;
    return PointsOfHint;
}

// Only a homework with a count of 0 or more sets a limit. With a count of 2, hints are left after
// none or one, and gone after two; the repeats of a sentence share them.
bool DictationPage::hasHintLeft() const
{
    return !isHomework() || m_settings.hintCount < 0 || m_hints < m_settings.hintCount;
}

int DictationPage::takeFinish()
{
    // The floor comes before the bonus, so that a negative score is not multiplied. The result
    // stays in m_points, which record() writes down.
    m_points = std::max(m_points, 0) * m_bonus;
    return m_isRetry ? m_retryPoints : m_points;
}

/// Each time it is answered, the sentence earns its points anew.
void DictationPage::finished()
{
    // Not a test for equality, because setRepeat() may lower the count in the middle of a
    // sentence: on pass 3 with a new count of 1, the sentence is done.
    if (m_pass >= m_repeat) {
        SentencePage::finished();
        return;
    }
    ++m_pass;
    m_points += m_settings.answer;
    m_retryPoints = m_settings.retryAnswer;
    startSentence();
    ask();
}

/// When it has been heard, or could be read.
void DictationPage::passOver()
{
    // A sentence that is heard needs no timer: soundEnded() skips it when the sound is over.
    if (!isHeard())
        later(UnheardMs, [this] { skip(); });
}

void DictationPage::soundEnded()
{
    if (phase() == PassingOver)
        skip();
    else
        SentencePage::soundEnded();
}

void DictationPage::blockEnded()
{
    sayQuestion();
    answerOn();
}

void DictationPage::record()
{
    const auto &history = learningStepHistory();
    const auto question = history->createStepQuestion(line().questionId);
    question->qText = line().text->textEN();
    history->addStepQuestion(question);
    // Both scores are stored, with the same answer text however the sentence was answered. The
    // hint count is filled in before the answer joins the history.
    const auto answer = history->createUserAnswer<DictationCompositionUserAnswer>(
        {.points = m_points, .retryPoints = m_retryPoints, .answer = "F"});
    answer->userHintCount = m_hints;
    history->addUserAnswer(line().questionId, answer);
    invokeProcess();
}

void DictationPage::showAnswer()
{
    // Must come before goTo(), which gives the score fields to the next sentence.
    recordFinished();
    sayAnswer();
    goTo(index() + 1);
}

void DictationPage::skip()
{
    // A skipped sentence earns no normal points, though a retry still reports what is left of its
    // own. The record is made before showAnswer() moves on.
    m_points = 0;
    if (!isClick())
        Q_EMIT scored(Typed, m_isRetry ? m_retryPoints : 0, false);
    record();
    showAnswer();
}

// Presents the sentence directly and not through goTo(), so no bonus is drawn and the normal
// points start at 0 instead of the full answer. The caller must make sure that there is a sentence
// before this one.
void DictationPage::goBack()
{
    m_bonus = 1;
    m_points = 0;
    m_retryPoints = m_settings.retryAnswer;
    m_pass = 1;
    present(index() - 1);
}

void DictationPage::startAgain()
{
    m_isRetry = true;
    m_walk.begin(); // the page may have ended meanwhile
    startScript();
}

void DictationPage::setRepeat(int repeat)
{
    // At least one pass, also for 0 or a negative number.
    m_repeat = std::max(repeat, 1);
    Q_EMIT sentenceChanged();
}

} // namespace dictation
