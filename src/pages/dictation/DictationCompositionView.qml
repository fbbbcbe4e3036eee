pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.dictation

/* A game, and then the sentences that it has shared out. */
FocusScope {
    id: view

    required property DictationCompositionPage page

    focus: true

    SentencePageView {
        visible: !view.page.isPlaying
        enabled: visible
        focus: true
        page: view.page
        subTitle: view.page.subTitle
        retryText: Look.text("전체 다시 쓰기", "Write all again")
        anchors.fill: parent
    }
    Repeater {
        model: view.page.isPlaying ? 1 : 0

        DCConfigView {
            game: view.page.game
            anchors.horizontalCenter: parent?.horizontalCenter
        }
    }
}
