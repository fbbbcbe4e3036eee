/*
 * Measures how soon the program shows its first picture, and what changing study pages costs in
 * time and memory. The program plays two parts: with two arguments it shows one window and quits
 * once the picture is seen, without them it does the measuring. For the first figure main writes a
 * test picture and runs its own executable as a child, so the time includes the start of the
 * process. The page changes are then measured inside the main process.
 */
#include "Frames.h"
#include "Timing.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "foundation/Storage.h"
#include "pages/StudyPageFactory.h"
#include "shell/KXLearningToolsMobile.h"
#include "study/PageArea.h"

#include <QDir>
#include <QGuiApplication>
#include <QProcess>
#include <QQmlApplicationEngine>
#include <QQuickView>
#include <QTemporaryDir>

namespace
{

/// Where the title screen of a program that keeps its files there looks for its picture.
QString titlePicture(const QString &storage)
{
    // The measuring process and its children all come through here with the same folder, so the
    // one writes the picture where the others look for it.
    applicationStorageSetting.set(storage);
    documentsSetting.set(storage);
    Const::machineEnum = Convert<MachineEnums>(machine());
    return AppDirInfoExtend::instance().dataImagesMain() + "/intro/ELE/introbg_v1.png";
}

/// Whatever else may be there is plain: the window's ground, and the loading screen over it.
bool showsPicture(const QImage &screen)
{
    // Two points 5 pixels apart are equal on a plain ground. In the test picture their red values
    // are 60 and 55. The bounds test also turns away an empty grab.
    constexpr QPoint Place(60, 400);
    return screen.rect().contains(Place) && screen.pixel(Place) != screen.pixel(Place - QPoint(5, 0));
}

/// Shows the title screen, or a bare window with the same picture, and ends with its first picture.
int showPicture(const QString &storage, bool isTitle)
{
    const QString picture = titlePicture(storage);
    // Declared before the engine, so the shell outlives the view that was given a pointer to it.
    std::unique_ptr<KXLearningToolsMobile> shell;
    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    if (isTitle) {
        shell = std::make_unique<KXLearningToolsMobile>();
        shell->invoke("hub://start?h=127.0.0.1&p=1&t=S&u=minjun&w=x&s=KX&i=&c=1000&k=-1&e=-1&l=ELE");
        engine.setInitialProperties({{"shell", QVariant::fromValue(shell.get())}});
        engine.load(QUrl("qrc:/qt/qml/learningtools/shell/KXLearningToolsView.qml"));
        shell->run();
    } else {
        engine.loadData("import QtQuick\nWindow { visible: true; width: 1280; height: 752; Image { source: \"file:"
            + picture.toUtf8() + "\" } }");
    }
    auto *window = qobject_cast<QQuickWindow *>(engine.rootObjects().first());
    // Looks again after each frame, since the first ones may come before the picture has loaded.
    QObject::connect(window, &QQuickWindow::frameSwapped, window, [window] {
        if (showsPicture(window->grabWindow()))
            QCoreApplication::exit();
    });
    return QCoreApplication::exec();
}

double startMicroseconds(const QString &program, const QString &what, const QString &storage)
{
    return medianMicroseconds(7, [&] { QProcess::execute(program, {what, storage}); });
}

/// In kilobytes.
long memory()
{
    QFile file("/proc/self/statm");
    file.open(QIODevice::ReadOnly);
    // The second field of statm is the resident size in pages, which are taken to be 4 kB.
    return file.readAll().split(' ').at(1).toLong() * 4;
}

void measurePages()
{
    const LearningOptions options;
    StudyPageFactory factory;
    factory.option = &options;
    Frames frames("import learningtools.study\nPageArea { width: 995; height: 692 }", {});
    auto &area = dynamic_cast<PageArea &>(frames.root());
    std::unique_ptr<StudyPageGroup> page;
    const auto change = [&](StudyStepCodeEnum step) {
        // The old page stays in page until the area has the new one and the deferred deletions are
        // done. Views that may still refer to it are thus gone before it is freed by the move.
        std::unique_ptr<StudyPageGroup> next = factory.createStudyPage(step);
        next->setStudyStepEntity(std::make_shared<WordStudyInfo>());
        next->setLearningStepHistory(StepRecords(step).createStudyStepInfo({}));
        area.setPage(next.get());
        frames.draw();
        // Objects given to deleteLater would otherwise wait for an event loop, and pile up in the
        // memory figures.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        page = std::move(next);
    };
    // Kept apart from the later changes, because it may also pay for things that are loaded once.
    const double first = medianMicroseconds(1, [&] { change(StudyStepCodeEnum::VocaCheckUp); });
    bool isWords = false;
    // The first call goes to PAWR, as VocaCheckUp is already shown, so each change really switches
    // the step.
    const auto changeAgain = [&] {
        isWords = !isWords;
        change(isWords ? StudyStepCodeEnum::PAWR : StudyStepCodeEnum::VocaCheckUp);
    };
    for (int i = 0; i < 10; ++i)
        changeAgain();
    const long memoryAfterTen = memory();
    const double later = medianMicroseconds(90, changeAgain);
    const double bare = medianMicroseconds(21, [] { Frames("Item { width: 995; height: 692 }", {}); });
    report("the first page", first, bare);
    report("a page change", later, bare);
    std::printf("memory after 10 changes %ld kB, after 100 %ld kB\n", memoryAfterTen, memory());
    // page is destroyed before frames, so the area has to let go of it first.
    area.setPage(nullptr);
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}

} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    const QGuiApplication application(argc, argv);
    const QStringList arguments = application.arguments();
    // The program's own name, what to show, and the storage folder.
    if (arguments.size() == 3)
        return showPicture(arguments.at(2), arguments.at(1) == "title");

    const QTemporaryDir folder;
    const QString path = titlePicture(folder.path());
    QDir().mkpath(path.section('/', 0, -2));
    QImage picture(1280, 752, QImage::Format_RGB32);
    // Neighbouring pixels differ, which is what showsPicture looks for.
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x)
            picture.setPixel(x, y, qRgb(x % 251, y % 241, x * y % 239));
    }
    picture.save(path);
    QFile::resize(path, 400'000); // a smaller one is not shown
    report("the title screen's first picture", startMicroseconds(arguments.first(), "title", folder.path()),
        startMicroseconds(arguments.first(), "bare", folder.path()));
    measurePages();
}
