pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

/* Lies over a page: a button that leads to its web animations, and these, with a tab for each. */
Item {
    id: view

    required property WebAnimations animations
    property bool isOffered: true

    TileButton {
        objectName: "btnFlash"
        enabled: view.isOffered
        icon: "eye"
        text: Look.text("애니메이션 보기", "View Animations")
        x: (view.width + 995) / 2 - width - 44
        y: 36
        width: 190
        height: 44
        onClicked: view.animations.toggle()
    }
    Rectangle {
        visible: view.animations.isShown
        color: Look.sky
        anchors.fill: parent

        TapHandler { gesturePolicy: TapHandler.WithinBounds } // nothing below is pressed
        HoverHandler { cursorShape: Qt.ArrowCursor }
        BottomBar {
            leftButtons: Repeater {
                model: view.animations.tabs

                TileButton {
                    required property int index
                    required property string modelData

                    objectName: "controlButton" + index
                    text: modelData
                    selected: index === view.animations.tab
                    width: 130 + 2 * modelData.length
                    height: 38
                    onClicked: view.animations.choose(index)
                }
            }

            TileButton {
                objectName: "btnQuestion"
                icon: "script"
                text: Look.text("스크립트 보기", "View Script")
                width: 168
                height: 44
                onClicked: view.animations.toggle()
            }
        }
    }
    FlashStudyAnimation { animations: view.animations }
}
