/*
 * Fits the try page to dictation, composition, or both in a row. When both are wanted, positions
 * run through the sentences twice, first for dictation and then for composition, and the kind
 * follows from the position alone. A homework pauses between the halves: finished() shows the pass
 * page and goes on behind it, and leavePassPage() hides it again.
 */
#include "pages/dictation/DictationComposition2Page.h"

#include "controls/Look.h"
#include "foundation/AppDirInfoExtend.h"
#include "records/LearningManager.h"

namespace dictation
{

namespace
{

constexpr int BeforeCompositionMs = 2000;
constexpr int PassPageMs = 3000;

const ContentsEntity &contents()
{
    // Neither pointer is tested, so current contents have to be loaded before this is called.
    return *LearningManager::current()->currentContents()->contentsEntity();
}

bool isWritingStudy()
{
    return contents().studyType == StudyTypeEnum::WritingStudy;
}

} // namespace

DictationComposition2Page::DictationComposition2Page(const TrySettings &settings, DictationCompositionTypeEnums type)
    : TryPage(AnswerRules(), settings, "dictation/chat")
    , m_type(type)
{
}

TryPage::Notice DictationComposition2Page::notice() const
{
    if (isAll())
        return {"새받아쓰기작문", "새받아쓰기작문_sound"};
    const QString name = m_type == DictationCompositionTypeEnums::Dictation ? "Dictation_" : "Composition_";
    return {name, name + "sound"};
}

void DictationComposition2Page::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    TryPage::setLearningStepHistory(history);
    // One pass is multiplied by the number of repeats: 10 questions and a repeat of 3 make 30.
    history->totalQuestCount *= settings().repeat;
}

void DictationComposition2Page::runCommand(SPGCommand &command)
{
    TryPage::runCommand(command);
    m_board.runCommand(command);
}

bool DictationComposition2Page::isDictation() const
{
    // With 5 sentences, positions 0 to 4 are dictation and 5 to 9 composition.
    return isAll() ? position() < sentenceCount() : m_type == DictationCompositionTypeEnums::Dictation;
}

QString DictationComposition2Page::subTitle() const
{
    if (isWritingStudy())
        return QStringLiteral("작문 %1문장").arg(count());
    return message(isDictation() ? "받아쓰기_sutTitle" : "작문_sutTitle", {QString::number(sentenceCount())});
}

QString DictationComposition2Page::retryText() const
{
    if (isAll())
        return Look::text("전체 다시 쓰기", "Write all again");
    return m_type == DictationCompositionTypeEnums::Dictation ? Look::text("다시 받아쓰기", "Write again")
                                                              : Look::text("다시 작문하기", "Compose again");
}

QString DictationComposition2Page::grammarPicture()
{
    return isWritingStudy()
        ? AppDirInfoExtend::instance().getFullPathOfSentence(contents().makeGrammarImgPath() + ".jpg")
        : QString();
}

/// What belongs to the pass at hand.
void DictationComposition2Page::sayPast(int position)
{
    // Composition starts from an empty chat, so the dictation half is left out. With 5 sentences,
    // position 7 says sentences 0 and 1 again, while position 3 says 0 to 2.
    for (int i = isAll() && position >= sentenceCount() ? sentenceCount() : 0; i < position; ++i) {
        const int sentence = i % sentenceCount();
        chat()->say(questionOf(sentence));
        sayEnglish(sentence);
    }
}

void DictationComposition2Page::beginPass(int position)
{
    chat()->clear();
    startPass(position);
}

int DictationComposition2Page::takeFinish()
{
    // Retry points count only in a retry of what is already done. Otherwise the normal points are
    // taken, cut to a whole number.
    return isRetry() && isDone() ? oneTry().retryKXPoint : int(oneTry().kxPoint);
}

void DictationComposition2Page::finished()
{
    // Only the last dictation of a homework that has both kinds takes the longer way below.
    if (!isHomework() || !isLastDictation()) {
        TryPage::finished();
        return;
    }
    setPassPageShown(true);
    // The pass page is already up when the chat is emptied and the study goes on. It is not hidden
    // here; that waits for the learner.
    later(BeforeCompositionMs, [this] {
        chat()->clear();
        recordFinished();
        goOn();
    });
}

void DictationComposition2Page::showAnswer()
{
    recordFinished();
    sayEnglish(index());
    // Asked before goOn(), while the position is still that of the sentence just answered. The
    // line parts dictation from composition in the chat.
    if (isLastDictation())
        chat()->say({.isLine = true});
    goOn();
}

void DictationComposition2Page::leavePassPage()
{
    // Runs on a turn of its own, apart from the delay in finished().
    m_passPage.later(PassPageMs, [this] { setPassPageShown(false); });
}

void DictationComposition2Page::setPassPageShown(bool isShown)
{
    m_isPassPageShown = isShown;
    Q_EMIT passPageChanged();
}

} // namespace dictation
