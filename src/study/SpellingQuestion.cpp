/*
 * Turns a word into a spelling puzzle: ask() replaces some letters by '_', deal() mixes them with
 * others on buttons, and choose() and type() both end in answer(). The front of m_blanks belongs
 * to the first '_' in m_question, so blanks are filled from left to right and both must shrink
 * together. m_taken keeps all the removed letters, so that a new deal offers the full set again.
 */
#include "study/SpellingQuestion.h"

#include "foundation/Chance.h"

#include <algorithm>

void SpellingQuestion::ask(const QString &englishWord)
{
    m_word = englishWord;
    m_question = englishWord;
    m_blanks.clear();
    qsizetype left = englishWord.size() - englishWord.count(' ');
    qsizetype wanted = std::min<qsizetype>(
        left, englishWord.size() >= m_rules.longWord ? m_rules.blanksOfLong : m_rules.blanksOfShort);
    for (QChar &character : m_question) {
        if (character == ' ')
            continue;
        // `left` counts the letters from this one on. Once it equals `wanted`, each must become a
        // blank or the quota is missed: for "cat" with two blanks, passing over c forces a and t.
        if (wanted > 0 && (left == wanted || Chance::below(10) >= 6)) {
            m_blanks.append(character);
            character = '_';
            --wanted;
        }
        --left;
    }
    m_taken = m_blanks;
    Q_EMIT questionChanged();
    deal();
    if (isComplete())
        Q_EMIT AllCorrectComplete();
}

void SpellingQuestion::deal()
{
    const qsizetype count = m_word.size() >= m_rules.longWord ? m_rules.lettersOfLong : m_rules.lettersOfShort;
    QString letters;
    // Dealt again while the letter needed next lies where the learner pressed last, so pressing
    // the same place twice doesn't solve it.
    do {
        letters = m_taken;
        // Fillers differ from the blanks and from each other, while a letter removed twice stays
        // in twice, giving each blank its button.
        while (letters.size() < count) {
            const QChar other(char16_t('a' + Chance::below(26)));
            if (!letters.contains(other))
                letters.append(other);
        }
        for (qsizetype i = letters.size() - 1; i > 0; --i)
            std::swap(letters[i], letters[Chance::below(int(i) + 1)]);
    } while (
        !isComplete() && m_pressed >= 0 && m_pressed < letters.size() && letters.at(m_pressed) == m_blanks.front());

    // The new buttons are in place before dealt() goes out, so its receivers find them rather than
    // the former ones.
    const QList<SpellingLetter *> former = std::exchange(m_letters, {});
    for (const QChar letter : letters)
        m_letters.append(new SpellingLetter(letter, this));
    Q_EMIT dealt();
    for (SpellingLetter *letter : former)
        letter->deleteLater(); // one of them may just be pressed
}

void SpellingQuestion::choose(SpellingLetter *letter)
{
    if (!m_isAnswerable)
        return;
    // Noted even for a used button, as deal() needs the place; a letter from a former deal gives
    // -1, which deal() ignores.
    m_pressed = m_letters.indexOf(letter);
    if (!isComplete() && !letter->isUsed())
        answer(letter->letter, letter);
}

void SpellingQuestion::type(const QString &text)
{
    if (!m_isAnswerable || isComplete() || text.size() != 1 || !text.front().isPrint())
        return;
    const auto button = std::ranges::find_if(m_letters,
        [&text](const SpellingLetter *letter) { return !letter->isUsed() && letter->letter == text.front(); });
    // A typed letter without a free button is still judged, merely with no button to use up.
    answer(text.front(), button == m_letters.end() ? nullptr : *button);
}

void SpellingQuestion::answer(QChar letter, SpellingLetter *button)
{
    if (letter != m_blanks.front()) {
        // A wrong letter that a later blank needs keeps its button, or the word could not be
        // finished by pressing.
        if (m_rules.usesWrongLetters && button && !m_blanks.contains(letter))
            button->use();
        Q_EMIT WrongAnswerComplete();
        return;
    }
    m_blanks.remove(0, 1);
    m_question.replace(m_question.indexOf('_'), 1, letter);
    if (button)
        button->use();
    Q_EMIT questionChanged();
    Q_EMIT CorrectAnswerComplete();
    if (isComplete())
        Q_EMIT AllCorrectComplete();
}
