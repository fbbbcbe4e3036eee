/*
 * Measures how long each side panel takes to open, the first time and again later, against a bare
 * rectangle opened in the same way. All of them go through one LayerWindow and one stage, so each
 * open must be followed by a close before the next. The first opening is timed by a single run, as
 * it cannot be repeated, and the later ones by a median of 51.
 */
#include "Frames.h"
#include "Timing.h"

#include "globals/CodeManager.h"
#include "panels/BugReport.h"
#include "panels/DictionaryMobile.h"
#include "panels/FontSize.h"
#include "panels/KXPoint.h"
#include "panels/Question.h"
#include "panels/SettingPanel.h"
#include "panels/WordList.h"
#include "popups/LayerWindow.h"
#include "records/TestStudy.h"

#include <QFile>
#include <QGuiApplication>
#include <QTemporaryDir>

/// From the press to the first frame of a panel, while no server answers.
int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    const QGuiApplication application(argc, argv);
    const QTemporaryDir folder;
    // The window takes a view by its URL, so the bare one has to be a file. It is closed before
    // use so that its text is on the disk.
    QFile bareView(folder.filePath("Bare.qml"));
    bareView.open(QIODevice::WriteOnly);
    bareView.write("import QtQuick\nRectangle { required property QtObject panel; width: 368; height: 390 }");
    bareView.close();

    AppGlobalInfos::getInstance().setCodeManager(std::make_unique<CodeManager>());
    const TestStudy study("MVC MVCCU/VCCU MVCMS/VCMS");
    LayerWindow window;
    Frames frames("import learningtools.popups\nStage { width: 1280; height: 752 }", {});
    // The drawing is inside, so the time lasts until the frame is finished and not just until the
    // panel is set.
    const auto open = [&](SidePanel &panel, const QUrl &view) {
        panel.initData();
        window.setPanel(&panel, view);
        window.openBeside({1100, 0, 0, 52});
        frames.draw();
    };
    const auto close = [&] {
        window.close();
        frames.draw();
        // No event loop runs here, so objects waiting for their deferred deletion would pile up
        // from one opening to the next.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    };
    // A run here holds the closing as well as the opening, for the bare view too.
    const auto laterMicroseconds = [&](SidePanel &panel, const QUrl &view) {
        return medianMicroseconds(51, [&] {
            open(panel, view);
            close();
        });
    };

    DictionaryMobile dictionary;
    WordList notes;
    FontSize fontSize;
    KXPoint points;
    Question question;
    BugReport fault;
    SettingPanel setting;
    const QUrl bare = QUrl::fromLocalFile(bareView.fileName());
    const double bareFirst = medianMicroseconds(1, [&] { open(points, bare); });
    close();
    const double bareLater = laterMicroseconds(points, bare);
    // The first pair spells out its type, which lets the others be written as plain braces.
    for (const auto &[name, panel] : {std::pair<const char *, SidePanel *>("dictionary", &dictionary),
             {"word notes", &notes}, {"text size", &fontSize}, {"points", &points}, {"question", &question},
             {"fault report", &fault}, {"settings", &setting}}) {
        // The lambda gets its own copy of the pointer, since a structured binding could not be
        // captured by itself before C++20.
        report(name, medianMicroseconds(1, [&, shown = panel] { open(*shown, shown->view()); }), bareFirst);
        close();
        report("  opened again", laterMicroseconds(*panel, panel->view()), bareLater);
    }
}
