/*
 * Builds categories from rows of a code list and answers questions for names out of them. A
 * missing category gives the code back, as a missing code does in CodeInfo.
 */
#include "globals/CodeManager.h"

const CodeInfo *CodeManager::getCodeInfo(const QString &category) const
{
    const auto found = m_categories.find(category);
    return found == m_categories.end() ? nullptr : &found->second;
}

QString CodeManager::getCodeName(const QString &category, const QString &code) const
{
    const CodeInfo *info = getCodeInfo(category);
    return info ? info->getName(code) : code;
}

void CodeManager::addCodeInfo(const QString &category, const QList<LinkedHashMap<>> &rows)
{
    CodeInfo info(category);
    for (const LinkedHashMap<> &row : rows) {
        info.add(row.text("code"), row.text("name"), row.text("description"));
    }
    // Replaces the whole category, so codes that the new rows lack are gone. A pointer from
    // getCodeInfo() stays valid but then shows the new codes.
    m_categories.insert_or_assign(category, std::move(info));
}
