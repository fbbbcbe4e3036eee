/*
 * Times a frame of a scrolling chat of speech bubbles against one of plain boxes. The chat is
 * filled before its view is made, so the view starts with the whole model. Both views have the
 * scrolling item as their root, because the shared scrolling function moves the root when it is
 * given no name.
 */
#include "Frames.h"
#include "Timing.h"

#include "pages/dictation/chat/Chat.h"

#include <QGuiApplication>

namespace
{

constexpr int Bubbles = 200;

} // namespace

/// Scrolling through a long chat, and through as many bare texts in bare boxes.
int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    const QGuiApplication application(argc, argv);

    dictation::Chat chat;
    // The speakers take turns: an even i is not the learner and has sentence -1, an odd i is the
    // learner and has sentence 0.
    for (int i = 0; i < Bubbles; ++i)
        chat.say({.text = "She is sleeping under the old table.", .isLearner = i % 2 == 1, .sentence = i % 2 - 1});
    Frames bubbles("import learningtools.study\nimport learningtools.pages.dictation\n"
                   "FollowingList { id: list; property Chat chat; width: 955; height: 320; spacing: 18;"
                   " model: chat; delegate: SpeechBubbleView { width: 955; isSoundFree: true;"
                   " isHintFree: true } }",
        {{"chat", QVariant::fromValue(&chat)}});
    // The model's 200 has to match Bubbles. The column is 200 * 62 + 199 * 18 = 15982 high, so 300
    // steps of 12 do not reach its end.
    Frames bare("Flickable { width: 955; height: 320; contentHeight: column.height; clip: true;"
                " Column { id: column; spacing: 18; Repeater { model: 200; Rectangle {"
                " color: \"lightgrey\"; radius: 16; width: 400; height: 62;"
                " Text { text: \"She is sleeping under the old table.\"; font.pixelSize: 24;"
                " anchors.centerIn: parent } } } } }",
        {});
    report("a frame of a chat of 200 bubbles", scrolling(bubbles), scrolling(bare));
}
