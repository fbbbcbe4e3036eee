#include "pages/reading/ReadingReview.h"

#include "controls/Look.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"

#include <algorithm>

namespace reading
{

namespace
{

constexpr int BetweenPlaysMs = 500;
constexpr int FontSize = 20;

bool isTicked(const ReviewSentence *sentence)
{
    return sentence->isTicked;
}

} // namespace

ReadingReview::ReadingReview(const DefaultStudyInfo &text, const WordFlow &flow, int step, QObject *page)
    : QObject(page)
    , m_hasKorean(text.haveaKrText)
    , m_step(step)
{
    for (const StudyLine &line : StudyLines::ofStep(text))
        m_sentences.append(new ReviewSentence(line, Look::font(FontSize), flow, this));
    m_sound.player().setSpeed(true);
    m_sound.player().setFilePath(AppGlobalInfos::getFullPathOfSentence(text.mp3FileName()));
}

void ReadingReview::play()
{
    click();
    if (m_state == State::Playing) {
        m_sound.pause();
        m_turn.next();
        setState(State::Paused);
        return;
    }
    if (m_state == State::Stopped) {
        const auto first = std::ranges::find_if(m_sentences, isTicked);
        if (first == m_sentences.end()) {
            NoticePopup::opens(
                Popup::Owner::LearningArea, EnumPopupMode::MODAL_INFOMATION_MODE, "선택된 문장이 없습니다.");
            return;
        }
        clearLines();
        setSentence(int(first - m_sentences.begin()));
    }
    setState(State::Playing);
    if (m_sound.isPaused())
        m_sound.resume();
    else
        flowControlReview();
}

void ReadingReview::stop()
{
    m_sound.stop();
    m_turn.next();
    clearLines();
    endRun();
}

/// Plays the sentence as often as wanted, lets the learner read it, and leaves it.
void ReadingReview::flowControlReview()
{
    const bool isWanted = isTicked(m_sentences.at(m_sentence));
    if (isWanted && m_heard < m_repeat)
        playMP3();
    else if (isWanted && m_isUserRepeat && showsEnglish())
        startRowLineDraw();
    else
        nextSentence();
}

void ReadingReview::playMP3()
{
    const StudyLine &line = m_sentences.at(m_sentence)->line;
    m_sound.playLine({}, line.start, line.end, [this] {
        ++m_heard;
        m_turn.later(BetweenPlaysMs, [this] { flowControlReview(); });
    });
}

void ReadingReview::nextSentence()
{
    const auto next = std::find_if(m_sentences.begin() + m_sentence + 1, m_sentences.end(), isTicked);
    if (next == m_sentences.end())
        return endRun();
    setSentence(int(next - m_sentences.begin()));
    flowControlReview();
}

void ReadingReview::endRun()
{
    m_isLineDrow = false;
    m_sentence = 0;
    setState(State::Stopped);
}

void ReadingReview::startRowLineDraw()
{
    m_isLineDrow = true;
    Q_EMIT changed();
    m_sentences.at(m_sentence)->words()->sweep(m_turn, m_step, [this] {
        m_isLineDrow = false;
        nextSentence();
    });
}

void ReadingReview::clearLines()
{
    for (ReviewSentence *sentence : m_sentences)
        sentence->words()->setUnderlined(0);
}

/// Lines that were not seen when their sentences were read.
void ReadingReview::drawPassedLines()
{
    if (!m_isUserRepeat || !showsEnglish())
        return;
    for (ReviewSentence *sentence : m_sentences.first(m_sentence)) {
        if (sentence->isTicked)
            sentence->words()->setUnderlined(sentence->words()->length());
    }
}

void ReadingReview::setFontSize(int size)
{
    for (ReviewSentence *sentence : m_sentences)
        sentence->words()->setFont(Look::font(size));
    drawPassedLines();
    Q_EMIT changed();
}

void ReadingReview::selectCaption(const QString &type)
{
    click();
    m_captionType = type;
    if (m_isLineDrow && !showsEnglish()) {
        WrappedWords &words = *m_sentences.at(m_sentence)->words();
        words.setUnderlined(words.length()); // nobody reads what is hidden
    }
    drawPassedLines();
    Q_EMIT changed();
}

void ReadingReview::checkAll()
{
    click();
    m_isSelectedAll = !m_isSelectedAll;
    for (ReviewSentence *sentence : m_sentences)
        sentence->tick(m_isSelectedAll);
}

void ReadingReview::toggleUserRepeat()
{
    click();
    m_isUserRepeat = !m_isUserRepeat;
    Q_EMIT changed();
}

void ReadingReview::changeSpeed(double speed)
{
    click();
    m_speed = speed;
    m_sound.player().setPlaySpeed(speed);
    Q_EMIT changed();
}

void ReadingReview::changeRepeat(int repeat)
{
    click();
    m_repeat = repeat;
    Q_EMIT changed();
}

void ReadingReview::goToNextStudy()
{
    click();
    stop();
    Q_EMIT nextStudyWanted();
}

void ReadingReview::setSentence(int sentence)
{
    m_sentence = sentence;
    m_heard = 0;
    Q_EMIT changed();
}

void ReadingReview::setState(State state)
{
    m_state = state;
    Q_EMIT changed();
}

} // namespace reading
