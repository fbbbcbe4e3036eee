#pragma once

#include <QPointer>
#include <QPointerEvent>
#include <QQuickItem>

#include <optional>

/// The second of two quick presses is only for what took the first one. Where that has gone, the learner can't have
/// meant what he hits.
class LastPress
{
public:
    /// How soon the second of two quick presses comes.
    static constexpr int QuickPressMs = 400;

    /// Another question stands on the screen. What answers it counts only once it has stood so long: who presses or
    /// holds a key sooner means the one before.
    static void questionCame();
    static bool isQuestionNew();
    /// Whether a pointer handler only watches what is pressed. Some do over all of a page.
    static bool onlyWatches(const QObject &handler);

    /// To be called once what the point does has reached the screen, or only this item.
    void follow(const QPointerEvent &event, const QEventPoint &point, QQuickItem *onlyItem = nullptr);
    /// Whether a press there would be the second of two quick ones.
    bool isSecond(QPointF scenePlace) const;
    /// Whether a press there can be meant.
    bool allows(QPointF scenePlace) const;

private:
    QPointF m_scenePlace;
    std::optional<QPointer<QQuickItem>> m_item; ///< that took it
    qint64 m_end = 0;
    static inline qint64 s_question = -QuickPressMs;
};
