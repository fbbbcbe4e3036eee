#pragma once

#include "pages/dictation/chat/SpeechBubble.h"

#include <QAbstractListModel>

namespace dictation
{

/// What program and learner have said so far, the newest at the end.
class Chat : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    Q_PROPERTY(int count READ count NOTIFY countChanged FINAL)

public:
    using QAbstractListModel::QAbstractListModel;

    SpeechBubble &say(const Saying &saying);
    /// Puts it in the place of the last one.
    SpeechBubble &sayInstead(const Saying &saying);
    void clear();

    int count() const { return int(m_bubbles.size()); }
    const QList<SpeechBubble *> &bubbles() const { return m_bubbles; }
    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex &index, int) const override
    {
        return QVariant::fromValue(m_bubbles.value(index.row()));
    }
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "bubble"}}; }

Q_SIGNALS:
    void countChanged();

private:
    QList<SpeechBubble *> m_bubbles;
};

} // namespace dictation
