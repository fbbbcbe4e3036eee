#include "shell/StudyDownloads.h"

#include "downloads/LearningStartChecker.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "globals/AppSkinInfo.h"
#include "globals/ComingFiles.h"
#include "globals/MessageManager.h"
#include "study/ScriptQuizManager.h"

#include <QDir>

namespace
{

/// The job by which the server lists programs.
const QString Programs = QStringLiteral("VESPIN");

LearningStartChecker &gate()
{
    return LearningStartChecker::getInstnace();
}

const AppDirInfoExtend &layout()
{
    return AppDirInfoExtend::instance();
}

LoadingComponent &loading()
{
    return *LoadingPopup::getInstance().loading();
}

/// One file for each server path; an empty path is passed over with its version.
QList<DownloadData> sentenceFiles(const QStringList &serverPaths, const QStringList &versions = {})
{
    QList<DownloadData> files;
    for (qsizetype i = 0; i < serverPaths.size(); ++i) {
        const QString &path = serverPaths.at(i);
        if (!path.isEmpty())
            files.append({path, layout().getFullPathOfSentence(path.section('/', -1)), false, versions.value(i)});
    }
    return files;
}

QList<DownloadData> wordFiles(const QList<WordEntity> &words)
{
    QList<DownloadData> files;
    for (const WordEntity &word : words) {
        if (!word.serverMP3Path.isEmpty())
            files.append({word.serverMP3Path, layout().getFullPathOfWord(word.mp3FileName), false, word.version});
    }
    return files;
}

/// Half a set of programs is worse than none. What tells their versions stays.
void deleteDirOfPrograms()
{
    const QDir folder(layout().dataPrograms());
    for (const QFileInfo &entry : folder.entryInfoList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot)) {
        if (entry.fileName().contains("local_program_list2.ver"))
            continue;
        if (entry.isDir() && !entry.isSymLink())
            QDir(entry.filePath()).removeRecursively();
        else
            QFile::remove(entry.filePath());
    }
}

} // namespace

StudyDownloads::StudyDownloads(LastNotice &lastNotice)
    : m_lastNotice(lastNotice)
{
    connect(&ComingFiles::instance(), &ComingFiles::waitingChanged, this, &StudyDownloads::displayWaiting);
    connect(&LoadingPopup::getInstance(), &Popup::closed, this, [this] { m_standstill.reset(); });
}

void StudyDownloads::begin(const ServerInfo &server, bool isFirstRun)
{
    m_isFirstRun = isFirstRun;
    m_manager = std::make_unique<DownloadManager>(server);
    m_resources = std::make_unique<StartResources>(*m_manager);
    m_manager->listen(
        DownloadEvent::DownLoadEventResult, this, [this](DownloadEvent &event) { downloadResultListener(event); });
    m_resources->fetch();
}

/// What has nothing to fetch is done.
void StudyDownloads::downloadFileList(const Job &job, const QList<DownloadData> &files, bool isRequired)
{
    if (files.isEmpty()) {
        Q_EMIT jobEnded(job.name);
        return;
    }
    const QString id = QStringLiteral("%1 %2").arg(job.name).arg(++m_lastJob);
    m_jobs.insert(id, job);
    gate().addDoTask(id, isRequired, job.stepCode);
    m_manager->AddJob(id, files);
}

void StudyDownloads::downloadScripts(const KXStudyUnit &unit)
{
    if (unit.isGetMP3)
        downloadFileList({"script_1_mp3"}, unit.mp3OneList());
    downloadFileList({"script_quiz"}, unit.quizDownloadList());
    downloadFileList({"script_quiz_mp3"}, ScriptQuizManager().scruptQuizSoundFirstFile());
    m_manager->DownloadStart();

    m_laterScripts = {{"script_quiz_number_mp3", ScriptQuizManager().scruptQuizSoundSecondFile()}};
    // a job each, so that they come whole in the order of study
    for (const DownloadData &sound : unit.isGetMP3 ? unit.mp3OtherList() : QList<DownloadData>())
        m_laterScripts.append({"script_other_mp3", {sound}});
}

/// Pages don't wait for them to start, but for one that they want to play.
void StudyDownloads::downloadLaterScripts()
{
    for (const auto &[name, sounds] : std::exchange(m_laterScripts, {})) {
        QStringList awaited;
        for (const DownloadData &sound : sounds) {
            awaited.append(sound.LOCAL_PATH);
            ComingFiles::instance().add(sound.LOCAL_PATH);
        }
        downloadFileList({name, {}, awaited}, sounds, false);
    }
}

void StudyDownloads::downloadContentsData(const KXContents &contents)
{
    using enum StudyTypeEnum;
    const ContentsEntity &entity = *contents.contentsEntity();
    const StudyTypeEnum type = entity.studyType;
    const bool hasOwnSound =
        type != LC && type != Grammar && type != EnglishListening && type != Vocabulary && type != FlashMedia;
    if (hasOwnSound)
        downloadFileList({"contents_mp3"}, sentenceFiles(entity.mp3URL, entity.acMp3Version));
    if (hasOwnSound || type == Grammar)
        downloadFileList({"contents_img"}, sentenceFiles(entity.imgURL));
    if (type != Grammar && type != FlashMedia)
        downloadFileList({"word_mp3"}, wordFiles(contents.wordList()));
    m_manager->DownloadStart();
}

void StudyDownloads::downloadImageForSPG(
    const QString &stepCode, const StudyPageGroup::DownloadJobs &jobs, const QString &title)
{
    m_pageTitle = title;
    for (const QString &name : jobs.keys())
        downloadFileList({name, stepCode}, jobs.get(name));
    downloadLaterScripts();
    m_manager->DownloadStart();
}

void StudyDownloads::clearProgress()
{
    if (m_manager)
        m_manager->clearProgress();
}

void StudyDownloads::completeReadyForStartLearningStep(const QString &task)
{
    gate().completeTask(task);
    openGate();
}

void StudyDownloads::openGate()
{
    if (!gate().isReadyComplete() || gate().learningRunning() || m_lastNotice.isTold())
        return;
    LoadingPopup::getInstance().close(true);
    loading().setTotalCount(0);
    loading().setReceiveCount(0);
    clearProgress();
    gate().setLearningRunning(true);
    Q_EMIT readyToStart();
}

void StudyDownloads::downloadResultListener(const DownloadEvent &event)
{
    using enum DownloadEnum;
    if (event.downloadEnum != PROGRESS)
        m_followedFile.clear(); // it may not come
    switch (event.downloadEnum) {
    case PROGRESS:
        displayDownloadingStatus(event);
        break;
    case ERROR:
        Log2File::getInstance().logging(this, Log2File::INFO,
            "[downloadResultListener] jobId:{0} / job Enum:{1} / info:{2}", event.jobId, value(event.downloadEnum),
            event.message);
        treatDownloadError(event);
        break;
    case JOB_FINISH:
        if (event.jobId.contains("appskin_xml")) {
            QFile table(layout().dataImages() + "/appskin.xml");
            if (table.open(QIODevice::ReadOnly))
                AppSkinInfo::instance().loadSkinXml(QString::fromUtf8(table.readAll()));
        }
        if (event.jobId.contains("message_xml"))
            MessageManager::instance().loadMessageXML(layout().clientData() + "/message.xml");
        if (m_resources->failedJobs().contains(event.jobId))
            treatDownloadError(event);
        finishJob(event.jobId);
        break;
    case TIMEOUT:
        m_lastNotice.tell("네트워크 상태가 원활하지 않습니다.", "재접속바랍니다.");
        break;
    default:
        break;
    }
}

void StudyDownloads::finishJob(const QString &jobId)
{
    Job job{jobId};
    // the shared resources settle their tasks themselves
    if (m_jobs.contains(jobId)) {
        job = m_jobs.take(jobId);
        gate().completeTask(jobId, job.stepCode);
        for (const QString &path : std::as_const(job.awaited))
            ComingFiles::instance().settle(path);
    }
    openGate();
    Q_EMIT jobEnded(job.name);
}

/// Several files come at once; the bar follows one of them until it is there.
void StudyDownloads::displayDownloadingStatus(const DownloadEvent &event)
{
    if (event.read == "-1") {
        if (event.jobId != Programs)
            displayMessage();
        return;
    }
    loading().setReceiveCount(int(event.completeCount));
    loading().setTotalCount(int(event.totalCount));
    if (m_followedFile.isEmpty())
        m_followedFile = event.fileName;
    if (event.fileName != m_followedFile)
        return;
    if (event.read == event.length)
        m_followedFile.clear();
    const bool wasThere = event.read == "0" && event.length == "0";
    loading().setFileStatus(wasThere ? 1 : std::max(event.read.toInt(), 0), wasThere ? 1 : event.length.toInt());
}

void StudyDownloads::displayMessage() const
{
    MessageManager &messages = MessageManager::instance();
    loading().setMessage(m_pageTitle.isEmpty()
            ? messages.getMessage(
                "MAIN", m_isFirstRun ? "리소스 파일은 최초 한번만 다운로드 합니다." : "다운로드중", Const::levelCode())
            : messages.getMessageArgs("MAIN", "STEP다운로드중", Const::levelCode(), "KOR", {m_pageTitle}));
}

/// A page can't go on without a file that is still on its way.
void StudyDownloads::displayWaiting(bool isWaiting)
{
    if (!isWaiting) {
        LoadingPopup::getInstance().close(true);
    } else if (!m_lastNotice.isTold()) {
        m_standstill = std::make_unique<StudyClock::Standstill>();
        displayMessage();
        LoadingPopup::getInstance().show(Popup::Owner::Application);
    }
}

void StudyDownloads::treatDownloadError(const DownloadEvent &event)
{
    if (event.jobId == "program_list2" || event.jobId == Programs)
        deleteDirOfPrograms();
    if (m_lastNotice.isTold())
        return; // the jobs of one broken connection fail together
    Q_EMIT failed();
    if (event.message == DownloadManager::DeviceFull) {
        m_lastNotice.tell(LastNotice::SpaceNeeded, LastNotice::SpaceHint);
        return;
    }
    m_lastNotice.usingCustom = true;
    m_lastNotice.usingCustomButtonIndex = 2;
    m_lastNotice.tell("네트워크 불안",
        "인터넷 연결상태가 원활하지 않아 파일 다운로드에 문제가 발생하였습니다.\n"
        "인터넷 연결 확인 후 학습프로그램을 재실행 하시기 바랍니다.\n학습프로그램을 종료합니다.");
}
