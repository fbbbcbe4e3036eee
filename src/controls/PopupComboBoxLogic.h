#pragma once

#include "foundation/LinkedHashMap.h"

#include <QQuickItem>
#include <QStringList>

/// Lets one of a few options be picked. An option is a key, on which the page acts, and a label, which is shown. What
/// is chosen is remembered only as the title's text.
class PopupComboBoxLogic : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString defaultItem MEMBER defaultItem)
    Q_PROPERTY(bool enable MEMBER enable)
    Q_PROPERTY(int itemCnt READ itemCnt)
    Q_PROPERTY(bool isSpread READ isSpread NOTIFY isSpreadChanged)
    Q_PROPERTY(QString title READ title NOTIFY titleChanged)
    Q_PROPERTY(QStringList labels READ labels NOTIFY labelsChanged)

public:
    using QQuickItem::QQuickItem;

    Q_INVOKABLE void addItem(const QString &key, const QString &label);
    /// Puts the default item on the title, and the options into the list.
    Q_INVOKABLE void DataBind();
    /// The label of an option. It becomes the default item.
    Q_INVOKABLE QString getItem(const QString &key);
    Q_INVOKABLE void setItem(const QString &key);
    Q_INVOKABLE void removeItem(const QString &key, const QString &by = {});
    Q_INVOKABLE void removeAllItem();
    Q_INVOKABLE void autoCloseList() { spread(false); }

    Q_INVOKABLE void pressTitle();
    Q_INVOKABLE void choose(int index);

    int itemCnt() const { return int(m_options.size()); }
    bool isSpread() const { return m_isSpread; }
    const QString &title() const { return m_title; }
    const QStringList &labels() const { return m_listed.values(); }

    QString defaultItem; ///< a label
    bool enable = true; ///< whether presses on the title do anything

Q_SIGNALS:
    void selectedItemChange(const QString &itemKey, const QString &itemValue);
    void buttonClick();
    void isSpreadChanged();
    void titleChanged();
    void labelsChanged();

private:
    void spread(bool isSpread);
    void setTitle(const QString &title);
    void list(const LinkedHashMap<QString, QString> &options);

    LinkedHashMap<QString, QString> m_options;
    LinkedHashMap<QString, QString> m_listed; ///< the options when they were last bound
    QString m_title;
    bool m_isSpread = false;
};
