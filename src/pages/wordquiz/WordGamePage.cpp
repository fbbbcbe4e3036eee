/*
 * Carries a word game from its notice to its end, while the derived page supplies ask() and the
 * judging. startStudy() picks the place to resume and calls begin(), which sets the word list and
 * index and asks. Derived pages report answers through judge() and record(), and call finish()
 * after the last word. Sound and delayed calls hang on m_turn and m_sound, which close() stops, so
 * it has to run before another word is asked.
 */
#include "pages/wordquiz/WordGamePage.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "globals/MessageManager.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "study/SelectedWords.h"
#include "study/Splash.h"

namespace wordquiz
{

namespace
{

constexpr int BeforeSoundMs = 1000;

} // namespace

std::optional<SPGInformation> WordGamePage::information() const
{
    SPGInformation notice = Const::isMiddle()
        ? SPGInformation{.mainText = m_notice.mainText, .subText = m_notice.subText}
        : informationOfStep();
    notice.soundUrl = directionPath(direction());
    return notice;
}

/// Academies whose message table names none for the step have one for all word games.
QString WordGamePage::direction() const
{
    if (Const::isMiddle())
        return m_notice.direction;
    const QString key = "QuizSound";
    const QString named = MessageManager::instance().getMessage(stepCode(), key, Const::levelCode());
    // Getting the key itself back means that no message was found, so the common file is used.
    return named == key ? "voca_step.mp3" : named;
}

StudyPageGroup::DownloadJobs WordGamePage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void WordGamePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = WordPass(*history).questionCount;
    // The maximum counts one right answer for each question: 20 words at 5 points make 100.
    history->setQuestions(count, count * m_settings.correctKXPoint);
}

void WordGamePage::startStudy(int)
{
    const WordPass pass(*learningStepHistory());
    // Without words there is nothing to ask, and the step ends at once.
    if (pass.words.isEmpty()) {
        invokeEndStudy();
        return;
    }
    // With 4 of 10 words recorded the pass resumes at index 4. With all 10 recorded it starts
    // again from 0, as index 10 would lie behind the last word.
    begin(pass.words, pass.recordedCount == pass.words.size() ? 0 : pass.recordedCount);
}

void WordGamePage::endStudy(EndStudyEvent &)
{
    close();
}

void WordGamePage::begin(const QList<WordEntity> &words, int index)
{
    m_words = words;
    m_index = index;
    // Cleared before ask(), so retryStudy() and nextStep() do nothing while words are being asked.
    m_isFinished = false;
    ask();
}

void WordGamePage::close()
{
    m_turn.next();
    m_sound.stop();
    m_isOpen = false;
    Q_EMIT changed();
}

void WordGamePage::finish()
{
    // close() also shuts the gate for answers; the finished flag set below opens the way for
    // retryStudy() and nextStep() instead.
    close();
    newQuestion();
    m_isFinished = true;
    Q_EMIT changed();
    showSplash(m_turn);
}

QString WordGamePage::wordsForDevelopers() const
{
    QStringList lines;
    if (Const::templeteVersion == "DEVELOP") {
        // Lines are numbered from 0, because the size is read before the line is appended.
        for (const WordEntity &word : wordsInPlay())
            lines.append(QString::number(lines.size()) + ", " + word.englishWord + " :: " + word.koreaWord);
    }
    return lines.join('\n');
}

void WordGamePage::retryStudy()
{
    if (m_isFinished)
        begin(getSelectWordList(), 0);
}

void WordGamePage::nextStep()
{
    if (m_isFinished)
        invokeEndStudy();
}

void WordGamePage::hearWord()
{
    m_turn.later(BeforeSoundMs, [this] {
        // Calls itself after each playing and so repeats until close() ends the turn and the
        // sound. A missing file breaks the chain, which would otherwise go round without a sound.
        m_sound.play(AppGlobalInfos::getFullPathOfWord(word().mp3FileName), [this] {
            if (!m_sound.isMissing())
                hearWord();
        });
    });
}

void WordGamePage::judge(bool isRight)
{
    EffectPlayer::instance().play(isRight ? DefaultEffectEnum::ANSWER : DefaultEffectEnum::WRONG);
    Q_EMIT scored(isRight ? m_settings.correctKXPoint : m_settings.wrongKXPoint, !isRight);
}

void WordGamePage::record(const WordEntity &word, int points, bool isRight, const QString &userSelect)
{
    const auto &history = learningStepHistory();
    const auto question = history->createStepQuestion<VocaStepQuestion>(word.englishWord);
    question->userSelect = userSelect;
    question->addUserAnswer(
        history->createUserAnswer({.points = points, .userId = userId(), .correct = isRight ? "T" : "F"}));
    history->addStepQuestion(question); // the first answer stands
}

} // namespace wordquiz
