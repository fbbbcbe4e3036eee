#include "pages/scriptdictation/DictationScriptSentenceMobilePage.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/LearningManager.h"
#include "records/StepAnswers.h"

namespace scriptdictation
{

namespace
{

constexpr int OpeningMs = 3000;
constexpr int ReminderMs = 10'000;
constexpr int BeforeReplayMs = 2000;
constexpr int BlockSeconds = 3;
constexpr int WrongBeforeBlock = 3;
constexpr int RetryPoints = 10;

} // namespace

DictationScriptSentenceMobilePage::DictationScriptSentenceMobilePage(const DictationSettings &settings)
    : m_settings(settings)
{
    connect(&m_walk, &ScriptWalk::leaving, this, &DictationScriptSentenceMobilePage::leave);
    connect(&m_walk, &ScriptWalk::arrived, this, [this](bool isChosen) {
        m_isAnew = false;
        arrive();
        if (isChosen)
            remindLater();
    });
}

void DictationScriptSentenceMobilePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = isListening() ? ScriptWalk::countQuestions(*history)
                                    : history->countQuestions(StudyLines::questionIds(linesOfStep()));
    history->setQuestions(count, count * HomeworkPoints.full);
}

QList<StudyLine> DictationScriptSentenceMobilePage::linesOfStep() const
{
    return StudyLines::ofStep(dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity()));
}

void DictationScriptSentenceMobilePage::startStudy(int)
{
    m_walk.seekOpen(*learningStepHistory());
    m_walk.begin();
    arrive();
    const bool isDone = isHomework() && isListening() && m_walk.firstOpen(*learningStepHistory()) == m_rows.size();
    if (m_rows.isEmpty() || isDone) {
        invokeEndStudy();
        return;
    }
    const KXStudyUnit &unit = LearningManager::current()->currentContents()->studyUnit();
    if (!isScriptStudy() || m_walk.index() != unit.getFirstScriptIndex()) {
        getReady();
        return;
    }
    setPhase(Opening);
    m_turn.later(OpeningMs, [this] { getReady(); });
}

void DictationScriptSentenceMobilePage::endStudy(EndStudyEvent &)
{
    if (m_walk.end())
        leave();
}

void DictationScriptSentenceMobilePage::runCommand(SPGCommand &command)
{
    StudyPageGroup::runCommand(command);
    if (command.commandEnums != SPGCommandEnums::ScriptNext)
        return;
    m_walk.scriptNext();
    remindLater();
}

/// Whatever is under way ends.
void DictationScriptSentenceMobilePage::leave()
{
    m_turn.next();
    m_sound.stop();
}

void DictationScriptSentenceMobilePage::arrive()
{
    setPhase(Ready);
    m_lines = isListening() ? StudyLines::ofScript(m_walk.index()) : linesOfStep();
    m_listeningCount = 1;
    m_blankCount = 0;
    m_correctCount = 0;
    m_formerRate = 0;
    m_repeats = 0;
    m_wrongInARow = 0;
    setPaused(false);
    m_sentence = 0;
    m_shownRow = 0;
    makeRows();
    if (m_isResumed)
        recallPass();
    Q_EMIT scoreChanged();
    Q_EMIT sentenceChanged();
}

/// A title that the sound lacks is read.
void DictationScriptSentenceMobilePage::makeRows()
{
    const bool hasTimes = std::ranges::any_of(m_lines, &StudyLine::hasTimes);
    QStringList allWords;
    for (const StudyLine &line : std::as_const(m_lines))
        allWords.append(line.text->textEN().split(' '));
    const QList<SentenceMobileControl *> former = std::exchange(m_rows, {});
    m_isResumed = false;
    for (const StudyLine &line : std::as_const(m_lines)) {
        auto *row = new SentenceMobileControl(line.text, allWords, this);
        const bool isDone = isHomework() && !m_isAnew && isRecorded(int(m_rows.size()));
        if (!isDone && (line.hasTimes() || !hasTimes))
            row->makeBlanks(blankPercent());
        m_isResumed = m_isResumed || isDone;
        m_rows.append(row);
    }
    Q_EMIT rowsChanged();
    for (SentenceMobileControl *row : former)
        row->deleteLater(); // after their views
}

/// Only what was recorded in the run that passed the script tells how.
void DictationScriptSentenceMobilePage::recallPass()
{
    for (const StudyLine &line : std::as_const(m_lines)) {
        const auto question = learningStepHistory()->getStepQuestion(line.questionId);
        const auto *answer =
            question ? dynamic_cast<DictationScriptSentenceUserAnswer *>(question->firstAnswer()) : nullptr;
        if (answer && answer->userPassCount > 0) {
            m_formerRate = answer->userPassRate;
            m_listeningCount = answer->userPassCount;
            return;
        }
    }
}

void DictationScriptSentenceMobilePage::remindLater()
{
    m_turn.later(ReminderMs, [this] {
        m_isReminded = true;
        Q_EMIT remindedChanged();
    });
}

void DictationScriptSentenceMobilePage::getReady()
{
    m_turn.next();
    setPhase(Ready);
    remindLater();
}

void DictationScriptSentenceMobilePage::skipOpening()
{
    click();
    if (m_phase == Opening)
        getReady();
}

void DictationScriptSentenceMobilePage::start()
{
    if (m_phase != Ready)
        return;
    click();
    const int open = openSentence();
    if (open < 0) {
        finish();
        return;
    }
    setPhase(isScriptStudy() && !m_isResumed ? Listening : Testing);
    ask(open);
}

/// The sentence at hand while it has an open blank, else the first that has one; -1 = none.
int DictationScriptSentenceMobilePage::openSentence() const
{
    if (m_rows.value(m_sentence) && m_rows.at(m_sentence)->isOpen())
        return m_sentence;
    const auto open = std::ranges::find_if(m_rows, &SentenceMobileControl::isOpen);
    return open == m_rows.end() ? -1 : int(open - m_rows.begin());
}

/// A sentence that offers words for its first open blank.
void DictationScriptSentenceMobilePage::ask(int sentence)
{
    setSentence(sentence);
    offer(sentence, m_rows.at(sentence)->wrongBlank());
    m_turn.next();
    m_sound.stop();
    playAfterEffects();
}

void DictationScriptSentenceMobilePage::offer(int row, int blank)
{
    for (int i = 0; i < m_rows.size(); ++i)
        m_rows.at(i)->open(i == row ? blank : -1);
    newQuestion();
    m_shownRow = row;
    Q_EMIT sentenceChanged();
}

/// No effect drowns the first word.
void DictationScriptSentenceMobilePage::playAfterEffects()
{
    EffectPlayer::instance().afterEffects(m_turn.owner(), [this] { play(); });
}

void DictationScriptSentenceMobilePage::play()
{
    m_turn.next();
    const StudyLine &line = m_lines.at(m_sentence);
    m_sound.playLine(line.sound, line.start, line.end, [this] { heard(); });
    if (m_isPaused)
        m_sound.pause();
}

void DictationScriptSentenceMobilePage::heard()
{
    if (m_phase == Testing) {
        m_turn.later(BeforeReplayMs, [this] { playAfterEffects(); });
    } else if (m_sentence + 1 < m_rows.size()) {
        setSentence(m_sentence + 1);
        play();
    } else {
        setPhase(Heard);
    }
}

void DictationScriptSentenceMobilePage::togglePlay()
{
    click();
    setPaused(!m_isPaused);
    if (m_isPaused)
        m_sound.pause();
    else
        m_sound.resume();
}

void DictationScriptSentenceMobilePage::previousScript()
{
    click();
    m_walk.previous();
}

void DictationScriptSentenceMobilePage::nextScript()
{
    click();
    m_walk.next();
}

bool DictationScriptSentenceMobilePage::canMove() const
{
    return !isHomework() && (m_phase == Listening || (m_phase == Testing && !isScriptStudy()));
}

void DictationScriptSentenceMobilePage::moveSentence(int direction)
{
    int next = m_sentence + direction;
    while (m_phase == Testing && m_rows.value(next) && !m_rows.at(next)->isOpen())
        next += direction;
    if (!canMove() || !m_rows.value(next)) {
        Q_EMIT sentenceChanged(); // the counter has moved already
        return;
    }
    click();
    m_repeats = 0;
    if (m_phase == Testing) {
        ask(next);
        return;
    }
    setSentence(next);
    play();
}

void DictationScriptSentenceMobilePage::openBlank(int row, int blank)
{
    if (m_phase == Listening || m_phase == Heard)
        offer(row, blank);
}

void DictationScriptSentenceMobilePage::closeBlank()
{
    if (m_phase == Listening || m_phase == Heard)
        offer(m_shownRow, -1);
}

void DictationScriptSentenceMobilePage::choose(int row, int choice)
{
    const bool isCorrect = m_rows.at(row)->choose(choice);
    if (m_phase == Testing)
        judge(isCorrect);
    else if (m_listeningCount == 1)
        offerNextEmptyBlank(row);
    else
        closeBlank(); // he knows what he wants to change
}

void DictationScriptSentenceMobilePage::offerNextEmptyBlank(int row)
{
    for (int next = row; next < m_rows.size(); ++next) {
        if (const int blank = m_rows.at(next)->emptyBlank(); blank >= 0) {
            offer(next, blank);
            return;
        }
    }
}

void DictationScriptSentenceMobilePage::hearAgain()
{
    if (m_phase == Heard)
        listenFromStart();
}

void DictationScriptSentenceMobilePage::rePlayPage()
{
    if (m_phase == Failed)
        listenFromStart();
}

void DictationScriptSentenceMobilePage::listenFromStart()
{
    click();
    ++m_listeningCount;
    Q_EMIT scoreChanged();
    setPhase(Listening);
    setPaused(false);
    setSentence(0);
    offer(0, -1);
    play();
}

void DictationScriptSentenceMobilePage::submit()
{
    if (m_phase != Heard)
        return;
    click();
    offer(m_shownRow, -1);
    m_blankCount = 0;
    m_correctCount = 0;
    for (const SentenceMobileControl *row : std::as_const(m_rows)) {
        m_blankCount += row->blankCount();
        m_correctCount += row->checkCorrect();
    }
    Q_EMIT scoreChanged();
    if (userRate() < m_settings.passRate && m_listeningCount < m_settings.passCount) {
        setPhase(Failed);
        return;
    }
    m_userPassRate = userRate();
    m_userPassCount = m_listeningCount;
    recordPassed();
    if (m_correctCount < m_blankCount)
        setPhase(Passed);
    else
        finish(m_listeningCount == 1 ? Perfect : Finished);
}

void DictationScriptSentenceMobilePage::nextPage()
{
    if (m_phase != Passed)
        return;
    click();
    for (SentenceMobileControl *row : std::as_const(m_rows))
        row->correctUpdate();
    setPhase(Testing);
    setSentence(0);
    ask(openSentence());
}

void DictationScriptSentenceMobilePage::judge(bool isCorrect)
{
    SentenceMobileControl &row = *m_rows.at(m_sentence);
    EffectPlayer::instance().play(isCorrect ? DefaultEffectEnum::ANSWER : DefaultEffectEnum::WRONG);
    if (!isCorrect) {
        ++row.wrongCount;
        if (++m_wrongInARow < WrongBeforeBlock) {
            offer(m_sentence, row.wrongBlank());
            return;
        }
        m_wrongInARow = 0;
        m_turn.next();
        m_sound.stop();
        block(BlockSeconds);
        return;
    }
    m_wrongInARow = 0;
    ++m_correctCount;
    Q_EMIT scoreChanged();
    row.correctUpdate();
    if (row.isOpen())
        offer(m_sentence, row.wrongBlank());
    else
        completeSentence();
}

/// Who guesses has to wait.
void DictationScriptSentenceMobilePage::block(int seconds)
{
    if (seconds == 0) {
        ask(m_sentence);
        return;
    }
    m_rows.at(m_sentence)->showWarningText(seconds);
    m_turn.later(1000, [this, seconds] { block(seconds - 1); });
}

void DictationScriptSentenceMobilePage::completeSentence()
{
    const int next = openSentence();
    while (next >= 0 && ++m_repeats < repeatCount()) { // the last one is not repeated
        if (m_rows.at(m_sentence)->makeBlanks(blankPercent())) {
            ask(m_sentence);
            return;
        }
    }
    m_repeats = 0;
    const int wrong =
        m_lines.at(m_sentence).canBeHeard() ? m_rows.at(m_sentence)->wrongCount : 0; // who hears nothing guesses
    const int points = std::max(0, this->points().full + wrong * this->points().wrong);
    Q_EMIT earned(points);
    record(m_sentence, points);
    if (next >= 0)
        ask(next);
    else
        finish();
}

/// All sentences without a mistake. Nobody has to press anything more for them.
void DictationScriptSentenceMobilePage::recordPassed()
{
    int points = 0;
    for (int sentence = 0; sentence < m_rows.size(); ++sentence) {
        if (m_rows.at(sentence)->isOpen())
            continue;
        record(sentence, this->points().full);
        points += this->points().full;
    }
    if (points > 0)
        Q_EMIT earned(points);
}

void DictationScriptSentenceMobilePage::record(int sentence, int points)
{
    LearningStepHistory &history = *learningStepHistory();
    const StudyLine &line = m_lines.at(sentence);
    const auto answer =
        history.createUserAnswer<DictationScriptSentenceUserAnswer>({.points = points, .retryPoints = RetryPoints});
    if (isListening()) {
        const auto question = history.createStepQuestion(line.questionId);
        question->qText = line.text->textEN();
        history.addStepQuestion(question);
        answer->userPassRate = m_userPassRate;
        answer->userPassCount = m_userPassCount;
        answer->isclearSentence = m_phase == Testing ? "T" : "F";
    }
    history.addUserAnswer(line.questionId, answer);
    m_rows.at(sentence)->wrongCount = 0;
    invokeProcess();
}

bool DictationScriptSentenceMobilePage::isRecorded(int sentence) const
{
    return learningStepHistory()->isDoneQuest(m_lines.at(sentence).questionId);
}

/// What had nothing to ask counts as done. All of it can be read as it is written.
void DictationScriptSentenceMobilePage::finish(Phase phase)
{
    m_turn.next();
    m_sound.stop();
    offer(m_shownRow, -1);
    for (int sentence = 0; sentence < m_rows.size(); ++sentence) {
        m_rows.at(sentence)->correctUpdate();
        if (!isRecorded(sentence))
            record(sentence, points().full);
    }
    setPhase(phase);
}

void DictationScriptSentenceMobilePage::studyAgain()
{
    if (m_phase < Finished)
        return;
    click();
    m_isAnew = true;
    m_walk.begin(); // the page may have ended meanwhile
    arrive();
}

void DictationScriptSentenceMobilePage::nextStudy()
{
    click();
    invokeEndStudy();
}

QString DictationScriptSentenceMobilePage::result() const
{
    return m_phase == Passed ? "PASS" : m_phase == Failed ? "FAIL" : m_phase == Perfect ? "PERFECT" : "";
}

int DictationScriptSentenceMobilePage::userRate() const
{
    return m_blankCount == 0 ? m_formerRate : int(double(m_correctCount) / m_blankCount * 100);
}

void DictationScriptSentenceMobilePage::setBlankPercent(int percent)
{
    if (isHomework() || percent == blankPercent())
        return;
    click();
    leave();
    m_settings.blankPercent = percent;
    arrive();
}

bool DictationScriptSentenceMobilePage::hasKeyWords()
{
    return LearningManager::current()->currentContents()->contentsEntity()->hasKeyWords();
}

void DictationScriptSentenceMobilePage::setRepeatCount(int count)
{
    click();
    m_settings.repeatCount = count;
    Q_EMIT repeatCountChanged();
}

void DictationScriptSentenceMobilePage::setPhase(Phase phase)
{
    m_phase = phase;
    m_isReminded = false;
    Q_EMIT phaseChanged();
    Q_EMIT remindedChanged();
}

void DictationScriptSentenceMobilePage::setSentence(int sentence)
{
    m_sentence = sentence;
    Q_EMIT sentenceChanged();
}

void DictationScriptSentenceMobilePage::setPaused(bool isPaused)
{
    m_isPaused = isPaused;
    Q_EMIT pausedChanged();
}

} // namespace scriptdictation
