#include "downloads/StartResources.h"

#include "downloads/LearningStartChecker.h"
#include "downloads/PictureList.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Clock.h"

#include <QFileInfo>

#include <algorithm>

namespace
{

const QString ResourceList = QStringLiteral("app_resource_list_v2");
const QString IntroSkin = QStringLiteral("intro_skin");
const QString SkinTable = QStringLiteral("appskin_xml");
const QString MessageTable = QStringLiteral("message_xml");
const QStringList RequiredJobs{SkinTable, MessageTable, "program_list2", "main_skin", "common_skin", "common_skin_pe",
    "common_sound_effect", "top_menu", "topmenu_img", "board_img"};

const AppDirInfoExtend &layout()
{
    return AppDirInfoExtend::instance();
}

/// A file with the same place on the server and on the device.
DownloadData file(const QString &path, bool overwrite = false)
{
    return {layout().serverAppHome() + path, layout().clientData() + path, overwrite};
}

LinkedHashMap<QString, QList<DownloadData>> builtInJobs()
{
    using Lists = downloadMainResourceList;
    LinkedHashMap<QString, QList<DownloadData>> jobs;
    jobs.put("top_menu", Lists::getDownloadTopMenuImageList());
    jobs.put("topmenu_img", TopMenuManager::downloadTopmenuFile());
    jobs.put("board_img", TopMenuManager::downloadBoardFile());
    jobs.put("main_skin", Lists::getDownloadMainFileList());
    jobs.put("common_skin", Lists::getDownloadCommonFileList());
    jobs.put("common_skin_pe", Lists::getDownloadCommonPeFileList());
    jobs.put("common_sound_effect", Lists::getDownloadCommonSoundEffectList());
    // what other rooms show comes because their lists exist, and what a page shows when it opens
    for (const QString &list : PictureList::names()) {
        if (!list.startsWith("downloads/") && !list.startsWith("pages/"))
            jobs.put(list, Lists::pictures(list));
    }
    jobs.put("game_download", Lists::getDownloadGameFileList());
    // behind all others, because the next start takes it as the sign that they are there; it may well be empty
    if (const DownloadData sign = file("/resource_down_complete"); !QFile::exists(sign.LOCAL_PATH))
        jobs.put("resource_down_complete", {sign});
    jobs.put("program_list2", {file("/programs/program_list2")});
    return jobs;
}

/// One file may be missing on the server, but not all of several.
bool hasBroughtNothing(const QList<DownloadData> &files)
{
    return files.size() > 1 && std::all_of(files.begin(), files.end(), [](const DownloadData &file) {
        return QFileInfo(file.LOCAL_PATH).size() == 0;
    });
}

} // namespace

StartResources::StartResources(DownloadManager &manager)
    : m_manager(manager)
    , m_list(layout().clientData() + '/' + ResourceList,
          layout().clientData() + "/local_app_resource_list_" + layout().skinName() + ".ver", layout().clientData(),
          {layout().skinName()})
{
    manager.listen(DownloadEvent::DownLoadEventResult, this, [this](DownloadEvent &event) { handle(event); });
}

void StartResources::fetch()
{
    m_failedJobs.clear();
    LearningStartChecker &gate = LearningStartChecker::getInstnace();
    for (const QString &task : {IntroSkin, ResourceList})
        gate.addDoTask(task, false);
    for (const QString &task : RequiredJobs)
        gate.addDoTask(task);
    add(IntroSkin, downloadMainResourceList::pictures("downloads/" + IntroSkin));
    // with overwrite: an interrupted start may have left an old list behind
    add(ResourceList, {file('/' + ResourceList, true)});
    m_manager.DownloadStart();
}

void StartResources::add(const QString &job, const QList<DownloadData> &files)
{
    if (m_jobs.contains(job))
        return; // it goes on
    m_jobs.insert(job, files);
    m_manager.AddJob(job, files);
}

void StartResources::handle(const DownloadEvent &event)
{
    const bool isFinished = event.downloadEnum == DownloadEnum::JOB_FINISH;
    if (!isFinished && event.downloadEnum != DownloadEnum::ERROR)
        return;
    const QList<DownloadData> files = m_jobs.take(event.jobId);
    if (isFinished ? RequiredJobs.contains(event.jobId) && hasBroughtNothing(files) : !files.isEmpty())
        m_failedJobs.append(event.jobId);
    else
        LearningStartChecker::getInstnace().completeTask(event.jobId);
    if (event.jobId == ResourceList && isFinished)
        addListedFiles();
    else if (m_listedJobs.removeOne(event.jobId) && m_listedJobs.isEmpty())
        applyList();
}

void StartResources::addListedFiles()
{
    m_rows = m_list.makeList();
    // rows without a job belong nowhere, and a list that names itself would never come to an end
    m_rows.removeIf([](const MakeDownloadList::Row &row) {
        return row.job.isEmpty() || row.job == ResourceList || row.path == '/' + ResourceList;
    });
    m_listedJobs.clear();
    for (const MakeDownloadList::Row &row : m_rows) {
        if (!m_listedJobs.contains(row.job))
            m_listedJobs.append(row.job);
    }
    if (m_listedJobs.isEmpty())
        applyList();
    // a table that the list names is fetched anew, else only when it is missing
    add(SkinTable, {file("/images/appskin.xml", m_listedJobs.contains(SkinTable))});
    add(MessageTable, {file("/message.xml", m_listedJobs.contains(MessageTable))});
    const auto builtIn = builtInJobs();
    for (const QString &job : QStringList(m_listedJobs)) {
        if (job != SkinTable && job != MessageTable && !builtIn.containsKey(job))
            add(job, withListed(job));
    }
    Clock::instance().later(1, this, [this, builtIn] {
        for (const QString &job : builtIn.keys())
            add(job, withListed(job, builtIn.get(job)));
        m_manager.DownloadStart();
    });
}

QList<DownloadData> StartResources::withListed(const QString &job, QList<DownloadData> files) const
{
    for (const MakeDownloadList::Row &row : m_rows) {
        if (row.job != job)
            continue;
        const DownloadData listed = file(row.path, true);
        const auto known = std::find_if(files.begin(), files.end(),
            [&listed](const DownloadData &file) { return file.LOCAL_PATH == listed.LOCAL_PATH; });
        if (known == files.end())
            files.append(listed);
        else
            known->IS_OVERWRITE = true;
    }
    return files;
}

void StartResources::applyList()
{
    QStringList failed;
    for (const MakeDownloadList::Row &row : std::exchange(m_rows, {})) {
        if (m_manager.hasFailed(layout().clientData() + row.path))
            failed.append(row.path);
    }
    m_list.apply(failed);
}
