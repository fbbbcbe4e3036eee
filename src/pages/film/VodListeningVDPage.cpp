#include "pages/film/VodListeningVDPage.h"

#include "controls/Look.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/StepAnswers.h"
#include "study/Splash.h"

namespace film
{

namespace
{

const WordFlow CaptionFlow{.width = 800, .start = 5, .lineStart = 5, .gap = 5, .lineGap = 5};
constexpr double CaptionHeight = 118;
constexpr int CaptionSizes[]{24, 20, 17, 14};
/// A film may end a moment before its last sentence does.
constexpr double LastSecond = 1;

QString direction()
{
    return Const::isMiddle() ? "video_mid.mp3" : "video_v2.mp3";
}

} // namespace

VodListeningVDPage::VodListeningVDPage(const VodSettings &settings)
    : m_settings(settings)
    , m_firstWords({}, Look::font(CaptionSizes[0], true), CaptionFlow)
    , m_secondWords({}, Look::font(CaptionSizes[0], true), CaptionFlow)
    , m_caption(settings.caption)
{
    m_player.listen(CustomVideoPlayer::CURRENT_PLAY, this,
        [this](CustomEvent &event) { follow(event.data.toMap()["currentTime"].toDouble()); });
    m_player.listen(CustomVideoPlayer::END, this, [this](CustomEvent &) { filmEnded(); });
    connect(&m_player, &CustomVideoPlayer::stateChanged, this, &VodListeningVDPage::phaseChanged);
}

/// Each visit watches the film from the start.
void VodListeningVDPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    m_lines = StudyLines::ofStep(dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity()));
    const QStringList ids = StudyLines::questionIds(m_lines);
    const int count = history->countQuestions(ids);
    history->setQuestions(count, count);
    m_passes.begin(history, ids, m_settings.repeats);
    m_passes.restart();
}

std::optional<SPGInformation> VodListeningVDPage::information() const
{
    if (studyStepEntity()->contentsEntity->bookLevelGroup == LevelCodeEnums::Elementary)
        return SPGInformation{.mainText = "듣기 학습을 시작합니다.\n",
            .subText = "영상과 지문을 보고 들으며, 재미있게 학습해보세요.",
            .soundUrl = directionPath(direction())};
    return SPGInformation{.mainText = "Let' Start Listen.\n",
        .subText = "Try to study by waching the video and reading the given script.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs VodListeningVDPage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void VodListeningVDPage::startStudy(int)
{
    if (m_lines.isEmpty()) {
        setPhase(Phase::Finished);
        return invokeEndStudy(); // there is nothing to study
    }
    begin();
    videoPlay();
}

void VodListeningVDPage::endStudy(EndStudyEvent &)
{
    m_end.next();
    m_player.stop();
    if (!isFinished())
        setPhase(Phase::Waiting);
}

QString VodListeningVDPage::firstText(const StudyLine &line) const
{
    return m_caption == VodTextTypeEnum::KR ? line.text->textKR()
        : m_caption == VodTextTypeEnum::BL  ? line.text->exEN()
                                            : line.text->textEN();
}

QString VodListeningVDPage::secondText(const StudyLine &line) const
{
    return m_caption == VodTextTypeEnum::EK ? line.text->textKR() : QString();
}

QStringList VodListeningVDPage::firstTexts() const
{
    QStringList texts;
    for (const StudyLine &line : m_lines)
        texts.append(firstText(line));
    return texts;
}

QStringList VodListeningVDPage::secondTexts() const
{
    QStringList texts;
    for (const StudyLine &line : m_lines)
        texts.append(secondText(line));
    return texts;
}

QStringList VodListeningVDPage::captions() const
{
    using enum VodTextTypeEnum;
    return m_settings.isHomework ? QStringList{value(EN), value(EK)}
                                 : QStringList{value(EN), value(EK), value(KR), value(BL)};
}

/// One more time through the film.
void VodListeningVDPage::begin()
{
    setPhase(Phase::Watching);
    show(0);
}

void VodListeningVDPage::show(int sentence)
{
    m_sentence = sentence;
    showWords();
    Q_EMIT sentenceChanged();
}

/// As large as there is room for.
void VodListeningVDPage::showWords()
{
    const StudyLine &line = m_lines.at(m_sentence);
    const QString second = secondText(line);
    m_firstWords.setText(firstText(line));
    m_secondWords.setText(second);
    for (const int size : CaptionSizes) {
        m_firstWords.setFont(Look::font(size, true));
        m_secondWords.setFont(Look::font(size, true));
        if (m_firstWords.height() + (second.isEmpty() ? 0 : m_secondWords.height()) <= CaptionHeight)
            break;
    }
}

void VodListeningVDPage::videoPlay()
{
    m_player.setVideoPath(dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity()).getFullStreamURL());
    m_player.play(m_lines.at(m_sentence).start / 1000);
}

/// A sentence stays until its end, and the last one until the film's.
void VodListeningVDPage::follow(double time)
{
    m_time = time;
    if (m_phase != Phase::Watching || isLast() || time < m_lines.at(m_sentence).end / 1000)
        return;
    record();
    show(m_sentence + 1);
}

/// What is left ends with the film, whatever its times say. Who has jumped over sentences to the end watches it anew.
void VodListeningVDPage::filmEnded()
{
    if (m_phase != Phase::Watching || m_time == 0)
        return;
    const StudyLine &line = m_lines.at(m_sentence);
    if (!isLast() && line.hasTimes() && line.end / 1000 < m_time - LastSecond) {
        record();
        return stop();
    }
    for (; !isLast(); show(m_sentence + 1))
        record();
    record();
    endRepeat();
}

void VodListeningVDPage::endRepeat()
{
    m_player.stop();
    if (m_passes.next()) {
        begin();
        m_player.play();
        return;
    }
    setPhase(Phase::Finished);
    showSplash(m_end);
}

/// An unfinished study begins anew with its first answer. What is finished stays so.
void VodListeningVDPage::record()
{
    LearningStepHistory &history = *learningStepHistory();
    if (std::exchange(m_isFirstAnswer, false) && !m_passes.isComplete()) {
        history.clearStepQuestion();
        history.setQuestions(int(m_lines.size()), int(m_lines.size()));
    }
    const auto answer = history.createUserAnswer<ListeningPageUserAnswer>({.userId = userId(), .correct = "F"});
    m_passes.record(m_sentence, answer, Passes::Earlier::Replaced);
    invokeProcess();
}

void VodListeningVDPage::setPhase(Phase phase)
{
    m_phase = phase;
    Q_EMIT phaseChanged();
}

void VodListeningVDPage::playPause()
{
    click();
    m_player.playPause();
}

void VodListeningVDPage::stop()
{
    m_player.stop();
    begin();
}

void VodListeningVDPage::toggleScript()
{
    click();
    m_isScriptShown = !m_isScriptShown;
    Q_EMIT scriptToggled();
    Q_EMIT captionChanged();
}

void VodListeningVDPage::selectCaption(const QString &caption)
{
    m_caption = Convert<VodTextTypeEnum>(caption).value_or(m_caption);
    showWords();
    Q_EMIT captionChanged();
}

void VodListeningVDPage::previousSentence()
{
    show(std::max(0, m_sentence - 1));
    videoPlay();
}

/// The film runs on into the last sentence, and behind that one the repeat is done.
void VodListeningVDPage::nextSentence()
{
    record();
    if (isLast())
        return endRepeat();
    show(m_sentence + 1);
    if (!isLast())
        videoPlay();
}

void VodListeningVDPage::playSentence()
{
    click();
    videoPlay();
}

void VodListeningVDPage::studyAgain()
{
    click();
    m_passes.restart();
    begin();
    m_player.play();
}

void VodListeningVDPage::nextStudy()
{
    click();
    invokeEndStudy();
}

} // namespace film
