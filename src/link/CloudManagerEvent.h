#pragma once

#include "foundation/Enums.h"
#include "foundation/Event.h"

enum class CloudManagerEnum {
    UPLOAD_START,
    JOB_FINISH,
    QUEUE_FINISH,
    ERROR,
    INFO,
    CONNECT,
    DISCONNECT,
    UPLOAD_PROGRESS,
    UPLOAD_FINISH,
    JOB_PROGRESS,
    LIST_FILES,
    DISK_USAGE,
    EXIST_FILE,
};
template <> struct EnumTexts<CloudManagerEnum> {
    using enum CloudManagerEnum;
    static constexpr EnumText<CloudManagerEnum> all[]{{UPLOAD_START, u"UPLOAD_START"}, {JOB_FINISH, u"JOB_FINISH"},
        {QUEUE_FINISH, u"QUEUE_FINISH"}, {ERROR, u"ERROR"}, {INFO, u"INFO"}, {CONNECT, u"CONNECT"},
        {DISCONNECT, u"DISCONNECT"}, {UPLOAD_PROGRESS, u"UPLOAD_PROGRESS"}, {UPLOAD_FINISH, u"UPLOAD_FINISH"},
        {JOB_PROGRESS, u"JOB_PROGRESS"}, {LIST_FILES, u"LIST_FILES"}, {DISK_USAGE, u"DISK_USAGE"},
        {EXIST_FILE, u"EXIST_FILE"}};
};

/// What a CloudManager reports.
class CloudManagerEvent : public Event
{
public:
    static inline const EventType<CloudManagerEvent> CloudManagerEventResult{
        QStringLiteral("CloudManagerEvent.Result")};

    CloudManagerEvent(CloudManagerEnum kind, QString jobId, QString message)
        : Event(CloudManagerEventResult.text)
        , fileManagerEnum(kind)
        , jobId(std::move(jobId))
        , message(std::move(message))
    {
    }

    const CloudManagerEnum fileManagerEnum;
    const QString jobId; ///< of a job, or the local path of an uploaded file
    const QString message;
};
