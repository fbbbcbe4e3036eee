#include "pages/sentencelistening/ListeningPage.h"

#include "controls/Look.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"
#include "records/LearningManager.h"
#include "records/StepAnswers.h"

#include <QFile>
#include <QFontMetricsF>

namespace sentencelistening
{

namespace
{

constexpr double TextWidth = 468; ///< beside a picture
constexpr double PictureWidth = 316;
constexpr double BlankWidth = 123; ///< it doesn't tell how long the word is
constexpr int RetryPoints = 2;
constexpr int RestMs = 5000;
constexpr int MoveMs = 500;
constexpr int MostFetches = 2; ///< of a sound that the academy may still get

QString direction()
{
    return Const::isMiddle() ? "Listen.mp3" : "listening.mp3";
}

} // namespace

ListeningPage::ListeningPage(const ListeningSettings &settings)
    : m_settings(settings)
    , m_words(new WrappedWords({}, Look::font(28), {}, this))
    , m_caption(settings.caption)
    , m_reminder(RestMs)
{
}

const DefaultStudyInfo &ListeningPage::text() const
{
    return dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity());
}

bool ListeningPage::isForReading() const
{
    return m_settings.playsThrough && text().contentsEntity->studyTypeCode == "TR" && !text().kxTexts.isEmpty();
}

/// A step without lines of its own has those of all scripts.
QList<StudyLine> ListeningPage::lines() const
{
    const QStringList mp3Timed{"MF", "MFX", m_settings.isMp3Timed ? text().contentsEntity->studyTypeCode : "MF"};
    QList<StudyLine> lines = StudyLines::ofStep(text(), mp3Timed);
    if (lines.isEmpty())
        lines = StudyLines::ofScripts();
    for (int i = 0; i < lines.size(); ++i)
        lines[i].questionId = QString::number(i);
    return lines;
}

void ListeningPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    m_lines = lines();
    const QStringList ids = StudyLines::questionIds(m_lines);
    const int count = history->countQuestions(ids);
    history->setQuestions(count, count * m_settings.rightPoints);
    m_passes.begin(history, ids, m_settings.repeats);
}

std::optional<SPGInformation> ListeningPage::information() const
{
    return Const::isMiddle() ? SPGInformation{.mainText = "Let’s Start Listen.\n",
               .subText = "By listening to the audio, try to fill in the blanks.",
               .soundUrl = directionPath(direction())}
                             : SPGInformation{.mainText = "듣기학습을 시작합니다.\n",
                                 .subText = "원어민 음성을 들으며, \n문장 빈 칸에 맞는 단어를 채워 보세요.",
                                 .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs ListeningPage::downloadImagesInfo() const
{
    return filesOfPage({direction()}, "sentencelistening");
}

void ListeningPage::startStudy(int)
{
    if (m_lines.isEmpty()) {
        setPhase(Phase::Finished);
        return invokeEndStudy(); // there is nothing to hear
    }
    showText();
    const bool isAgain = m_passes.isComplete() && !isHomework();
    if (isAgain)
        m_passes.restart();
    study(isAgain ? 0 : m_passes.firstOpen());
}

void ListeningPage::showText()
{
    if (!m_sentences.isEmpty())
        return;
    m_picture = StudyLines::pictureOf(text());
    const WordFlow flow{.width = m_picture.isEmpty() ? TextWidth + PictureWidth : TextWidth, .lineGap = 3};
    QStringList texts;
    for (const StudyLine &line : std::as_const(m_lines)) {
        m_sentences.append(new SentenceControl(line, Look::font(20), flow, this));
        texts.append(line.text->textEN());
    }
    m_questions = WordQuestions(texts);
    m_textSound.setLines(m_lines);
    Q_EMIT textChanged();
}

void ListeningPage::endStudy(EndStudyEvent &)
{
    pauseStudy();
}

void ListeningPage::pauseStudy()
{
    if (isFinished())
        return;
    halt(Phase::Waiting);
    m_reminder.stop();
}

void ListeningPage::runCommand(SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::StudyPause && command.data.toBool())
        pauseStudy();
    StudyPageGroup::runCommand(command);
}

/// Behind the last sentence another pass begins, or the step is done.
void ListeningPage::study(int sentence)
{
    if (sentence == m_lines.size()) {
        if (!m_passes.next())
            return finish();
        sentence = 0;
    }
    show(sentence);
    play();
}

void ListeningPage::show(int sentence)
{
    m_move.next();
    m_reminder.stop();
    m_sentence = sentence;
    m_lostPoints = 0;
    m_question.reset();
    m_isUnheard = isMissing();
    if (m_lines.at(sentence).canBeHeard()) // nobody is asked what he can't hear
        m_question = m_questions.ask(sentence, m_caption == "EN" || m_caption == "EK");
    if (m_question)
        newQuestion();
    showWords();
    Q_EMIT questionChanged();
}

void ListeningPage::showWords()
{
    const SentenceControl &sentence = *m_sentences.at(m_sentence);
    const QString &english = sentence.line.text->textEN();
    const double width = m_picture.isEmpty() ? TextWidth + PictureWidth : TextWidth;
    const double lines = QFontMetricsF(Look::font(28, true)).horizontalAdvance(english) / width;
    const WordFlow flow{.width = width, .gap = 8, .lineGap = 10, .boxWidth = [](double) { return BlankWidth; }};
    WrappedWords *former = std::exchange(m_words,
        new WrappedWords(m_caption == "KR" ? sentence.korean()
                : m_caption == "BL"        ? sentence.blanks()
                                           : english,
            Look::font(lines > 4 ? 20
                    : lines > 3  ? 24
                                 : 28,
                true),
            flow, this));
    if (m_question)
        m_words->setBoxes({m_question->word});
    Q_EMIT sentenceChanged();
    former->deleteLater(); // after its view
}

/// In a homework what was not heard must not count as done. A text whose sound nobody has takes its time.
bool ListeningPage::isMissing() const
{
    const QString &sound = m_lines.at(m_sentence).sound;
    return isHomework() && !sound.isEmpty() && !QFile::exists(sound) && !ComingFiles::instance().isComing(sound)
        && m_fetched.count(sound) < MostFetches;
}

void ListeningPage::play()
{
    halt(Phase::Waiting);
    m_reminder.stop();
    if (isMissing()) {
        fetchSound();
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::MODAL_INFOMATION_MODE,
            Look::text("소리 파일이 아직 없어요.\n잠시 뒤에 재생 버튼을 다시 눌러 주세요.",
                "The sound isn't there yet.\nPlease press play again in a while."));
        return;
    }
    if (m_isUnheard)
        show(m_sentence); // now it may ask
    const auto then = [this] { heard(); };
    if (isForReading())
        m_textSound.playOn(m_sentence,
            {.isWanted = [this](int) { return !isAsking(); }, .begins = [this](int next) { runInto(next); }}, then);
    else
        m_textSound.play(m_sentence, then);
    setPhase(Phase::Playing);
}

/// Unlike the files that the study waits for at its start, this one may fail to come.
void ListeningPage::fetchSound()
{
    const KXStudyUnit &scripts = LearningManager::current()->currentContents()->studyUnit();
    QList<DownloadData> files = scripts.mp3OneList() + scripts.mp3OtherList();
    for (const QString &path : text().contentsEntity->mp3URL)
        files.append({path, AppGlobalInfos::getFullPathOfSentence(path.section('/', -1))});
    const QString &sound = m_lines.at(m_sentence).sound;
    files.removeIf([&sound](const DownloadData &file) { return file.LOCAL_PATH != sound; });
    if (!m_fetching) {
        m_fetching = std::make_unique<DownloadManager>(AppGlobalInfos::getInstance().downloadSeverInfo());
        m_fetching->listen(DownloadEvent::DownLoadEventResult, this, [this](const DownloadEvent &event) {
            if (event.downloadEnum == DownloadEnum::JOB_FINISH)
                m_fetched.append(event.jobId);
        });
    }
    m_fetching->AddJob(sound, files);
    m_fetching->DownloadStart();
}

void ListeningPage::runInto(int sentence)
{
    if (!m_passes.isRecorded(m_sentence))
        record(0);
    show(sentence);
}

void ListeningPage::heard()
{
    if (isMissing())
        return study(m_sentence); // it was waited for in vain
    setPhase(Phase::Heard);
    if (!isAsking())
        EffectPlayer::instance().afterEffects(m_move.owner(), [this] { goOn(); });
    else if (!isForReading())
        m_reminder.start();
}

void ListeningPage::goOn()
{
    if (!m_passes.isRecorded(m_sentence))
        record(0);
    study(m_sentence + 1);
}

void ListeningPage::choose(int choice)
{
    if (!isAsking() || m_question->choices.at(choice).isEmpty())
        return;
    if (m_question->choices.at(choice) != m_question->answer) {
        playEffect(DefaultEffectEnum::WRONG);
        m_question->choices[choice].clear();
        m_lostPoints =
            learningStepHistory()->isDoneQuest(m_lines.at(m_sentence).questionId) ? 0 : m_settings.wrongPoints;
        Q_EMIT earned(m_lostPoints, true);
        Q_EMIT questionChanged();
        return;
    }
    playEffect(DefaultEffectEnum::ANSWER);
    m_reminder.stop();
    m_questions.answered();
    m_question->isAnswered = true;
    QList<QColor> colors(m_words->words().size(), Qt::white);
    colors[m_question->word] = "#FFF09B";
    m_words->setBoxes({});
    m_words->setColors(colors);
    Q_EMIT questionChanged();
    const int points = isRetry() ? RetryPoints : m_settings.rightPoints;
    Q_EMIT earned(points, false);
    record(m_lostPoints + points);
    if (m_phase == Phase::Heard)
        m_move.later(MoveMs, [this] { heard(); });
}

bool ListeningPage::isRetry() const
{
    return m_settings.isSoonRetried ? learningStepHistory()->isDoneQuest(m_lines.at(m_sentence).questionId)
                                    : m_passes.isComplete();
}

/// In the first pass, and once all is done, a sentence keeps what it has earned.
void ListeningPage::record(int points)
{
    const bool isKept = pass() == 1 || m_passes.isComplete();
    const bool isMore = isKept && isRetry();
    m_passes.record(m_sentence,
        learningStepHistory()->createUserAnswer<ListeningPageUserAnswer>(
            {.points = isMore ? 0 : points, .retryPoints = isMore ? points : 0}),
        isKept ? Passes::Earlier::KeptWithMorePoints : Passes::Earlier::Replaced);
    invokeProcess();
}

void ListeningPage::halt(Phase phase)
{
    m_move.next();
    m_textSound.stop();
    setPhase(phase);
}

void ListeningPage::setPhase(Phase phase)
{
    m_phase = phase;
    Q_EMIT phaseChanged();
}

void ListeningPage::soundPlayControl()
{
    click();
    if (isPlaying())
        pauseStudy();
    else
        play();
}

void ListeningPage::stop()
{
    click();
    halt(Phase::Waiting);
    m_questions.stoppedAt(m_sentence);
    show(0);
}

void ListeningPage::previousSentence()
{
    if (m_sentence > 0)
        study(m_sentence - 1);
}

void ListeningPage::nextSentence()
{
    goOn();
}

void ListeningPage::changeSpeed(double speed)
{
    click();
    m_speed = speed;
    m_textSound.player().setPlaySpeed(speed);
    Q_EMIT speedChanged();
}

/// A homework says which one it is.
QStringList ListeningPage::captions() const
{
    if (isHomework())
        return {m_settings.caption};
    if (text().contentsEntity->studyType == m_settings.withoutKorean)
        return {"EN", "BL"};
    return {"EN", "BL", "KR", "EK"};
}

/// A question that is hidden by it waits for no answer.
void ListeningPage::selectCaption(const QString &caption)
{
    m_caption = caption;
    Q_EMIT captionChanged();
    show(m_sentence);
    if (m_phase == Phase::Heard)
        heard();
}

bool ListeningPage::canPrint() const
{
    const ContentsEntity &contents = *text().contentsEntity.value();
    return m_settings.canPrint && contents.categoryCode == "AP" && contents.subCategoryCode == "APJR";
}

/// Meanwhile everything waits.
void ListeningPage::togglePrint()
{
    click();
    if (m_print) {
        TextListPrintControl *former = m_print.release();
        Q_EMIT printChanged();
        former->deleteLater(); // after its view
        if (m_phase == Phase::Heard)
            heard();
        else
            m_textSound.resume();
        return;
    }
    m_move.next();
    m_reminder.stop();
    m_textSound.pause();
    KXTextList texts;
    for (const StudyLine &line : std::as_const(m_lines))
        texts.append(line.text);
    m_print = std::make_unique<TextListPrintControl>(texts);
    Q_EMIT printChanged();
    invokePrintTop();
}

void ListeningPage::finish()
{
    halt(Phase::Finished);
    SPGCommand complete(SPGCommandEnums::CompleteAnimation);
    invokeCommand(complete);
}

void ListeningPage::studyAgain()
{
    click();
    m_passes.restart();
    study(0);
}

void ListeningPage::nextStudy()
{
    click();
    invokeEndStudy();
}

} // namespace sentencelistening
