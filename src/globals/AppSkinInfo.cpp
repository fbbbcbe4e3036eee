/*
 * Holds the last skin table that could be read and finds colours in it. A lookup starts at the
 * first skin of the current level, goes to its "main" element and then down the given path.
 * Wherever a step finds nothing, the caller's standard colour is the result.
 */
#include "globals/AppSkinInfo.h"

#include "foundation/Const.h"
#include "foundation/Log2File.h"

AppSkinInfo &AppSkinInfo::instance()
{
    static auto *instance = new AppSkinInfo;
    return *instance;
}

void AppSkinInfo::loadSkinXml(const QString &text)
{
    QString whyNot;
    // A new table replaces the old one, so pointers from skinXML() or getSkin() must not be kept
    // across a load.
    if (auto table = XmlElement::parseDocument(text, &whyNot))
        m_table = std::move(table);
    else
        Log2File::getInstance().error("AppSkinInfo", "unreadable skin table: " + whyNot);
}

QList<const XmlElement *> AppSkinInfo::getSkin(const QString &levelCode) const
{
    QList<const XmlElement *> skins = m_table ? m_table->children("skins") : QList<const XmlElement *>();
    skins.removeIf([&levelCode](const XmlElement *skin) { return skin->attribute("level_cd") != levelCode; });
    return skins;
}

QString AppSkinInfo::skinCode()
{
    return Const::levelCode();
}

QColor AppSkinInfo::colour(const QString &path, const QString &attribute, const QColor &standard)
{
    const QList<const XmlElement *> skins = instance().getSkin(skinCode());
    const XmlElement *element = skins.isEmpty() ? nullptr : skins.first()->child("main");
    // Once a name isn't found, element stays null and the rest of the path is passed over.
    for (const QString &name : path.split('/')) {
        if (element)
            element = element->child(name);
    }
    // A missing attribute gives an empty string, which makes an invalid colour just as an
    // unreadable one does; both end in the standard.
    const QColor own = element ? QColor::fromString(element->attribute(attribute)) : QColor();
    return own.isValid() ? own : standard;
}
