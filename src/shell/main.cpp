#include "shell/Start.h"

#include <QGuiApplication>
#include <QQmlApplicationEngine>

int main(int argc, char **argv)
{
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts); // or no web page could be shown later
    QGuiApplication application(argc, argv);
    application.setApplicationName("learningtools");

    Start start;
    start.begin(application.arguments().value(1)); // first, because views take the level's look
    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    engine.setInitialProperties({{"start", QVariant::fromValue(&start)}});
    engine.load(QUrl("qrc:/qt/qml/learningtools/shell/StartView.qml"));
    if (engine.rootObjects().isEmpty())
        return 1;
    return application.exec();
}
