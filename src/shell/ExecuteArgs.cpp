#include "shell/ExecuteArgs.h"

#include "foundation/Const.h"
#include "foundation/Log2File.h"

QStringList ExecuteArgs::valuesOf(const QString &invocation)
{
    QStringList values;
    if (invocation.isEmpty())
        return values;
    for (const QString &pair : invocation.section('?', 1, 1).split('&'))
        values.append(pair.section('=', 1, 1));
    return values;
}

bool ExecuteArgs::setArgs(const QStringList &values)
{
    if (values.size() < 10)
        return false;
    const auto given = [](const QString &id) { return id == "-1" ? QString() : id; };
    host = values.at(0);
    port = values.at(1);
    userType = values.at(2);
    userId = values.at(3);
    userPw = values.at(4);
    serviceType = values.at(5);
    localIp = values.at(6);
    contentsRawid = values.at(7);
    homeworkRawid = given(values.at(8));
    writingRawid = given(values.at(9));
    Const::levelCodeEnum = Convert<LevelCodeEnums>(values.value(10));
    Const::homeWorkRawid = homeworkRawid;

    const QString rule(48, '=');
    const QStringList lines{rule, "HOST :: " + host, "USER_TYPE :: " + userType, "USER_ID :: " + userId,
        "SERVICE_TYPE :: " + serviceType, "LOCAL_IP :: " + localIp, "CONTENTS_RAWID :: " + contentsRawid,
        "HOMEWORK_RAWID :: " + homeworkRawid, "WRITING_RAWID :: " + writingRawid, "LEVEL :: " + Const::levelCode(),
        rule};
    for (const QString &line : lines)
        Log2File::getInstance().logging("ExecuteArgs", Log2File::DEBUG, "{0}", line);
    return true;
}
