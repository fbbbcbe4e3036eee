/*
 * Keeps a fixed list of entries and the index of the chosen one, which must lie within the list,
 * since current() reads it with at().
 */
#include "whiteboard/BoardPicker.h"

BoardPicker::BoardPicker(QString background, QList<Entry> entries, int current)
    : m_background(std::move(background))
    , m_entries(std::move(entries))
    , m_current(current)
{
}

QStringList BoardPicker::images() const
{
    QStringList images;
    for (const Entry &entry : m_entries)
        images.append(entry.image);
    return images;
}

void BoardPicker::choose(int index)
{
    m_current = index;
    Q_EMIT chosen();
}
