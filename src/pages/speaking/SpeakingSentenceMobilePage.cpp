#include "pages/speaking/SpeakingSentenceMobilePage.h"

#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "media/SoundFile.h"
#include "popups/NoticePopup.h"
#include "records/LearningManager.h"
#include "records/StepAnswers.h"
#include "study/ScriptQuizNumbers.h"

#include <algorithm>

namespace speaking
{

namespace
{

constexpr int MostPoints = 30; ///< of a sentence
constexpr int BeforeFirstMs = 1000;
constexpr int BetweenSentencesMs = 1500;
constexpr int ResultMs = 1500;
constexpr int GaugeMs = 400; ///< from level to level
constexpr int LeastGaugeMs = 50;
constexpr int HeardStepMs = 100;
constexpr int PatienceWithoutModelMs = 10'000;

/// Words are coloured alike, however strictly the homework judges.
int colorOf(int score)
{
    constexpr std::array Least{25, 45, 55, 65};
    return int(std::ranges::count_if(Least, [score](int least) { return score >= least; }));
}

} // namespace

SpeakingSentenceMobilePage::SpeakingSentenceMobilePage(const SpeakingSentenceSettings &settings)
    : m_settings(settings)
    , m_repeats(settings.speakingRetryCount)
{
    connect(&m_walk, &ScriptWalk::leaving, this, [this] { m_attempt.next(); });
    connect(&m_walk, &ScriptWalk::arrived, this, &SpeakingSentenceMobilePage::beginLines);
}

void SpeakingSentenceMobilePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = isListening() ? ScriptWalk::countQuestions(*history)
                                    : history->countQuestions(StudyLines::questionIds(lines()));
    history->setQuestions(count, count * MostPoints);
}

StudyPageGroup::DownloadJobs SpeakingSentenceMobilePage::downloadImagesInfo() const
{
    DownloadJobs jobs = filesOfPage({Const::isMiddle() ? "sentence_recognition.mp3" : "sentence_speaking_low_v1.mp3"});
    jobs.put("start_sound", {startCue()});
    return jobs;
}

bool SpeakingSentenceMobilePage::hasModel()
{
    return LearningManager::current()->studyType() != StudyTypeEnum::WritingStudy;
}

QList<StudyLine> SpeakingSentenceMobilePage::lines() const
{
    return isListening() ? StudyLines::ofScript(m_walk.index())
                         : StudyLines::ofStep(dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity()));
}

void SpeakingSentenceMobilePage::startStudy(int)
{
    m_walk.seekOpen(*learningStepHistory());
    m_walk.begin();
    if (lines().isEmpty())
        invokeEndStudy();
    else
        beginLines();
}

void SpeakingSentenceMobilePage::endStudy(EndStudyEvent &event)
{
    SpeakingPage::endStudy(event);
    m_walk.end();
}

void SpeakingSentenceMobilePage::runCommand(SPGCommand &command)
{
    SpeakingPage::runCommand(command);
    if (command.commandEnums == SPGCommandEnums::ScriptNext)
        m_walk.scriptNext();
}

void SpeakingSentenceMobilePage::beginLines()
{
    const QList<StudyLine> lines = this->lines();
    begin(lines, firstSentence(lines));
}

/// A homework goes on where it was left; in a script, the sentence that was recorded last is said again.
int SpeakingSentenceMobilePage::firstSentence(const QList<StudyLine> &lines) const
{
    if (!m_settings.isHomework)
        return 0;
    const LearningStepHistory &history = *learningStepHistory();
    int open = 0;
    while (open < lines.size() && history.isDoneQuest(lines.at(open).questionId))
        ++open;
    return isListening() && open < lines.size() ? m_walk.resumeAt(history) : open;
}

void SpeakingSentenceMobilePage::begin(const QList<StudyLine> &lines, int sentence)
{
    m_attempt.next();
    const QList<SpeakingResult *> former = std::exchange(m_sentences, {});
    for (const StudyLine &line : lines)
        m_sentences.append(new SpeakingResult(line, this));
    m_sentence = 0;
    Q_EMIT sentencesChanged();
    for (SpeakingResult *result : former)
        result->deleteLater(); // after their views
    if (sentence == lines.size()) {
        openResults();
    } else if (hasModel()) {
        ask(sentence);
    } else {
        m_sentence = sentence;
        m_levels.clear();
        setPhase(Opening);
        m_attempt.sound.play(startCue().LOCAL_PATH,
            [this, sentence] { m_attempt.turn.later(BeforeFirstMs, [this, sentence] { ask(sentence); }); });
    }
}

void SpeakingSentenceMobilePage::ask(int sentence)
{
    m_sentence = sentence;
    m_levels.clear();
    m_points = 0;
    sayAgain();
}

void SpeakingSentenceMobilePage::sayAgain()
{
    m_attempt.next();
    m_heard = 0;
    Q_EMIT heardChanged();
    if (!hasModel()) {
        speak();
        return;
    }
    setPhase(Listening);
    const StudyLine &line = m_sentences.at(m_sentence)->line;
    m_attempt.sound.playLine(line.sound, line.start, line.end, [this] { speak(); });
}

void SpeakingSentenceMobilePage::speak()
{
    const SpeakingResult &sentence = *m_sentences.at(m_sentence);
    const QStringList words = sayableWords(sentence.textEN());
    if (words.isEmpty()) {
        record("T");
        moveOn();
        return;
    }
    setPhase(Speaking);
    const QString &contents = LearningManager::current()->currentContents()->contentsEntity()->rawId;
    m_attempt.record({{stepCode(), userId(), contents, QString::number(m_pass), "record", QString::number(m_sentence)},
                         plainWords(sentence.textEN()), int(words.size())},
        [this](const Attempt::Scores &scores) { judge(scores); });
    m_attempt.turn.later(hasModel() ? patienceFor(sentence.length()) : PatienceWithoutModelMs, [this] {
        if (m_phase != Speaking)
            return;
        setPhase(Judging);
        m_attempt.timeIsUp();
    });
}

void SpeakingSentenceMobilePage::submit()
{
    if (!m_attempt.isRecording())
        return;
    click();
    setPhase(Judging);
    m_attempt.submit();
}

/// The wait goes on until the learner has heard himself.
void SpeakingSentenceMobilePage::judge(const Attempt::Scores &scores)
{
    m_attempt.next();
    if (!scores) {
        tellFailure("음성 인식이 제대로 되지 않았습니다.\n문장을 정확하게 다시 말해보세요");
        return;
    }
    m_attempt.loading()->loadingEndStart();
    m_attempt.playback.play(m_attempt.recording(), [this, scores = *scores] { rate(scores); });
}

void SpeakingSentenceMobilePage::rate(const QList<int> &scores)
{
    m_attempt.next();
    const int average = averageOf(scores);
    Log2File::getInstance().logging(this, Log2File::INFO, "_realPoint :: {0}", average);
    m_level = levelOf(average);
    setPhase(Rating);
    m_attempt.turn.later(std::max(LeastGaugeMs, m_level * GaugeMs), [this, scores] { tell(scores); });
}

void SpeakingSentenceMobilePage::tell(const QList<int> &scores)
{
    QList<int> colors;
    std::ranges::transform(scores, std::back_inserter(colors), colorOf);
    m_text = coloredWords(sayableWords(m_sentences.at(m_sentence)->textEN()), scores, colors);
    m_isTold = true;
    const bool isRepeated = m_level < 2 && m_repeats.take();
    m_phase = isRepeated ? Repeating : Rated;
    if (!isRepeated)
        accept();
    Q_EMIT phaseChanged();
    m_attempt.turn.later(ResultMs, [this, isRepeated] {
        if (isRepeated) {
            sayAgain();
            return;
        }
        m_isTold = false;
        Q_EMIT phaseChanged();
    });
}

/// The last time completes the sentence: whoever leaves now has its answer.
void SpeakingSentenceMobilePage::accept()
{
    m_levels.append(m_level);
    const int points = m_settings.points.at(m_level);
    m_points += points;
    Q_EMIT earned(points);
    if (m_levels.size() < m_settings.repeatCount)
        return;
    m_sentences.at(m_sentence)->finish(m_levels, m_text);
    record("T");
}

void SpeakingSentenceMobilePage::record(const QString &correct)
{
    const SpeakingResult &sentence = *m_sentences.at(m_sentence);
    LearningStepHistory &history = *learningStepHistory();
    const auto answer = history.createUserAnswer<SpeakingSentenceUserAnswer>(
        {.points = m_points, .userId = userId(), .correct = correct});
    answer->qText = sentence.textEN();
    answer->oneEntry = LevelNames.at(m_levels.value(0));
    answer->twoEntry = LevelNames.at(m_levels.value(1));
    answer->threeEntry = LevelNames.at(m_levels.value(2));
    if (isListening()) {
        ScriptQuizNumbers quizzes;
        quizzes.setScript(m_walk.number());
        answer->quizNumber = quizzes.text();
    }
    history.addUserAnswer(sentence.line.questionId, answer);
    invokeProcess();
}

void SpeakingSentenceMobilePage::goOn()
{
    if (m_phase != Rated)
        return;
    click();
    if (m_levels.size() < m_settings.repeatCount)
        sayAgain();
    else
        moveOn();
}

void SpeakingSentenceMobilePage::moveOn()
{
    m_attempt.next();
    if (m_sentence + 1 == m_sentences.size()) {
        setPhase(Finished);
        return;
    }
    setPhase(Moving);
    m_attempt.turn.later(BetweenSentencesMs, [this] { ask(m_sentence + 1); });
}

void SpeakingSentenceMobilePage::hear(Voice voice)
{
    if (m_phase != Rated)
        return;
    m_attempt.next();
    m_isTold = false;
    Q_EMIT phaseChanged();
    m_voice = voice;
    m_heard = 0;
    Q_EMIT heardChanged();
    const SpeakingResult &sentence = *m_sentences.at(m_sentence);
    const double length = voice == Native ? sentence.length() : SoundFile::open(m_attempt.recording()).length();
    m_attempt.turn.every(HeardStepMs, [this, length] {
        m_heard = std::min(1.0, m_heard + HeardStepMs / std::max(1.0, length));
        Q_EMIT heardChanged();
    });
    const auto end = [this] {
        m_attempt.next();
        m_heard = 1;
        Q_EMIT heardChanged();
    };
    if (voice == Native)
        m_attempt.sound.playLine(sentence.line.sound, sentence.line.start, sentence.line.end, end);
    else
        m_attempt.playback.play(m_attempt.recording(), end);
}

bool SpeakingSentenceMobilePage::canMove() const
{
    return !m_settings.isHomework && (m_phase == Listening || m_phase == Speaking || m_phase == Rated);
}

void SpeakingSentenceMobilePage::previousSentence()
{
    if (!canMove() || m_sentence == 0)
        return;
    click();
    ask(m_sentence - 1);
}

void SpeakingSentenceMobilePage::nextSentence()
{
    if (!canMove())
        return;
    click();
    if (!learningStepHistory()->isDoneQuest(m_sentences.at(m_sentence)->line.questionId))
        record("F");
    if (m_sentence + 1 < m_sentences.size())
        ask(m_sentence + 1);
    else
        moveOn();
}

void SpeakingSentenceMobilePage::openScript(int script)
{
    if (!canMove())
        return;
    click();
    m_walk.moveTo(script);
}

void SpeakingSentenceMobilePage::showResults()
{
    if (m_phase != Finished)
        return;
    click();
    openResults();
}

void SpeakingSentenceMobilePage::openResults()
{
    setPhase(Results);
    playEffect(DefaultEffectEnum::COMPLETE);
}

bool SpeakingSentenceMobilePage::isStudent()
{
    return AppGlobalInfos::getInstance().currentUser()->userType == UserTypeEnum::Student;
}

bool SpeakingSentenceMobilePage::hasResults() const
{
    return std::ranges::any_of(m_sentences, [](const auto *sentence) { return !sentence->levels().isEmpty(); });
}

void SpeakingSentenceMobilePage::retry()
{
    if (m_phase != Results)
        return;
    QList<StudyLine> chosen;
    for (const SpeakingResult *sentence : std::as_const(m_sentences)) {
        if (sentence->isTicked())
            chosen.append(sentence->line);
    }
    if (chosen.isEmpty() && !isStudent())
        chosen = lines();
    if (chosen.isEmpty()) {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(
            Popup::Owner::LearningArea, EnumPopupMode::MODAL_CONFIRM_MODE, "학습할 문장을 하나이상 선택하십시오");
        return;
    }
    click();
    ++m_pass;
    begin(chosen, 0);
}

void SpeakingSentenceMobilePage::nextStudy()
{
    if (m_phase != Results)
        return;
    click();
    invokeEndStudy();
}

void SpeakingSentenceMobilePage::setPhase(Phase phase)
{
    m_phase = phase;
    m_isTold = false;
    if (phase < Judging) {
        m_level = -1;
        m_text = m_sentences.at(m_sentence)->textEN().toHtmlEscaped();
    }
    Q_EMIT phaseChanged();
}

} // namespace speaking
