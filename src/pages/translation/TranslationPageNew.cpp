#include "pages/translation/TranslationPageNew.h"

#include "foundation/AsTyped.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"
#include "study/Splash.h"

#include <algorithm>

namespace translation
{

namespace
{

constexpr int Hints = 5;

/// Nothing can be typed meanwhile.
void tell(DefaultEffectEnum effect, const QString &text)
{
    playEffect(effect);
    NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::NOMAL_MODE, text, {}, {}, false, true);
}

} // namespace

TranslationPageNew::TranslationPageNew(const TypingSettings &settings)
    : SentencePage(settings.isHomework)
    , typingMatch(settings.typingMatch)
    , typingLength(settings.typingLength)
{
}

int TranslationPageNew::hints() const
{
    return Hints - m_usedHints;
}

/// Also the signs of the translation itself, or its words could not be typed.
QRegularExpression TranslationPageNew::typable() const
{
    const QString signs = sentences().isEmpty() ? QString() : typedLetters(current().korean());
    return QRegularExpression("[ㄱ-힣a-zA-Z0-9 ~!@/#:;$%()?,.\"'" + signs + "]*");
}

void TranslationPageNew::begin()
{
    m_passes = 0;
    m_usedHints = 0;
    m_isHintShown = false;
    empty();
    pauseStudy();
    EffectPlayer::instance().afterEffects(m_turn.owner(), [this] {
        if (!isPlaying()) // the learner may have asked for it
            play();
    });
}

void TranslationPageNew::empty()
{
    m_text.clear();
    m_typed = {};
    newQuestion();
    Q_EMIT emptied();
    Q_EMIT typedChanged();
}

void TranslationPageNew::type(const QString &text)
{
    if (text == m_text)
        return;
    m_text = text;
    m_typed = TypedTranslation(current().korean(), text);
    m_isHintShown = false;
    Q_EMIT typedChanged();
}

void TranslationPageNew::correctCheck()
{
    if (m_typed.match() < typingMatch || m_typed.length() < typingLength)
        return tell(DefaultEffectEnum::WRONG_NOTICE, "올바른 해석이 아닙니다.");
    playEffect(DefaultEffectEnum::ANSWER);
    if (++m_passes < typingRepeat) {
        empty();
    } else {
        const TypedTranslation::Grade grade = m_typed.grade();
        save(grade.points, "T");
        Q_EMIT graded(grade.picture, grade.points);
        goOn();
    }
}

void TranslationPageNew::passOver()
{
    save(0, "F");
}

void TranslationPageNew::save(int points, const QString &correct)
{
    record(points, correct, m_text.isEmpty() ? "-" : m_text, m_usedHints);
}

void TranslationPageNew::takeHint()
{
    if (m_isHintShown)
        return;
    if (hints() == 0)
        return tell(DefaultEffectEnum::CLICK, "힌트를 모두 사용하셨습니다.");
    m_isHintShown = true;
    ++m_usedHints;
    Q_EMIT typedChanged();
}

/// A sentence that comes twice is listed once.
void TranslationPageNew::list(Sentence &sentence, const QString &typed)
{
    const bool isListed = std::ranges::any_of(
        sentences(), [&](const Sentence *one) { return one->isListed() && one->english() == sentence.english(); });
    if (!isListed)
        sentence.list(typed);
}

void TranslationPageNew::finish()
{
    SentencePage::finish();
    showSplash(m_turn);
}

} // namespace translation
