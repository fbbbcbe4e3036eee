import QtQuick
import learningtools.listening
import learningtools.pages.script
import learningtools.study

/* A text, or its web animations. */
Item {
    id: view

    required property FlashListeningOriginalPage page

    ScriptView {
        control: view.page.script
        anchors.fill: parent
    }
    WebAnimationsView {
        animations: view.page.animations
        anchors.fill: parent
    }
}
