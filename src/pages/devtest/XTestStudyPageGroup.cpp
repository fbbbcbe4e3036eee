/*
 * Backs a trial page whose invokable calls set off the shared parts of a study page: pop-ups,
 * splash pictures, count-downs, the board, the answer history and a report page. Answers go
 * through record(), which writes to the learning step history and then emits changed(), so the
 * view reads status and points again. The loading texts run as a chain of delayed steps on m_turn,
 * and moving to the next turn cuts that chain. endStudy() and showReport() both begin with
 * stopAll(), so pop-ups and count-downs do not outlast the trial. The history has to be set before
 * answers are saved or points are read.
 */
#include "pages/devtest/XTestStudyPageGroup.h"

#include "downloads/ControlUtilApi.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/Chance.h"
#include "foundation/Log2File.h"
#include "foundation/Numbers.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/ReadyPopup.h"
#include "records/LearningManager.h"

namespace devtest
{

namespace
{

// Question numbers run from 0 to 9; status() adds one for display.
constexpr int Questions = 10;
constexpr int MaxPoints = 100;
constexpr int Points = 5;
constexpr int RetryPoints = 3;
constexpr int MessageMs = 1200;
// Five texts 1200 ms apart keep the loading pop-up open for 6000 ms. The fifth is set in the same
// step that closes it.
constexpr int Messages = 5;
constexpr int MessageLength = 20;

constexpr const char *ReadyPicture = "images/main/{level}/effect_ready_v2.png";
constexpr const char *StartPicture = "images/main/{level}/effect_Start_v2.png";
constexpr const char *CompletePicture = "images/main/{level}/effect_Complete_v2.png";

DownloadData direction()
{
    return ControlUtilApi::makeDownloadDataForDirectionSound("voca_step.mp3");
}

QString randomLetters()
{
    QString letters;
    // A real from 0 to 1 becomes an offset from 0 to 25, which is 'a' to 'z'. For example, 0.5
    // gives 12.5, rounded to 13, which is 'n'.
    for (int i = 0; i < MessageLength; ++i)
        letters.append(QChar('a' + qRound(25 * Chance::real())));
    return letters;
}

} // namespace

// Keeps the maker of the report and does not call it yet; the report is built in showReport(). The
// rest fills the pop-ups and count-downs with sample texts and pictures, then writes two sample
// log entries.
XTestStudyPageGroup::XTestStudyPageGroup(PageMaker makeReport)
    : m_makeReport(std::move(makeReport))
{
    m_notice.topText = "나는 상단 텍스트";
    m_notice.bottomText = "나는 하단 텍스트";
    m_notice.useConfirmButton = true;
    m_infomation._infoText = "알림 문구는 쓰는 곳";
    m_countDown.backGroundImgPath = "images/common/time5bg.png";
    m_countDown.progressImgPath = "images/common/time5.png";
    m_countDown2.backGroundImgPath = "images/common/time10bg.png";
    m_countDown2.progressImgPath = "images/common/time10.png";
    m_countDown2.countDownFormat = "SS";
    m_countDown2.setCountDownVal(10);

    Log2File &log = Log2File::getInstance();
    // The arguments after the text fill its numbered places in order, so {0} becomes
    // creationComplete.
    log.logging(this, Log2File::INFO, "나는야 {0} 메세지 {1}", "creationComplete", "파일로 저장 되지 않아요~");
    log.logging(this, Log2File::ERROR, "{0}로 지정된 메세지는 {1}에 출력되고 {2}로 저장된다. 파일 저장 위치는 {3}",
        "Log Level ERROR", "콘솔", "파일", AppDirInfoExtend::instance().log() + "/YYYY-MM-DD_log");
}

void XTestStudyPageGroup::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    history->setQuestions(Questions, MaxPoints);
    // Resumes behind the last recorded question. A last id of "4" sets m_countLearn to 4, so
    // status() shows 5/10 and the next save() records question 5. An empty id leaves -1, and the
    // first save() then records question 0.
    if (!history->lastQuestId().isEmpty())
        m_countLearn = leadingInteger(history->lastQuestId());
}

std::optional<SPGInformation> XTestStudyPageGroup::information() const
{
    return SPGInformation{.mainText = "난 했어", .subText = "변경했어", .soundUrl = direction().LOCAL_PATH};
}

StudyPageGroup::DownloadJobs XTestStudyPageGroup::downloadImagesInfo() const
{
    DownloadJobs jobs;
    // The same data gives information() its sound path, so the sound named there is among the
    // downloads.
    jobs.put("direction_sound", {direction()});
    jobs.put("key1", downloadMainResourceList::pictures("pages/devtest/skin"));
    jobs.put("key2", downloadMainResourceList::pictures("pages/devtest/common"));
    return jobs;
}

void XTestStudyPageGroup::endStudy(EndStudyEvent &)
{
    stopAll();
}

void XTestStudyPageGroup::runCommand(SPGCommand &command)
{
    // The board gets every command first, also those handled below. The base class gets only what
    // no branch here takes, so pausing and changing the font size end in the log.
    m_board.runCommand(command);
    if (command.commandEnums == SPGCommandEnums::ChangeBodyAreaScale) {
        m_bodyScale = command.data.toDouble();
        Q_EMIT changed();
    } else if (command.commandEnums == SPGCommandEnums::StudyPause
        || command.commandEnums == SPGCommandEnums::ChangeFontSize) {
        traceLog("---->" + textForm(command.data));
    } else {
        StudyPageGroup::runCommand(command);
    }
}

QString XTestStudyPageGroup::status() const
{
    return QStringLiteral("%1/%2").arg(m_countLearn + 1).arg(Questions);
}

void XTestStudyPageGroup::save()
{
    // With question 9 answered, m_countLearn + 1 is 10 and further calls do nothing. Without this,
    // numbers beyond the ten questions would be recorded.
    if (m_countLearn + 1 >= Questions)
        return;
    // The count is raised first, so the number recorded and the one status() builds on are the
    // same. Progress is read after recording because this answer counts towards it; at 100 the
    // study ends instead of reporting progress.
    record(++m_countLearn);
    if (learningStepHistory()->progressRate() < 100)
        invokeProcess();
    else
        invokeEndStudy();
}

// Records an answer without moving m_countLearn, so status() and the next save() stay as they
// were.
void XTestStudyPageGroup::retrySave(const QString &index)
{
    record(leadingInteger(index));
}

void XTestStudyPageGroup::record(int question)
{
    const auto &history = learningStepHistory();
    history->addUserAnswer(QString::number(question),
        history->createUserAnswer({.points = Points, .retryPoints = RetryPoints, .detailSave = false}));
    Q_EMIT changed();
}

void XTestStudyPageGroup::readContents()
{
    // A step entity of another kind, or none at all, leaves the former contents in place and emits
    // nothing.
    const auto data = std::dynamic_pointer_cast<DefaultStudyInfo>(studyStepEntity());
    if (!data)
        return;
    const QList<WordEntity> &words = LearningManager::current()->currentContents()->wordList();
    m_contents = {"문장수" + QString::number(data->kxTexts.size()), "단어수" + QString::number(words.size()),
        AppGlobalInfos::getFullPathOfSentence(data->mp3FileName()),
        AppGlobalInfos::getFullPathOfSentence(data->imgFileName())};
    // first() needs a list that is not empty. Without words, the contents have four entries
    // instead of five.
    if (!words.isEmpty())
        m_contents.append(AppGlobalInfos::getFullPathOfWord(words.first().mp3FileName));
    Q_EMIT changed();
}

void XTestStudyPageGroup::showReport()
{
    stopAll();
    m_report = m_makeReport();
    Q_EMIT reportChanged();
}

void XTestStudyPageGroup::showNotice(EnumPopupMode mode)
{
    m_notice.popupMode = mode;
    m_notice.open(Popup::Owner::LearningArea);
}

void XTestStudyPageGroup::showLoading()
{
    // Drops the chain of an earlier call. Otherwise two chains would change the texts by turns,
    // and the older one would close the pop-up too early.
    m_turn.next();
    m_loading.show(Popup::Owner::LearningArea);
    changeMessage(Messages);
}

// Sets one text after the delay and then calls itself with one less, so just one step is pending
// at a time. A count of 1 ends the chain and closes the pop-up.
void XTestStudyPageGroup::changeMessage(int timesLeft)
{
    m_turn.later(MessageMs, [this, timesLeft] {
        m_loading.loading()->setMessage(randomLetters());
        if (timesLeft > 1)
            changeMessage(timesLeft - 1);
        else
            m_loading.close();
    });
}

void XTestStudyPageGroup::showReady()
{
    // The splash is one shared object, so its pictures are set anew before it is shown.
    ReadyPopup &splash = ReadyPopup::getInstance();
    splash.readyImage = ReadyPicture;
    splash.startImage = StartPicture;
    splash.show(Popup::Owner::LearningArea, false);
}

void XTestStudyPageGroup::playStart()
{
    m_animation.show(Popup::Owner::LearningArea,
        {{ReadyPicture, DefaultEffectEnum::READY}, {StartPicture, DefaultEffectEnum::START}});
}

void XTestStudyPageGroup::playComplete()
{
    m_animation.show(Popup::Owner::LearningArea, {{CompletePicture, DefaultEffectEnum::COMPLETE}});
}

void XTestStudyPageGroup::playSound()
{
    playEffect(DefaultEffectEnum::READY);
}

void XTestStudyPageGroup::toggleBoard()
{
    m_board.runCommand(SPGCommand(m_board.isShown() ? SPGCommandEnums::Exit : SPGCommandEnums::StartPaintBoard));
}

void XTestStudyPageGroup::closeApp()
{
    SPGCommand command(SPGCommandEnums::CloseApp);
    invokeCommand(command);
}

void XTestStudyPageGroup::stopAll()
{
    // Has to end the message chain too: closing the loading pop-up alone would leave a pending
    // step that goes on setting texts.
    m_turn.next();
    for (Popup *popup :
        std::initializer_list<Popup *>{&m_notice, &m_infomation, &m_loading, &m_animation, &ReadyPopup::getInstance()})
        popup->close();
    for (VariableCountDown *countDown : {&m_countDown, &m_countDown2}) {
        countDown->countDownPause();
        // begin() calls reSet() without an argument to start a count-down; false is passed here
        // because it is to be stopped.
        countDown->reSet(false);
    }
}

} // namespace devtest
