#include "pages/lineup/ListeningLineUpPage.h"

#include "foundation/Chance.h"
#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"
#include "records/StepAnswers.h"
#include "study/LineChoices.h"
#include "study/Splash.h"

#include <algorithm>

namespace lineup
{

namespace
{

const QString Direction = "Lineup.mp3";
constexpr int LongText = 20; ///< sentences, from which on the blanks get rarer
constexpr int ExampleCount = 4;

void tell(const QString &text, PopupCloseHandler closeHandler = {})
{
    NoticePopup::opens(
        Popup::Owner::LearningArea, EnumPopupMode::MODAL_CONFIRM_MODE, text, {}, std::move(closeHandler));
}

} // namespace

ListeningLineUpPage::ListeningLineUpPage(const LineUpSettings &settings)
    : m_settings(settings)
{
}

void ListeningLineUpPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(std::move(history));
    const auto text = std::dynamic_pointer_cast<DefaultStudyInfo>(studyStepEntity());
    for (int i = 0; text && i < text->kxTexts.size(); ++i) {
        const QString title = text->kxTexts.at(i)->textEN().trimmed();
        if (!title.isEmpty())
            m_sentences.append(new SentenceEntity(i, title, this));
    }
}

std::optional<SPGInformation> ListeningLineUpPage::information() const
{
    if (!Const::isMiddle())
        return SPGInformation{.mainText = "문장 넣기를 시작합니다.",
            .subText = "빈칸에 알맞은 문장을 넣어 글을 완성하세요.",
            .soundUrl = directionPath(Direction)};
    return SPGInformation{.mainText = "Let’s start Line-Up.",
        .subText = "Complete a paragraph by placing the sentence in correct order.\n"
                   "Drag the sentences to appropriate blanks.",
        .soundUrl = directionPath(Direction)};
}

StudyPageGroup::DownloadJobs ListeningLineUpPage::downloadImagesInfo() const
{
    return filesOfPage({Direction});
}

void ListeningLineUpPage::startStudy(int)
{
    if (m_sentences.isEmpty())
        return invokeEndStudy();
    Q_EMIT sentencesChanged();
    dealAll();
    m_hasEarlierAnswers = learningStepHistory()->stepQuestions().size() > 0;
    if (!m_hasEarlierAnswers)
        setQuestions();
}

ListeningLineUpPage::Way ListeningLineUpPage::way() const
{
    if (count(&SentenceEntity::isBlank) > 0)
        return Way::Submit;
    const int blanks = count(&SentenceEntity::wasBlank);
    return blanks == 0 ? Way::None : count(&SentenceEntity::isRight) < blanks ? Way::Retry : Way::End;
}

int ListeningLineUpPage::count(bool (SentenceEntity::*is)() const) const
{
    return int(std::ranges::count_if(m_sentences, is));
}

/// Every second sentence is a blank, in long texts every third or fourth; never the first, unless it is the only one.
QList<int> ListeningLineUpPage::randomCount() const
{
    const int sentences = int(m_sentences.size());
    const bool isLong = sentences >= LongText;
    const int step = isLong ? (sentences + 3) / 10 : 2;
    const int rest = Chance::below(isLong ? step - 1 : step);
    QList<int> blanks;
    for (int i = 1; i < sentences; ++i) {
        if (i % step == rest)
            blanks.append(i);
    }
    return blanks.isEmpty() ? QList<int>{0} : blanks;
}

QStringList ListeningLineUpPage::randomExampleCount(const SentenceEntity &blank) const
{
    const KXTextList &lines = std::dynamic_pointer_cast<DefaultStudyInfo>(studyStepEntity())->kxTexts;
    const KXTextList wrong = LineChoices(*lines.at(blank.titleIndex), lines).wrong;
    QStringList others;
    for (const SentenceEntity *sentence : m_sentences) {
        if (wrong.contains(lines.at(sentence->titleIndex)))
            others.append(sentence->title);
    }
    return Chance::shuffled(Chance::shuffled(others).mid(0, ExampleCount - 1) << blank.title);
}

void ListeningLineUpPage::dealAll()
{
    const QList<int> blanks = randomCount();
    for (int i = 0; i < m_sentences.size(); ++i)
        m_sentences.at(i)->deal(blanks.contains(i) ? randomExampleCount(*m_sentences.at(i)) : QStringList());
    newQuestion();
    show(0);
}

void ListeningLineUpPage::show(int sentence, bool isExampleOpen)
{
    m_currentIndex = sentence;
    m_isExampleOpen = isExampleOpen;
    Q_EMIT changed();
}

void ListeningLineUpPage::toggle(int sentence)
{
    if (!m_sentences.at(sentence)->isBlank())
        return;
    click();
    show(sentence, !m_isExampleOpen || sentence != m_currentIndex);
}

void ListeningLineUpPage::choose(int example)
{
    SentenceEntity &blank = *m_sentences.at(m_currentIndex);
    if (!m_isExampleOpen || example < 0 || example >= blank.examples().size())
        return;
    click();
    blank.select(example);
    show(m_currentIndex);
}

void ListeningLineUpPage::submit()
{
    if (way() != Way::Submit)
        return;
    click();
    const auto isEmpty = [](const SentenceEntity *sentence) { return sentence->isBlank() && sentence->selected() < 0; };
    const auto empty = std::ranges::find_if(m_sentences, isEmpty);
    if (empty != m_sentences.end()) {
        tell("아직 완료되지 않은 빈칸이 남아있네요.\n다시 한번 확인해보세요.",
            {m_turn.owner(), [this, index = int(empty - m_sentences.begin())] { show(index); }});
        return;
    }

    int right = 0;
    for (SentenceEntity *sentence : std::as_const(m_sentences)) {
        if (sentence->isBlank()) {
            right += sentence->isRight();
            sentence->judge();
        }
    }
    newQuestion();
    show(0);
    if (right > 0)
        Q_EMIT earned(right * (m_isReStudy ? m_settings.retryCorrectPoint : m_settings.correctPoint));
    record();
    if (way() == Way::End)
        showSplash(m_turn);
    else
        tell(QString::number(count(&SentenceEntity::wasBlank) - count(&SentenceEntity::isRight))
            + "개의 오답이 있습니다.\n틀린 답을 확인한 후, 다시 풀어보세요.");
}

void ListeningLineUpPage::setQuestions()
{
    const int blanks = count(&SentenceEntity::wasBlank);
    learningStepHistory()->setQuestions(blanks, blanks * m_settings.correctPoint);
}

/// All that are right by now. The history lets the first answer to a sentence stand, and adds what it earns once more.
void ListeningLineUpPage::record()
{
    const auto &history = learningStepHistory();
    if (count(&SentenceEntity::isRight) == 0) {
        history->updateLastQuestId("-1");
        invokeUpdateProcess();
        return;
    }
    if (std::exchange(m_hasEarlierAnswers, false)) {
        history->clearStepQuestion();
        setQuestions();
    }
    for (const SentenceEntity *sentence : std::as_const(m_sentences)) {
        if (!sentence->isRight())
            continue;
        const auto answer =
            history->createUserAnswer<LineUpUserAnswer>({.points = m_isReStudy ? 0 : m_settings.correctPoint,
                .retryPoints = m_isReStudy ? m_settings.retryCorrectPoint : 0,
                .userId = userId(),
                .correct = "T"});
        answer->qText = sentence->title;
        answer->qSentenceAnswer = sentence->title;
        answer->clickCount = QString::number(sentence->clickCount());
        history->addUserAnswer(QString::number(sentence->titleIndex), answer);
    }
    invokeProcess();
}

void ListeningLineUpPage::retry()
{
    click();
    for (SentenceEntity *sentence : std::as_const(m_sentences)) {
        if (sentence->wasBlank() && !sentence->isRight())
            sentence->deal(randomExampleCount(*sentence));
    }
    newQuestion();
    show(0);
}

void ListeningLineUpPage::reStudy()
{
    click();
    m_isReStudy = true;
    dealAll();
}

void ListeningLineUpPage::nextStage()
{
    click();
    invokeEndStudy();
}

} // namespace lineup
