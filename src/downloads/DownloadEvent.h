#pragma once

#include "foundation/Enums.h"
#include "foundation/Event.h"

enum class DownloadEnum {
    CONNECT, ///< a run starts
    JOB_FINISH, ///< all files of a job are there, or were given up
    QUEUE_FINISH, ///< no job is left
    ERROR, ///< a job was refused, or failed with the connection
    TIMEOUT, ///< the server kept silent for too long
    DISCONNECT,
    INFO, ///< a file is tried again, or was given up
    PROGRESS, ///< a file is there, was asked for, or has received bytes
};
template <> struct EnumTexts<DownloadEnum> {
    using enum DownloadEnum;
    static constexpr EnumText<DownloadEnum> all[]{{CONNECT, u"CONNECT"}, {JOB_FINISH, u"JOB_FINISH"},
        {QUEUE_FINISH, u"QUEUE_FINISH"}, {ERROR, u"ERROR"}, {TIMEOUT, u"TIMEOUT"}, {DISCONNECT, u"DISCONNECT"},
        {INFO, u"INFO"}, {PROGRESS, u"PROGRESS"}};
};

/// What a download manager reports.
class DownloadEvent : public Event
{
public:
    static inline const EventType<DownloadEvent> DownLoadEventResult{QStringLiteral("DownloadEvent.Result")};

    DownloadEvent(DownloadEnum kind, QString jobId, QString message)
        : Event(DownLoadEventResult.text)
        , downloadEnum(kind)
        , jobId(std::move(jobId))
        , message(std::move(message))
    {
    }

    const DownloadEnum downloadEnum;
    const QString jobId; ///< empty for what concerns the connection
    const QString message;

    /// Of progress only. A file that was asked for has read -1 of -1, one that was there already 0 of 0.
    QString fileName;
    QString read;
    QString length;
    /// Files done and files in all since the last clearProgress; also of a finished job.
    qsizetype completeCount = 0;
    qsizetype totalCount = 0;
};
