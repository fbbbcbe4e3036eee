#include "pages/dictation/SentencePage.h"

#include "foundation/Chance.h"
#include "foundation/Const.h"
#include "media/EffectPlayer.h"
#include "pages/dictation/HasLetters.h"
#include "popups/NoticePopup.h"

#include <algorithm>

namespace dictation
{

namespace
{

constexpr int MostWrongInARow = 3;
constexpr int BlockSeconds = 3;
constexpr double Slowest = 0.8;
constexpr double Fastest = 1.5;

/// The place of the example that a key picks; -1 for other keys. Without Num Lock the digits of the keypad are what
/// else stands on them.
int exampleOf(int key)
{
    static const QList<QList<int>> keys{
        {Qt::Key_1, Qt::Key_End}, {Qt::Key_2, Qt::Key_Down}, {Qt::Key_3, Qt::Key_PageDown}, {Qt::Key_4, Qt::Key_Left}};
    const auto place = std::ranges::find_if(keys, [key](const QList<int> &same) { return same.contains(key); });
    return place == keys.end() ? -1 : int(place - keys.begin());
}

/// Without so many of a hundred letters, chosen by chance, but at least one. Spaces and signs stay, so that words can
/// be told apart.
QString withoutLetters(QString sentence, int percent)
{
    QList<int> letters;
    for (int i = 0; i < sentence.size(); ++i) {
        if (hasLetters(sentence.at(i)))
            letters.append(i);
    }
    const auto count = std::max<qsizetype>(letters.size() * percent / 100, 1);
    for (const int letter : Chance::shuffled(letters).first(std::min(count, letters.size())))
        sentence[letter] = '_';
    return sentence;
}

} // namespace

SentencePage::SentencePage(const AnswerRules &rules, bool isHomework, bool canTyping)
    : m_rules(rules)
    , m_isHomework(isHomework)
    , m_canTyping(canTyping)
{
    m_sound.player().setSpeed(true);
    m_countDown.backGroundImgPath = "images/common/time5bg.png";
    m_countDown.progressImgPath = "images/common/time5.png";
    connect(&m_countDown, &VariableCountDown::endCountDown, this, &SentencePage::endHint);
    connect(&m_selectExample, &SelectExample::changed, this, &SentencePage::newQuestion);
}

void SentencePage::setLines(const QList<StudyLine> &lines)
{
    m_lines = lines;
    m_index = -1;
    m_selectExample.setLines(lines);
}

void SentencePage::pauseStudy()
{
    stopSound();
}

void SentencePage::endStudy(EndStudyEvent &)
{
    if (m_phase == Over) // the learner stays here when no other step is left
        return;
    recordFinished();
    leaveSentence();
}

void SentencePage::runCommand(SPGCommand &command)
{
    StudyPageGroup::runCommand(command);
    if (command.commandEnums == SPGCommandEnums::ChangeBodyAreaScale) {
        m_bodyScale = command.data.toDouble();
        Q_EMIT optionsChanged();
    }
}

void SentencePage::setPhase(Phase phase)
{
    m_phase = phase;
    Q_EMIT phaseChanged();
}

void SentencePage::setAnswering(DictationStudyTypeEnum type, int blankPercent)
{
    m_studyType = m_pickedType.value_or(type);
    m_blankPercent = m_pickedPercent.value_or(blankPercent);
    Q_EMIT optionsChanged();
}

void SentencePage::leaveSentence()
{
    m_turn.next();
    if (m_question)
        m_question->hintButtonDisable();
    m_countDown.reSet(false);
    EffectPlayer::instance().stop(DefaultEffectEnum::STOP_WATCH);
    stopSound();
    setPhase(Waiting);
}

void SentencePage::present(int index)
{
    leaveSentence();
    m_index = index;
    m_wrongInARow = 0;
    Q_EMIT sentenceChanged();
    sayQuestion();
    startSentence();
    ask();
}

void SentencePage::ask()
{
    const KXText &sentence = *line().text;
    const bool isByKeyWords = m_blankPercent == KeyWords;
    if (isByKeyWords)
        m_blankSentence.makeSpecificBlank(sentence.textEN(), sentence.textENSpecificBlank());
    else
        m_blankSentence.makeBlankSentence(sentence.textEN(), m_blankPercent);
    if (m_blankSentence.blankWords().isEmpty()) {
        m_selectExample.removeExample();
        setPhase(PassingOver);
        passOver();
        return;
    }
    m_selectExample.makeExample(m_blankSentence.selectedWord());
    Q_EMIT typingAsked(sentence.textEN(),
        isByKeyWords ? sentence.textENSpecificBlank() : withoutLetters(sentence.textEN(), m_blankPercent));
    setPhase(Answering);
}

/// What has no translation is heard, too, or nobody could compose it. What can't be heard is read in any case.
bool SentencePage::isHeard(int index) const
{
    const StudyLine &line = m_lines.at(index);
    return (isDictation() || !line.text->hasKorean()) && line.canBeHeard();
}

/// In English when there is nothing else to read.
QString SentencePage::textOf(int index) const
{
    const KXText &text = *m_lines.at(index).text;
    return text.hasKorean() ? text.textKR() : text.textEN();
}

/// It is heard or read.
Saying SentencePage::questionOf(int index) const
{
    return isHeard(index) ? Saying{.text = {}, .sentence = index} : Saying{.text = textOf(index)};
}

void SentencePage::sayQuestion()
{
    Saying question = questionOf(m_index);
    question.hasHint = isHintInChat();
    question.bonus = bonus();
    m_question = &m_chat.say(question);
}

Saying SentencePage::koreanOf(int index) const
{
    const QString prompt = QStringLiteral("클릭하면 문제 음원이\n재생됩니다.");
    const bool isPrompted = isHeard(index) && !m_lines.at(index).text->hasKorean();
    return {.text = isPrompted ? prompt : textOf(index), .sentence = m_lines.at(index).canBeHeard() ? index : -1};
}

void SentencePage::sayEnglish(int index)
{
    m_chat.say({.text = m_lines.at(index).text->textEN(), .isLearner = true});
}

void SentencePage::sayAnswer()
{
    Saying korean = koreanOf(m_index);
    korean.bonus = bonus();
    m_chat.sayInstead(korean);
    sayEnglish(m_index);
}

void SentencePage::startSentence()
{
    m_silence.next();
    if (isHeard())
        EffectPlayer::instance().afterEffects(m_silence.owner(), [this] { playSentence(m_index); });
}

void SentencePage::playSentence(int index)
{
    m_silence.next();
    const StudyLine &line = m_lines.at(index);
    m_sound.playLine(line.sound, line.start, line.end, [this] { soundEnded(); });
}

void SentencePage::stopSound()
{
    m_silence.next();
    m_sound.stop();
}

void SentencePage::soundEnded()
{
    if (isHeard() && (m_phase == Answering || m_phase == Blocked)) {
        m_silence.later(m_rules.repeatSoundMs, [this] { startSentence(); });
    } else if (m_phase == Answering && m_question->hasSound()) { // it was waited for in vain
        sayQuestion();
        Q_EMIT sentenceChanged();
    }
}

void SentencePage::replay(SpeechBubble *bubble)
{
    if (bubble->hasSound() && m_phase != Waiting && m_phase != Over)
        playSentence(bubble->sentence());
}

void SentencePage::changeSpeed(double speed)
{
    click();
    m_playSpeed = std::clamp(speed, Slowest, Fastest);
    m_sound.player().setPlaySpeed(m_playSpeed);
    Q_EMIT optionsChanged();
}

void SentencePage::pick(int example)
{
    if (m_phase != Answering || !isClick())
        return;
    switch (m_blankSentence.inputAnswer(m_selectExample.pick(example))) {
    case BlankSentence::Verdict::Wrong:
        Q_EMIT scored(Picked, takeWrong(), true);
        playEffect(DefaultEffectEnum::WRONG);
        if (++m_wrongInARow == MostWrongInARow)
            block();
        else if (m_rules.isPickAvoided)
            m_selectExample.resetExample(m_blankSentence.selectedWord());
        else
            m_selectExample.makeExample(m_blankSentence.selectedWord());
        break;
    case BlankSentence::Verdict::Answer:
        m_wrongInARow = 0;
        takeRightBlank();
        m_selectExample.makeExample(m_blankSentence.selectedWord());
        playEffect(m_rules.rightBlank);
        break;
    case BlankSentence::Verdict::Finish:
        finish(Picked);
        break;
    }
}

void SentencePage::selectBlank(int blank)
{
    if (m_phase != Answering || !m_blankSentence.select(blank))
        return;
    m_selectExample.makeExample(m_blankSentence.selectedWord());
    click();
}

void SentencePage::typed(bool isRight)
{
    if (m_phase != Answering || isClick())
        return;
    if (isRight) {
        finish(Typed);
        return;
    }
    Q_EMIT scored(Typed, takeWrong(), true);
    playEffect(DefaultEffectEnum::WRONG);
}

void SentencePage::finish(Spot spot)
{
    m_wrongInARow = 0;
    stopSound();
    setPhase(Answered);
    playEffect(DefaultEffectEnum::ANSWER);
    Q_EMIT scored(spot, takeFinish(), false);
    finished();
}

void SentencePage::finished()
{
    later(m_rules.showAnswerMs, [this] { showAnswer(); });
}

void SentencePage::recordFinished()
{
    if (m_phase != Answered)
        return;
    setPhase(Waiting);
    record();
}

void SentencePage::hint()
{
    if (m_phase != Answering)
        return;
    if (!hasHintLeft()) {
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::MODAL_INFOMATION_MODE,
            "사용할 수 있는 힌트를 모두 사용하였습니다.");
        return;
    }
    setPhase(Hint);
    stopSound();
    m_question->hintButtonDisable();
    click();
    Q_EMIT scored(HintGiven, takeHint(), true);
    m_chat.say({.picture = picture("caracter_002"), .isLearner = true});
    playEffect(DefaultEffectEnum::HELP);
    later(m_rules.hintMs, [this] {
        m_chat.say({.text = line().text->textEN(), .countDown = &m_countDown});
        m_countDown.reSet();
    });
}

void SentencePage::endHint()
{
    m_chat.sayInstead({.text = "힌트를 잘 기억해서 답을 맞춰보세요. ^^;"});
    playEffect(DefaultEffectEnum::TIME_OVER);
    sayQuestion();
    setPhase(Answering);
    startSentence();
}

void SentencePage::block()
{
    m_wrongInARow = 0;
    setPhase(Blocked);
    m_question->hintButtonDisable();
    SpeechBubble &bubble = m_chat.say({.picture = picture("caracter_003")});
    playEffect(DefaultEffectEnum::WRONG_RESULT);
    countBlock(bubble, BlockSeconds);
}

void SentencePage::countBlock(SpeechBubble &bubble, int seconds)
{
    const QString message =
        Const::isMiddle() ? "Too many wrong answers\nTry again!" : "너무 많이 틀렸어요. 잘 풀어보세요.";
    if (seconds == 0) {
        bubble.setText(message);
        blockEnded();
        return;
    }
    bubble.setText(message + "     " + QString::number(seconds));
    later(1000, [this, &bubble, seconds] { countBlock(bubble, seconds - 1); });
}

void SentencePage::answerOn()
{
    m_selectExample.makeExample(m_blankSentence.selectedWord());
    setPhase(Answering);
}

bool SentencePage::pressKey(int key)
{
    if (key == Qt::Key_F1) {
        hint();
        return true;
    }
    const int example = exampleOf(key);
    if (example < 0 || !isClick())
        return false;
    pick(example);
    return true;
}

void SentencePage::pickStudyType(const QString &type)
{
    if (!canChange())
        return;
    click();
    m_pickedType = Convert<DictationStudyTypeEnum>(type);
    setAnswering(m_studyType, m_blankPercent);
}

void SentencePage::pickBlankPercent(int percent)
{
    if (!canChange())
        return;
    click();
    m_pickedPercent = percent;
    setAnswering(m_studyType, m_blankPercent);
    m_turn.next(); // it may be asked after all
    ask();
}

bool SentencePage::canChange() const
{
    return !m_isHomework && (m_phase == PassingOver || m_phase == Answering);
}

bool SentencePage::canMove() const
{
    return !m_isHomework && (m_phase == PassingOver || m_phase == Answering || m_phase == Answered);
}

void SentencePage::previous()
{
    Q_EMIT sentenceChanged(); // the spin button has moved already
    if (!canMove() || number() == 1)
        return;
    recordFinished();
    goBack();
}

void SentencePage::next()
{
    Q_EMIT sentenceChanged();
    if (!canMove())
        return;
    if (m_phase == Answered)
        showAnswer();
    else
        skip();
}

void SentencePage::finishStudy(bool isComplete)
{
    leaveSentence();
    setPhase(Over);
    if (!isComplete)
        return;
    SPGCommand command(SPGCommandEnums::CompleteAnimation);
    invokeCommand(command);
}

void SentencePage::retry()
{
    if (m_phase != Over)
        return;
    click();
    startAgain();
}

void SentencePage::nextStudy()
{
    if (m_phase != Over)
        return;
    click();
    invokeEndStudy();
}

} // namespace dictation
