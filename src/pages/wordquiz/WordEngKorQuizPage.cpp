/*
 * Runs a quiz against the clock in passes. begin() lays out a pass, ask() deals the choices and
 * starts the clock, and a pressed slot, typed text or the end of time all meet in correctCheck().
 * That closes the word, marks and records it, and nextStudy() then asks the next word, starts a
 * pass of the wrong ones, or finishes. m_isOpen lets one answer through for each asking; m_index
 * counts in m_words, while the visible list has its own shuffled order.
 */
#include "pages/wordquiz/WordEngKorQuizPage.h"

#include "foundation/AsTyped.h"
#include "foundation/Chance.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"
#include "records/LearningManager.h"
#include "study/LineChoices.h"
#include "study/SelectedWords.h"

#include <numeric>

namespace wordquiz
{

namespace
{

constexpr int Seconds = 5;
constexpr int AlertSeconds = 2;
constexpr int JudgedMs = 500;
constexpr int BeforeQuestionMs = 500;
constexpr int BeforeEndMs = 1000;
constexpr int MostTyped = 20;

} // namespace

WordEngKorQuizPage::WordEngKorQuizPage(const WordGameSettings &settings, WordStudyType wordStudyType)
    : WordGamePage(settings,
        wordStudyType == WordStudyType::engkor
            ? Notice{"Let’s Start Eng-Kor Quiz", "Choose the right words to match English", "Eng-Kor Quiz.mp3"}
            : Notice{"Let’s Start Kor-Eng Quiz", "Choose the right words to match Korean.", "Kor-Eng Quiz.mp3"})
    , m_wordStudyType(wordStudyType)
{
    m_countDown.backGroundImgPath = "images/common/time5bg.png";
    m_countDown.progressImgPath = "images/common/time5.png";
    m_countDown.alertTime = AlertSeconds;
    m_countDown.limitTime = m_countDown.imgDotCount = Seconds;
    m_countDown.setCountDownVal(Seconds);
    // Time running out is an answer without a slot, which correctCheck() takes as wrong.
    connect(&m_countDown, &VariableCountDown1::endCountDown, this, [this] { correctCheck(-1); });
    connect(&m_countDown, &VariableCountDown1::countDownAlert, this, [this] {
        m_isAlerting = true;
        Q_EMIT changed();
    });
}

void WordEngKorQuizPage::begin(const QList<WordEntity> &words, int index)
{
    // Maps rows to words: with {2, 0, 1} the first row shows word 2, and word 0 stands in row 1.
    m_order.resize(words.size());
    std::iota(m_order.begin(), m_order.end(), 0);
    m_order = Chance::shuffled(m_order);
    m_marks = QStringList(words.size());
    m_row = 0;
    m_wrongWords.clear();
    // On resuming, words before index get their marks back from the recorded first answer. Those
    // without a right one join the wrong words, so the pass after this one asks them too.
    for (int i = 0; i < index; ++i) {
        const auto question = learningStepHistory()->getStepQuestion(words.at(i).englishWord);
        const bool isRight = question && question->firstAnswer() && question->firstAnswer()->correct == "T";
        m_marks[i] = isRight ? "O" : "X";
        if (!isRight)
            m_wrongWords.append(words.at(i));
    }
    // The base asks the first word at once, so order, marks and wrong words have to be ready by
    // now. listed() follows because listedWords() reads m_words, which the base has just replaced.
    WordGamePage::begin(words, index);
    Q_EMIT listed();
}

void WordEngKorQuizPage::ask()
{
    // Ends what the former word left running and shuts the gate, so m_isOpen may be set only after
    // it.
    close();
    m_choices = dealChoices(word());
    m_choice = -1;
    m_typed.clear();
    m_isOpen = true;
    newQuestion();
    m_countDown.reSet();
    Q_EMIT typedChanged();
    Q_EMIT asked();
    Q_EMIT changed();
    if (isEngKor())
        hearWord();
}

void WordEngKorQuizPage::close()
{
    m_countDown.countDownPause();
    m_isAlerting = false;
    m_isSolutionShown = false;
    WordGamePage::close();
}

void WordEngKorQuizPage::choose(int slot)
{
    click();
    correctCheck(slot);
}

void WordEngKorQuizPage::enter()
{
    if (!m_isOpen)
        return;
    const QString text = asTyped(m_typed);
    if (text.isEmpty()) {
        NoticePopup::opens(
            Popup::Owner::LearningArea, EnumPopupMode::NOMAL_MODE, {}, "내용을 입력하세요.", {}, false, true);
        return;
    }
    QStringList texts = choices();
    for (QString &choice : texts)
        choice = asTyped(choice);
    // Text that matches no choice gives -1 and is judged wrong, just like a time-out.
    correctCheck(int(texts.indexOf(text)));
}

void WordEngKorQuizPage::correctCheck(int slot)
{
    if (!m_isOpen)
        return;
    // Closing first turns away a second answer, such as a press just before the time is up. It
    // also starts a new turn, so the call to nextStudy() has to be set after it.
    close();
    m_choice = slot;
    // another word may mean the same
    m_isRight = slot >= 0 && isSameText(m_choices.at(slot).koreaWord, koreaWord());
    m_isSolutionShown = !m_isRight;
    // Marks are kept by word, not by row; marks() puts them in the order of the list.
    m_marks[m_index] = m_isRight ? "O" : "X";
    m_row = int(m_order.indexOf(m_index));
    if (!m_isRight)
        m_wrongWords.append(word());
    Q_EMIT changed();
    judge(m_isRight);
    // Without a slot the typed text itself is recorded, or "-" when it is longer than 20
    // characters. A choice is recorded with its slot counted from 0, as in "2. " and its text.
    const QString text = m_typed.size() > MostTyped ? "-" : m_typed;
    record(word(), m_isRight ? m_settings.correctKXPoint : m_settings.wrongKXPoint, m_isRight,
        slot < 0 ? text : QString::number(slot) + ". " + choices().at(slot));
    invokeProcess();
    m_turn.later(JudgedMs, [this] { nextStudy(); });
}

void WordEngKorQuizPage::nextStudy()
{
    m_isSolutionShown = false;
    Q_EMIT changed();
    // number() is m_index + 1, so in a pass of three words index 2 gives 3 and ends the pass.
    if (number() < wordCount()) {
        m_turn.later(BeforeQuestionMs, [this] {
            ++m_index;
            ask();
        });
    } else if (m_wrongWords.isEmpty()) {
        m_turn.later(BeforeEndMs, [this] { finish(); });
    } else {
        // The copy is needed: begin() takes its words by reference and clears m_wrongWords before
        // it uses them.
        const auto askAgain = [this] { begin(QList(m_wrongWords), 0); };
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::MODAL_INFOMATION_MODE,
            QString::number(m_wrongWords.size()) + "문항을 틀렸네요.\n틀린 문항을 다시 풀어 보세요.", {},
            {m_turn.owner(), askAgain});
    }
}

QList<WordEntity> WordEngKorQuizPage::wordsInPlay() const
{
    return LearningManager::current()->currentContents()->wordList();
}

QStringList WordEngKorQuizPage::choices() const
{
    QStringList texts;
    for (const WordEntity &choice : m_choices)
        texts.append(isEngKor() ? choice.koreaWord : choice.englishWord);
    return texts;
}

QString WordEngKorQuizPage::typeable() const
{
    const QString letters = isEngKor() ? "ㄱ-힣" : "a-zA-Z";
    // A character class repeated at will, so the empty text matches too. It joins the letters of
    // the answer's language, digits and some punctuation with what typedLetters() takes from the
    // choices.
    return "[" + letters + "0-9 ~,.'" + typedLetters(choices().join(QString())) + "]*";
}

QStringList WordEngKorQuizPage::listedWords() const
{
    QStringList words;
    for (const int index : m_order)
        words.append(m_words.at(index).englishWord);
    return words;
}

QStringList WordEngKorQuizPage::marks() const
{
    QStringList marks;
    for (const int index : m_order)
        marks.append(m_marks.at(index));
    return marks;
}

} // namespace wordquiz
