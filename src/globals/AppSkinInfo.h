#pragma once

#include "foundation/XmlElement.h"

#include <QColor>

/// The colours of the downloaded skin table, by level.
class AppSkinInfo
{
public:
    static AppSkinInfo &instance();

    /// nullptr until a table is loaded.
    const XmlElement *skinXML() const { return m_table ? &*m_table : nullptr; }
    /// A text that can't be read is logged and leaves the table as it was.
    void loadSkinXml(const QString &text);

    /// The skins of a level; none before a table is loaded.
    QList<const XmlElement *> getSkin(const QString &levelCode = "ELE") const;
    static QString skinCode();

    /// A colour of the current level by the path of its element below "main", such as "left_area/menu_item". Where the
    /// table has none that can be read, it is the standard.
    static QColor colour(const QString &path, const QString &attribute, const QColor &standard);

private:
    std::optional<XmlElement> m_table;
};
