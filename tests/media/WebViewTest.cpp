/*
 * Runs a WebView on a browser item that only records what it is told. The view gets the item from
 * a function at `init`; from then on addresses go to its `url`, and changes of it come back as
 * `CHANGE_URL`. Before `init` and after `close` no event is raised.
 */
#include "media/WebView.h"

#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

/// Goes wherever it is sent, and notes the rest.
class Browser : public QQuickItem
{
    Q_OBJECT
    Q_PROPERTY(QUrl url MEMBER url NOTIFY urlChanged)

public:
    // The view cannot know this type, so it has to reach the methods and `url` by name; renaming
    // one here cuts the connection.
    Q_INVOKABLE void loadHtml(const QString &html) { calls.append(html); }
    Q_INVOKABLE void goBack() { calls.append("back"); }
    Q_INVOKABLE void goForward() { calls.append("forward"); }

    QUrl url;
    QStringList calls;

Q_SIGNALS:
    void urlChanged();
};

} // namespace

TEST(WebView, ShowsPagesOverItsRectangleAndFollowsTheirLinks)
{
    Window window("Item { width: 300; height: 200 }");
    QPointer<Browser> browser;
    WebView view([&](const QQuickItem &) { return browser = new Browser; });
    QStringList changes;
    view.listen(WebView::CHANGE_URL, &view, [&](Event &) { changes.append(view.URL()); });
    view.setURL("http://academy/early.html");
    EXPECT_TRUE(changes.isEmpty());

    view.init(&window.root(), 10, 20, 100, 50);
    ASSERT_TRUE(browser);
    EXPECT_EQ(browser->mapRectToScene(browser->boundingRect()), QRectF(10, 20, 100, 50));
    EXPECT_EQ(browser->url, QUrl()) << "what was written before has to be written again";
    view.setURL("http://academy/a.html");
    // Writing the property raises `urlChanged`, as a followed link would. Each address is reported
    // once, whichever side set it.
    browser->setProperty("url", QUrl("http://academy/b.html"));
    EXPECT_EQ(changes, QStringList({"http://academy/a.html", "http://academy/b.html"}));
    view.setHTML("<p>text</p>");
    view.historyBack();
    view.historyForward();
    EXPECT_EQ(browser->calls, QStringList({"<p>text</p>", "back", "forward"}));

    view.close();
    // The item may be deleted or merely hidden, which is why `browser` is a QPointer.
    EXPECT_FALSE(browser && browser->isVisible());
    view.setURL("http://academy/late.html");
    EXPECT_EQ(changes.size(), 2);
}

TEST(WebView, OnlyKeepsWhatIsWrittenWhereThereIsNone)
{
    Window window("Item { }");
    // No item is made here, so `URL` and `HTML` can only return what the view itself keeps.
    WebView view([](const QQuickItem &) { return nullptr; });
    view.init(&window.root(), 0, 0, 100, 50);
    view.setURL("http://academy/a.html");
    view.setHTML("text");
    view.historyBack();
    EXPECT_EQ(view.URL(), "http://academy/a.html");
    EXPECT_EQ(view.HTML(), "text");
}

#include "WebViewTest.moc"
