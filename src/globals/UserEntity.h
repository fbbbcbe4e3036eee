#pragma once

#include "foundation/FoundationEnums.h"
#include "foundation/LinkedHashMap.h"

/// The logged-in user. The login row fills it; ID and type are those of the invocation.
struct UserEntity {
    /// Takes the login row; a text whose column the row lacks becomes null.
    void setData(const LinkedHashMap<> &row);
    /// A code that names no type gives none.
    void setUserTypeCode(const QString &code) { userType = Convert<UserTypeEnum>(code); }
    bool getExecuteProgram(ExecuteProgramEnum kind) const;

    QString academyRawid;
    QString organizationType;
    QString franchiseCode;
    QString userRawid;
    QString userId;
    QString userName;
    QString userEName;
    QString userGameNickName;
    QString sexCode;
    qint32 kxPoint = 0;
    QString actionYn;
    std::optional<UserTypeEnum> userType;
    bool isOnline = false;
    QString realClassRawid;
    QString realClassName;
    bool isAdmin = false;
    bool isDebug = false;
    bool isTestID = false;
    DevLevelEnum executeLevel = DevLevelEnum::None;
};
