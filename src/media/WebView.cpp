#include "media/WebView.h"

#include <QGuiApplication>
#include <QLibrary>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

#include <limits>

#ifdef Q_OS_UNIX
#include <unistd.h>
#endif

namespace
{

/// The browser refuses to run as root, and would take the application with it. Off the screen nobody sees it, and it
/// lies over more than its place.
bool isRefused()
{
    if (QGuiApplication::platformName() == u"offscreen")
        return true;
#ifdef Q_OS_UNIX
    return geteuid() == 0 && !qEnvironmentVariableIsSet("QTWEBENGINE_DISABLE_SANDBOX");
#else
    return false;
#endif
}

} // namespace

QQuickItem *WebView::platformView(const QQuickItem &stage)
{
    QQmlEngine *engine = qmlEngine(&stage);
    // a whole browser, so it comes with the first page; it must begin in this thread
    if (!engine || isRefused() || !QLibrary(QStringLiteral("Qt6WebView"), 6).load())
        return nullptr;
    QQmlComponent component(engine, QUrl(QStringLiteral("qrc:/qt/qml/learningtools/media/NativeWebView.qml")));
    return qobject_cast<QQuickItem *>(component.create());
}

void WebView::init(QQuickItem *stage, int x, int y, int width, int height)
{
    m_stageWebView.reset(m_makeView(*stage));
    if (!m_stageWebView)
        return;
    m_stageWebView->setParentItem(stage->window()->contentItem());
    m_stageWebView->setZ(std::numeric_limits<int>::max());
    m_stageWebView->setPosition(QPointF(x, y));
    m_stageWebView->setSize(QSizeF(width, height));
    connect(m_stageWebView.get(), SIGNAL(urlChanged()), this, SLOT(changeURL()));
}

/// A listener may close the view whose news it hears.
void WebView::Disposal::operator()(QQuickItem *view) const
{
    view->setVisible(false);
    view->disconnect();
    view->deleteLater();
}

void WebView::setURL(const QString &url)
{
    m_currentURL = url;
    if (m_stageWebView)
        m_stageWebView->setProperty("url", QUrl(url));
}

void WebView::setHTML(const QString &html)
{
    m_currentHTML = html;
    if (m_stageWebView)
        QMetaObject::invokeMethod(m_stageWebView.get(), "loadHtml", Q_ARG(QString, html));
}

void WebView::historyBack()
{
    if (m_stageWebView)
        QMetaObject::invokeMethod(m_stageWebView.get(), "goBack");
}

void WebView::historyForward()
{
    if (m_stageWebView)
        QMetaObject::invokeMethod(m_stageWebView.get(), "goForward");
}

void WebView::changeURL()
{
    m_currentURL = m_stageWebView->property("url").toUrl().toString();
    dispatchEvent(Event(CHANGE_URL));
}
