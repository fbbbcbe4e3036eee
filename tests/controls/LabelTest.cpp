/*
 * Three kinds of label are tested for how their text fits its room. Label shrinks its font,
 * PreviewSizeLabel reports the size that a text will need, and SentenceLabel breaks words into
 * rows and grows in height. The sizes are compared with what the toolkit really lays out or with
 * the height of one row, so few of them depend on the font.
 */
#include "controls/PreviewSizeLabelLogic.h"
#include "controls/SentenceLabelLogic.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(Label, GetsSmallerForItsRoomButStaysReadable)
{
    struct Case {
        const char *room;
        int size;
        bool isCut;
    };
    // Without a width, or with wrapping and no height, nothing limits the text and 40 stays. The
    // other two rooms are too small even at 13, so the size stops there and the text is cut.
    for (const auto &[room, size, isCut] : {
             Case{"", 40, false},
             Case{"width: 100", 13, true},
             Case{"width: 100; wrapMode: Text.WordWrap", 40, false},
             Case{"width: 100; height: 30; wrapMode: Text.WordWrap", 13, true},
         }) {
        Window window(QString(R"(
            import QtQuick
            import learningtools.controls
            Label {
                readonly property int shownSize: fontInfo.pixelSize
                text: 'a <b>red</b> umbrella 빨간 우산을 썼어요'; fontSize: 40; %1
            })")
                          .arg(room));
        EXPECT_EQ(window.root().property("shownSize"), size) << room;
        EXPECT_EQ(window.root().property("truncated"), isCut) << room;
    }
}

TEST(PreviewSizeLabel, KnowsTheSizeThatItsTextTakesOnTheScreen)
{
    Window window("import learningtools.controls\nPreviewSizeLabel { text: 'a red umbrella 빨간 우산' }");
    QQuickItem &label = window.root();
    for (const int size : {13, 20, 21, 72}) {
        label.setProperty("font", [size] {
            QFont font("NanumGothic");
            font.setPixelSize(size);
            return font;
        }());
        // A new font alone does not renew the measured size; it has to be asked for.
        QMetaObject::invokeMethod(&label, "previewMeasure");
        // At odd sizes such as 13 and 21 the measured width is 2 less than the laid out one; at 20
        // and 72 they agree.
        EXPECT_EQ(label.property("expectedWidth").toDouble(), label.implicitWidth() - (size % 2 ? 2 : 0)) << size;
        EXPECT_EQ(label.property("expectedHeight").toDouble(), label.implicitHeight()) << size;
    }
}

TEST(PreviewSizeLabel, ShowsAWordWholeInTheRoomThatItMeasured)
{
    // An odd size on purpose: the measured width is 2 short there, and the word must still not be
    // cut.
    Window window(R"(
        import learningtools.controls
        PreviewSizeLabel { text: "우산"; fontSize: 21; width: expectedWidth; height: expectedHeight })");
    EXPECT_FALSE(window.root().property("truncated").toBool());
}

TEST(PreviewSizeLabel, KeepsItsSizeUntilItMeasuresAgain)
{
    PreviewSizeLabelLogic label;
    // Measuring an empty text gives 0 and is not kept, so the first real text is measured without
    // a call to previewMeasure.
    EXPECT_EQ(label.expectedWidth(), 0);
    label.text = "umbrella";
    const double width = label.expectedWidth();
    EXPECT_GT(width, 0);
    label.text = "umbrella, umbrella";
    EXPECT_EQ(label.expectedWidth(), width);
    label.previewMeasure();
    EXPECT_GT(label.expectedWidth(), 2 * width);
}

TEST(SentenceLabel, GrowsByTheRowsThatItsWordsNeed)
{
    SentenceLabelLogic label;
    EXPECT_EQ(label.height(), 30);
    label.setText("one");
    const double row = label.height();

    // wide enough for a word, not for two; a first word that is too long leaves its row empty
    PreviewSizeLabelLogic word;
    word.text = "three";
    label.setWidth(word.expectedWidth() + 1);
    // The line break is dropped without leaving a space, so th and ree become one word and there
    // are three words in all.
    label.setText("three th\nree three");
    ASSERT_EQ(label.words().size(), 3);
    EXPECT_EQ(label.words().at(1).value<SentenceWord>().text, "three");
    EXPECT_EQ(label.words().at(2).value<SentenceWord>().place, QPointF(0, 2 * (row + 2)));
    EXPECT_EQ(label.height(), 3 * (row + 2));
    label.setLineSpacing(-2);
    // A negative spacing is not taken off the last row: three rows lose 2 twice. A positive one is
    // added below each row, the last included.
    EXPECT_EQ(label.height(), 3 * (row - 2) + 2);
    // The word is too wide for its row and moves to the second, which makes two rows for one word.
    label.setText("threeee");
    EXPECT_EQ(label.height(), 2 * (row - 2) + 2);
    label.setWidth(400);
    EXPECT_EQ(label.height(), row);
}
