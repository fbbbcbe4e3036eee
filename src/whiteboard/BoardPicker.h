#pragma once

#include "study/SPGCommand.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// What the tool bar lets a tutor choose from: colours, thicknesses or tools. It keeps the choice.
class BoardPicker : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to the tool bar")
    /// Those of the entries, without their state.
    Q_PROPERTY(QStringList images READ images CONSTANT FINAL)
    Q_PROPERTY(QString background MEMBER m_background CONSTANT FINAL)
    Q_PROPERTY(int current MEMBER m_current NOTIFY chosen FINAL)

public:
    struct Entry {
        QString image;
        SPGCommandEnums command;
        QVariant data = {};
    };

    BoardPicker(QString background, QList<Entry> entries, int current);

    QStringList images() const;
    const Entry &current() const { return m_entries.at(m_current); }
    Q_INVOKABLE void choose(int index);

Q_SIGNALS:
    /// Also when it was the current one.
    void chosen();

private:
    const QString m_background;
    const QList<Entry> m_entries;
    int m_current;
};
