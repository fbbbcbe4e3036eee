#include "pages/reading/ReadingPage.h"

#include "controls/Look.h"
#include "foundation/Numbers.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/StepHistories.h"
#include "study/StudyLines.h"

namespace reading
{

namespace
{

using Medal = ReadingSentence::Medal;

constexpr int FontSize = 20;
// beside a picture; what is read aloud leaves room for its medals
constexpr double TextWidth = 410;
constexpr double ReviewWidth = 430;
constexpr double PictureWidth = 316;

const QString Direction = QStringLiteral("reading.mp3");

/// How long the native speaker reads, in seconds: until the last end that is known. Few ends tell nothing.
double nativeTime(const QList<StudyLine> &lines)
{
    double end = 0;
    double length = 0;
    qsizetype known = 0;
    for (const StudyLine &line : lines) {
        known += line.hasTimes();
        end = std::max(end, line.end);
        length += line.length();
    }
    return std::max(1000.0, 2 * known < lines.size() ? length : end) / 1000;
}

} // namespace

ReadingPage::ReadingPage(const ReadingSettings &settings)
    : m_settings(settings)
{
}

void ReadingPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const QList<StudyLine> lines = StudyLines::ofStep(data());
    const int count = history->countQuestions(StudyLines::questionIds(lines));
    const int medals = count == 1 ? 1 : count / 2;
    history->setQuestions(count, medals * m_settings.kxPointByClickMedal + m_settings.kxBonusPointHigh);
    m_target = nativeTime(lines);
    m_finishTime = m_target;
}

std::optional<SPGInformation> ReadingPage::information() const
{
    return SPGInformation{.mainText = "읽기 학습을 시작합니다.",
        .subText = "원어민 선생님의 속도에 맞춰 읽으며 메달을 획득하세요.",
        .soundUrl = directionPath(Direction)};
}

StudyPageGroup::DownloadJobs ReadingPage::downloadImagesInfo() const
{
    return filesOfPage({Direction}, "reading");
}

const DefaultStudyInfo &ReadingPage::data() const
{
    return dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity());
}

QString ReadingPage::title() const
{
    return data().contentsEntity->title;
}

void ReadingPage::startStudy(int)
{
    setSpeedResult(nullptr);
    setReview(nullptr);
    setCanFinish(false);
    m_target = nativeTime(StudyLines::ofStep(data())); // by now the sound is there, which may tell where it ends
    showText();
    const int first = firstSentence();
    if (first >= m_sentences.size())
        return goNextReview();
    m_finishTime = m_target - (first > 0 ? m_sentences.at(first)->startTime : 0);
    goOnFrom(first);
    for (int i = 0; i < first; i += 2)
        m_sentences.at(i)->setMedal(Medal::Won);
    if (first > 0)
        offerMedal(first + first % 2);
    countDown();
}

/// Where the learner stopped.
int ReadingPage::firstSentence() const
{
    const auto &history = learningStepHistory();
    return history->progressRate() >= 100 ? 0 : std::max(0, leadingInteger(history->lastQuestId()));
}

void ReadingPage::showText()
{
    if (m_sentences.isEmpty())
        layOutText();
    for (ReadingSentence *sentence : m_sentences) {
        sentence->words()->setUnderlined(0);
        sentence->setMedal(Medal::None);
    }
}

void ReadingPage::layOutText()
{
    m_picture = StudyLines::pictureOf(data());
    double length = 0;
    for (const StudyLine &line : StudyLines::ofStep(data())) {
        m_sentences.append(new ReadingSentence(line, Look::font(FontSize, true), flow(TextWidth), this));
        length += m_sentences.last()->words()->length();
    }
    m_step = std::max(1, int(length / int(m_target) / 10));
    Q_EMIT textChanged();
}

/// Of a text that has this width beside a picture, and the picture's room without one.
WordFlow ReadingPage::flow(double width) const
{
    return {.width = m_picture.isEmpty() ? width + PictureWidth : width, .lineGap = 3};
}

/// What lies before this sentence is read.
void ReadingPage::goOnFrom(int sentence)
{
    for (ReadingSentence *read : m_sentences.first(sentence))
        read->words()->setUnderlined(read->words()->length());
    setSentence(sentence);
    sweep();
}

void ReadingPage::sweep()
{
    if (m_sentence < m_sentences.size())
        m_sentences.at(m_sentence)->words()->sweep(m_sweep, m_step, [this] { leaveSentence(); });
    else
        m_sweep.next();
}

void ReadingPage::leaveSentence()
{
    const bool isLast = m_sentence + 1 == m_sentences.size();
    if (m_sentence % 2 == 0 && !isLast) {
        offerMedal(m_sentence);
        return;
    }
    saveHistory(0);
    setSentence(m_sentence + 1);
    if (isLast)
        stop();
    else
        sweep();
}

void ReadingPage::offerMedal(int sentence)
{
    if (sentence < m_sentences.size())
        m_sentences.at(sentence)->setMedal(Medal::Offered);
}

void ReadingPage::takeMedal(ReadingSentence *sentence)
{
    if (sentence->medal() != Medal::Offered)
        return;
    playEffect(DefaultEffectEnum::ACQUIRE_MEDAL);
    sentence->setMedal(Medal::Won);
    if (m_sentence == m_sentences.size())
        return; // too late to count
    const int place = int(m_sentences.indexOf(sentence));
    if (m_sentence < place) {
        saveHistory(0); // the learner reads ahead of the line
        setSentence(place);
    }
    const bool isRetry = learningStepHistory()->isDoneQuest(QString::number(place));
    saveHistory(isRetry ? 1 : m_settings.kxPointByClickMedal);
    goOnFrom(place + 1);
    if (place > 0)
        offerMedal(place + 2);
}

/// Records the sentence that is read.
void ReadingPage::saveHistory(int points)
{
    const auto &history = learningStepHistory();
    history->addUserAnswer(QString::number(m_sentence),
        history->createUserAnswer({.points = points, .retryPoints = points, .detailSave = false}));
    invokeProcess();
    if (m_sentence + 1 == m_sentences.size())
        setCanFinish(true);
}

void ReadingPage::countDown()
{
    Q_EMIT timeChanged();
    m_countDown.next();
    m_countDown.every(1000, [this] {
        --m_finishTime;
        if (!isOvertime() && m_finishTime < 3.5)
            playEffect(DefaultEffectEnum::STOP_WATCH);
        Q_EMIT timeChanged();
    });
}

QString ReadingPage::time() const
{
    const int seconds = std::abs(int(std::floor(m_finishTime + 0.5)));
    return QStringLiteral("%1:%2").arg(seconds / 60, 2, 10, QChar('0')).arg(seconds % 60, 2, 10, QChar('0'));
}

void ReadingPage::stop()
{
    m_sweep.next();
    m_countDown.next();
    EffectPlayer::instance().stop(DefaultEffectEnum::STOP_WATCH);
}

void ReadingPage::finish()
{
    if (!m_canFinish)
        return;
    setCanFinish(false);
    stop();
    const int target = int(m_target);
    const ReadingSpeed speed{target, std::max(0, target - int(std::round(m_finishTime)))};
    const auto &history = learningStepHistory();
    history->bonusKXPoint += bonus(speed.band());
    if (auto *result = dynamic_cast<ReadingResult *>(history.get())) {
        result->myReadingSpeed = ReadingSpeed::timeText(speed.myTime);
        result->orginalSpeed = ReadingSpeed::timeText(speed.targetTime);
        result->resultDesc = speed.text();
    }
    invokeProcess();

    auto *card = new ReadingSpeedResult(speed, this);
    connect(card, &ReadingSpeedResult::RePlayPage, this, &ReadingPage::ReplayPage);
    connect(card, &ReadingSpeedResult::NextPage, this, &ReadingPage::goNextReview);
    setSpeedResult(card);
}

int ReadingPage::bonus(int band) const
{
    const ReadingSettings &settings = m_wasReplayed ? ReadingSettings() : m_settings;
    switch (band) {
    case 3:
        return settings.kxBonusPointHigh;
    case 2:
    case 4:
        return settings.kxBonusPointMiddle;
    default:
        return 0;
    }
}

void ReadingPage::ReplayPage()
{
    setSpeedResult(nullptr);
    m_wasReplayed = true;
    m_finishTime = int(m_target);
    showText();
    goOnFrom(0);
    countDown();
}

void ReadingPage::goNextReview()
{
    setSpeedResult(nullptr);
    auto *review = new ReadingReview(data(), flow(ReviewWidth), m_step, this);
    connect(review, &ReadingReview::nextStudyWanted, this, &ReadingPage::invokeEndStudy);
    setReview(review);
}

void ReadingPage::pauseStudy()
{
    if (m_review)
        m_review->stop();
}

void ReadingPage::endStudy(EndStudyEvent &)
{
    stop();
    pauseStudy();
    setSpeedResult(nullptr);
}

void ReadingPage::runCommand(SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::ChangeFontSize && m_review)
        m_review->setFontSize(command.data.toInt());
    StudyPageGroup::runCommand(command);
}

void ReadingPage::setSentence(int sentence)
{
    m_sentence = sentence;
    Q_EMIT sentenceChanged();
}

void ReadingPage::setCanFinish(bool canFinish)
{
    m_canFinish = canFinish;
    Q_EMIT canFinishChanged();
}

void ReadingPage::setSpeedResult(ReadingSpeedResult *card)
{
    newQuestion();
    ReadingSpeedResult *former = std::exchange(m_speedResult, card);
    Q_EMIT speedResultChanged();
    if (former)
        former->deleteLater(); // it may be telling what was pressed on it
}

void ReadingPage::setReview(ReadingReview *review)
{
    ReadingReview *former = std::exchange(m_review, review);
    Q_EMIT reviewChanged();
    if (former)
        former->deleteLater();
}

} // namespace reading
