#pragma once

#include "foundation/Event.h"

#include <QQuickItem>

#include <memory>

/// Shows web pages in the platform's own web view, over a rectangle of a window. Where there is none it only keeps what
/// is written to it.
class WebView : public EventDispatcher
{
    Q_OBJECT

public:
    /// The page has moved on; `URL` already gives the new address.
    static inline const EventType<Event> CHANGE_URL{QStringLiteral("ChangeURL")};

    /// Makes an item with the properties and methods of QtWebView's, or none.
    using MakeView = std::function<QQuickItem *(const QQuickItem &stage)>;
    static QQuickItem *platformView(const QQuickItem &stage);

    explicit WebView(MakeView makeView = &platformView)
        : m_makeView(std::move(makeView))
    {
    }

    /// The rectangle is one of the stage's window, whose items the page covers. Loads nothing yet.
    void init(QQuickItem *stage, int x, int y, int width, int height);
    void close() { m_stageWebView.reset(); }

    const QString &URL() const { return m_currentURL; }
    void setURL(const QString &url);
    const QString &HTML() const { return m_currentHTML; }
    void setHTML(const QString &html);
    void historyBack();
    void historyForward();

private Q_SLOTS:
    void changeURL();

private:
    struct Disposal {
        void operator()(QQuickItem *view) const;
    };

    const MakeView m_makeView;
    std::unique_ptr<QQuickItem, Disposal> m_stageWebView;
    QString m_currentURL;
    QString m_currentHTML;
};
