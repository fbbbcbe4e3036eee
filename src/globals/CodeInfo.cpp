/*
 * Looks up the names of a category's codes and changes its entries, choosing the language by the
 * level of study.
 */
#include "globals/CodeInfo.h"

#include "foundation/Const.h"
#include "foundation/UtilApi.h"

QString CodeInfo::getName(const QString &code, bool english) const
{
    if (!m_codes.containsKey(code))
        return code;
    const CodeEntity entity = m_codes.get(code);
    // The condition is (english or middle level). ename is filled even without an English name, as
    // CodeEntity puts the other one there.
    return english || Const::isMiddle() ? entity.ename : entity.name;
}

void CodeInfo::add(const QString &code, const QString &name, const QString &ename)
{
    UtilApi::putLHM(m_codes, code, CodeEntity(code, name, ename));
}

void CodeInfo::modify(const QString &code, const QString &name, const QString &ename)
{
    // Has to come first, because add() leaves an existing code untouched.
    remove(code);
    add(code, name, ename);
}
