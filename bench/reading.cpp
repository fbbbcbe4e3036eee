/*
 * Measures how evenly the line on a reading page advances and how long its frames take, beside a
 * rectangle that QML animates by itself. main builds a text of 40 sentences and calls watch once
 * for each scene. watch loads the scene, lets it settle, then samples one property at each frame
 * swap and takes the figures from the sorted samples. The samples come in while pass runs the
 * event loop, so the handlers have to be connected before the second pass.
 */
#include "Timing.h"

#include "pages/reading/ReadingPage.h"
#include "study/PageArea.h"

#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>

namespace
{

constexpr int SettleMs = 1000;
constexpr int WatchedMs = 3000;

// Runs the event loop until the callback left with Clock ends it, so that animations and frames go
// on meanwhile.
void pass(int ms)
{
    Clock::instance().later(ms, qApp, [] { QCoreApplication::exit(); });
    QCoreApplication::exec();
}

/// The first item in a view that has this property.
QQuickItem *find(const char *property, QQuickItem *item)
{
    // QObject gives an invalid QVariant for an unknown property, so a property that is still 0
    // counts as found.
    if (item->property(property).isValid())
        return item;
    for (QQuickItem *child : item->childItems()) {
        if (QQuickItem *found = find(property, child))
            return found;
    }
    return nullptr;
}

/// Says how evenly a property grows on the screen. Gives the microseconds that drawing a frame takes.
double watch(const char *what, const char *qml, const std::function<void(QQuickItem &)> &begin, const char *property)
{
    QQuickView view;
    view.engine()->addImportPath("qrc:/qt/qml");
    QQmlComponent component(view.engine());
    component.setData(qml, QUrl("bench.qml"));
    // Declared after the view, so the item goes before the engine that runs its bindings.
    const std::unique_ptr<QQuickItem> root(qobject_cast<QQuickItem *>(component.create()));
    // An item made by a component has no visual parent, and would not be drawn without this.
    root->setParentItem(view.contentItem());
    view.resize(995, 692);
    view.show();
    begin(*root);
    pass(SettleMs);

    const QQuickItem *item = find(property, root.get());
    double place = item->property(property).toDouble();
    QList<double> moves;
    QList<double> costs;
    QElapsedTimer timer;
    // The timer starts when the animations have advanced, so a cost covers synchronising and
    // rendering up to the swap.
    QObject::connect(&view, &QQuickWindow::afterAnimating, &view, [&] { timer.start(); });
    QObject::connect(&view, &QQuickWindow::frameSwapped, &view, [&] {
        costs.append(double(timer.nsecsElapsed()) / 1000);
        const double now = item->property(property).toDouble();
        // A frame without growth adds a cost but no move, and place keeps the highest value so
        // far.
        if (now > place)
            moves.append(now - std::exchange(place, now));
    });
    pass(WatchedMs);
    std::ranges::sort(moves);
    std::ranges::sort(costs);
    // Cuts a twentieth off each end: of 180 moves it prints those at index 9 and 170, and 60.0
    // moves a second.
    std::printf(
        "%s moves %.1f times a second, by %.1f to %.1f pixels nine times of ten; the longest frame took %.1f ms\n",
        what, double(moves.size()) * 1000 / WatchedMs, moves.at(moves.size() / 20),
        moves.at(moves.size() - 1 - moves.size() / 20), costs.last() / 1000);
    return costs.at(costs.size() / 2);
}

} // namespace

/// The line that runs below the words of a long text, and a bare rectangle that grows as fast.
int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    const QGuiApplication application(argc, argv);

    const auto text = std::make_shared<DefaultStudyInfo>();
    for (int i = 0; i < 40; ++i) {
        const auto sentence = std::make_shared<KXText>();
        sentence->setTextEN(
            "Under a big tree, a little dog was shaking in the cold, and nobody but a girl with a yellow "
            "umbrella saw how wet he was.");
        sentence->setEndTime(10 * (i + 1));
        text->kxTexts.append(sentence);
    }
    reading::ReadingPage page({});
    page.setStudyStepEntity(text);
    page.setLearningStepHistory(StepRecords(StudyStepCodeEnum::Reading).createStudyStepInfo({}));

    const double line = watch(
        "the reading line", "import learningtools.study\nPageArea { width: 995; height: 692 }",
        [&page](QQuickItem &root) {
            dynamic_cast<PageArea &>(root).setPage(&page);
            page.startStudy();
        },
        "underlined");
    // It grows 199 pixels a second for 5 s, so it is still growing when settling and watching end
    // after 4 s.
    const double bare = watch(
        "a bare rectangle",
        "import QtQuick\nItem { Rectangle { property real grown: width; color: \"red\"; height: 3; "
        "NumberAnimation on width { to: 995; duration: 5000 } } }",
        [](QQuickItem &) {}, "grown");
    report("a frame of the reading line", line, bare);
}
