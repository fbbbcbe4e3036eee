#include "pages/focuslistening/ListeningPage.h"

#include "controls/Look.h"
#include "records/LearningManager.h"

namespace focuslistening
{

namespace
{

constexpr int FontSize = 24;
const WordFlow Flow{.width = 660, .gap = 20, .lineGap = 5};

} // namespace

ListeningPage::ListeningPage(std::optional<bool> onlyWrong)
    : m_onlyWrong(onlyWrong)
{
    m_sound.player().setSpeed(true);
    connect(&m_walk, &ScriptWalk::arrived, this, &ListeningPage::startScript);
}

KXStudyUnit &ListeningPage::unit()
{
    return LearningManager::current()->currentContents()->studyUnit();
}

bool ListeningPage::isHomework()
{
    return LearningManager::current()->learningOptions().isHomework();
}

bool ListeningPage::hasKorean()
{
    return LearningManager::current()->studyType() != StudyTypeEnum::EnglishListening;
}

void ListeningPage::startStudy(int)
{
    if (learningStepHistory()->selectedQuestCount == 0) {
        m_isFinished = true;
        Q_EMIT changed();
        invokeEndStudy(); // there is nothing to hear
        return;
    }
    m_walk.begin(m_onlyWrong);
    startScript();
}

void ListeningPage::endStudy(EndStudyEvent &)
{
    stop();
    m_walk.end();
}

void ListeningPage::runCommand(SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::ScriptNext)
        m_walk.scriptNext();
    StudyPageGroup::runCommand(command);
}

void ListeningPage::startScript()
{
    stop();
    const QList<ListenedSentence *> former = std::exchange(m_sentences, {});
    for (const StudyLine &line : StudyLines::ofScript(m_walk.index()))
        m_sentences.append(new ListenedSentence(line, Look::font(FontSize), Flow, this));
    m_sentence = 0;
    m_isFinished = false;
    if (m_sentences.isEmpty()) {
        finishScript();
    } else {
        m_sound.player().setFilePath(m_sentences.first()->line.sound);
        beginScript();
    }
    Q_EMIT scriptChanged();
    Q_EMIT changed();
    for (ListenedSentence *sentence : former)
        sentence->deleteLater(); // after their views
}

void ListeningPage::finishScript()
{
    m_isFinished = true;
    Q_EMIT changed();
    if (!m_walk.isLast())
        return;
    SPGCommand complete(SPGCommandEnums::CompleteAnimation);
    invokeCommand(complete);
}

void ListeningPage::studyAgain()
{
    m_isRetry = true;
    startScript();
}

void ListeningPage::stop()
{
    m_turn.next();
    m_sound.stop();
    m_isSounding = false;
    unmark();
}

void ListeningPage::setSentence(int sentence)
{
    m_sentence = sentence;
    Q_EMIT changed();
}

void ListeningPage::hear(int sentence, PageSound::Then then)
{
    m_turn.next();
    m_marked = sentence;
    m_isSounding = true;
    const StudyLine &line = m_sentences.at(sentence)->line;
    m_sound.playLine({}, line.start, line.end, [this, then = std::move(then)] {
        m_isSounding = false;
        then();
        Q_EMIT changed();
    });
    Q_EMIT changed();
}

void ListeningPage::unmark()
{
    m_marked = -1;
    Q_EMIT changed();
}

std::shared_ptr<UserAnswer> ListeningPage::answer(int points, int retryPoints, bool isKoreanUsed) const
{
    return learningStepHistory()->createUserAnswer(
        {.points = points, .retryPoints = retryPoints, .koreanUse = isKoreanUsed ? "T" : "F"});
}

void ListeningPage::record(int sentence, const std::shared_ptr<UserAnswer> &answer)
{
    const auto &history = learningStepHistory();
    const StudyLine &line = m_sentences.at(sentence)->line;
    const auto question = history->createStepQuestion(line.questionId);
    question->qText = line.text->textEN();
    history->addStepQuestion(question);
    history->addUserAnswer(line.questionId, answer);
    invokeProcess();
}

} // namespace focuslistening
