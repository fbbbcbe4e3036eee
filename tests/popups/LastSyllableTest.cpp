#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <QGuiApplication>
#include <QInputMethodEvent>
#include <private/qinputmethod_p.h>
#include <qpa/qplatforminputcontext.h>

#include <gtest/gtest.h>

namespace
{

/// Stands in for a Korean input method. Some end a syllable only when they are reset, others commit it at once and a
/// little later once more.
class Composer : public QPlatformInputContext
{
public:
    explicit Composer(bool commitsTwice)
        : m_commitsTwice(commitsTwice)
    {
        QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = this;
    }
    ~Composer() override { QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = nullptr; }

    void type(const QString &word)
    {
        send({}, word.chopped(1));
        send(m_syllable = word.last(1), {});
    }
    void commit() override
    {
        if (!m_commitsTwice || m_syllable.isEmpty())
            return;
        Clock::instance().later(100, this, [syllable = m_syllable] { send({}, syllable); });
        reset();
    }
    void reset() override { send({}, std::exchange(m_syllable, {})); }

private:
    static void send(const QString &composed, const QString &committed)
    {
        QInputMethodEvent event(composed, {});
        event.setCommitString(committed);
        QCoreApplication::sendEvent(QGuiApplication::focusObject(), &event);
    }

    const bool m_commitsTwice;
    QString m_syllable;
};

} // namespace

TEST(LastSyllable, BelongsToItsTextOnceWhateverIsPressed)
{
    for (const bool commitsTwice : {false, true}) {
        SCOPED_TRACE(commitsTwice);
        MovedClock clock;
        Composer korean(commitsTwice);
        Shown shown(R"(
            id: stage
            property string sent
            TextInput { id: title; objectName: "title"; focus: true; width: 200; height: 40 }
            TextEdit { objectName: "text"; y: 100; width: 200; height: 40; font.pixelSize: 30 }
            ImageButtonExLabel { objectName: "send"; text: "!"; y: 200; width: 44; height: 44; onClicked: stage.sent = title.text }
            )");
        const auto text = [&](const char *field) { return shown.item(field)->property("text").toString(); };
        ASSERT_TRUE(waitUntil([&] { return QGuiApplication::focusObject() == shown.item("title"); }));
        korean.type("선생님");
        shown.pressIn("send");
        EXPECT_EQ(shown.root().property("sent").toString(), "선생님");
        clock.advance(1000);

        korean.type("선생님");
        shown.pressIn("text");
        clock.advance(1000);
        korean.type("한글");
        shown.click(1, 120);
        clock.advance(1000);
        korean.type("첫 ");
        EXPECT_EQ(text("title"), "선생님선생님");
        EXPECT_EQ(text("text"), "첫한글");
        korean.reset();
    }
}
