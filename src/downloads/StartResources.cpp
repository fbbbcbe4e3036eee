#include "downloads/StartResources.h"

#include "downloads/LearningStartChecker.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Clock.h"

namespace
{

const QString ResourceList = QStringLiteral("app_resource_list_v2");
const QString IntroSkin = QStringLiteral("intro_skin");

const AppDirInfoExtend &layout()
{
    return AppDirInfoExtend::instance();
}

/// A file with the same place on the server and on the device.
DownloadData file(const QString &path, bool overwrite = false)
{
    return {layout().serverAppHome() + path, layout().clientData() + path, overwrite};
}

} // namespace

StartResources::StartResources(DownloadManager &manager)
    : m_manager(manager)
    , m_list(layout().clientData() + '/' + ResourceList, layout().clientData() + "/local_app_resource_list.ver",
          layout().clientData(), {layout().skinName()})
{
    manager.listen<DownloadEvent>(
        DownloadEvent::DownLoadEventResult, this, [this](DownloadEvent &event) { handle(event); });
}

void StartResources::fetch()
{
    LearningStartChecker &gate = LearningStartChecker::getInstnace();
    for (const QString &task : {IntroSkin, ResourceList})
        gate.addDoTask(task, false);
    for (const char *task : {"appskin_xml", "message_xml", "program_list2", "main_skin", "common_skin",
             "common_skin_pe", "common_sound_effect", "top_menu", "topmenu_img", "board_img"})
        gate.addDoTask(task);
    m_manager.AddJob(IntroSkin, downloadMainResourceList::pictures("downloads/" + IntroSkin));
    // with overwrite: an interrupted start may have left an old list behind
    m_manager.AddJob(ResourceList, {file('/' + ResourceList, true)});
    m_manager.DownloadStart();
}

void StartResources::handle(const DownloadEvent &event)
{
    if (event.downloadEnum != DownloadEnum::JOB_FINISH && event.downloadEnum != DownloadEnum::ERROR)
        return;
    LearningStartChecker::getInstnace().completeTask(event.jobId);
    if (event.jobId == ResourceList && event.downloadEnum == DownloadEnum::JOB_FINISH)
        addListedFiles();
    else if (m_listedJobs.removeOne(event.jobId) && m_listedJobs.isEmpty())
        applyList();
}

void StartResources::addListedFiles()
{
    QList<MakeDownloadList::Row> rows = m_list.makeList();
    for (const MakeDownloadList::Row &row : rows) {
        m_listedPaths.append(row.path);
        if (!m_listedJobs.contains(row.job))
            m_listedJobs.append(row.job);
    }
    addTable("appskin_xml", "/images/appskin.xml", rows);
    addTable("message_xml", "/message.xml", rows);
    // a job's rows may stand apart; a second job of its name would be refused
    for (const QString &job : QStringList(m_listedJobs)) {
        QList<DownloadData> files;
        for (const MakeDownloadList::Row &row : rows) {
            if (row.job == job)
                files.append(file(row.path, true));
        }
        if (!files.isEmpty())
            m_manager.AddJob(job, files);
    }
    Clock::instance().later(1, this, [this] { addBuiltInLists(); });
}

void StartResources::addTable(const QString &job, const QString &path, QList<MakeDownloadList::Row> &rows)
{
    const bool isListed = rows.removeIf([&job](const MakeDownloadList::Row &row) { return row.job == job; }) > 0;
    m_manager.AddJob(job, {file(path, isListed)});
}

void StartResources::addBuiltInLists()
{
    using Lists = downloadMainResourceList;
    m_manager.AddJob("top_menu", Lists::getDownloadTopMenuImageList());
    m_manager.AddJob("topmenu_img", TopMenuManager::downloadTopmenuFile());
    m_manager.AddJob("board_img", TopMenuManager::downloadBoardFile());
    m_manager.AddJob("main_skin", Lists::getDownloadMainFileList());
    m_manager.AddJob("common_skin", Lists::getDownloadCommonFileList());
    m_manager.AddJob("common_skin_pe", Lists::getDownloadCommonPeFileList());
    m_manager.AddJob("common_sound_effect", Lists::getDownloadCommonSoundEffectList());
    m_manager.AddJob("game_download", Lists::getDownloadGameFileList());
    // behind all others: the next start takes it as the sign that the resources are there
    m_manager.AddJob("resource_down_complete", {file("/resource_down_complete")});
    m_manager.AddJob("program_list2", {file("/programs/program_list2")});
    m_manager.DownloadStart();
}

void StartResources::applyList()
{
    QStringList failed;
    for (const QString &path : std::exchange(m_listedPaths, {})) {
        if (m_manager.hasFailed(layout().clientData() + path))
            failed.append(path);
    }
    m_list.apply(failed);
}
