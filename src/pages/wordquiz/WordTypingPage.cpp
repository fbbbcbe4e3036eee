/*
 * Has a word typed until three tries were right, then records it and moves on. ask() opens the
 * word, QML reports each complete try to typed(), and goOn() leads to the next word or to end(),
 * which also scores words left without an answer. m_passes sets the share of blanks, and
 * m_doneCount says how many words from the front of m_words are listed. The ticks on that list
 * feed saveVoca().
 */
#include "pages/wordquiz/WordTypingPage.h"

#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "study/WordNote.h"

namespace wordquiz
{

namespace
{

constexpr int PassesOfWord = 3;
constexpr int HintMs = 500;
constexpr int BeforeWordMs = 500;
constexpr int BeforeLeavingMs = 1000;
constexpr int PointsOfUntypedWord = 5;

} // namespace

WordTypingPage::WordTypingPage(const WordGameSettings &settings)
    : WordGamePage(settings,
        {"Let’s Start Vocab. Typing",
            "Look at the Korean and type English words.\n"
            " Full shadow, partial shadow and full blank typing will be given.",
            "Vocab_typing.mp3"})
{
}

void WordTypingPage::begin(const QList<WordEntity> &words, int index)
{
    m_doneCount = index;
    m_tickedWords.clear();
    m_newlyTicked.clear();
    m_isCheckAll = false;
    WordGamePage::begin(words, index);
    // Signalled after the base has set m_words, since doneWords() takes the first m_doneCount of
    // them.
    Q_EMIT listed();
    Q_EMIT ticked();
}

void WordTypingPage::ask()
{
    close();
    m_passes = 0;
    m_isOpen = true;
    newQuestion();
    Q_EMIT asked();
    Q_EMIT changed();
    askTyping();
    hearWord();
    // For the first second the word can't be left: canGoBack() and canGoOn() wait for this flag,
    // which close() takes back.
    m_turn.later(BeforeLeavingMs, [this] {
        m_hasSounded = true;
        Q_EMIT changed();
    });
}

void WordTypingPage::close()
{
    m_hasSounded = false;
    showHint(false);
    WordGamePage::close();
}

void WordTypingPage::askTyping()
{
    // The blank rate may be the same as before, as after a wrong try; the raised counter still
    // tells QML to begin anew.
    ++m_typingRound;
    Q_EMIT typingAsked();
}

void WordTypingPage::typed(bool isRight)
{
    if (!m_isOpen)
        return;
    // A wrong try is recorded and scored, but the word stays open and m_passes stays as it was, so
    // the same blank rate comes again.
    if (!isRight) {
        record(word(), m_settings.wrongKXPoint, false);
        invokeProcess();
        judge(false);
        askTyping();
        return;
    }
    ++m_passes;
    // Passes 0, 1 and 2 stand for 0, 50 and 100 percent blanks. The third right try raises the
    // count to 3 and falls through to the record.
    if (m_passes < PassesOfWord) {
        playEffect(DefaultEffectEnum::ANSWER);
        askTyping();
        return;
    }
    // Shuts the word before it is recorded, so nothing typed during the pause counts.
    close();
    record(word(), m_settings.correctKXPoint, true);
    invokeProcess();
    judge(true);
    m_turn.later(BeforeWordMs, [this] { goOn(); });
}

void WordTypingPage::typedWrongLetter()
{
    if (!m_isOpen)
        return;
    showHint(true);
    // The hint has a turn of its own, so hiding it doesn't disturb the sound and delays on m_turn.
    m_hint.later(HintMs, [this] { showHint(false); });
}

void WordTypingPage::showHint(bool isShown)
{
    m_hint.next();
    m_isHintShown = isShown;
    Q_EMIT changed();
}

void WordTypingPage::previousWord()
{
    if (!canGoBack())
        return;
    click();
    --m_index;
    ask();
}

void WordTypingPage::nextWord()
{
    if (!canGoOn())
        return;
    click();
    // The last word is left to end(), which goOn() calls for it.
    if (number() < wordCount()) {
        record(word(), m_settings.correctKXPoint, false);
        invokeProcess();
    }
    goOn();
}

void WordTypingPage::goOn()
{
    // Going back must not shorten the list: with 5 words done, finishing word 2 again keeps 5.
    m_doneCount = std::max(m_doneCount, number());
    Q_EMIT listed();
    if (number() == wordCount()) {
        end();
        return;
    }
    ++m_index;
    ask();
}

/// Words that were never typed earn a bonus.
void WordTypingPage::end()
{
    for (const WordEntity &word : std::as_const(m_words)) {
        if (!learningStepHistory()->isDoneQuest(word.englishWord))
            record(word, PointsOfUntypedWord, true);
    }
    invokeProcess();
    finish();
}

void WordTypingPage::toggle(const QString &word)
{
    click();
    // removeOne() tells whether the word was ticked; if it wasn't, this is a new tick.
    if (m_tickedWords.removeOne(word)) {
        m_newlyTicked.removeOne(word);
    } else {
        m_tickedWords.append(word);
        m_newlyTicked.append(word);
    }
    m_isCheckAll = m_tickedWords.size() == m_doneCount;
    Q_EMIT ticked();
}

void WordTypingPage::toggleAll()
{
    click();
    m_isCheckAll = !m_isCheckAll;
    m_tickedWords = m_newlyTicked = m_isCheckAll ? doneWords() : QStringList();
    Q_EMIT ticked();
}

void WordTypingPage::saveVoca()
{
    if (AppGlobalInfos::getInstance().currentUser()->userType != UserTypeEnum::Student) {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(
            Popup::Owner::LearningArea, EnumPopupMode::NOMAL_MODE, "알림", "학생들만 사용할 수 있는 기능 입니다.");
        return;
    }
    // Words ticked since the last saving go first. After saving A and B, ticking C saves C alone;
    // saving once more without a new tick takes A, B and C.
    const QStringList chosen = m_newlyTicked.isEmpty() ? m_tickedWords : m_newlyTicked;
    m_newlyTicked.clear();
    QList<WordEntity> words = m_words.first(m_doneCount);
    words.removeIf([&chosen](const WordEntity &word) { return !chosen.contains(word.englishWord); });
    noteWords(words);
}

QStringList WordTypingPage::doneMeanings() const
{
    QStringList meanings;
    for (const WordEntity &word : m_words.first(m_doneCount))
        meanings.append(word.koreaWord);
    return meanings;
}

} // namespace wordquiz
