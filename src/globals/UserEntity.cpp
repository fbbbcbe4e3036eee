#include "globals/UserEntity.h"

#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

void UserEntity::setData(const LinkedHashMap<> &row)
{
    const auto text = [&row](const char *column) { return row.get(column).toString(); };
    academyRawid = text("academy_rawid");
    organizationType = text("organization_type_cd");
    franchiseCode = text("franchise");
    userRawid = text("user_rawid");
    userName = text("user_name");
    userEName = userName;
    userGameNickName = text("game_nickname");
    sexCode = text("sex_cd");
    kxPoint = wholeInteger(text("kx_point"));
    isAdmin = UtilApi::convertBool(text("admin_yn"));
    isDebug = UtilApi::convertBool(text("debug_yn"));
    isTestID = UtilApi::convertBool(text("is_testid"));
    actionYn = text("action_yn");
    isOnline = true;
}

bool UserEntity::getExecuteProgram(ExecuteProgramEnum kind) const
{
    return kind != ExecuteProgramEnum::NoDefine || userId.isEmpty() || academyRawid.isEmpty();
}
