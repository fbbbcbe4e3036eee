/*
 * Teaches words in two steps, the meaning among choices and then the spelling with letters or by
 * typing, on three cards that turn over. startStudy() finds the place and wordInit() opens it;
 * choose() leads through turnToSpelling() to the spelling, and spellingDone() through
 * turnToNextWord() to the next word or the result. m_step decides what an answer is for, and
 * m_isBlocked keeps input out while cards turn or a penalty stands. answerUpdate() gathers the
 * points of a word, which are recorded once it is spelled.
 */
#include "pages/wordstudy/WordStudyPage.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"
#include "records/LearningManager.h"
#include "study/LineChoices.h"
#include "study/SelectedWords.h"
#include "study/Splash.h"

#include <algorithm>

namespace wordstudy
{

namespace
{

constexpr int RoundsWithLetters = 2;
constexpr int AfterSpellingMs = 1500;
constexpr int PenaltyMs = 2000;
constexpr int PointsOfKnownWord = 10;

QString direction()
{
    return Const::isMiddle() ? "Vocab Spell-Out.mp3" : "voca_maen.mp3";
}

} // namespace

WordStudyPage::WordStudyPage(const WordStudySettings &settings)
    : m_settings(settings)
    , m_blankQuestion(SpellingRules{.blanksOfLong = 3, .lettersOfLong = 6, .usesWrongLetters = true})
    , m_rememberLimitTime(settings.limitTime)
{
    m_countDown.backGroundImgPath = "images/common/time10bg.png";
    m_countDown.progressImgPath = "images/common/time10.png";
    m_countDown.countDownFormat = "SS";
    connect(&m_countDown, &VariableCountDown::endCountDown, this, &WordStudyPage::timeOver);
    // Any right letter group sets the count back, so the penalty in spell() needs three misses in
    // a row.
    connect(&m_blankQuestion, &SpellingQuestion::CorrectAnswerComplete, this, [this] { m_wrongCount = 0; });
    connect(&m_blankQuestion, &SpellingQuestion::WrongAnswerComplete, this, [this] { spell(false); });
    connect(&m_blankQuestion, &SpellingQuestion::AllCorrectComplete, this, [this] { spell(true); });
}

void WordStudyPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = WordPass(*history).questionCount;
    // With 10 words and, say, 5 points for each of the two steps, the maximum is 10 * (5 + 5) * 2
    // = 200.
    history->setQuestions(count, count * (m_settings.wordPlusKXPoint + m_settings.spellPlusKXPoint) * 2);
}

std::optional<SPGInformation> WordStudyPage::information() const
{
    if (!Const::isMiddle())
        return SPGInformation{.mainText = "이번 학습은 단어의 뜻과 철자를 익히는 학습단계입니다.",
            .subText = "잘 보고 정답을 고르세요.",
            .soundUrl = directionPath(direction())};
    return SPGInformation{.mainText = "Let’s Start Vocab. Spell-Out.",
        .subText = "This section is to know the definition and the spelling of the words.\n"
                   "Look carefully and complete the answer.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs WordStudyPage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void WordStudyPage::startStudy(int)
{
    findPlace();
    wordInit();
}

void WordStudyPage::endStudy(EndStudyEvent &)
{
    // Stops the clock and blocks input, so neither a time-out nor a late key scores after the end.
    m_countDown.countDownPause();
    setBlocked(true);
}

/// Words with a record come first and are not studied again, unless all have one.
void WordStudyPage::findPlace()
{
    // Gives null unless this learner has an answer to the word, and so serves as the test for the
    // partition as well.
    const auto record = [this](const WordEntity &word) {
        const auto question = learningStepHistory()->getStepQuestion(word.englishWord);
        return question ? question->getUserAnswer(userId()) : nullptr;
    };
    m_wordArray = getSelectWordList();
    m_yesWord.clear();
    m_noWord.clear();
    // With records for b and d, the words a, b, c, d become b, d, a, c and study starts at index
    // 2. If all have one it starts at 0, and the loop below leaves both lists empty.
    const auto first = std::stable_partition(m_wordArray.begin(), m_wordArray.end(), record);
    m_currentStudyIndex = first == m_wordArray.end() ? 0 : int(first - m_wordArray.begin());
    for (const WordEntity &word : m_wordArray.first(m_currentStudyIndex))
        (record(word)->correct == "T" ? m_yesWord : m_noWord).append(word);
}

void WordStudyPage::wordInit()
{
    m_turn.next();
    // False on the last word alone: with 5 words, index 4 gives 5 < 5. turnToSpelling() lifts it
    // once the meaning is found.
    m_canSkip = m_currentStudyIndex + 1 < wordCount();
    m_spellingCard.show(Card::Back);
    setBlocked(false);
    nextStudy();
}

void WordStudyPage::nextStudy()
{
    // An empty word list goes straight to the result.
    if (m_currentStudyIndex < wordCount())
        initWordMeanStudy();
    else
        initStudyResult();
}

void WordStudyPage::initWordMeanStudy()
{
    // Tries, points and the decision about the list belong to one word, so they start afresh here
    // and then run on through its spelling.
    m_wordCheckCount = 0;
    m_wrongWordMeanCount = 0;
    m_tryClickCnt = 0;
    m_isOk = false;
    m_accrue = 0;
    m_retryAccrue = 0;
    Q_EMIT wordChanged();
    setStep(Word);
    autoReset();
    makeWordMeanBtn();
    m_wordCard.show(Card::English);
    m_meaningCard.show(Card::Choices);
    m_sound.play(AppGlobalInfos::getFullPathOfWord(word().mp3FileName), {});
}

void WordStudyPage::makeWordMeanBtn()
{
    const WordEntity answer = word();
    const auto isRight = [&answer](const WordEntity &word) { return isSameText(word.koreaWord, answer.koreaWord); };
    // If all words of the contents share this meaning, no deal could put a wrong one in the
    // pressed slot and the loop below would not end.
    const bool canAvoid = !std::ranges::all_of(LearningManager::current()->currentContents()->wordList(), isRight);
    // the answer is never where the learner has just pressed
    do
        m_choices = dealChoices(answer);
    while (canAvoid && m_currentSelIndex < m_choices.size() && isRight(m_choices.at(m_currentSelIndex)));
    m_found = -1;
    newQuestion();
    Q_EMIT foundChanged();
    Q_EMIT dealt();
}

void WordStudyPage::choose(int slot)
{
    // pressKey() passes on any key less Qt::Key_1, so the range check is what drops keys that
    // stand for no choice.
    if (m_isBlocked || m_step != Word || slot < 0 || slot >= m_choices.size())
        return;
    // Set before answerUpdate(), which places the score by it, and read by the next deal to move
    // the answer elsewhere.
    m_currentSelIndex = slot;
    // another word may mean the same
    if (isSameText(m_choices.at(slot).koreaWord, koreaWord())) {
        answerUpdate(Answer::Yes);
        m_found = slot;
        Q_EMIT foundChanged();
        turnToSpelling();
        return;
    }
    answerUpdate(Answer::No);
    // Raised before wordStudySave(), which lists the word as known only while this count is 0.
    ++m_wordCheckCount;
    wordStudySave();
    // The first two misses deal new choices at once; after the third the penalty does so when it
    // is over.
    if (++m_wrongWordMeanCount == 3)
        wrongPenaltyAction();
    else
        makeWordMeanBtn();
}

void WordStudyPage::initWordSpellStudy()
{
    // The step comes first, because answers and time-outs from here on are scored by it.
    setStep(Spell);
    autoReset();
    setSpellTypeStudyCase();
    m_meaningCard.show(Card::Korean);
    m_spellingCard.show(Card::Spelling);
}

void WordStudyPage::setSpellTypeStudyCase()
{
    m_txtBlankRate = 0;
    askSpelling();
}

void WordStudyPage::askSpelling()
{
    newQuestion();
    m_isTyping = m_studyCase == "Typing";
    // Raised even when the blank rate is unchanged, so a view that follows the number sees a new
    // round after a miss.
    if (m_isTyping)
        ++m_typingRound;
    Q_EMIT typingAsked();
    if (!m_isTyping)
        m_blankQuestion.ask(englishWord());
}

/// With letters.
void WordStudyPage::spell(bool isRight)
{
    if (!isRight) {
        // A miss deals the letters of the same question again; the round count stays.
        m_blankQuestion.deal();
        answerUpdate(Answer::No);
        if (++m_wrongCount == 3)
            wrongPenaltyAction();
        return;
    }
    m_wrongCount = 0;
    // The first finished round raises the count to 1 and asks again, the second to 2 and completes
    // the word.
    if (++m_tryClickCnt == RoundsWithLetters) {
        spellingDone();
        return;
    }
    playEffect(DefaultEffectEnum::ANSWER);
    Q_EMIT roundDone();
    askSpelling();
}

void WordStudyPage::typed(bool isRight)
{
    if (m_isBlocked || m_step != Spell || !m_isTyping)
        return;
    if (!isRight) {
        answerUpdate(Answer::No);
        ++m_wordCheckCount;
        wordStudySave();
        // A first miss asks again at the same blank rate, a second one brings the penalty.
        if (++m_wrongShadowCount == 2)
            wrongPenaltyAction();
        else
            askSpelling();
        return;
    }
    // The rate goes 0, 50, 100, so the word is done with the third right typing.
    if (m_txtBlankRate == 100) {
        spellingDone();
        return;
    }
    m_txtBlankRate += 50;
    askSpelling();
}

void WordStudyPage::spellingDone()
{
    // Scores and records first, while the word at hand is still this one; the index moves on only
    // after the cards begin to turn.
    answerUpdate(Answer::Yes);
    wordStudySave();
    turnToNextWord();
}

bool WordStudyPage::pressKey(int key, const QString &text, bool withControl)
{
    if (m_isBlocked)
        return false;
    if (withControl)
        return true;
    if (m_step == Word) {
        // The key 1 is slot 0 and the key 3 slot 2. The return value depends on the key having
        // text, not on a choice being hit.
        choose(key - Qt::Key_1);
        return !text.isEmpty();
    }
    if (m_step != Spell || m_isTyping || Const::isOpenDictionary)
        return false;
    m_blankQuestion.type(text);
    return !text.isEmpty();
}

void WordStudyPage::turnToSpelling()
{
    m_canSkip = true;
    setBlocked(true);
    m_countDown.countDownPause();
    const auto turnOthers = [this] {
        turn(
            {&m_meaningCard, &m_spellingCard}, [this] { initWordSpellStudy(); }, [this] { setBlocked(false); });
    };
    const auto hideWord = [this] {
        playEffect(DefaultEffectEnum::NEXT_CARD_WORD_STUDY);
        m_wordCard.show(Card::Back);
    };
    // The word card turns first and the other two after it: the word is hidden at 200 ms, spelling
    // begins at 600 ms and input opens at 800 ms.
    turn({&m_wordCard}, hideWord, turnOthers);
}

void WordStudyPage::turnToNextWord()
{
    setBlocked(true);
    m_countDown.countDownPause();
    const auto showNext = [this] {
        // Runs half-way through the turn of the word and meaning cards, so the next word's content
        // comes with their new faces.
        ++m_currentStudyIndex;
        nextStudy();
    };
    const auto turnOthers = [this, showNext] {
        turn({&m_wordCard, &m_meaningCard}, showNext, [this] { setBlocked(false); });
    };
    const auto hideSpelling = [this] {
        playEffect(DefaultEffectEnum::NEXT_CARD_WORD_STUDY);
        m_spellingCard.show(Card::Back);
    };
    m_turn.later(
        AfterSpellingMs, [this, hideSpelling, turnOthers] { turn({&m_spellingCard}, hideSpelling, turnOthers); });
}

void WordStudyPage::turn(const QList<Card *> &cards, Clock::Call half, Clock::Call end)
{
    for (Card *card : cards)
        card->turn();
    // Both calls are set at once, counted from now: the faces change at 200 ms and the turn ends
    // at 400 ms. Callers chain turns by starting the next one in the end call.
    m_turn.later(Card::TurnMs / 2, std::move(half));
    m_turn.later(Card::TurnMs, std::move(end));
}

/// Turns the question away for a while, so that nobody passes by trying.
void WordStudyPage::wrongPenaltyAction()
{
    setBlocked(true);
    m_countDown.countDownPause();
    // The counts start again, so the learner gets the full number of tries after the penalty.
    m_wrongCount = 0;
    m_wrongWordMeanCount = 0;
    m_wrongShadowCount = 0;
    const auto show = [this] {
        // While spelling, the word card turns to show the hint and the penalty covers the spelling
        // card. The penalty stands for two seconds after the turn, then wrongPenaltyReplay() turns
        // back.
        if (m_step == Spell) {
            m_wordCard.show(Card::EnglishHint);
            m_spellingCard.show(Card::Penalty);
        } else {
            m_meaningCard.show(Card::Penalty);
        }
    };
    turn({m_step == Spell ? &m_wordCard : &m_meaningCard}, show,
        [this] { m_turn.later(PenaltyMs, [this] { wrongPenaltyReplay(); }); });
}

void WordStudyPage::wrongPenaltyReplay()
{
    const auto ask = [this] {
        if (m_step == Spell) {
            m_wordCard.show(Card::Back);
            m_spellingCard.show(Card::Spelling);
            // Asks again without going through setSpellTypeStudyCase(), so the blank rate reached
            // before the penalty is kept.
            askSpelling();
        } else {
            m_meaningCard.show(Card::Choices);
            makeWordMeanBtn();
        }
    };
    const auto goOn = [this] {
        setBlocked(false);
        // The clock goes on from where the penalty paused it; without a limit there is none to
        // resume.
        if (m_countDown.limitTime != VariableCountDown1::Unlimited)
            m_countDown.countDownResome();
    };
    turn(m_step == Spell ? QList{&m_wordCard, &m_spellingCard} : QList{&m_meaningCard}, ask, goOn);
}

void WordStudyPage::autoReset()
{
    m_countDown.limitTime = m_rememberLimitTime;
    m_countDown.setCountDownVal(m_rememberLimitTime);
    // Without a limit the flag is false.
    m_countDown.reSet(m_rememberLimitTime != VariableCountDown1::Unlimited);
}

void WordStudyPage::timeOver()
{
    // Scored before anything is reset. While the meaning is asked the same choices stay and the
    // clock starts over; spelling goes back to its first round.
    answerUpdate(Answer::Time);
    autoReset();
    if (m_step != Spell)
        return;
    m_tryClickCnt = 0;
    setSpellTypeStudyCase();
}

void WordStudyPage::previousWord()
{
    if (!canGoBack())
        return;
    click();
    --m_currentStudyIndex;
    wordInit();
}

void WordStudyPage::nextWord()
{
    if (!canGoOn())
        return;
    click();
    // A word passed over without a decision counts as unknown, while one that is already listed
    // keeps its place.
    if (!yesWords().contains(englishWord()) && !noWords().contains(englishWord()))
        list(false);
    // A record with 0 points marks the word as gone through, so findPlace() puts it among the
    // finished ones on return.
    if (!learningStepHistory()->getStepQuestion(englishWord()))
        createUserAnswer(0, 0);
    ++m_currentStudyIndex;
    wordInit();
}

bool WordStudyPage::canGoBack() const
{
    return canMove() && m_currentStudyIndex > 0;
}

/// Who comes to the last word by passing over others has to answer it.
bool WordStudyPage::canGoOn() const
{
    return canMove() && m_canSkip;
}

bool WordStudyPage::canMove() const
{
    return m_settings.usefulnessWordIndexControl && !m_isBlocked && m_step != Result;
}

bool WordStudyPage::studyCaseControl() const
{
    return m_settings.studyCaseControl && Const::machineEnum != MachineEnums::MOBILE;
}

void WordStudyPage::setStudyCase(const QString &studyCase)
{
    if (m_isBlocked || !studyCaseControl())
        return;
    m_studyCase = studyCase;
    // Before the spelling the choice is just remembered for askSpelling(). During it, the word is
    // asked anew in the other way with a full clock.
    if (m_step != Spell)
        return;
    autoReset();
    setSpellTypeStudyCase();
}

void WordStudyPage::answerUpdate(Answer answer)
{
    const bool isWord = m_step == Word;
    int base = m_settings.timeMinusKXPoint;
    int retry = m_settings.timeRetryMinusKXPoint;
    DefaultEffectEnum effect = DefaultEffectEnum::TIME_OVER;
    if (answer == Answer::Yes) {
        base = isWord ? m_settings.wordPlusKXPoint : m_settings.spellPlusKXPoint;
        retry = isWord ? m_settings.wordRetryPlusKXPoint : m_settings.spellRetryPlusKXPoint;
        effect = DefaultEffectEnum::ANSWER;
    } else if (answer == Answer::No) {
        base = isWord ? m_settings.wordMinusKXPoint : m_settings.spellMinusKXPoint;
        retry = isWord ? m_settings.wordRetryMinusKXPoint : m_settings.spellRetryMinusKXPoint;
        effect = DefaultEffectEnum::WRONG;
    }
    // Both sums run side by side on every answer; m_isRetry merely decides which of the two values
    // is shown.
    m_accrue += base;
    m_retryAccrue += retry;
    playEffect(effect);
    // The score appears over the pressed choice: slot 2 gives x = 95 + 210 * 2 = 515.
    const QPoint place = isWord ? QPoint(95 + 210 * m_currentSelIndex, 320) : QPoint(716, 493);
    Q_EMIT scored(place.x(), place.y(), m_isRetry ? retry : base, answer != Answer::Yes);
    // The meaning alone records nothing. The spelled word brings in the sum of both steps, where a
    // total of -3 is stored as 0.
    if (answer == Answer::Yes && !isWord)
        createUserAnswer(std::max(0, m_accrue), std::max(0, m_retryAccrue));
}

void WordStudyPage::createUserAnswer(int basePoints, int retryPoints)
{
    const auto &history = learningStepHistory();
    auto question = history->getStepQuestion(englishWord());
    if (!question)
        question = history->createStepQuestion(englishWord());
    question->qText = englishWord();
    // A repeated word adds its answer to the question it already has. Only base points of exactly
    // 10 make a "T", so a word passed over with 0 gets an "F".
    question->addUserAnswer(history->createUserAnswer({.points = basePoints,
        .retryPoints = retryPoints,
        .userId = userId(),
        .correct = basePoints == PointsOfKnownWord ? "T" : "F"}));
    history->addStepQuestion(question);
    invokeProcess();
}

/// The first mistake or the spelled word decides.
void WordStudyPage::wordStudySave()
{
    // exchange() returns the old flag, so just the first call for a word lists it: as unknown
    // after a counted miss, as known if it was spelled without one.
    if (!std::exchange(m_isOk, true))
        list(m_wordCheckCount == 0);
}

void WordStudyPage::list(bool isKnown)
{
    const WordEntity listed = word();
    // Taken out of both lists first, so a word studied again changes sides instead of standing in
    // both or twice.
    for (QList<WordEntity> *words : {&m_yesWord, &m_noWord})
        words->removeIf([&listed](const WordEntity &other) { return other.englishWord == listed.englishWord; });
    (isKnown ? m_yesWord : m_noWord).append(listed);
}

void WordStudyPage::initStudyResult()
{
    m_turn.next();
    m_countDown.countDownPause();
    m_sound.stop();
    // Stays set for later rounds, whose scores are then shown with the retry values.
    m_isRetry = true;
    newQuestion();
    // The result can come up half-way through a turn of the cards, so it opens the input itself
    // and doesn't rely on the end of that turn.
    setBlocked(false);
    setStep(Result);
    showSplash(m_turn);
    traceLog(stepCode() + " : 학습종료");
}

void WordStudyPage::studyUnknownWords()
{
    if (!isResult())
        return;
    click();
    if (m_noWord.isEmpty()) {
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::WARNING_MODE, "단어를 전부 외우셨습니다.");
        return;
    }
    // The unknown words become the new round and their list is emptied, to be filled by this
    // round's answers. The known ones stay listed, so the result adds up over the rounds.
    m_wordArray = std::exchange(m_noWord, {});
    m_currentStudyIndex = 0;
    wordInit();
}

void WordStudyPage::studyAllWords()
{
    if (!isResult())
        return;
    click();
    // Unlike the round of unknown words, this one takes the whole selection and forgets both
    // lists.
    m_wordArray = getSelectWordList();
    m_yesWord.clear();
    m_noWord.clear();
    m_currentStudyIndex = 0;
    wordInit();
}

void WordStudyPage::nextStage()
{
    if (!isResult())
        return;
    click();
    invokeEndStudy();
}

QStringList WordStudyPage::choices() const
{
    QStringList meanings;
    for (const WordEntity &choice : m_choices)
        meanings.append(choice.koreaWord);
    return meanings;
}

void WordStudyPage::setStep(Step step)
{
    m_step = step;
    Q_EMIT stepChanged();
}

void WordStudyPage::setBlocked(bool isBlocked)
{
    m_isBlocked = isBlocked;
    // The letter question takes answers on its own, so it has to be shut and opened together with
    // the page.
    m_blankQuestion.setAnswerable(!isBlocked);
    Q_EMIT blockedChanged();
}

} // namespace wordstudy
