/*
 * Leads the learner through a run of paragraphs, whose sentences are recorded one after the other
 * while earlier ones may still be judged. A pass goes through a list of sentence indexes; once all
 * are sent and judged, those that failed form the next pass, until none is left. Then the
 * paragraph shows its result, and the last one leads to the final result, from which chosen
 * paragraphs can make a new run. Each step is a phase, and setPhase() moves the timers on with it.
 */
#include "pages/speaking/SpeakParagraphMobilePage.h"

#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "pages/speaking/Scoring.h"
#include "popups/NoticePopup.h"
#include "records/LearningManager.h"

#include <algorithm>
#include <array>
#include <numeric>

namespace speaking
{

namespace
{

constexpr int SENTENCE_UNIT = 5;
// Indexed by what levelOf() returns, so it needs an entry for each of the five levels.
constexpr std::array studyPoint{0, 2, 5, 8, 10}; ///< by level
constexpr int BeforeFirstMs = 1000;
constexpr int PromptMs = 2000;
constexpr int AfterTimeOutMs = 2000;
constexpr int ResultMs = 1000;
constexpr int BarStepMs = 100;
constexpr int Patience = 3; ///< times as long as the native speaker

} // namespace

void SpeakParagraphMobilePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const QList<StudyLine> lines = StudyLines::ofStep(dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity()));
    for (int i = 0; i < lines.size(); ++i) {
        if (i % SENTENCE_UNIT == 0)
            m_paragraphs.append(new SpeakParagraphMobileData(int(m_paragraphs.size()), this));
        m_paragraphs.last()->sentences.append(ParagraphSentence(lines.at(i)));
    }
    const int count = history->countQuestions(StudyLines::questionIds(lines));
    // Rounded up, so that a paragraph that isn't full counts, too: 7 questions make (7 + 4) / 5 =
    // 2.
    const int paragraphs = (count + SENTENCE_UNIT - 1) / SENTENCE_UNIT;
    history->setQuestions(count, paragraphs * studyPoint.back());
}

StudyPageGroup::DownloadJobs SpeakParagraphMobilePage::downloadImagesInfo() const
{
    return filesOfPage({Const::isMiddle() ? "speak_alone_eng_v1.mp3" : "speak_alone_kor_v1.mp3"}, "speaking");
}

void SpeakParagraphMobilePage::startStudy(int)
{
    QList<SpeakParagraphMobileData *> open = m_paragraphs;
    // A paragraph stays in the run if even one of its sentences has no answer yet, and then it is
    // read as a whole. When all are done, the run has all paragraphs again.
    open.removeIf([this](const SpeakParagraphMobileData *paragraph) {
        return std::ranges::all_of(paragraph->sentences,
            [this](const ParagraphSentence &line) { return learningStepHistory()->isDoneQuest(line.questionId); });
    });
    if (m_paragraphs.isEmpty())
        invokeEndStudy();
    else
        begin(open.isEmpty() ? m_paragraphs : open, BeforeFirstMs);
}

void SpeakParagraphMobilePage::begin(const QList<SpeakParagraphMobileData *> &run, int beforeMs)
{
    // Places count within this run. After a choice of paragraphs they differ from paragraphIndex,
    // which stays the same.
    m_run = run;
    m_isRunDone = false;
    open(0, beforeMs);
}

void SpeakParagraphMobilePage::open(int place, int beforeMs)
{
    m_attempt.next();
    m_place = place;
    m_isRetry = false;
    m_isUnderWay = false;
    for (ParagraphSentence &sentence : paragraph()->sentences) {
        sentence.scores.reset();
        sentence.studentTime = 0;
        // Noted before anything is read, since skipParagraph() spares the records of just these
        // sentences.
        sentence.wasAnswered = learningStepHistory()->isDoneQuest(sentence.questionId);
    }
    // The first pass has every sentence, 0 to 4 in a full paragraph; later ones only those that
    // failed.
    QList<int> all(paragraph()->sentences.size());
    std::iota(all.begin(), all.end(), 0);
    beginPass(all);
    setPhase(Opening, beforeMs, [this] { startSentence(); });
}

void SpeakParagraphMobilePage::beginPass(const QList<int> &sentences)
{
    m_pass = sentences;
    m_done = 0;
    m_seconds = 0;
    m_elapsed = 0;
}

void SpeakParagraphMobilePage::startSentence()
{
    m_elapsed = 0;
    // Without a word to say there is nothing to record. The empty scores pass, and endSentence()
    // goes straight on to the next sentence.
    if (paragraph()->sentences.at(sentence()).words.isEmpty()) {
        take(sentence(), {});
        endSentence();
    } else if (m_isUnderWay) {
        // Once a sentence was sent, the next follows without the prompt, until something
        // interrupts the flow.
        read();
    } else {
        setPhase(Starting, PromptMs, [this] { read(); });
    }
}

void SpeakParagraphMobilePage::read()
{
    const int index = sentence();
    const ParagraphSentence &sentence = paragraph()->sentences.at(index);
    // The phase comes before the recording and the timers, because setPhase() moves m_turn on, and
    // these timers belong to the new turn.
    setPhase(Reading);
    const QString &homework = LearningManager::current()->currentUserStudyInfo()->homeworkRawid;
    m_attempt.record({{stepCode(), userId(), homework, "record", QString::number(paragraph()->paragraphIndex),
                          QString::number(index)},
                         sentence.text()},
        [this, index](const Attempt::Scores &scores) { judge(index, scores); });
    // The two timers serve different ends: m_seconds is the time that gets recorded, m_elapsed
    // only drives the bar and the time-out.
    m_turn.every(1000, [this] {
        ++m_seconds;
        Q_EMIT timeChanged();
    });
    m_turn.every(BarStepMs, [this] {
        m_elapsed += BarStepMs;
        Q_EMIT timeChanged();
        if (timeLeft() > 0)
            return;
        // The same sentence starts again. Only m_elapsed is reset by that, so the seconds of the
        // try that ran out still count in the learner's time.
        setPhase(TimeOut, PromptMs, [this] { setPhase(Pausing, AfterTimeOutMs, [this] { startSentence(); }); });
    });
}

void SpeakParagraphMobilePage::sayAgain()
{
    // All sentences of the pass are sent by now, so there is none to start again; endPass() finds
    // those that need another reading.
    if (m_phase == Waiting) {
        endPass();
        return;
    }
    // Unlike after a time-out, the seconds start from 0 and the prompt is shown again.
    m_seconds = 0;
    m_isUnderWay = false;
    startSentence();
}

void SpeakParagraphMobilePage::sendSentence()
{
    if (m_phase != Reading)
        return;
    m_isUnderWay = true;
    m_attempt.submit();
    endSentence();
}

void SpeakParagraphMobilePage::endSentence()
{
    // The time is stored before m_done moves on to the next sentence, and m_seconds is cleared so
    // that times() doesn't add it twice.
    paragraph()->sentences[sentence()].studentTime = m_seconds;
    m_seconds = 0;
    ++m_done;
    if (m_done < m_pass.size()) {
        startSentence();
        return;
    }
    setPhase(Waiting);
    // If a score is still awaited, judge() ends the pass when the last one comes.
    if (!m_attempt.isJudging())
        endPass();
}

/// What couldn't be judged has no answer, but is read again, too.
void SpeakParagraphMobilePage::judge(int index, const Attempt::Scores &scores)
{
    // The index was fixed when recording began, since the learner may be some sentences further on
    // when the scores arrive.
    if (scores)
        take(index, *scores);
    else
        m_isUnderWay = false;
    if (m_phase == Reading && index == sentence())
        endSentence(); // there was nothing to record it with
    else if (m_phase == Waiting && !m_attempt.isJudging())
        endPass();
}

void SpeakParagraphMobilePage::take(int index, QList<int> scores)
{
    ParagraphSentence &sentence = paragraph()->sentences[index];
    // Makes one score for each word, which coloredWords() relies on: missing ones become 0,
    // surplus ones are dropped.
    scores.resize(sentence.words.size());
    sentence.scores = scores;
    const int points = sentence.hasPassed() ? studyPoint.at(levelOf(averageOf(scores))) : 0;
    const auto earlier = learningStepHistory()->getStepQuestion(sentence.questionId);
    // Points never fall: who had 8 and now reads for 5 keeps 8. The time, however, is that of the
    // new reading.
    record(sentence, std::max(points, earlier ? earlier->kxPoint() : 0), sentence.studentTime,
        qRound(sentence.nativeTime));
}

void SpeakParagraphMobilePage::record(const ParagraphSentence &sentence, int points, int studentTime, int nativeTime)
{
    LearningStepHistory &history = *learningStepHistory();
    const auto question = history.createStepQuestion<ParagraphStepQuestion>(sentence.questionId);
    question->qText = sentence.text();
    // Counted from 1 here, while the recording in read() is filed under the index from 0.
    question->currentParagraphNumber = QString::number(paragraph()->paragraphIndex + 1);
    question->studentTime = QString::number(studentTime);
    question->nativeTime = QString::number(nativeTime);
    question->modifyUserAnswer(history.createUserAnswer({.points = points, .userId = userId()}));
    history.modifyStepQuestion(question);
    invokeProcess();
}

void SpeakParagraphMobilePage::endPass()
{
    QList<int> failed;
    // Looks at all sentences, not only those of this pass; one that got no scores has not passed
    // either. There is no limit to the number of passes.
    for (int index = 0; index < paragraph()->sentences.size(); ++index) {
        if (!paragraph()->sentences.at(index).hasPassed())
            failed.append(index);
    }
    if (!failed.isEmpty()) {
        m_isRetry = true;
        // The retry message stands in for the prompt, so the first failed sentence is recorded
        // right after it.
        m_isUnderWay = true;
        beginPass(failed);
        setPhase(Retrying, PromptMs, [this] { startSentence(); });
        return;
    }
    // Told only now, so colours and levels are renewed when the whole paragraph has passed and not
    // after each sentence.
    Q_EMIT paragraph()->changed();
    setPhase(Passed, ResultMs, [this] { setPhase(Rated, ResultMs, [this] { setPhase(Result); }); });
}

void SpeakParagraphMobilePage::skipParagraph()
{
    if (!canSkip())
        return;
    click();
    m_attempt.next();
    m_seconds = 0;
    for (ParagraphSentence &sentence : paragraph()->sentences) {
        // A 0 for each word, so that a skipped paragraph lowers the averages of the final result
        // instead of being left out.
        sentence.scores = QList<int>(sentence.words.size());
        // Answers from before the paragraph was opened keep their points; all others are recorded
        // with 0.
        if (!sentence.wasAnswered)
            record(sentence, 0, 0, 0);
    }
    if (isLast())
        finishRun();
    else
        open(m_place + 1);
}

void SpeakParagraphMobilePage::nextParagraph()
{
    if (!hasResult() || isLast())
        return;
    click();
    open(m_place + 1);
}

void SpeakParagraphMobilePage::showFinalResult()
{
    if (!hasResult() || !isLast())
        return;
    click();
    finishRun();
}

void SpeakParagraphMobilePage::finishRun()
{
    m_isRunDone = true;
    QList<int> all;
    for (SpeakParagraphMobileData *paragraph : std::as_const(m_run)) {
        const QList<int> scores = paragraph->scores();
        // The total is taken over words, not paragraphs: ten words at 60 and two at 30 give 55,
        // not 45.
        all += scores;
        paragraph->bestAverage = std::max(paragraph->bestAverage, nearestAverageOf(scores));
        // Everything is chosen at first, so the learner takes away what he doesn't want to repeat.
        paragraph->isSelected = true;
        Q_EMIT paragraph->changed();
    }
    m_bestTotal = std::max(m_bestTotal, nearestAverageOf(all));
    setPhase(FinalResult);
}

void SpeakParagraphMobilePage::showParagraph(int place)
{
    if (m_phase != FinalResult)
        return;
    click();
    m_place = place;
    setPhase(Result);
}

void SpeakParagraphMobilePage::toggle(int place)
{
    click();
    m_run.at(place)->isSelected = !m_run.at(place)->isSelected;
    Q_EMIT m_run.at(place)->changed();
}

void SpeakParagraphMobilePage::toggleAll()
{
    click();
    // With two of three chosen, all become chosen; only when all are chosen already are they
    // cleared.
    const bool isSelected = selected().size() < m_run.size();
    for (SpeakParagraphMobileData *paragraph : std::as_const(m_run)) {
        paragraph->isSelected = isSelected;
        Q_EMIT paragraph->changed();
    }
}

QList<SpeakParagraphMobileData *> SpeakParagraphMobilePage::selected() const
{
    QList<SpeakParagraphMobileData *> selected = m_run;
    selected.removeIf([](const SpeakParagraphMobileData *paragraph) { return !paragraph->isSelected; });
    return selected;
}

void SpeakParagraphMobilePage::studySelected()
{
    if (m_phase != FinalResult)
        return;
    const QList<SpeakParagraphMobileData *> run = selected();
    if (run.isEmpty()) {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::MODAL_CONFIRM_MODE, "선택한 문단이 없습니다.");
        return;
    }
    click();
    // The paragraphs keep their order. open() clears the scores of each one only when its turn
    // comes.
    begin(run);
}

void SpeakParagraphMobilePage::nextStudy()
{
    if (m_phase != FinalResult)
        return;
    click();
    invokeEndStudy();
}

QString SpeakParagraphMobilePage::message() const
{
    switch (m_phase) {
    case Starting:
        return "읽기를 시작하세요.";
    case Reading:
        return "읽기중입니다.";
    case TimeOut:
    case Pausing:
        return "시간 초과 입니다. 다시 읽어주세요.";
    case Retrying:
        return "음성인식이 제대로 되지 않은 문장이 있습니다. 다시 정확히 읽어주세요.";
    case Passed:
    case Rated:
    case Result:
        return isLast() ? QString() : "다음문단이동 버튼을 클릭하여 계속 진행해주세요.";
    default:
        return {};
    }
}

bool SpeakParagraphMobilePage::canSkip() const
{
    // There is no skipping during the starting prompt, at the moment of a time-out or while scores
    // are awaited.
    return m_phase == Opening || m_phase == Reading || m_phase == Pausing || m_phase == Retrying;
}

double SpeakParagraphMobilePage::timeLeft() const
{
    if (sentence() < 0)
        return 0;
    const double time = patienceFor(1000 * paragraph()->sentences.at(sentence()).nativeTime, Patience);
    // The share of time left, from 1 down to 0: if the patience is 12000 ms, 3000 ms leave 0.75.
    // read() takes 0 as the time-out.
    return std::max(0.0, 1 - m_elapsed / time);
}

/// Of a sentence that is read again the learner sees the time that it takes alone.
SpeakTimeEntity SpeakParagraphMobilePage::times() const
{
    if (!paragraph())
        return {};
    // Relies on the order of the phases: those before Waiting belong to reading. With 12 seconds
    // stored and 3 running, a first pass shows 15 and a retry 3; from Waiting on both show the
    // sum.
    const int before = m_isRetry && m_phase < Waiting ? 0 : paragraph()->studentTime();
    return {before + m_seconds, paragraph()->nativeTime()};
}

int SpeakParagraphMobilePage::totalLevel() const
{
    // The best average of all runs so far, whereas totalTimes() adds up the present run alone.
    return levelOf(m_bestTotal);
}

SpeakTimeEntity SpeakParagraphMobilePage::totalTimes() const
{
    int student = 0;
    int native = 0;
    for (const SpeakParagraphMobileData *paragraph : m_run) {
        student += paragraph->studentTime();
        native += paragraph->nativeTime();
    }
    return {student, native};
}

QStringList SpeakParagraphMobilePage::levelNames()
{
    return LevelNames;
}

void SpeakParagraphMobilePage::setPhase(Phase phase)
{
    // Must come first: the repeating timers of read() are stopped nowhere else, and listeners to
    // the signals should find the new turn and phase.
    m_turn.next();
    m_phase = phase;
    Q_EMIT phaseChanged();
    Q_EMIT timeChanged();
}

void SpeakParagraphMobilePage::setPhase(Phase phase, int ms, Clock::Call then)
{
    setPhase(phase);
    // Set up after the phase, as the call above begins a new turn, to which this delay has to
    // belong.
    m_turn.later(ms, std::move(then));
}

} // namespace speaking
