/*
 * Runs a try page whose sentences are dictated, composed or mixed. For a mix, beginPass() keeps
 * the position and starts m_game; its result comes back to the handler in the constructor, which
 * shares out the sentences, hides the game and starts the pass. chooseKind() then takes from the
 * shared counts. With a single kind, the game is skipped and the pass starts at once.
 */
#include "pages/dictation/DictationCompositionPage.h"

#include "foundation/Chance.h"
#include "foundation/Const.h"
#include "pages/dictation/RatioTable.h"

namespace dictation
{

DictationCompositionPage::DictationCompositionPage(const TrySettings &settings, DCStudyKindEnums dcStudyKind)
    : TryPage(AnswerRules{.isHintInChat = false}, settings, "dictation")
    , m_dcStudyKind(dcStudyKind)
    , m_game(Const::isMiddle() ? DCConfigModeEnums::Ladder : DCConfigModeEnums::Roulette)
{
    connect(&m_game, &DCConfig::selectedIndex, this, [this](int ratioIndex) {
        // The counts have to be there before startPass(), since chooseKind() deals from them.
        // Bonuses and pass both use the position that beginPass() kept while the game ran.
        shareOut(ratioIndex);
        setPlaying(false);
        oweBonuses(m_passPosition);
        startPass(m_passPosition);
    });
}

void DictationCompositionPage::setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity)
{
    TryPage::setStudyStepEntity(entity);
    // Overrides the kind given to the constructor: without Korean text there is nothing to compose
    // from.
    if (entity && !entity->haveaKrText)
        m_dcStudyKind = DCStudyKindEnums::OnlyDictation;
}

void DictationCompositionPage::endStudy(EndStudyEvent &event)
{
    TryPage::endStudy(event);
    // Forgets a game under way, so that its result cannot start a pass after the end.
    m_game.rouletteSpinSoundStop();
}

TryPage::Notice DictationCompositionPage::notice() const
{
    switch (m_dcStudyKind) {
    case DCStudyKindEnums::OnlyDictation:
        return {"Dictation_", "Dictation_sound"};
    case DCStudyKindEnums::OnlyComposition:
        return {"Composition_", "Composition_sound"};
    case DCStudyKindEnums::DicNComp:
        break;
    }
    return {"받아쓰기작문", "받아쓰기작문_sound"};
}

QString DictationCompositionPage::subTitle() const
{
    if (m_dcStudyKind != DCStudyKindEnums::DicNComp)
        return m_dcStudyKind == DCStudyKindEnums::OnlyDictation ? "받아쓰기" : "작문";
    // Until the first game is won there is no ratio to tell.
    if (m_ratioIndex < 0)
        return {};
    if (m_ratioIndex == RatioTable::OneKind)
        return message("선택된문장");
    // Worked out from the table again, because m_dictations shrinks as sentences are dealt.
    const int dictations = RatioTable::dictationCount(m_ratioIndex, count());
    return message("선택된문장수", {QString::number(dictations), QString::number(count() - dictations)});
}

void DictationCompositionPage::beginPass(int position)
{
    if (m_dcStudyKind != DCStudyKindEnums::DicNComp) {
        startPass(position);
        return;
    }
    leaveSentence();
    m_passPosition = position;
    m_game.playGame(count());
    setPlaying(true);
}

void DictationCompositionPage::shareOut(int ratioIndex)
{
    m_ratioIndex = ratioIndex;
    // One kind for all, by the toss of a coin: 8 sentences give 0 or 8 dictations, and the
    // compositions are the rest.
    m_dictations = ratioIndex == RatioTable::OneKind ? Chance::below(2) * count()
                                                     : RatioTable::dictationCount(ratioIndex, count());
    m_compositions = count() - m_dictations;
}

void DictationCompositionPage::chooseKind()
{
    if (m_dcStudyKind != DCStudyKindEnums::DicNComp) {
        m_isDictation = m_dcStudyKind == DCStudyKindEnums::OnlyDictation;
        return;
    }
    // Tosses a coin while both kinds are left, then deals out the remaining one. With 2 dictations
    // and 1 composition, a composition first leaves dictation for the other two.
    m_isDictation = m_compositions <= 0 || (m_dictations > 0 && Chance::below(2) == 0);
    // With one kind for all, the counts stay as they are: one of them is 0, so the same kind comes
    // out for each sentence.
    if (m_ratioIndex != RatioTable::OneKind)
        --(m_isDictation ? m_dictations : m_compositions);
}

void DictationCompositionPage::sayPast(int position)
{
    for (int i = 0; i < position; ++i) {
        chat()->say(koreanOf(i));
        sayEnglish(i);
    }
}

int DictationCompositionPage::takeFinish()
{
    // A sentence that is already done earns the retry points, whichever way it came up again.
    return isDone() ? oneTry().retryKXPoint : int(oneTry().kxPoint);
}

void DictationCompositionPage::showAnswer()
{
    recordFinished();
    sayAnswer();
    goOn();
}

void DictationCompositionPage::setPlaying(bool isPlaying)
{
    m_isPlaying = isPlaying;
    Q_EMIT playingChanged();
}

} // namespace dictation
