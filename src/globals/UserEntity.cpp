/*
 * Fills the user from the login row and decides whether a program kind may be executed. That
 * decision reads the academy ID, which the row supplies, so its answer can change once the row is
 * taken.
 */
#include "globals/UserEntity.h"

#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

void UserEntity::setData(const LinkedHashMap<> &row)
{
    academyRawid = row.text("academy_rawid");
    organizationType = row.text("organization_type_cd");
    franchiseCode = row.text("franchise");
    userRawid = row.text("user_rawid");
    userName = row.text("user_name");
    userEName = userName;
    userGameNickName = row.text("game_nickname");
    sexCode = row.text("sex_cd");
    kxPoint = wholeInteger(row.text("kx_point"));
    isAdmin = UtilApi::convertBool(row.text("admin_yn"));
    isDebug = UtilApi::convertBool(row.text("debug_yn"));
    isTestID = UtilApi::convertBool(row.text("is_testid"));
    actionYn = row.text("action_yn");
    isOnline = true;
}

bool UserEntity::getExecuteProgram(ExecuteProgramEnum kind) const
{
    // False only for NoDefine with both IDs present: user "kim" without an academy ID still gives
    // true.
    return kind != ExecuteProgramEnum::NoDefine || userId.isEmpty() || academyRawid.isEmpty();
}
