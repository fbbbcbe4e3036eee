#include "study/StudyPageGroup.h"

#include "downloads/ControlUtilApi.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/AsTyped.h"
#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "globals/AppGlobalInfos.h"
#include "globals/MessageManager.h"

bool StudyPageGroup::asksNothing() const
{
    return m_history && m_history->asksNothing() && m_history->studySkip != "T";
}

void StudyPageGroup::leaveStep()
{
    EndStudyEvent event;
    endStudy(event);
    m_turn.next();
    m_sound.stop();
}

void StudyPageGroup::runCommand(SPGCommand &command)
{
    if (command.commandEnums)
        traceLog(value(*command.commandEnums) + ' ' + textForm(command.data));
}

QString StudyPageGroup::withoutMarks(const QString &word)
{
    return asOffered(word).remove(':');
}

QString StudyPageGroup::userId()
{
    return AppGlobalInfos::getInstance().currentUser()->userId;
}

void StudyPageGroup::searchWord(const QString &word)
{
    SPGCommand command(SPGCommandEnums::SearchWord, withoutMarks(word));
    invokeCommand(command);
}

void StudyPageGroup::traceLog(const QString &message) const
{
    Log2File::getInstance().logging(this, Log2File::INFO, "{0}", message);
}

SPGInformation StudyPageGroup::informationOfStep() const
{
    const auto message = [this](const char *key) {
        return MessageManager::instance().getMessage(stepCode(), key, Const::levelCode());
    };
    return {.mainText = message("Main"), .subText = message("Sub"), .soundUrl = directionPath(message("QuizSound"))};
}

StudyPageGroup::DownloadJobs StudyPageGroup::filesOfPage(const QStringList &directions, const QString &folder)
{
    QList<DownloadData> sounds;
    for (const QString &fileName : directions)
        sounds.append(ControlUtilApi::makeDownloadDataForDirectionSound(fileName));
    DownloadJobs jobs;
    jobs.put("direction_sound", sounds);
    if (!folder.isEmpty())
        jobs.put("downloadImgKey", downloadMainResourceList::picturesOfPage(folder));
    return jobs;
}

QString StudyPageGroup::directionPath(const QString &fileName)
{
    return ControlUtilApi::makeDownloadDataForDirectionSound(fileName).LOCAL_PATH;
}

void StudyPageGroup::invoke(const EventType<LearningEvent> &type)
{
    if (m_history)
        dispatchEvent(LearningEvent(type, m_history->stepCode, m_history->menuCode, int(m_history->progressRate())));
}
