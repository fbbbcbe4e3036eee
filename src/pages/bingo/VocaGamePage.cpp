/*
 * Leads the learner through the game as a chain of delayed steps on m_turn. deal() lays out the
 * cards and draws the first targets; ask() has a word repeated until pick(), timeOut() or
 * freeCard() ends it in resolve(), which asks the next word or closes the play with endPlay().
 * From there announceNext() leads to the next play, the round of meanings or the result. halt()
 * ends what is still running for one word before the next begins. Answers go through record() to
 * the history, at once or held back, depending on m_keepsEarlierGame.
 */
#include "pages/bingo/VocaGamePage.h"

#include "downloads/ControlUtilApi.h"
#include "foundation/Chance.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"
#include "records/LearningManager.h"
#include "study/LineChoices.h"

namespace bingo
{

namespace
{

using enum DefaultEffectEnum;

constexpr int PlayCount = 3; ///< of a round
constexpr int TargetCount = 3; ///< of a play
constexpr int WordRepeats = 3;
constexpr int AnswerCount = 2 * PlayCount * TargetCount;
constexpr int LinesForBonus = 3;
constexpr int LineCount = 8;
constexpr int ForeverCount = 999;

constexpr int NextCardMs = 100;
constexpr int BeforeWordMs = 1000;
constexpr int LineTurnMs = 700;
constexpr int AfterPlayMs = 2000;
constexpr int JewelBoxStepMs = 300;
constexpr int JewelBoxMs = 3000;

/// For one, two or three new lines.
constexpr DefaultEffectEnum Praise[][3]{
    {BINGO1_GOOD_JOB, BINGO1_GREAT, BINGO1_NICE_JOB},
    {BINGO2_AMAZING, BINGO2_EXCELLENT, BINGO2_WONDERFUL},
    {BINGO3_FANTSTIC, BINGO3_PERFECT, BINGO3_TERRIFIC},
};

/// The words that can stand on both sides of a card. A few more, without a sound, help out where there are hardly any.
QList<WordEntity> wordsToFind()
{
    QList<WordEntity> words = LearningManager::current()->currentContents()->wordList();
    words.removeIf([](const WordEntity &word) { return word.englishWord.isEmpty() || word.koreaWord.isEmpty(); });
    // One word becomes three and two become four, as draw() needs TargetCount cards with a text.
    // An empty list stays empty, and startStudy() then ends at once.
    if (!words.isEmpty() && words.size() < TargetCount)
        words += {{"slim", "얇은", {}, {}}, {"wood", "나무", {}, {}}};
    return words;
}

} // namespace

VocaGamePage::VocaGamePage(const VocaGamePoints &points)
    : m_points(points)
{
    connect(&m_timerBomb, &VocaCountDownBomb::endCountDown, this, &VocaGamePage::timeOut);
}

void VocaGamePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    m_words = wordsToFind();
    // Counts each play as if all eight lines were new in it: 5 * 3 + 3 * 8 + 20 = 59 with the
    // default points, and 59 * 6 = 354 for the game.
    const int playPoints = m_points.speedPoint * TargetCount + m_points.bingoPoint * LineCount + m_points.bonusPoint;
    history->setQuestions(m_words.isEmpty() ? history->countQuestions({}) : AnswerCount, playPoints * 2 * PlayCount);
}

StudyPageGroup::DownloadJobs VocaGamePage::downloadImagesInfo() const
{
    QList<DownloadData> effects;
    for (const DefaultEffectEnum effect : {BINGO_TIMER, BINGO4_JEWEL, VOCA_BG_SOUND, BINGO_SOUND})
        effects.append(ControlUtilApi::makeDownloadDataForCommonSound(effectFileName(effect)));
    for (const auto &praise : Praise) {
        for (const DefaultEffectEnum effect : praise)
            effects.append(ControlUtilApi::makeDownloadDataForCommonSound(effectFileName(effect)));
    }
    DownloadJobs jobs = filesOfPage({"voca_game_v2.mp3"}, "bingo");
    jobs.put("effect_sound", effects);
    return jobs;
}

void VocaGamePage::startStudy(int)
{
    if (m_words.isEmpty()) {
        invokeEndStudy();
        return;
    }
    m_answerCount = m_playPoint = m_totalSpeedPoint = m_totalBingoPoint = m_totalBonusPoint = 0;
    m_unsaved.clear();
    // Has to be read before this game records anything: what is in the history now comes from an
    // earlier one.
    m_keepsEarlierGame = !learningStepHistory()->stepQuestions().isEmpty();
    m_round = VocaGameEnum::ENG;
    EffectPlayer::instance().play(VOCA_BG_SOUND, {}, ForeverCount);
    deal();
    setViewState("body");
}

void VocaGamePage::endStudy(EndStudyEvent &)
{
    close();
    EffectPlayer::instance().stop(VOCA_BG_SOUND);
}

void VocaGamePage::runCommand(SPGCommand &command)
{
    StudyPageGroup::runCommand(command);
    if (command.commandEnums == SPGCommandEnums::ChangeBodyAreaScale) {
        m_bodyScale = command.data.toDouble();
        Q_EMIT changed();
    } else if (command.commandEnums == SPGCommandEnums::StudyPause && !m_showsPause) {
        // Not reached while the learner's own pause is shown, so the end of an outside pause can't
        // restart a game that he stopped.
        if (command.data.toBool())
            hold();
        else
            resume();
    }
}

void VocaGamePage::reset()
{
    if (!m_canReset)
        return;
    click();
    deal();
}

void VocaGamePage::pause()
{
    if (!canPause())
        return;
    click();
    m_showsPause = true;
    hold();
}

void VocaGamePage::pressResume()
{
    click();
    resume();
}

/// The word at hand is heard again afterwards, and once more if it was not sounding. A burning fuse only waits.
void VocaGamePage::hold()
{
    if (!canPause())
        return;
    m_isPaused = true;
    m_canReset = false;
    Q_EMIT changed();
    // Leaves before halt(), which would make the fuse whole again.
    if (m_timerBomb.timerPlaying()) {
        m_timerBomb.pause();
        return;
    }
    // A sounding word isn't counted yet, so resume() simply plays it anew. In a gap it is counted
    // already and one hearing is taken back: after two hearings the count goes to 1, the replay
    // makes it 2, and the third still follows. Before the first hearing it goes to -1, which means
    // one more repetition.
    if (!m_sound.player().isPlaying())
        --m_completedWords;
    halt();
}

void VocaGamePage::resume()
{
    if (!m_isPaused)
        return;
    m_isPaused = false;
    m_showsPause = false;
    Q_EMIT changed();
    // playWord() is called directly and not through askWord(), so the replay doesn't raise
    // m_startedWords and doesn't cost the speed points.
    if (m_timerBomb.timerPlaying())
        m_timerBomb.resume();
    else if (m_board.word(target()).mp3FileName.isEmpty())
        startWordCycle();
    else
        playWord();
}

void VocaGamePage::deal()
{
    close();
    m_board.deal(m_words, m_round);
    m_dealtCards = 0;
    // Only after the board is dealt, since draw() has to see which of the new cards are jokers.
    beginPlay(1);
    Q_EMIT changed();
    m_turn.later(NextCardMs, [this] { dealNextCard(); });
}

void VocaGamePage::dealNextCard()
{
    ++m_dealtCards;
    // Nine steps of 100 ms; the ninth allows reset() and asks the first word.
    if (m_dealtCards < BingoBoard::CardCount) {
        m_turn.later(NextCardMs, [this] { dealNextCard(); });
    } else {
        m_canReset = true;
        ask();
    }
    Q_EMIT changed();
}

void VocaGamePage::beginPlay(int play)
{
    m_play = play;
    m_targets = m_board.draw(TargetCount);
    m_targetIndex = 0;
}

void VocaGamePage::ask()
{
    // Targets are drawn from the whole board, so one may have been found in an earlier play. With
    // its old mark pick() would refuse it.
    if (m_play > 1)
        cards().at(target())->unmark();
    m_isAsking = true;
    m_startedWords = 0;
    startWordCycle();
    Q_EMIT changed();
}

void VocaGamePage::startWordCycle()
{
    m_completedWords = 0;
    m_turn.later(BeforeWordMs, [this] { askWord(); });
}

void VocaGamePage::askWord()
{
    if (m_board.word(target()).mp3FileName.isEmpty()) {
        freeCard();
        return;
    }
    // Counts hearings that began, not those that ended: pick() gives speed points while this is 1,
    // that is, until the second hearing starts.
    if (++m_startedWords == 1)
        newQuestion();
    m_isOpen = true;
    Q_EMIT changed();
    playWord();
}

void VocaGamePage::playWord()
{
    m_sound.play(AppGlobalInfos::getFullPathOfWord(m_board.word(target()).mp3FileName), [this] {
        // That the file is missing shows only here; the word then ends like one without a file
        // name.
        if (m_sound.isMissing())
            freeCard();
        else
            wordPlayed();
    });
}

void VocaGamePage::wordPlayed()
{
    ++m_completedWords;
    if (m_completedWords < WordRepeats)
        m_turn.later(BeforeWordMs, [this] { askWord(); });
    else
        m_timerBomb.start();
}

void VocaGamePage::pick(int card)
{
    VocaBingoButton &picked = *cards().at(card);
    // Jokers count as marked, so neither they nor found cards can be picked.
    if (!canPick() || picked.isMarked())
        return;
    // From the first pick on the round can't be dealt anew. A time-out leaves the flag alone.
    m_canReset = false;
    // Comes before resolve(), whose record() then saves this answer together with those held back.
    dropEarlierGame();
    // another card with the same meaning is as right
    const bool isRight = isSameText(picked.label(), cards().at(target())->label());
    playEffect(isRight ? ANSWER : WRONG);
    if (!isRight) {
        picked.btnTimeOverImage();
        resolve("F", picked.label());
        return;
    }
    picked.btnStartImage();
    picked.correctCheck(m_play);
    if (m_startedWords == 1) {
        m_totalSpeedPoint += m_points.speedPoint;
        m_playPoint += m_points.speedPoint;
        Q_EMIT scored(m_points.speedPoint);
    }
    resolve("T", picked.label());
}

void VocaGamePage::timeOut()
{
    VocaBingoButton &missed = *cards().at(target());
    missed.btnTimeOverImage();
    playEffect(TIME_OVER);
    resolve("F", missed.label());
}

void VocaGamePage::freeCard()
{
    // Counts as right, but marks no card and adds no points.
    resolve("T", "FREECARD");
}

void VocaGamePage::resolve(const QString &mark, const QString &text)
{
    halt();
    m_isOpen = false;
    ++m_targetIndex;
    if (m_targetIndex < TargetCount) {
        record(mark, text, 0);
        ask();
        return;
    }
    m_isAsking = false;
    Q_EMIT changed();
    // Comes before record(), because it adds line and bonus points to m_playPoint. Three quick
    // finds and a single line give 15 + 3 = 18 with the default points, all on the third answer;
    // the first two carry 0.
    endPlay();
    record(mark, text, std::exchange(m_playPoint, 0));
}

void VocaGamePage::endPlay()
{
    const QList<BingoBoard::Line> newLines = m_board.takeNewLines();
    // New lines are paid once, but the sound and the bonus depend on all lines that are complete
    // now. With three still standing, a later play gets the bonus even without a new line.
    const qsizetype lineCount = m_board.completeLines().size();
    const int linePoints = int(newLines.size()) * m_points.bingoPoint;
    m_totalBingoPoint += linePoints;
    m_playPoint += linePoints;
    if (lineCount > 0)
        playEffect(BINGO_SOUND);
    for (const BingoBoard::Line &line : newLines)
        Q_EMIT lineCompleted(line);
    if (!newLines.isEmpty())
        m_turn.later(LineTurnMs, [this, newLines] { praise(newLines); });
    if (lineCount < LinesForBonus) {
        m_turn.later(AfterPlayMs, [this] { announceNext(); });
        return;
    }
    m_totalBonusPoint += m_points.bonusPoint;
    m_playPoint += m_points.bonusPoint;
    m_turn.later(AfterPlayMs, [this] { openJewelBox(); });
}

void VocaGamePage::praise(const QList<BingoBoard::Line> &lines)
{
    for (const BingoBoard::Line &line : lines) {
        // Cards found in earlier plays take the circle of this one, and jokers in the line get one
        // too.
        for (const int card : line)
            cards().at(card)->correctCheck(m_play);
    }
    const auto count = size_t(lines.size());
    // Four or more new lines at once, possible with many jokers, get no praise sound.
    if (count <= std::size(Praise))
        playEffect(Praise[count - 1][Chance::below(int(std::size(Praise[count - 1])))]);
    // endPlay() has already added these points; the signal only reports them.
    Q_EMIT scored(int(count) * m_points.bingoPoint);
}

void VocaGamePage::openJewelBox()
{
    playEffect(BINGO4_JEWEL);
    // Three timers side by side: the box opens at 300 and 600 ms and closes at 3000 ms, when the
    // game goes on.
    m_turn.later(JewelBoxStepMs, [this] { setJewelBox(1); });
    m_turn.later(2 * JewelBoxStepMs, [this] {
        setJewelBox(2);
        Q_EMIT scored(m_points.bonusPoint);
    });
    m_turn.later(JewelBoxMs, [this] {
        setJewelBox(0);
        announceNext();
    });
}

void VocaGamePage::setJewelBox(int jewelBox)
{
    m_jewelBox = jewelBox;
    Q_EMIT changed();
}

void VocaGamePage::announceNext()
{
    const bool isRoundOver = m_play == PlayCount;
    if (isRoundOver && isOfMeanings()) {
        showResult();
        return;
    }
    auto *notice = new NoticePopup(m_turn.owner());
    notice->popupMode = EnumPopupMode::BINGO_PLAY_MODE;
    notice->topText = isRoundOver ? "이번엔 영단어를 잘 듣고 한글 뜻을 찾아보세요."
        : m_play == 1             ? "두번째 PLAY가 시작됩니다."
                                  : "세번째 PLAY가 시작됩니다.";
    notice->useConfirmButton = true;
    // The game goes on only when the notice closes. isRoundOver is captured by value, as this
    // method has returned by then.
    connect(notice, &Popup::closed, m_turn.owner(), [this, isRoundOver] {
        if (isRoundOver)
            startMeanings();
        else
            startNextPlay();
    });
    notice->open(Popup::Owner::LearningArea);
}

void VocaGamePage::startNextPlay()
{
    // Takes away the wrong and time-over pictures; found marks stay until ask() removes them from
    // a target drawn again.
    for (VocaBingoButton *card : cards())
        card->btnStartImage();
    beginPlay(m_play + 1);
    ask();
}

void VocaGamePage::startMeanings()
{
    m_round = VocaGameEnum::KOR;
    deal();
    // Has to follow deal(), whose close() clears the flag. So this round can be dealt anew while
    // its cards are still being laid out.
    m_canReset = true;
    Q_EMIT changed();
}

void VocaGamePage::showResult()
{
    // Comes before save(), since clearing afterwards would remove the new answers too. It matters
    // when no card was picked in the whole game.
    dropEarlierGame();
    save();
    EffectPlayer::instance().stop(VOCA_BG_SOUND);
    setViewState("result");
}

void VocaGamePage::record(const QString &mark, const QString &text, int points)
{
    const int number = m_answerCount++;
    // Numbers 0 to 17 are recorded; reset() doesn't set the count back.
    if (number >= AnswerCount)
        return; // begun anew after words whose time had run out
    const auto &history = learningStepHistory();
    const auto question = history->createStepQuestion(QString::number(number));
    question->qText = text + (isOfMeanings() ? ",kor" : ",eng");
    question->addUserAnswer(history->createUserAnswer({.points = points, .userId = userId(), .correct = mark}));
    m_unsaved.append(question);
    if (!m_keepsEarlierGame)
        save();
}

void VocaGamePage::dropEarlierGame()
{
    if (std::exchange(m_keepsEarlierGame, false))
        learningStepHistory()->clearStepQuestion();
}

void VocaGamePage::save()
{
    // The exchange empties the list, so no answer is added twice. After two time-outs over an
    // earlier game, the first pick saves three answers here.
    for (const auto &question : std::exchange(m_unsaved, {})) {
        learningStepHistory()->addStepQuestion(question);
        learningStepHistory()->updateLastQuestId(question->qId);
    }
    invokeProcess();
}

void VocaGamePage::halt()
{
    m_turn.next();
    m_sound.stop();
    m_timerBomb.stop();
}

void VocaGamePage::close()
{
    halt();
    m_isAsking = false;
    m_isOpen = false;
    m_isPaused = false;
    m_showsPause = false;
    m_canReset = false;
    m_jewelBox = 0;
    Q_EMIT changed();
}

void VocaGamePage::setViewState(const QString &state)
{
    m_viewState = state;
    // The point totals notify through this signal too, so views read them again here and not with
    // each point scored.
    Q_EMIT viewStateChanged();
}

} // namespace bingo
