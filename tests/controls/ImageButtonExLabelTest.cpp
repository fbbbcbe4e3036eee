/*
 * Real presses, clicks and touches are sent to an image button in a window, and the colour of a
 * pixel tells which of its four pictures is showing. The fixture paints those pictures first and
 * then loads a page with the button and a neighbour below it, both counting clicks in properties
 * of the page. The later tests need no fixture: they compare how the button and PreviewSizeLabel
 * measure their text, and how a long text is shrunk.
 */
#include "controls/ImageButtonExLabelLogic.h"
#include "controls/PreviewSizeLabelLogic.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "support/MovedClock.h"
#include "support/Pictures.h"
#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

/// A button of 40 x 20 at 10, 10 with its four pictures there, and a neighbour in the row below that counts its clicks.
class ImageButtonExLabelTest : public testing::Test
{
protected:
    ImageButtonExLabelTest()
    {
        // This setting is shared by the whole process and is made before the window creates the
        // button.
        Const::machineEnum = MachineEnums::MOBILE;
        const QString folder = AppDirInfoExtend::instance().clientData() + "/images/common/";
        paintPicture(folder + "up.png", Qt::green);
        paintPicture(folder + "over.png", Qt::yellow);
        paintPicture(folder + "down.png", Qt::red);
        paintPicture(folder + "disabled.png", Qt::gray);
        // The paths come in three spellings, as a plain path, as a file URL and with backslashes,
        // and each has to find its picture. The click handler notes selected before it may flip
        // it, so selectedAtClick holds what the button itself had set.
        window = std::make_unique<Window>(R"(
            import learningtools.controls
            Item {
                id: page
                property int clicks: 0
                property bool selectedAtClick: false
                property bool marks: false
                property int neighbourClicks: 0
                property string folder
                width: 200; height: 100
                ImageButtonExLabel {
                    objectName: "button"
                    x: 10; y: 10; width: 40; height: 20
                    imageUp: page.folder + "up.png"
                    imageOver: "file://" + page.folder + "over.png"
                    imageDown: page.folder.replace(/\//g, "\\") + "down.png"
                    imageDisabled: page.folder + "disabled.png"
                    onClicked: { page.clicks++; page.selectedAtClick = selected; if (page.marks) selected = !selected }
                }
                Item {
                    x: 10; y: 32; width: 40; height: 20
                    ImageButtonExLabel { anchors.fill: parent; onClicked: page.neighbourClicks++ }
                }
            })",
            QVariantMap{{"folder", folder}});
        button = window->root().findChild<QQuickItem *>("button");
    }

    // The point lies 5 inside the button's upper left corner, where the flat picture gives a
    // single colour.
    QColor colour() { return window->colourAt(15, 15); }

    std::unique_ptr<Window> window;
    // Belongs to the page in window, so it may be used only as long as window lives.
    QQuickItem *button;
};

} // namespace

TEST_F(ImageButtonExLabelTest, ShowsThePictureOfItsStateAtOnce)
{
    EXPECT_EQ(colour(), QColor(Qt::green));
    window->press(15, 15);
    EXPECT_EQ(colour(), QColor(Qt::red));
    window->release(15, 15);
    EXPECT_EQ(colour(), QColor(Qt::green));
    // The flag is already set when onClicked runs, although the button is back to its up picture
    // after the release.
    EXPECT_TRUE(window->root().property("selectedAtClick").toBool());

    // a write shows the flag of any button; a disabled one takes no click
    button->setProperty("selected", false);
    button->setProperty("enabled", false);
    EXPECT_EQ(colour(), QColor(Qt::gray));
    window->click(15, 15);
    // Still 1 from the press and release above.
    EXPECT_EQ(window->root().property("clicks"), 1);
    // selected wins over the picture for disabled, and enabling the button afterwards brings back
    // the up picture although true was written last.
    button->setProperty("selected", true);
    EXPECT_EQ(colour(), QColor(Qt::red));
    button->setProperty("enabled", true);
    EXPECT_EQ(colour(), QColor(Qt::green));

    // With toggleEnabled a click leaves the button in its down picture; without it the release
    // brought back the up picture.
    button->setProperty("toggleEnabled", true);
    button->setProperty("selected", false);
    window->click(15, 15);
    EXPECT_EQ(colour(), QColor(Qt::red));
}

TEST_F(ImageButtonExLabelTest, KeepsTheMarkThatItsOwnerGivesItAtAClick)
{
    // The owner now writes selected from inside the click handler, and that write has to outlast
    // whatever the button does at the end of the touch.
    window->root().setProperty("marks", true);
    button->setProperty("selected", true);
    window->touch(0, 15, 15);
    window->lift(0, 15, 15);
    EXPECT_EQ(colour(), QColor(Qt::red));
}

TEST_F(ImageButtonExLabelTest, KeepsItsPictureUntilTheNextIsThere)
{
    MovedClock clock;
    const QString next = AppDirInfoExtend::instance().clientData() + "/next.png";
    button->setProperty("imageUp", next);
    // Neither a file that does not exist yet nor an empty path clears the picture. The empty path
    // does not end the wait for the file either, as blue appears once it is there.
    button->setProperty("imageUp", "");
    EXPECT_EQ(colour(), QColor(Qt::green));
    paintPicture(next, Qt::blue);
    clock.advance(500);
    EXPECT_EQ(colour(), QColor(Qt::blue));
}

TEST_F(ImageButtonExLabelTest, TakesFingersBesideItButNotFromItsNeighbour)
{
    // The button covers 10 to 50 across and 10 to 30 down, so the first click is 9 above it and
    // the second 1 to its left. Both count.
    window->click(30, 1);
    window->click(9, 15);
    window->click(30, 28);
    EXPECT_EQ(window->root().property("clicks"), 3);
    // Only 3 below the button, but already inside the neighbour that begins at 32, so the
    // neighbour gets it. The next click, at 53, is 1 below the neighbour's end.
    window->click(30, 33);
    window->click(30, 53);
    EXPECT_EQ(window->root().property("neighbourClicks"), 2);
    EXPECT_EQ(window->root().property("clicks"), 3);
}

TEST_F(ImageButtonExLabelTest, CountsQuickTapsAndTakesTwoFingersAtOnce)
{
    // Taps in quick succession must each count, and none may be lost as half of a double click.
    for (int i = 0; i < 3; ++i) {
        window->touch(0, 15, 15);
        window->lift(0, 15, 15);
    }
    EXPECT_EQ(window->root().property("clicks"), 3);

    window->touch(0, 15, 15);
    // The second finger works the neighbour while the first still holds the button, which has to
    // stay down.
    window->touch(1, 30, 42);
    EXPECT_EQ(colour(), QColor(Qt::red));
    window->lift(1, 30, 42);
    EXPECT_EQ(window->root().property("neighbourClicks"), 1);
    // Lifting the finger far away gives no click but releases the picture.
    window->lift(0, 150, 80);
    EXPECT_EQ(window->root().property("clicks"), 3);
    EXPECT_EQ(colour(), QColor(Qt::green));
}

TEST(ImageButtonExLabel, ShowsAWordWholeInTheRoomThatItMeasured)
{
    Window button(R"(
        import learningtools.controls
        ImageButtonExLabel { text: "I'm"; fontSize: 24; width: expectedWidth; height: 28 })");
    Window label(R"(
        import learningtools.controls
        PreviewSizeLabel { text: "I'm"; font { pixelSize: 24; bold: true } width: expectedWidth; height: 28 })");
    // The label is the yardstick: equal pictures mean that the button draws its text in bold,
    // whole and in the same place.
    EXPECT_EQ(button.picture(), label.picture());
}

TEST(ImageButtonExLabel, MeasuresItsTextAndNotItself)
{
    Window window(R"(
        import learningtools.controls
        Item {
            property var widths: [wide.expectedWidth, narrow.expectedWidth, strip.previewMeasureWidth]
            ImageButtonExLabel { id: wide; text: "a text much longer than its button"; width: 900; height: 44 }
            ImageButtonExLabel { id: narrow; text: wide.text; width: 205; height: 44 }
            PartsImageButton { id: strip; buttonLabel: wide.text; fontSize: 18; width: 205; autoImageBind: false }
        })");
    const QVariantList widths = window.root().property("widths").toList();
    // Shows that the text really is wider than the two narrow items, as otherwise a measurement
    // limited by their width would go unnoticed.
    EXPECT_GT(widths.at(0).toDouble(), 205);
    EXPECT_EQ(widths, QVariantList(3, widths.at(0)));
}

TEST(ImageButtonExLabel, ShrinksALongTextToOneLineButNeverBelowWhatCanBeRead)
{
    QFont font("NanumGothic");
    // Gives the narrowest button on which the text fits in one line at that size: the measured
    // text plus 30 of room beside it.
    const auto widthAt = [&](int size) {
        PreviewSizeLabelLogic label;
        label.text = "다시 듣기";
        label.font = font;
        label.font.setPixelSize(size);
        return label.expectedWidth() + 30;
    };
    struct Case {
        int size;
        double width;
        int wanted;
    };
    // At 21 the text just fits and keeps its size, while one pixel less takes it down to 18. From
    // 30 it shrinks to 26 if there is room for that, and a width of 1 still gives 13, the lower
    // limit.
    for (const auto &[size, width, wanted] :
        {Case{21, widthAt(21), 21}, Case{21, widthAt(21) - 1, 18}, Case{30, widthAt(26), 26}, Case{30, 1, 13}}) {
        font.setPixelSize(size);
        EXPECT_EQ(ImageButtonExLabelLogic::sizeOnOneLine("다시 듣기", font, width), wanted) << size << ' ' << width;
    }
}
