#include "study/StudyPageGroup.h"

#include "downloads/ControlUtilApi.h"
#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "globals/MessageManager.h"

#include <QRegularExpression>

void StudyPageGroup::runCommand(SPGCommand &command)
{
    if (command.commandEnums)
        traceLog(value(*command.commandEnums) + ' ' + textForm(command.data));
}

void StudyPageGroup::searchWord(const QString &word)
{
    static const QRegularExpression marks("[^A-Za-z0-9' -]");
    SPGCommand command(SPGCommandEnums::SearchWord, QString(word).remove(marks));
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
    return {.mainText = message("Main"),
        .subText = message("Sub"),
        .soundUrl = ControlUtilApi::makeDownloadDataForDirectionSound(message("QuizSound")).LOCAL_PATH};
}

void StudyPageGroup::invoke(const EventType<LearningEvent> &type)
{
    if (m_history)
        dispatchEvent(LearningEvent(type, m_history->stepCode, m_history->menuCode, int(m_history->progressRate())));
}
