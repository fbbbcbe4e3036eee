import QtQuick
import learningtools.pages.sentencelistening
import learningtools.study

Item {
    id: view

    required property FlashListeningPage page

    ListeningView {
        page: view.page
        anchors.fill: parent
    }
    WebAnimationsView {
        animations: view.page.animations
        isOffered: !view.page.isFinished
        anchors.fill: parent
    }
}
