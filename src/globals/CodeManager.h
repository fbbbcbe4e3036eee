/*
 * Keeps the loaded code categories in memory behind the ICodeManager interface.
 */
#pragma once

#include "globals/ICodeManager.h"

#include <map>

class CodeManager : public ICodeManager
{
public:
    /// The category of the menu names.
    static inline const QString CONTENT_MENU_CODE = QStringLiteral("CONTENTS_MENU_CODE");

    const CodeInfo *getCodeInfo(const QString &category) const override;
    QString getCodeName(const QString &category, const QString &code) const override;
    void addCodeInfo(const QString &category, const QList<LinkedHashMap<>> &rows) override;

private:
    // A std::map leaves its entries in place when others are added, which the pointers from
    // getCodeInfo() rely on.
    std::map<QString, CodeInfo> m_categories;
};
