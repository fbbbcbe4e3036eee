#include "panels/DictionaryMobile.h"
#include "panels/KrEnDictionary.h"

#include "foundation/Const.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"
#include "support/SoundPlatform.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct DictionaryViews : testing::Test {
    DictionaryViews()
    {
        meetSoundPlatform();
        Const::machineEnum = MachineEnums::MOBILE;
    }
    /// A finger that rests for a moment, so far to the right of the item's middle.
    static void tap(Shown &shown, const QString &name, int right = 0)
    {
        shown.picture();
        const QQuickItem &item = *shown.item(name);
        const QPoint place = item.mapToScene({item.width() / 2 + right, item.height() / 2}).toPoint();
        shown.touch(0, place.x(), place.y());
        shown.picture();
        shown.lift(0, place.x(), place.y());
        shown.picture();
    }

    TestAcademy academy;
    DictionaryMobile english;
    KrEnDictionary korean;
};

} // namespace

TEST_F(DictionaryViews, TakeEachWordAnewAndLeaveWhatWasFoundInSight)
{
    const struct {
        const char *view;
        QObject &panel;
    } cases[] = {{"DictionaryMobileView", english}, {"KrEnDictionaryView", korean}};
    for (const auto &[view, panel] : cases) {
        SCOPED_TRACE(view);
        Shown shown(QString("id: stage; property var dictionary; %1 { panel: stage.dictionary }").arg(view),
            {{"dictionary", QVariant::fromValue(&panel)}}, "panels");
        const auto focused = [&shown] { return shown.root().window()->activeFocusItem(); };
        shown.key(Qt::Key_Escape); // now it can have the focus
        panel.setProperty("text", "climb");
        tap(shown, "txtWord");
        EXPECT_EQ(focused()->property("cursorPosition").toInt(), 0)
            << "a Korean keyboard would go on with the last syllable";
        shown.type("nes");
        tap(shown, "txtWord"); // to correct it
        shown.type("t");
        EXPECT_EQ(panel.property("text").toString(), "nest");
        shown.key(Qt::Key_Return);
        EXPECT_FALSE(focused()->property("cursorPosition").isValid()) << "the keyboard would stay";
    }
}

TEST_F(DictionaryViews, LetAWordBeCorrectedThatWasTypedWithoutATap)
{
    Shown shown("id: stage; property var dictionary; KrEnDictionaryView { panel: stage.dictionary }",
        {{"dictionary", QVariant::fromValue<QObject *>(&korean)}}, "panels");
    shown.item("txtWord")->forceActiveFocus(); // as in a dictionary that opens empty
    shown.type("nset");
    tap(shown, "txtWord");
    shown.type("e");
    EXPECT_EQ(korean.text.size(), 5) << qPrintable(korean.text);
}

TEST_F(DictionaryViews, OpenAWordThatIsTappedTwiceByAChildsFinger)
{
    korean.text = "둥";
    korean.search();
    ASSERT_TRUE(waitUntil([this] { return !korean.found().isEmpty(); }));
    Shown shown("id: stage; property var dictionary; KrEnDictionaryView { panel: stage.dictionary }",
        {{"dictionary", QVariant::fromValue<QObject *>(&korean)}}, "panels");
    tap(shown, "hgItem1");
    tap(shown, "hgItem2");
    EXPECT_EQ(korean.wordText(), "");
    tap(shown, "hgItem2", 30);
    EXPECT_EQ(korean.wordText(), "■ 동사   nest");
}
