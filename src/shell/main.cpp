#include "shell/KXLearningToolsMobile.h"

#include <QGuiApplication>
#include <QQmlApplicationEngine>

int main(int argc, char **argv)
{
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts); // or no web page could be shown later
    QGuiApplication application(argc, argv);
    application.setApplicationName("learningtools");

    KXLearningToolsMobile shell;
    QObject::connect(&shell, &KXLearningToolsMobile::exitWanted, &application, [] { QCoreApplication::exit(); });
    shell.invoke(application.arguments().value(1));
    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    engine.setInitialProperties({{"shell", QVariant::fromValue(&shell)}});
    engine.load(QUrl("qrc:/qt/qml/learningtools/shell/KXLearningToolsView.qml"));
    if (engine.rootObjects().isEmpty())
        return 1;
    shell.run();
    return application.exec();
}
