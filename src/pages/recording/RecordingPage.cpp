/*
 * Leads the learner through a cycle for each sentence: present() asks for it, record() and
 * stopRecording() take it down, listenBack() plays it and submit() stores it and goes on. m_phase
 * decides which of these calls are accepted, and leave() ends timers, sound and recorder before
 * something new begins. Behind the last sentence the phase is Finished, where the recordings can
 * be played singly or in a row. Subclasses choose the lines, the way of asking, the time to speak
 * and the kind of answer.
 */
#include "pages/recording/RecordingPage.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Chance.h"
#include "foundation/SafePath.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"
#include "records/LearningManager.h"
#include "study/SpeechTrouble.h"

#include <algorithm>

namespace recording
{

namespace
{

constexpr int Points = 5; ///< for each recording that is handed in
// The step of the gauge. record() also adds it to the time for speaking, so that the gauge can
// fill up before the recording stops.
constexpr int GaugeMs = 100;
constexpr int LeastRecordingMs = 4000; ///< for slow speakers
constexpr int BeforeListeningBackMs = 1000;

void tellMissing()
{
    NoticePopup::opens(
        Popup::Owner::LearningArea, EnumPopupMode::WARNING_MODE, "저장된 음성파일이 없어 재생할 수 없습니다.");
}

} // namespace

RecordingPage::RecordingPage(Names names, bool isHomework, int recordingCount)
    : m_names(std::move(names))
    , m_isHomework(isHomework)
    , m_recordingCount(recordingCount)
    , m_recordingsDue(recordingCount)
{
}

void RecordingPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    // This comes first because countSentences() reads the history through learningStepHistory().
    StudyPageGroup::setLearningStepHistory(history);
    // a homework that was handed in stays done, also when its text has grown since
    const bool isHandedIn = LearningManager::current()->currentUserStudyInfo()->homeworkProgress() >= 100;
    const bool isDone = isHandedIn && history->progressRate() >= 100;
    const int count = isDone ? history->selectedQuestCount : countSentences();
    history->setQuestions(count, Points * count);
}

QList<StudyLine> RecordingPage::findLines() const
{
    // The cast is to a reference, so a step of another type throws std::bad_cast.
    return StudyLines::ofStep(dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity()));
}

int RecordingPage::countSentences() const
{
    return learningStepHistory()->countQuestions(StudyLines::questionIds(findLines()));
}

void RecordingPage::startStudy(int)
{
    if (learningStepHistory()->selectedQuestCount == 0) {
        invokeEndStudy(); // there is nothing to say
        return;
    }
    // A reference: the host set below is written into the study info, where upload() reads it.
    QString &server = LearningManager::current()->currentUserStudyInfo()->recordServerIp;
    if (server.isEmpty()) // the study keeps to the one where its recordings are
        server = AppGlobalInfos::getInstance().classSeverInfo().host;
    begin(true);
}

void RecordingPage::endStudy(EndStudyEvent &)
{
    leave();
}

void RecordingPage::runCommand(SPGCommand &command)
{
    StudyPageGroup::runCommand(command);
    const bool isPause = command.commandEnums == SPGCommandEnums::StudyPause;
    // time stands still while the learner is asked whether to quit, but he can't go on in the middle of a sentence
    const bool isInterrupted = command.commandEnums == SPGCommandEnums::NotEnd && m_phase == Recording;
    // A pause that begins only stops things; one that ends presents the sentence from its start,
    // with the recordings still due unchanged. Finished is left out because present() would call
    // finished() a second time.
    if (isPause && command.data.toBool())
        leave();
    else if ((isPause || isInterrupted) && m_phase != Finished)
        present(m_sentence);
}

void RecordingPage::begin(bool resumes)
{
    m_lines = findLines();
    const auto isOpen = [this](const StudyLine &line) { return !learningStepHistory()->isDoneQuest(line.questionId); };
    // The end of the list stands for "from the beginning", both when nothing is to be resumed and
    // when no line is open. With five lines of which the first two are done, the count becomes 2
    // and the third line is presented.
    const auto open = resumes ? std::ranges::find_if(m_lines, isOpen) : m_lines.end();
    m_doneCount = open == m_lines.end() ? 0 : int(open - m_lines.begin());
    m_recordingsDue = m_recordingCount;
    Q_EMIT sentencesChanged();
    present(m_doneCount);
}

void RecordingPage::leave()
{
    m_turn.next();
    m_sound.stop();
    m_recorder.reset();
    stopPlaying();
}

void RecordingPage::present(int sentence)
{
    newQuestion();
    leave();
    m_sentence = sentence;
    if (sentence < m_lines.size()) {
        ask();
        return;
    }
    setPhase(Finished);
    finished();
}

int RecordingPage::timeToSpeak() const
{
    constexpr int WordMs = 2000;
    return WordMs * int(line().text->textEN().split(' ').size());
}

void RecordingPage::record()
{
    // The other phases are let through, Recording among them: leave() then drops the running
    // recorder and its timers before a new one starts.
    if (m_phase == Listening || m_phase == Finished)
        return;
    leave();
    playEffect(DefaultEffectEnum::RECODING);
    setPhase(Recording);
    m_recorder = std::make_unique<ANE3gpRecorder>();
    if (!m_recorder->start(localPath(line()))) {
        m_turn.later(0, [this] { missRecording(); });
        return;
    }
    newQuestion(); // what was pressed while the microphone woke up doesn't end the recording
    // One word would give 2000 ms and is raised to 4000; five words give 10000, and the recording
    // stops by itself after 10100.
    const int ms = std::max(LeastRecordingMs, timeToSpeak());
    runGauge(ms);
    m_turn.later(ms + GaugeMs, [this] { stopRecording(); });
}

void RecordingPage::stopRecording()
{
    // Both the timer and the learner can end a recording; whichever comes second finds another
    // phase and does nothing.
    if (m_phase != Recording)
        return;
    // The length is taken from the start of the gauge, and listenBack() fills the gauge over the
    // same time. The recorder has to be stopped before leave(), which destroys it.
    m_length = int(StudyClock::instance().milliseconds() - m_since);
    m_recorder->stop();
    leave();
    setPhase(Recorded);
    m_turn.later(BeforeListeningBackMs, [this] { listenBack(); });
}

void RecordingPage::listenBack()
{
    click();
    setPhase(ListeningBack);
    runGauge(m_length);
    m_sound.play(localPath(line()), [this] {
        if (m_sound.isMissing()) {
            missRecording();
            return;
        }
        // A recording that could be played ends the row of failures, so only successive ones add
        // up in missRecording().
        m_failures = 0;
        learningStepHistory()->studySkip.clear();
        // Also ends the gauge timer, which repeats until the turn is over.
        leave();
        setPhase(Heard);
    });
}

void RecordingPage::missRecording()
{
    leave();
    setPhase(Ready);
    // Reached when the recorder didn't start and when the file couldn't be played. Below the limit
    // the learner is told and can try again from Ready; at the limit the count starts over and the
    // whole step is passed over.
    if (++m_failures < MostFailedRecordings) {
        tellMissing();
        return;
    }
    m_failures = 0;
    passOverStep(*learningStepHistory(), m_turn, [this] { invokeEndStudy(); });
}

void RecordingPage::runGauge(int ms)
{
    m_since = StudyClock::instance().milliseconds();
    m_turn.every(GaugeMs, [this, ms] {
        // After 3000 of 8000 ms this is 0.375. A length of 0 is taken as 1 to avoid dividing by
        // zero, and a late tick can't go beyond 1.
        m_gauge = std::min(1.0, double(StudyClock::instance().milliseconds() - m_since) / std::max(ms, 1));
        Q_EMIT gaugeChanged();
    });
}

void RecordingPage::submit()
{
    if (m_phase != Heard)
        return;
    click();
    Q_EMIT earned(Points);
    // With three recordings for a sentence, the first two only earn 5 points each and present it
    // again. The third is uploaded and stored with 15 points. All takes share one local path, so
    // only the last is handed in.
    if (m_recordingsDue > 1) {
        --m_recordingsDue;
        present(m_sentence);
        return;
    }
    const auto &history = learningStepHistory();
    const auto question = history->createStepQuestion(line().questionId);
    question->qText = questionText(*line().text);
    history->addStepQuestion(question);
    // upload() runs before the answer is added, so a first answer it finds can't be this one.
    history->addUserAnswer(line().questionId, makeAnswer(Points * m_recordingCount, upload()));
    invokeProcess();
    completeSentence();
}

void RecordingPage::nextSentence()
{
    // The last sentence can't be passed over, and in Finished the same test holds.
    if (!canMove() || m_sentence + 1 >= m_lines.size())
        return;
    click();
    const auto &history = learningStepHistory();
    // Only an open sentence gets an answer without points; one that is done keeps what it has.
    if (!history->isDoneQuest(line().questionId) && history->addUserAnswer(line().questionId, makeAnswer(0, {})))
        invokeProcess();
    completeSentence();
}

void RecordingPage::completeSentence()
{
    // Going back must not lower the count: with four done, recording the second again leaves it at
    // 4.
    m_doneCount = std::max(m_doneCount, m_sentence + 1);
    m_recordingsDue = m_recordingCount;
    present(m_sentence + 1);
}

void RecordingPage::previousSentence()
{
    if (!canMove() || m_sentence == 0 || m_phase == Finished)
        return;
    click();
    m_recordingsDue = m_recordingCount;
    present(m_sentence - 1);
}

void RecordingPage::setRecordingsDue(int count)
{
    if (m_isHomework || count < 1)
        return;
    click();
    // Holds for the sentence at hand, whose count starts over, and for those after it.
    // phaseChanged is the notifier of recordingsDue.
    m_recordingCount = m_recordingsDue = count;
    Q_EMIT phaseChanged();
}

std::shared_ptr<UserAnswer> RecordingPage::makeAnswer(int points, const QString &recordUrl) const
{
    return learningStepHistory()->createUserAnswer({.points = points, .recordURL = recordUrl});
}

QString RecordingPage::nameOf(const StudyLine &line, const QString &name, const QString &number) const
{
    const ContentsEntity &contents = *studyStepEntity()->contentsEntity.value();
    QStringList parts{contents.bookRawID, contents.rawId, number, name, QString(line.questionId).replace('.', '_')};
    // Local names have no number, and without this they would get a double underscore. Parts B1,
    // C2, "", Name and 12_3 become B1_C2_Name_12_3.3gp.
    parts.removeAll(QString());
    return safeFileName(parts.join('_') + ".3gp");
}

QString RecordingPage::localPath(const StudyLine &line) const
{
    return AppDirInfoExtend::instance().tmp() + '/' + nameOf(line, m_names.local);
}

QString RecordingPage::upload() const
{
    const LearningManager &study = *LearningManager::current();
    if (!study.isOfStudent())
        return {};
    constexpr int MostUploads = 10'000;
    // Homework names carry the homework's id; in self-study a random number follows the user's id,
    // so that one sentence can have several names on a day.
    const QString number = m_isHomework ? study.currentUserStudyInfo()->homeworkRawid
                                        : AppGlobalInfos::getInstance().currentUser()->userRawid + '_'
            + QString::number(1 + Chance::below(MostUploads));
    QString path = "/data/record/" + StudyClock::instance().now().toString("yyyyMMdd") + '/'
        + nameOf(line(), m_names.uploaded, number);
    // the teacher looks where the first answer says, also when it is said again on another day
    const auto question = learningStepHistory()->getStepQuestion(line().questionId);
    const UserAnswer *first = m_isHomework && question ? question->firstAnswer() : nullptr;
    // Answers hold the address with "mp3" while the file is sent as "3gp", so the ending is
    // exchanged here and back again in the return value.
    if (first && first->recordURL.endsWith(".mp3"))
        path = first->recordURL.chopped(3) + "3gp";
    ANE3gpRecorder().upload3gp(
        study.currentUserStudyInfo()->recordServerIp, recordServerPort(), localPath(line()), path);
    return path.chopped(3) + "mp3";
}

void RecordingPage::playRecording(int sentence)
{
    if (m_phase == Finished && !m_isPlayingAll)
        play(sentence);
}

void RecordingPage::playAll()
{
    if (m_phase != Finished)
        return;
    click();
    // Must be read before leave(), which clears m_isPlayingAll. Pressed while all are playing, the
    // button therefore only stops them.
    const bool begins = !m_isPlayingAll && m_doneCount > 0;
    leave();
    if (!begins)
        return;
    m_isPlayingAll = true;
    play(0);
}

void RecordingPage::play(int sentence)
{
    m_playing = sentence;
    Q_EMIT playingChanged();
    m_sound.play(soundOf(m_lines.at(sentence)), [this] { played(); });
}

void RecordingPage::played()
{
    if (m_isPlayingAll && m_playing + 1 < m_doneCount) {
        play(m_playing + 1);
        return;
    }
    // Read before stopPlaying() resets the flag.
    const bool isMissed = m_sound.isMissing() && !m_isPlayingAll; // among others it is passed over
    stopPlaying();
    if (isMissed)
        tellMissing();
}

void RecordingPage::stopPlaying()
{
    m_playing = -1;
    m_isPlayingAll = false;
    Q_EMIT playingChanged();
}

void RecordingPage::studyAgain()
{
    if (m_phase != Finished)
        return;
    click();
    // Starts at the first sentence with a count of 0; the answers in the history aren't touched
    // here.
    begin(false);
}

void RecordingPage::nextStudy()
{
    if (m_phase != Finished)
        return;
    click();
    leave();
    invokeEndStudy();
}

void RecordingPage::setPhase(Phase phase)
{
    // phaseChanged also notifies sentence, doneCount, recordingsDue and canMove, so callers change
    // those before they set the phase.
    m_phase = phase;
    m_gauge = 0;
    Q_EMIT gaugeChanged();
    Q_EMIT phaseChanged();
}

QStringList RecordingPage::questions() const
{
    // In the order of m_lines, so that sentence and playing can be used as indexes; korean() does
    // the same.
    QStringList texts;
    for (const StudyLine &line : m_lines)
        texts.append(questionText(*line.text));
    return texts;
}

QStringList RecordingPage::korean() const
{
    QStringList texts;
    for (const StudyLine &line : m_lines)
        texts.append(line.text->textKR());
    return texts;
}

} // namespace recording
