#include "pages/wordcards/WordCardPage.h"

#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "study/SelectedWords.h"
#include "study/WordNote.h"

#include <algorithm>

namespace wordcards
{

namespace
{

} // namespace

WordCardPage::WordCardPage(int pointsPerWord, QString direction)
    : m_direction(std::move(direction))
    , m_pointsPerWord(pointsPerWord)
{
}

void WordCardPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const WordPass pass(*history);
    m_words = pass.words;
    m_index = pass.recordedCount;
    m_done = m_words.first(m_index);
    history->setQuestions(pass.questionCount, pass.questionCount * m_pointsPerWord);
}

StudyPageGroup::DownloadJobs WordCardPage::downloadImagesInfo() const
{
    return filesOfPage({m_direction}, "wordcards");
}

void WordCardPage::startStudy(int)
{
    if (m_isOver)
        return;
    if (m_index == count())
        finishPass();
    else
        showCard();
}

void WordCardPage::runCommand(SPGCommand &command)
{
    StudyPageGroup::runCommand(command);
    if (command.commandEnums != SPGCommandEnums::ChangeBodyAreaScale)
        return;
    m_bodyScale = command.data.toDouble();
    Q_EMIT changed();
}

void WordCardPage::leaveCard()
{
    m_turn.next();
    m_sound.stop();
}

void WordCardPage::playWord(Clock::Call then)
{
    m_sound.play(AppGlobalInfos::getFullPathOfWord(m_words.at(m_index).mp3FileName), std::move(then));
}

void WordCardPage::record(int basePoints, int retryPoints, const QString &correct)
{
    const auto &history = learningStepHistory();
    const WordEntity &word = m_words.at(m_index);
    auto question = std::dynamic_pointer_cast<VocaStepQuestion>(history->getStepQuestion(word.englishWord));
    if (!question)
        question = history->createStepQuestion<VocaStepQuestion>(word.englishWord);
    question->addUserAnswer(history->createUserAnswer(
        {.points = basePoints, .retryPoints = retryPoints, .userId = userId(), .correct = correct}));
    question->selected = "N";
    history->addStepQuestion(question);
    if (std::ranges::find(m_done, word.englishWord, &WordEntity::englishWord) == m_done.end())
        m_done.append(word);
    invokeProcess();
}

void WordCardPage::showPoints(int points)
{
    ++m_gains;
    m_points = points;
    Q_EMIT gained();
}

void WordCardPage::showNextCard()
{
    if (number() == count()) {
        finishPass();
        return;
    }
    ++m_index;
    showCard();
}

void WordCardPage::skip()
{
    if (!canSkip())
        return;
    click();
    leaveCard();
    record(0, 0, "F");
    showNextCard();
}

void WordCardPage::goBack()
{
    if (!canGoBack())
        return;
    click();
    leaveCard();
    --m_index;
    showCard();
}

void WordCardPage::finishPass()
{
    leaveCard();
    newQuestion();
    m_isOver = true;
    m_index = 0;
    m_ticked.clear();
    const QList<ListedWord *> former = std::exchange(m_list, {});
    for (const WordEntity &word : m_done)
        m_list.append(new ListedWord(word, this));
    Q_EMIT listChanged();
    for (ListedWord *word : former)
        word->deleteLater();
    Q_EMIT changed();
}

void WordCardPage::toggle(ListedWord *word)
{
    click();
    word->tick(!word->isTicked());
    if (word->isTicked())
        m_ticked.prepend(word);
    else
        m_ticked.removeOne(word);
}

void WordCardPage::beginPass(const QList<WordEntity> &words)
{
    if (!m_isOver || words.isEmpty())
        return;
    m_words = words;
    m_done.clear();
    m_isOver = false;
    showCard();
}

void WordCardPage::studyTicked()
{
    click();
    if (m_ticked.isEmpty()) {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::WARNING_MODE, "학습하실 단어를 선택해주세요.");
        return;
    }
    QList<WordEntity> words;
    for (const ListedWord *word : m_ticked)
        words.append(word->word);
    beginPass(words);
}

void WordCardPage::studyAll()
{
    click();
    beginPass(wordsOfNextPass());
}

void WordCardPage::noteTicked()
{
    click();
    QList<WordEntity> words;
    for (ListedWord *word : std::exchange(m_ticked, {})) {
        words.append(word->word);
        word->tick(false);
    }
    noteWords(words, {m_turn.owner(), [this] { noticeClosed(); }});
}

void WordCardPage::moveOn()
{
    click();
    invokeEndStudy();
}

} // namespace wordcards
