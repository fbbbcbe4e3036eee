/*
 * Takes the learner through a list of words, with three spoken attempts at each, and rates what is
 * recorded. Timers and callbacks drive the round: sayAgain() waits, listen() plays the word,
 * speak() records, judge() rates the recording, and sayNext() goes on to the next prompt or word.
 * m_levels holds the accepted results of the word at hand, so its size tells which prompt is due;
 * with three entries the word is complete and record() saves it. Phases change through setPhase(),
 * which also wipes the last result.
 */
#include "pages/speaking/WordSpeakMobilePage.h"

#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "media/MP3Header.h"
#include "popups/NoticePopup.h"
#include "records/StepAnswers.h"
#include "study/SelectedWords.h"
#include "study/Splash.h"

#include <algorithm>
#include <numeric>

namespace speaking
{

namespace
{

// record() reads three levels by position, so it has to change along with this number.
constexpr int PromptCount = 3;
constexpr int BeforeSoundMs = 1000;
constexpr int BeforeRecordingMs = 700;
constexpr int ResultMs = 1000;
constexpr int AfterResultMs = 1000;
constexpr int SpeakingMs = 2000; ///< beyond the length of the word's sound
constexpr int MostOfLowScore = 35; ///< may have to be said again

QString direction()
{
    return Const::isMiddle() ? "Vocab Speak-Out.mp3" : "voca_speaking.mp3";
}

/// What levels earn by a table.
int sumOf(const QList<int> &levels, const std::array<int, 5> &points)
{
    // Levels 4, 2 and 3 with the table 0, 2, 4, 6, 8 give 8 + 4 + 6 = 18. at() throws for a level
    // outside 0 to 4.
    return std::accumulate(
        levels.begin(), levels.end(), 0, [&points](int sum, int level) { return sum + points.at(level); });
}

} // namespace

WordSpeakMobilePage::WordSpeakMobilePage(const WordSpeakSettings &settings)
    : m_settings(settings)
    , m_repeats(settings.speakingRetryCount)
{
}

void WordSpeakMobilePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = WordPass(*history).questionCount;
    // The maximum takes the top level at each prompt: 10 words with a best of 4 points make 10 * 3
    // * 4 = 120.
    history->setQuestions(count, count * PromptCount * m_settings.points.back());
}

std::optional<SPGInformation> WordSpeakMobilePage::information() const
{
    if (!Const::isMiddle())
        return SPGInformation{.mainText = "단어 말하기를 시작합니다.",
            .subText = "음성을 잘 듣고 따라서 말해 보세요. \n영문보고 말하기, 한글보고 말하기가 이어집니다.",
            .soundUrl = directionPath(direction())};
    return SPGInformation{.mainText = "Let’s start Vocab. Speak-Out.",
        .subText = "Listen carefully and repeat the words.\n"
                   "Speaking by looking at the English word\nand Korean Definition will be followed.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs WordSpeakMobilePage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void WordSpeakMobilePage::startStudy(int)
{
    const WordPass pass(*learningStepHistory());
    if (pass.words.isEmpty()) {
        invokeEndStudy();
        return;
    }
    // With 4 of 10 words recorded the pass resumes at index 4, the fifth word. With all 10
    // recorded the index would lie past the end, so it starts over at 0.
    begin(pass.words, pass.recordedCount == pass.words.size() ? 0 : pass.recordedCount);
}

// The list must not be empty and the index must lie within it, as listen() reads the word with
// at().
void WordSpeakMobilePage::begin(const QList<WordEntity> &words, int index)
{
    m_isAsked = false;
    m_words = words;
    m_index = index;
    m_levels.clear();
    m_scores.clear();
    m_spokenWords.clear();
    Q_EMIT spokenWordsChanged();
    sayAgain();
}

void WordSpeakMobilePage::sayNext()
{
    // The levels are kept until here rather than cleared in accept(), so that all three results
    // can be shown until the next word comes.
    if (m_levels.size() == PromptCount) {
        if (m_index + 1 == m_words.size()) {
            setPhase(Finished);
            showSplash(m_attempt.turn);
            return;
        }
        ++m_index;
        m_levels.clear();
        m_scores.clear();
    }
    sayAgain();
}

void WordSpeakMobilePage::sayAgain()
{
    m_attempt.next();
    setPhase(Waiting);
    m_attempt.turn.later(BeforeSoundMs, [this] { listen(); });
}

void WordSpeakMobilePage::listen()
{
    // Set before setPhase(), whose signal announces it too. It stays true until accept(), so a
    // word that is to be said again remains visible during the waits.
    m_isAsked = true;
    setPhase(Listening);
    m_attempt.sound.play(AppGlobalInfos::getFullPathOfWord(m_words.at(m_index).mp3FileName), [this] {
        setPhase(Waiting);
        m_attempt.turn.later(BeforeRecordingMs, [this] { speak(); });
    });
}

void WordSpeakMobilePage::speak()
{
    setPhase(Speaking);
    const QString today = StudyClock::instance().now().toString("yyyy-MM-dd");
    m_attempt.record({{today, stepCode(), userId(), "record", QString::number(m_index)}, englishWord()},
        [this](const Attempt::Scores &scores) { judge(scores); });
    MP3Header sound;
    sound.readMP3Information(AppGlobalInfos::getFullPathOfWord(m_words.at(m_index).mp3FileName));
    // A sound of 1 second gives 1000 + 2000 = 3000 ms before the learner counts as late. The timer
    // only raises the flag and does not end the recording itself. The signal is emitted by hand
    // because setPhase() would reset the flag.
    m_attempt.turn.later(sound.intLength * 1000 + SpeakingMs, [this] {
        m_isLate = true;
        Q_EMIT phaseChanged();
    });
}

void WordSpeakMobilePage::judge(const Attempt::Scores &scores)
{
    m_attempt.next();
    setPhase(Waiting);
    // Without scores nothing is added to m_levels, so the same prompt is still due.
    if (!scores) {
        tellFailure("음성 인식이 제대로 되지 않았습니다.\n단어를 정확하게 다시 말해보세요");
        return;
    }
    const int score = averageOf(*scores);
    Log2File::getInstance().logging(this, Log2File::INFO, "최종 결과 값 : {0}", score);
    const int level = levelOf(score);
    // Has to come after setPhase(), which puts the result back to -1.
    m_result = level;
    // take() is tested last, so it is called only for a low result. At level 1 a score of 35 may
    // be repeated, while 36 is accepted.
    m_isRepeated = level < 2 && score <= MostOfLowScore && m_repeats.take();
    const bool isRepeated = m_isRepeated;
    if (!isRepeated)
        accept(level, score);
    Q_EMIT phaseChanged();
    // After an accepted result the next sound comes in 1000 + 1000 + 1000 ms, after a repeated one
    // in 1000 + 1000, since sayAgain() adds its own wait.
    m_attempt.turn.later(ResultMs, [this, isRepeated] {
        if (isRepeated) {
            sayAgain();
            return;
        }
        // The phase is Waiting already; the call is there to clear the result that was shown.
        setPhase(Waiting);
        m_attempt.turn.later(AfterResultMs, [this] { sayNext(); });
    });
}

void WordSpeakMobilePage::accept(int level, int score)
{
    m_isAsked = false;
    m_levels.append(level);
    m_scores.append(score);
    // Asked before record() stores the answer, so all three prompts of a new word are paid by the
    // same table.
    const bool isRetry = learningStepHistory()->isDoneQuest(englishWord());
    Q_EMIT earned((isRetry ? m_settings.retryPoints : m_settings.points).at(level));
    if (m_levels.size() < PromptCount)
        return;
    // The list gets the best level, while record() keeps the last one as studyStatus: 2, 4, 3
    // gives 4 here and 3 there.
    m_spokenWords.append(new SpokenWord(m_words.at(m_index), std::ranges::max(m_levels), this));
    Q_EMIT spokenWordsChanged();
    record();
}

void WordSpeakMobilePage::record()
{
    LearningStepHistory &history = *learningStepHistory();
    // Both totals are stored, whichever table the earned signal used.
    const auto answer = history.createUserAnswer<VocaUserAnswer>({.points = sumOf(m_levels, m_settings.points),
        .retryPoints = sumOf(m_levels, m_settings.retryPoints),
        .userId = userId()});
    answer->studyStatus = QString::number(m_levels.last());
    answer->oneEntry = LevelNames.at(m_levels.at(0));
    answer->twoEntry = LevelNames.at(m_levels.at(1));
    answer->threeEntry = LevelNames.at(m_levels.at(2));
    history.addUserAnswer(englishWord(), answer);
    invokeProcess();
}

void WordSpeakMobilePage::toggle(SpokenWord *word)
{
    click();
    word->isTicked = !word->isTicked;
    Q_EMIT word->tickedChanged();
}

void WordSpeakMobilePage::studyTickedWords()
{
    if (m_phase != Finished)
        return;
    // The words are copied out first, because begin() empties m_spokenWords.
    QList<WordEntity> words;
    for (const SpokenWord *word : std::as_const(m_spokenWords)) {
        if (word->isTicked)
            words.append(word->word);
    }
    if (words.isEmpty()) {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(
            Popup::Owner::LearningArea, EnumPopupMode::MODAL_CONFIRM_MODE, "재학습할 단어를 선택해야 합니다.");
        return;
    }
    click();
    begin(words, 0);
}

void WordSpeakMobilePage::studyAllWords()
{
    if (m_phase != Finished)
        return;
    click();
    begin(WordPass(*learningStepHistory()).words, 0);
}

void WordSpeakMobilePage::nextStudy()
{
    if (m_phase != Finished)
        return;
    click();
    invokeEndStudy();
}

// Emits even if the phase stays the same, as several other properties share this signal.
void WordSpeakMobilePage::setPhase(Phase phase)
{
    m_phase = phase;
    m_result = -1;
    m_isRepeated = false;
    m_isLate = false;
    Q_EMIT phaseChanged();
}

} // namespace speaking
