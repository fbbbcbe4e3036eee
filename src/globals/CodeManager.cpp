#include "globals/CodeManager.h"

#include "link/QueryResultEntity.h"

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
        const auto text = [&row](const QString &column) { return QueryResultEntity::textOf(row, column); };
        info.add(text("code"), text("name"), text("description"));
    }
    m_categories.insert_or_assign(category, std::move(info));
}
