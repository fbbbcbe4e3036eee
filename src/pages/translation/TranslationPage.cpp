/*
 * Lets the learner pick the translation of each sentence and turns the picks into points and a
 * mark. begin() resets the score of a sentence, and deal() puts up choices and plays the sound.
 * choose() then deals again after a wrong pick, or records and moves on after a right one. Points,
 * mark and first pick must outlast repeated deals, so they are reset in begin() and not in deal().
 */
#include "pages/translation/TranslationPage.h"

#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "pages/translation/TranslationChoices.h"

namespace translation
{

namespace
{

constexpr int RestMs = 20'000;
constexpr int WrongMs = 1000;
constexpr int NextMs = 1200;
constexpr int SilentEndMs = 1500; ///< where no sound separates the last answer from the end
constexpr int RetryPoints = 5;

QString direction()
{
    return Const::isMiddle() ? "Translation.mp3" : "translation.mp3";
}

} // namespace

TranslationPage::TranslationPage(const TranslationSettings &settings)
    : SentencePage(settings.isHomework)
    , m_settings(settings)
    , m_reminder(RestMs)
{
}

std::optional<SPGInformation> TranslationPage::information() const
{
    return Const::isMiddle() ? SPGInformation{.mainText = "Let’s start Translation.",
               .subText = "Read the sentence and select corresponding translation.",
               .soundUrl = directionPath(direction())}
                             : SPGInformation{.mainText = "해석학습을 시작합니다.",
                                 .subText = "문장을 읽고 올바른 해석을 고르세요.",
                                 .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs TranslationPage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void TranslationPage::endStudy(EndStudyEvent &event)
{
    m_reminder.stop();
    SentencePage::endStudy(event);
}

void TranslationPage::begin()
{
    m_points = m_settings.rightPoints;
    m_firstPick.clear();
    m_mark = "N";
    m_reminder.start();
    deal();
}

void TranslationPage::deal()
{
    // Cleared before the choices are replaced, since isRight() uses it as an index into them.
    m_picked = -1;
    KXTextList lines;
    for (const Sentence *sentence : sentences())
        lines.append(sentence->line.text);
    m_choices = TranslationChoices(*current().line.text, lines).deal(current().english().endsWith('?'));
    newQuestion();
    // While the sound plays isChoosing() is false, so picks count only after it ends; without
    // sound they count at once.
    play();
}

void TranslationPage::choose(int choice)
{
    if (!isChoosing())
        return;
    m_picked = choice;
    // Only the first pick sets the mark: wrong, then right, is still recorded as "F".
    if (m_firstPick.isEmpty()) {
        m_firstPick = m_choices.at(choice);
        m_mark = isRight() ? "T" : "F";
    }
    Q_EMIT changed();
    EffectPlayer::instance().play(isRight() ? DefaultEffectEnum::ANSWER : DefaultEffectEnum::WRONG);
    if (!isRight()) {
        // The value is added, so a negative one lowers the score: 10 with -3 for each of two wrong
        // picks leaves 4.
        const int loss = isDone() ? 0 : m_settings.wrongPoints;
        m_points += loss;
        Q_EMIT earned(loss, true);
        m_turn.later(WrongMs, [this] { deal(); });
        return;
    }
    // Asked before passOver() records the answer, after which the sentence would count as done.
    if (isDone())
        m_points = RetryPoints;
    if (m_points > 0)
        Q_EMIT earned(m_points, false);
    passOver();
    if (isLast() && hasSound())
        goOn();
    else
        m_turn.later(isLast() ? SilentEndMs : NextMs, [this] { goOn(); });
}

// Also runs when the learner skips ahead; before any pick the mark is "N" and the text empty.
void TranslationPage::passOver()
{
    record(m_points, m_mark, m_firstPick);
}

void TranslationPage::finish()
{
    m_reminder.stop();
    SentencePage::finish();
    SPGCommand complete(SPGCommandEnums::CompleteAnimation);
    invokeCommand(complete);
}

} // namespace translation
