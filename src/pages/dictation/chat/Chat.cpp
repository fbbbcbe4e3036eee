#include "pages/dictation/chat/Chat.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace dictation
{

SpeechBubble &Chat::say(const Saying &saying)
{
    playEffect(DefaultEffectEnum::SHOW_QUIZ);
    beginInsertRows({}, count(), count());
    m_bubbles.append(new SpeechBubble(saying, this));
    endInsertRows();
    Q_EMIT countChanged();
    return *m_bubbles.last();
}

SpeechBubble &Chat::sayInstead(const Saying &saying)
{
    if (!m_bubbles.isEmpty()) {
        beginRemoveRows({}, count() - 1, count() - 1);
        SpeechBubble *former = m_bubbles.takeLast();
        endRemoveRows();
        former->deleteLater(); // after its view
    }
    return say(saying);
}

void Chat::clear()
{
    beginResetModel();
    const QList<SpeechBubble *> former = std::exchange(m_bubbles, {});
    endResetModel();
    Q_EMIT countChanged();
    for (SpeechBubble *bubble : former)
        bubble->deleteLater();
}

} // namespace dictation
