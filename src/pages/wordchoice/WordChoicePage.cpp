#include "pages/wordchoice/WordChoicePage.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "popups/NoticePopup.h"
#include "study/Splash.h"

#include <algorithm>

namespace wordchoice
{

namespace
{

constexpr int BetweenWordsMs = 1000;
/// So many rows are played before the list follows.
constexpr int RowsBeforeScrolling = 8;

QString direction()
{
    return Const::isMiddle() ? "vocab_choice_mid.mp3" : "vocab_choice_ele.mp3";
}

void tell(const QString &text)
{
    NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::MODAL_INFOMATION_MODE, text);
}

} // namespace

WordChoicePage::WordChoicePage(const WordChoiceSettings &settings)
    : m_settings(settings)
{
}

void WordChoicePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const auto data = std::dynamic_pointer_cast<WordStudyInfo>(studyStepEntity());
    const QList<WordEntity> words = data ? data->wordList() : QList<WordEntity>();
    for (const WordEntity &word : words)
        m_rows.append(new WordRow(word, this));
    const int count = history->countQuestions(englishOf(words));
    history->setQuestions(count, count * m_settings.choiceCorrectKXPoint + m_settings.perfectBonusKXPoint);

    // what was heard before stays so, unless that is all
    const auto isRecorded = [&history](const WordRow *row) { return history->isDoneQuest(row->englishWord()); };
    if (std::ranges::all_of(m_rows, isRecorded))
        return;
    const QStringList chosen = chosenWords();
    for (WordRow *row : m_rows) {
        if (isRecorded(row))
            row->set(WordRow::Stage::Heard, chosen.isEmpty() || chosen.contains(row->englishWord()));
    }
    m_topRow = int(std::ranges::count_if(m_rows, &WordRow::isHeard));
}

std::optional<SPGInformation> WordChoicePage::information() const
{
    if (!Const::isMiddle())
        return SPGInformation{.mainText = "단어선택을 시작합니다.",
            .subText = "단어를 모두 들은 후 학습을 원하는 단어를 선택하세요.",
            .soundUrl = directionPath(direction())};
    return SPGInformation{.mainText = "Let’s Start Vocab. Choice.",
        .subText = "After listening to all words, choose what you want to study.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs WordChoicePage::downloadImagesInfo() const
{
    return filesOfPage({direction()}, "wordchoice");
}

void WordChoicePage::startStudy(int)
{
    ++m_pass;
    Q_EMIT passBegins();
    m_turn.next();
    m_turn.later(BetweenWordsMs, [this] { playNext(); });
}

/// What he has ticked holds, also when he doesn't press "Next". All words are a choice only if he has made one before.
void WordChoicePage::endStudy(EndStudyEvent &)
{
    const int selected = selectedCount();
    const bool isChoice = selected < m_rows.size() || !chosenWords().isEmpty();
    if (m_isFinished && isChoice && selected >= std::max(1, leastCount()))
        recordChoice();
}

void WordChoicePage::playNext()
{
    const auto next = std::ranges::find_if(m_rows, [](const WordRow *row) { return !row->isHeard(); });
    if (next == m_rows.end()) {
        finish();
        return;
    }
    WordRow *row = *next;
    row->set(WordRow::Stage::Playing, true);
    Q_EMIT selectionChanged();
    setCard(row);
    m_sound.play(AppGlobalInfos::getFullPathOfWord(row->word.mp3FileName), [this, row] { heard(*row); });
}

void WordChoicePage::heard(WordRow &row)
{
    row.set(WordRow::Stage::Heard, row.isSelected());
    if (!learningStepHistory()->isDoneQuest(row.englishWord()))
        record(row, false); // nothing is chosen before the learner says so, and what he has chosen stays
    const int played = int(m_rows.indexOf(&row)) + 1;
    if (played > RowsBeforeScrolling)
        setTopRow(played - RowsBeforeScrolling);
    m_turn.later(BetweenWordsMs, [this] { playNext(); });
}

void WordChoicePage::finish()
{
    m_wasPlayed = true;
    showSplash(m_turn, [this] { setFinished(true); });
}

void WordChoicePage::toggle(WordRow *row)
{
    if (!row->isHeard())
        return;
    row->set(WordRow::Stage::Heard, !row->isSelected());
    Q_EMIT selectionChanged();
    if (m_wasPlayed && row->isSelected())
        setCard(row);
}

void WordChoicePage::next()
{
    const int selected = selectedCount();
    if (selected == 0 && !m_rows.isEmpty()) {
        tell("선택된 단어가 없습니다.");
        return;
    }
    const bool isStudent = AppGlobalInfos::getInstance().currentUser()->userType == UserTypeEnum::Student;
    if (isStudent && selected < leastCount()) {
        tell(QString::number(leastCount() - selected) + "개의 단어를 더 선택해야 합니다");
        return;
    }
    recordChoice();
    invokeUpdateProcess();
    invokeEndStudy();
}

void WordChoicePage::recordChoice()
{
    for (const WordRow *row : m_rows)
        record(*row, row->isSelected());
}

void WordChoicePage::retry()
{
    for (WordRow *row : m_rows)
        row->set(WordRow::Stage::Coming, false);
    Q_EMIT selectionChanged();
    setTopRow(0);
    setFinished(false);
    startStudy();
}

void WordChoicePage::record(const WordRow &row, bool isSelected)
{
    const auto &history = learningStepHistory();
    auto question = std::dynamic_pointer_cast<VocaStepQuestion>(history->getStepQuestion(row.englishWord()));
    const QString selected = isSelected ? "Y" : "N";
    const bool isNew = !question || question->selected != selected;
    if (!question)
        question = history->createStepQuestion<VocaStepQuestion>(row.englishWord());
    question->selected = selected;
    question->addUserAnswer( // the first one stands
        history->createUserAnswer({.points = m_settings.choiceCorrectKXPoint, .userId = userId(), .correct = "T"}));
    history->addStepQuestion(question);
    if (isNew)
        invokeProcess();
}

QString WordChoicePage::title() const
{
    return QStringLiteral("학습단어선택 (%1/%2)").arg(selectedCount()).arg(m_rows.size());
}

QStringList WordChoicePage::chosenWords() const
{
    QStringList words;
    for (const auto &question : learningStepHistory()->stepQuestions().values()) {
        const auto *word = dynamic_cast<const VocaStepQuestion *>(question.get());
        if (word && word->selected == "Y")
            words.append(word->qId);
    }
    return words;
}

int WordChoicePage::selectedCount() const
{
    return int(std::ranges::count_if(m_rows, &WordRow::isSelected));
}

int WordChoicePage::leastCount() const
{
    return int(double(m_rows.size()) * (m_settings.studyWordsSelectRate / 100.0));
}

void WordChoicePage::setCard(WordRow *row)
{
    m_card = row;
    Q_EMIT cardChanged();
}

void WordChoicePage::setTopRow(int row)
{
    m_topRow = row;
    Q_EMIT topRowChanged();
}

void WordChoicePage::setFinished(bool isFinished)
{
    m_isFinished = isFinished;
    Q_EMIT finishedChanged();
}

} // namespace wordchoice
