#include "journeys/Screen.h"

#include "foundation/Const.h"
#include "journeys/OfferedFiles.h"
#include "support/SoundPlatform.h"

#include <QQuickItem>
#include <QTest>

#include <gtest/gtest.h>

namespace
{

void collect(QQuickItem *item, QList<QQuickItem *> &shown)
{
    if (!item->isVisible() || item->opacity() == 0)
        return;
    shown.append(item);
    for (QQuickItem *child : item->childItems())
        collect(child, shown);
}

/// findChild misses what has only a visual parent.
QList<QQuickItem *> shownItems(const QQuickWindow &window)
{
    QList<QQuickItem *> shown;
    collect(window.contentItem(), shown);
    return shown;
}

} // namespace

Screen::Screen()
{
    meetSoundPlatform();
    offerFiles(academy);
}

void Screen::start(const Call &call)
{
    m_engine.reset(); // what shows it goes first
    m_shell.reset();
    m_hasEnded = false;
    m_shell = std::make_unique<KXLearningToolsMobile>();
    QObject::connect(m_shell.get(), &KXLearningToolsMobile::exitWanted, [this] { m_hasEnded = true; });
    m_shell->invoke(QString("hub://start?h=127.0.0.1&p=%1&t=%2&u=%3&w=%3&s=KX&i=&c=%4&k=%5&e=-1&l=%6")
                        .arg(academy.serverInfo().port)
                        .arg(call.type, call.user, call.contents, call.homework, call.level));
    m_engine = std::make_unique<QQmlApplicationEngine>();
    QObject::connect(m_engine.get(), &QQmlEngine::warnings, [](const QList<QQmlError> &warnings) {
        for (const QQmlError &warning : warnings)
            EXPECT_TRUE(warning.description().contains("Error decoding")) << qUtf8Printable(warning.toString());
    });
    m_engine->addImportPath("qrc:/qt/qml");
    m_engine->setInitialProperties({{"shell", QVariant::fromValue(m_shell.get())}});
    m_engine->load(QUrl("qrc:/qt/qml/learningtools/shell/KXLearningToolsView.qml"));
    m_shell->run();
}

void Screen::study(const Call &call)
{
    start(call);
    ASSERT_TRUE(press("btnStart"));
    ASSERT_TRUE(waitFor([this] { return m_shell->pages()->page(); }));
}

QQuickItem *Screen::find(const QString &name) const
{
    for (QQuickItem *item : shownItems(window())) {
        if (item->objectName() == name)
            return item;
    }
    return nullptr;
}

bool Screen::reads(const QString &words) const
{
    const QList<QQuickItem *> items = shownItems(window());
    return std::any_of(items.begin(), items.end(),
        [&words](const QQuickItem *item) { return item->property("text").toString().contains(words); });
}

bool Screen::press(const QString &name)
{
    const auto canBePressed = [this, &name] {
        const QQuickItem *item = find(name);
        return item && item->isEnabled() && !LoadingPopup::getInstance().isOpen();
    };
    if (!waitFor(canBePressed))
        return false;
    const QQuickItem *item = find(name);
    pressAt(item->mapToScene(item->boundingRect().center()));
    return true;
}

void Screen::pressAt(QPointF place)
{
    static QPointingDevice *touchScreen = QTest::createTouchDevice();
    if (Const::machineEnum == MachineEnums::PC) {
        QTest::mouseClick(&window(), Qt::LeftButton, {}, place.toPoint());
    } else {
        QTest::touchEvent(&window(), touchScreen).press(0, place.toPoint());
        QTest::touchEvent(&window(), touchScreen).release(0, place.toPoint());
    }
    QCoreApplication::processEvents();
}

void Screen::savePicture(const QString &path)
{
    QCoreApplication::processEvents();
    window().grabWindow().save(path);
}
