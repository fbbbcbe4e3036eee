#include "pages/wordcheckup/WordCheckUpPage.h"

#include "foundation/Chance.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "panels/LeftMainMenu.h"
#include "popups/NoticePopup.h"
#include "study/LineChoices.h"
#include "study/Splash.h"

#include <algorithm>

namespace wordcheckup
{

namespace
{

constexpr int MostExamples = 4;
constexpr int Seconds = 5;
constexpr int SecondsForTyping = 15;
constexpr int AlertSeconds = 3;
/// How long an answer's points are seen.
constexpr int PointsMs = 1000;

QString direction()
{
    return Const::isMiddle() ? "Vocab Check-Up.mp3" : "voca_checkup.mp3";
}

} // namespace

WordCheckUpPage::WordCheckUpPage(const WordCheckUpSettings &settings)
    : m_settings(settings)
{
    m_countDown.backGroundImgPath = "images/common/time5bg.png";
    m_countDown.progressImgPath = "images/common/time5.png";
    m_countDown.alertTime = AlertSeconds;
    connect(&m_countDown, &VariableCountDown::endCountDown, this, &WordCheckUpPage::timeOut);
    connect(&m_countDown, &VariableCountDown::countDownAlert, this, [this] {
        m_isAlerting = true;
        Q_EMIT stepChanged();
    });
    connect(&m_spelling, &SpellingQuestion::AllCorrectComplete, this, [this] { spell(true); });
    connect(&m_spelling, &SpellingQuestion::WrongAnswerComplete, this, [this] { spell(false); });
}

void WordCheckUpPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const auto data = std::dynamic_pointer_cast<WordStudyInfo>(studyStepEntity());
    m_words = data ? data->wordList() : QList<WordEntity>();
    const int count = history->countQuestions(englishOf(m_words));
    history->setQuestions(count,
        count * (m_settings.choiceCorrectKXPoint + m_settings.spellingCorrectKXPoint) + m_settings.perfectBonusKXPoint);
}

std::optional<SPGInformation> WordCheckUpPage::information() const
{
    if (!Const::isMiddle())
        return SPGInformation{.mainText = "단어 Check-up을 시작합니다.",
            .subText = "객관식 및 철자 맞히기 문제를 통해 얼마나 단어를 알고 있는지 확인해 보세요.\n"
                       "객관식 문제를 통과한 경우에만 철자 맞히기 문제가 제공됩니다.",
            .soundUrl = directionPath(direction())};
    return SPGInformation{.mainText = "Let’s start Vocab. Check-Up.",
        .subText = "Find out how many words you know by completing multiple choice "
                   "questions and spelling checks. Spelling checks will be given once "
                   "you clear the multiple choice questions.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs WordCheckUpPage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void WordCheckUpPage::startStudy(int)
{
    const auto &history = learningStepHistory();
    m_selection.begin(m_words, m_settings.studyWordsSelectRate, history);
    const auto isDone = [&history](const WordEntity &word) { return history->isDoneQuest(word.englishWord); };
    const int done = int(std::stable_partition(m_words.begin(), m_words.end(), isDone) - m_words.begin());
    if (done == wordCount() && done > 0) {
        newQuestion();
        showResult();
        return;
    }
    setViewState("body");
    ask(done, false);
}

void WordCheckUpPage::endStudy(EndStudyEvent &)
{
    if (m_settings.isHomework && m_selection.markEnough())
        invokeProcess();
    close();
    letLearnerGo();
}

void WordCheckUpPage::letLearnerGo()
{
    Const::isCheckUpEnd = false;
    if (std::exchange(m_hasClosedTree, false) && LeftMainMenu::LEFT_MENU)
        LeftMainMenu::LEFT_MENU->setEnabled(true);
}

void WordCheckUpPage::runCommand(SPGCommand &command)
{
    if (command.commandEnums != SPGCommandEnums::StudyPause) {
        StudyPageGroup::runCommand(command);
        return;
    }
    const bool wasPaused = std::exchange(m_isPaused, command.data.toBool());
    if (!m_isCounting || m_isPaused == wasPaused)
        return;
    if (m_isPaused)
        m_countDown.countDownPause();
    else
        m_countDown.countDownResome();
}

void WordCheckUpPage::ask(int index, bool isSpelling)
{
    if (index == wordCount()) {
        finish();
        return;
    }
    const bool isTurn = isSpelling != m_isSpelling;
    m_index = index;
    m_isSpelling = isSpelling;
    m_choice = -1;
    if (isSpelling)
        askSpelling();
    else
        m_examples = makeExample();
    Q_EMIT asked();
    const auto show = [this] {
        newQuestion();
        setShown(true);
        setAnswerable(!m_isSpelling); // who knows the meaning need not wait
        m_turn.later(FadeMs, [this] { startStep(); });
    };
    if (!isTurn) {
        show();
        return;
    }
    playEffect(DefaultEffectEnum::NEXT_CARD_ONEPIECE);
    m_turn.later(TurnMs, show);
}

/// The word's meaning among those of other words.
QStringList WordCheckUpPage::makeExample() const
{
    QList<int> dealt{m_index};
    while (dealt.size() < std::min(MostExamples, wordCount())) {
        const int other = Chance::below(wordCount());
        if (!dealt.contains(other))
            dealt.append(other);
    }
    dealt.swapItemsAt(0, Chance::below(int(dealt.size())));
    QStringList meanings;
    for (const int index : dealt)
        meanings.append(m_words.at(index).koreaWord);
    return meanings;
}

void WordCheckUpPage::askSpelling()
{
    m_isTyping = m_wantsTyping;
    m_spelling.ask(englishWord());
}

void WordCheckUpPage::startStep()
{
    m_turn.next(); // the word may not have been heard yet when he chooses another way to spell
    const bool isTyped = m_isSpelling && m_isTyping;
    m_countDown.isOverTime5 = isTyped;
    m_countDown.setCountDownVal(isTyped ? SecondsForTyping : Seconds);
    m_countDown.reSet(false);
    m_isCounting = false;
    m_isAlerting = false;
    m_canGoBack = !m_settings.isHomework && m_index > 0;
    m_canGoOn = !m_settings.isHomework;
    setAnswerable(true);
    EffectPlayer::instance().afterEffects(m_turn.owner(), [this] { startTime(); });
}

/// The seconds begin with the word, so they wait for it when an effect still sounds.
void WordCheckUpPage::startTime()
{
    m_sound.play(AppGlobalInfos::getFullPathOfWord(m_words.at(m_index).mp3FileName), {});
    m_isCounting = true;
    if (!m_isPaused)
        m_countDown.countDownStart();
}

void WordCheckUpPage::choose(int example)
{
    if (!m_isAnswerable || m_isSpelling || example >= m_examples.size())
        return;
    m_choice = example;
    close();
    // another word may mean the same
    const bool isRight = isSameText(m_examples.at(example), koreaWord());
    if (!isRight)
        record(false);
    showAnswer(isRight ? m_settings.choiceCorrectKXPoint : 0);
    m_turn.later(PointsMs, [this, isRight] { leaveFor(isRight ? m_index : m_index + 1, isRight); });
}

void WordCheckUpPage::type(const QString &text)
{
    if (m_isSpelling) {
        m_spelling.type(text);
        return;
    }
    if (!m_isAnswerable || text.isEmpty() || !text.front().isPrint())
        return;
    m_canGoBack = false;
    m_canGoOn = false;
    Q_EMIT stepChanged();
    if (const int number = text.toInt(); number > 0)
        choose(number - 1);
}

void WordCheckUpPage::spell(bool isRight)
{
    if (!m_isAnswerable || !m_isSpelling)
        return;
    close();
    record(isRight);
    showAnswer(isRight ? m_settings.spellingCorrectKXPoint : 0);
    m_turn.later(PointsMs, [this] { leaveFor(m_index + 1, false); });
}

void WordCheckUpPage::timeOut()
{
    playEffect(DefaultEffectEnum::TIME_OVER);
    close();
    record(false);
    leaveFor(m_index + 1, false);
}

void WordCheckUpPage::previous()
{
    if (!m_canGoBack)
        return;
    click();
    close();
    m_sound.stop();
    leaveFor(m_index - 1, false);
}

void WordCheckUpPage::next()
{
    if (!m_canGoOn)
        return;
    click();
    close();
    m_sound.stop();
    record(false);
    if (m_index + 1 == wordCount()) {
        newQuestion();
        showResult();
    } else {
        leaveFor(m_index + 1, false);
    }
}

void WordCheckUpPage::selectStudyCase(const QString &studyCase)
{
    m_wantsTyping = studyCase == "Typing";
    if (!m_isSpelling || !m_isAnswerable)
        return;
    askSpelling();
    Q_EMIT asked();
    startStep();
}

void WordCheckUpPage::close()
{
    m_turn.next();
    m_countDown.countDownPause();
    m_isCounting = false;
    m_isAlerting = false;
    m_canGoBack = false;
    m_canGoOn = false;
    setAnswerable(false);
}

void WordCheckUpPage::showAnswer(int points)
{
    playEffect(points > 0 ? DefaultEffectEnum::ANSWER : DefaultEffectEnum::WRONG);
    m_points = points;
    ++m_answers;
    Q_EMIT answered();
}

void WordCheckUpPage::leaveFor(int index, bool isSpelling)
{
    setShown(false);
    m_turn.later(FadeMs, [this, index, isSpelling] { ask(index, isSpelling); });
}

void WordCheckUpPage::record(bool isPassed)
{
    const auto &history = learningStepHistory();
    const auto question = history->createStepQuestion<VocaStepQuestion>(englishWord());
    question->selected = m_settings.studyWordsSelectRate == 100 ? "Y" : "N";
    const int points = isPassed ? m_settings.choiceCorrectKXPoint + m_settings.spellingCorrectKXPoint : 0;
    question->addUserAnswer(
        history->createUserAnswer({.points = points, .userId = userId(), .correct = isPassed ? "T" : "F"}));
    history->addStepQuestion(question); // the first answer stands
    m_selection.add(englishWord(), isPassed);
    if (m_selection.passWord().size() == wordCount() && history->bonusKXPoint == 0)
        history->bonusKXPoint = m_settings.perfectBonusKXPoint;
    if (history->progressRate() < 100)
        invokeProcess();
}

void WordCheckUpPage::finish()
{
    AnimationInfo info = AnimationInfo::complete();
    if (m_selection.failWord().size() == wordCount()) {
        info = {"images/main/{level}/effect_cheerup_v2.png", DefaultEffectEnum::CHEEUUP};
    } else if (m_selection.passWord().size() == wordCount()) {
        info = {"images/main/{level}/effect_Excellent_v2.png", DefaultEffectEnum::EXCELLENT};
    }
    const auto then = [this] {
        showResult();
        const auto holdLearner = [this] { Const::isCheckUpEnd = m_selection.missingCount() > 0; };
        connect(&m_selection, &WordSelection::selectionChanged, m_turn.owner(), holdLearner);
        holdLearner();
    };
    showSplash(m_turn, then, info);
}

void WordCheckUpPage::showResult()
{
    if (LeftMainMenu::LEFT_MENU && LeftMainMenu::LEFT_MENU->enabled()) {
        LeftMainMenu::LEFT_MENU->setEnabled(false);
        m_hasClosedTree = true;
    }
    setViewState("result");
}

void WordCheckUpPage::goToNextStep()
{
    click();
    if (const int missing = m_selection.missingCount(); missing > 0) {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::MODAL_INFOMATION_MODE,
            QString::number(missing) + "개의 단어를 더 선택해야 합니다");
        return;
    }
    if (m_selection.mark())
        invokeProcess();
    letLearnerGo(); // after the last step he may stay here
    invokeEndStudy();
}

void WordCheckUpPage::setViewState(const QString &state)
{
    m_viewState = state;
    Q_EMIT viewStateChanged();
}

void WordCheckUpPage::setShown(bool isShown)
{
    m_isShown = isShown;
    Q_EMIT shownChanged();
}

void WordCheckUpPage::setAnswerable(bool isAnswerable)
{
    m_isAnswerable = isAnswerable;
    m_spelling.setAnswerable(isAnswerable);
    Q_EMIT stepChanged();
}

} // namespace wordcheckup
