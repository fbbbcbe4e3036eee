/*
 * Leads the learner through a text: each sentence is played, then he reads it aloud and is scored,
 * or, when only listening, it goes on to the next. The usual round is `moveTo`, `play`, `played`,
 * `read`, `judge`, then `moveTo` again, directly or through `tell` for another try. Past the last
 * sentence `moveTo` begins the next pass or finishes. Delays, sounds and recordings all hang on
 * `m_attempt`, so its `next` has to come before anything new is scheduled, or that would be
 * dropped as well.
 */
#include "pages/speaking/FollowReadingMobilePage.h"

#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "pages/speaking/Scoring.h"
#include "records/LearningManager.h"
#include "records/StepAnswers.h"
#include "study/ScriptWalk.h"
#include "study/Splash.h"

#include <algorithm>

namespace speaking
{

namespace
{

constexpr int BeforeFirstMs = 1000;
// Also how long a notice stays before the sentence is played again or the next one comes.
constexpr int AfterSentenceMs = 1500;

// Both the information and the downloads take the name from here, so the file that is played is
// the one that was fetched.
QString direction()
{
    return Const::isMiddle() ? "sentence_recognition.mp3" : "followReading_v1.mp3";
}

} // namespace

FollowReadingMobilePage::FollowReadingMobilePage(FollowReadingSettings settings)
    : m_settings(std::move(settings))
    , m_isListening(ScriptWalk::isListening())
    , m_showsKorean(m_settings.languageType != "EN")
{
    m_attempt.sound.player().setSpeed(true);
}

void FollowReadingMobilePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const KXStudyUnit &unit = LearningManager::current()->currentContents()->studyUnit();
    const QList<StudyLine> lines =
        m_isListening ? StudyLines::ofScript(unit.currentScriptIndex) : StudyLines::ofStep(data());
    for (const StudyLine &line : lines)
        m_sentences.append(new FollowSentence(line, this));
    const QStringList ids = StudyLines::questionIds(lines);
    const int count = history->countQuestions(ids);
    // The most that can be earned is the first-try points for each question: 8 questions at 5
    // points make 40. The list of points must therefore not be empty.
    history->setQuestions(count, count * m_settings.points.front());
    m_passes.begin(history, ids, m_settings.repeatAllCount,
        m_isListening ? Passes::Way::SinglePass : Passes::Way::PassForEachRepeat);
}

const DefaultStudyInfo &FollowReadingMobilePage::data() const
{
    // Throws `std::bad_cast` if the step holds another kind of study info.
    return dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity());
}

std::optional<SPGInformation> FollowReadingMobilePage::information() const
{
    if (Const::isMiddle())
        return informationOfStep();
    return SPGInformation{.mainText = "따라읽기를 시작합니다.\n",
        .subText = "각 문장의 원어민 음성을 잘 듣고, 정확한 발음으로 따라\n읽어 보세요.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs FollowReadingMobilePage::downloadImagesInfo() const
{
    DownloadJobs jobs = filesOfPage({direction()}, "speaking");
    jobs.put("start_sound", {startCue()});
    return jobs;
}

QString FollowReadingMobilePage::title() const
{
    return data().contentsEntity->title;
}

QString FollowReadingMobilePage::picture() const
{
    return m_isListening ? QString() : StudyLines::pictureOf(data());
}

bool FollowReadingMobilePage::isEnglishReading()
{
    return LearningManager::current()->studyType() == StudyTypeEnum::EnglishReading;
}

void FollowReadingMobilePage::startStudy(int)
{
    // Everything after this indexes `m_sentences`, so an empty text has to end here.
    if (m_sentences.isEmpty()) {
        invokeEndStudy();
        return;
    }
    m_passes.restart();
    beginPass();
    setPhase(Opening);
    m_attempt.next();
    m_attempt.sound.play(startCue().LOCAL_PATH, [this] { moveLater(m_sentence, BeforeFirstMs); });
}

void FollowReadingMobilePage::runCommand(SPGCommand &command)
{
    SpeakingPage::runCommand(command);
    if (command.commandEnums != SPGCommandEnums::ChangeFontSize)
        return;
    m_fontSize = command.data.toInt();
    Q_EMIT fontSizeChanged();
}

/// A homework goes on where it was left.
void FollowReadingMobilePage::beginPass()
{
    // With sentences 0 to 2 recorded and 3 the first open one, the pass begins at 3, and the three
    // before it show their recorded medals. Without homework, or once all is complete, it begins
    // at 0 with no medals.
    const bool goesOn = isHomework() && !m_passes.isComplete();
    if (goesOn)
        m_passes.resume();
    m_sentence = goesOn ? m_passes.firstOpen() : 0;
    // Nothing has been heard in this pass yet, so the first `moveTo` does not mark its sentence as
    // known.
    m_heard = -1;
    for (int sentence = 0; sentence < m_sentences.size(); ++sentence) {
        m_sentences.at(sentence)->setMedal(sentence < m_sentence ? recordedMedal(sentence) : FollowSentence::None);
        m_sentences.at(sentence)->setKnown(false);
    }
}

void FollowReadingMobilePage::moveLater(int sentence, int ms)
{
    m_attempt.turn.later(ms, [this, sentence] { moveTo(sentence); });
}

// Leaves the sentence at hand and plays another. The number may be one past the last, which ends
// the pass; `beginPass` then sets where the next one starts.
void FollowReadingMobilePage::moveTo(int sentence)
{
    FollowSentence &former = *m_sentences.at(m_sentence);
    former.setKnown(m_heard >= 0);
    if (former.medal() == FollowSentence::None) // it was only heard this time
        former.setMedal(recordedMedal(m_sentence));
    if (sentence == m_sentences.size()) {
        if (!m_passes.next()) {
            finish();
            return;
        }
        beginPass();
        sentence = m_sentence;
    }
    m_sentence = sentence;
    m_try = 1;
    play(sentence, false);
}

void FollowReadingMobilePage::play(int sentence, bool isAsked)
{
    // Ends whatever runs: an older sound, a recording in progress or a waiting move.
    m_attempt.next();
    m_heard = sentence;
    // The sentence at hand is about to be judged anew. Another one that is merely listened to
    // keeps its medal.
    if (sentence == m_sentence)
        m_sentences.at(sentence)->setMedal(FollowSentence::None);
    setPhase(Listening);
    const StudyLine &line = m_sentences.at(sentence)->line;
    m_attempt.sound.playLine(line.sound, line.start, line.end, [this, isAsked] { played(isAsked); });
}

void FollowReadingMobilePage::played(bool isAsked)
{
    // Another sentence was pressed. The one at hand is then played anew, and not as asked for, so
    // that a listener gets on with listening.
    if (m_heard != m_sentence) {
        play(m_sentence, false);
    } else if (isAsked || !m_isListening) {
        // A sentence that the learner asked for is read aloud even while he otherwise only
        // listens.
        read();
    } else if (m_hearings < m_passes.repeats()) {
        ++m_hearings;
        play(m_sentence, false);
    } else {
        moveTo(m_sentence + 1);
    }
}

void FollowReadingMobilePage::read()
{
    const FollowSentence &sentence = *m_sentences.at(m_sentence);
    const QString words = plainWords(sentence.textEN());
    // There is nothing to say, so it is recorded as right without points; a recording could never
    // be judged.
    if (words.isEmpty()) {
        record("T", 0);
        moveTo(m_sentence + 1);
        return;
    }
    setPhase(Reading);
    const QString &homework = LearningManager::current()->currentUserStudyInfo()->homeworkRawid;
    m_attempt.record({{stepCode(), userId(), homework, "record", QString::number(m_sentence)}, words},
        [this](const Attempt::Scores &scores) { judge(scores); });
    const int length = int(sentence.length());
    // Set up after `setPhase`, which clears `m_isLate`.
    m_attempt.turn.later(length, [this] {
        m_isLate = true;
        Q_EMIT phaseChanged();
    });
    m_attempt.turn.later(patienceFor(length), [this] {
        // `submit` leaves this delay running, so the learner may have finished long before.
        if (m_phase != Reading)
            return;
        setPhase(Waiting);
        m_attempt.timeIsUp();
    });
}

void FollowReadingMobilePage::finishReading()
{
    if (m_phase != Reading)
        return;
    click();
    setPhase(Waiting);
    m_attempt.submit();
}

void FollowReadingMobilePage::sayAgain()
{
    play(m_sentence, true);
}

// Decides by the average score. A pass is recorded and leads on, a first poor reading is tried
// again, and a later poor one is recorded as wrong. Recordings without scores use up a try too, so
// a poor reading right after one of them already counts as the last.
void FollowReadingMobilePage::judge(const Attempt::Scores &scores)
{
    if (!scores) {
        tell(NotUnderstood);
    } else if (averageOf(*scores) >= passMark()) {
        // Chosen before `record`, after which the sentence would count as recorded in any case.
        const auto &table = m_passes.isRecorded(m_sentence) ? m_settings.retryPoints : m_settings.points;
        // With two entries in the table, the second try earns the second one. A third try, reached
        // after two recordings that were not understood, is recorded as "F" with 0 points, though
        // its medal is still good.
        const bool isInTime = m_try <= int(table.size());
        const int points = isInTime ? table.at(m_try - 1) : 0;
        record(isInTime ? "T" : "F", points);
        Q_EMIT earned(points);
        m_sentences.at(m_sentence)->setMedal(FollowSentence::Good);
        setPhase(Waiting);
        // Before `moveLater`, whose delay it would otherwise cancel along with those of the
        // reading.
        m_attempt.next();
        moveLater(m_sentence + 1, AfterSentenceMs);
    } else if (m_try > 1) {
        record("F", 0);
        m_sentences.at(m_sentence)->setMedal(FollowSentence::Bad);
        tell(GoingOn);
    } else {
        tell(Again);
    }
}

void FollowReadingMobilePage::tell(Notice notice)
{
    m_attempt.next();
    setPhase(Waiting, notice);
    if (notice == GoingOn) {
        moveLater(m_sentence + 1, AfterSentenceMs);
        return;
    }
    m_attempt.turn.later(AfterSentenceMs, [this] {
        // Counted only when the replay really begins; if the learner moves on before, `moveTo`
        // starts at 1 again.
        ++m_try;
        sayAgain();
    });
}

/// What is read again of one's own accord adds to what it has earned.
void FollowReadingMobilePage::record(const QString &correct, int points)
{
    // Has to be read before `m_passes.record`, which changes it. The points go to `points` the
    // first time and to `retryPoints` later, with 0 in the other.
    const bool isAgain = m_passes.isRecorded(m_sentence);
    const auto answer = learningStepHistory()->createUserAnswer<FollowReadingUserAnswer>(
        {.points = isAgain ? 0 : points, .retryPoints = isAgain ? points : 0, .userId = userId(), .correct = correct});
    answer->qText = m_sentences.at(m_sentence)->textEN();
    m_passes.record(m_sentence, answer, isAgain ? Passes::Earlier::KeptWithMorePoints : Passes::Earlier::Replaced);
    answer->tryCount = QString::number(m_try);
    invokeProcess();
}

FollowSentence::Medal FollowReadingMobilePage::recordedMedal(int sentence) const
{
    const auto question = learningStepHistory()->getStepQuestion(m_sentences.at(sentence)->line.questionId);
    const UserAnswer *answer = question ? question->firstAnswer() : nullptr;
    if (!answer)
        return FollowSentence::None;
    return answer->correct == "T" ? FollowSentence::Good : FollowSentence::Bad;
}

void FollowReadingMobilePage::finish()
{
    m_attempt.next();
    setPhase(Finished);
    // Until the splash is over the phase is `Finished`, so `readAgain` and `nextStudy` ignore
    // presses.
    showSplash(m_attempt.turn, [this] {
        setPhase(Printed);
        playEffect(DefaultEffectEnum::PRINTING);
    });
}

bool FollowReadingMobilePage::isWellRead() const
{
    // Sentences without a medal do not count, and a tie is not enough: 4 good and 3 bad are well
    // read, 3 and 3 are not.
    return std::ranges::count(m_sentences, FollowSentence::Good, &FollowSentence::medal)
        > std::ranges::count(m_sentences, FollowSentence::Bad, &FollowSentence::medal);
}

bool FollowReadingMobilePage::canPress() const
{
    // Not while waiting: `hear` would reach `m_attempt.next` and throw away the recording that is
    // being judged.
    return m_phase == Listening || m_phase == Stopped || m_phase == Reading;
}

void FollowReadingMobilePage::togglePlay()
{
    if (m_phase == Listening)
        stop();
    else
        hear(m_sentence);
}

void FollowReadingMobilePage::stop()
{
    if (m_phase != Listening)
        return;
    // Drops the sound with its callback, so `played` does not follow and the page rests until the
    // learner acts.
    m_attempt.next();
    setPhase(Stopped);
}

// Plays a sentence from its start, also in the middle of a reading, whose recording is lost then.
// `m_try` stays as it is, so hearing a sentence again costs no try.
void FollowReadingMobilePage::hear(int sentence)
{
    if (!canPress())
        return;
    click();
    m_sentences.at(sentence)->setKnown(true);
    play(sentence, true);
}

void FollowReadingMobilePage::previousSentence()
{
    if (!canMove() || m_sentence == 0) {
        Q_EMIT phaseChanged(); // the counter has moved already
        return;
    }
    click();
    moveTo(m_sentence - 1);
}

void FollowReadingMobilePage::nextSentence()
{
    if (!canMove()) {
        Q_EMIT phaseChanged();
        return;
    }
    click();
    // A sentence that is skipped unanswered counts as wrong; an earlier answer is left alone.
    if (!learningStepHistory()->isDoneQuest(m_sentences.at(m_sentence)->line.questionId))
        record("F", 0);
    moveTo(m_sentence + 1);
}

void FollowReadingMobilePage::setSpeed(double speed)
{
    click();
    // A speed of 2 becomes 1.5, and 0.5 becomes 0.8.
    m_speed = std::clamp(speed, 0.8, 1.5);
    m_attempt.sound.player().setPlaySpeed(m_speed);
    Q_EMIT speedChanged();
}

void FollowReadingMobilePage::setLanguageType(const QString &type)
{
    m_settings.languageType = type;
    m_showsKorean = type == "EK";
    Q_EMIT languageTypeChanged();
}

void FollowReadingMobilePage::readAgain()
{
    if (m_phase != Printed)
        return;
    click();
    m_passes.restart();
    beginPass();
    moveTo(m_sentence);
}

void FollowReadingMobilePage::nextStudy()
{
    if (m_phase != Printed)
        return;
    click();
    invokeEndStudy();
}

// The one place where the phase changes. It also replaces the notice and clears the lateness, so
// neither outlives the phase it belongs to.
void FollowReadingMobilePage::setPhase(Phase phase, Notice notice)
{
    m_phase = phase;
    m_notice = notice;
    m_isLate = false;
    Q_EMIT phaseChanged();
}

} // namespace speaking
