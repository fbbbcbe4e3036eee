#include "study/PageArea.h"
#include "support/Window.h"
#include "twins/first/Rules.h"
#include "twins/second/Rules.h"

#include <gtest/gtest.h>

namespace
{

QStringList shownCards(Window &window)
{
    QStringList names;
    for (const QQuickItem *view : window.root().childItems()) {
        if (view->isVisible())
            names.append(view->objectName() + ": " + view->property("text").toString());
    }
    return names;
}

} // namespace

TEST(PageArea, ShowsPagesWhoseFilesAndClassesHaveTheSameNames)
{
    first::Rules one;
    second::Rules other;
    Window window("import learningtools.study\nPageArea { width: 200; height: 100 }");
    auto &area = dynamic_cast<PageArea &>(window.root());
    area.setPage(&one);
    EXPECT_EQ(shownCards(window), QStringList("first card: first"));
    area.setPage(&other);
    EXPECT_EQ(shownCards(window), QStringList("second card: second"));
    area.setSize({300, 150});
    EXPECT_EQ(area.childItems().last()->size(), QSizeF(300, 150));
    area.setPage(nullptr);
    EXPECT_EQ(shownCards(window), QStringList());
}

TEST(PageArea, APageThatTakesKeysHasThemAsSoonAsItIsSeen)
{
    second::Rules page;
    Window window(
        "import learningtools.study\nItem { Item { focus: true } PageArea { objectName: \"area\"; visible: false } }");
    auto &area = dynamic_cast<PageArea &>(*window.item("area"));
    area.setPage(&page);
    area.setVisible(true);
    window.picture();
    EXPECT_TRUE(window.item("second card")->hasActiveFocus());
    area.setPage(nullptr);
}
