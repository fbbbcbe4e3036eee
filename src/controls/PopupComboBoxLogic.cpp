#include "controls/PopupComboBoxLogic.h"

void PopupComboBoxLogic::addItem(const QString &key, const QString &label)
{
    m_options.put(key, label);
    if (defaultItem.isEmpty())
        defaultItem = m_options.values().first();
}

void PopupComboBoxLogic::DataBind()
{
    setTitle(defaultItem);
    list(m_options);
}

QString PopupComboBoxLogic::getItem(const QString &key)
{
    defaultItem = m_options.get(key);
    return defaultItem;
}

void PopupComboBoxLogic::setItem(const QString &key)
{
    if (key != m_title) {
        const bool isKnown = m_options.containsKey(key);
        setTitle(m_options.get(key));
        Q_EMIT selectedItemChange(isKnown ? key : QString(), m_title);
    }
    spread(false);
}

void PopupComboBoxLogic::removeItem(const QString &key, const QString &by)
{
    if (!by.isEmpty() && by != "key")
        return;
    m_options.remove(key);
    spread(false);
    list(m_options);
}

void PopupComboBoxLogic::removeAllItem()
{
    m_options.clear();
    spread(false);
    list({});
}

void PopupComboBoxLogic::pressTitle()
{
    if (!enable)
        return;
    spread(!m_isSpread);
    Q_EMIT buttonClick();
}

void PopupComboBoxLogic::choose(int index)
{
    const QString key = m_listed.keys().value(index);
    const QString label = m_listed.values().value(index);
    if (label != m_title) {
        setTitle(label);
        Q_EMIT selectedItemChange(key, label);
    }
    spread(false);
}

void PopupComboBoxLogic::spread(bool isSpread)
{
    if (isSpread == m_isSpread)
        return;
    m_isSpread = isSpread;
    Q_EMIT isSpreadChanged();
}

void PopupComboBoxLogic::setTitle(const QString &title)
{
    if (title == m_title)
        return;
    m_title = title;
    Q_EMIT titleChanged();
}

void PopupComboBoxLogic::list(const LinkedHashMap<QString, QString> &options)
{
    m_listed = options;
    Q_EMIT labelsChanged();
}
