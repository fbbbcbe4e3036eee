import QtQuick
import learningtools.controls
import learningtools.listening
import learningtools.pages.midgame
import learningtools.study

/* One sentence to play with. */
Item {
    id: view

    required property VocaGameMiddlePage page
    /* tablets make no waves */
    readonly property bool canPlay: Machine.hasPointer

    Sheet {
        width: 955
        height: 660
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 16 }

        Label {
            objectName: "hint"
            text: view.canPlay
                ? Look.text("문장의 어느 부분이든 골라서 들어 보세요.", "Pick any part of the sentence and listen.")
                : Look.text("이 놀이는 PC에서 할 수 있어요.\n학습 메뉴에서 다른 학습을 골라 보세요.",
                    "You can play this on a PC.\nChoose another step in the study menu.")
            fontSize: 24
            bold: true
            horizontalAlignment: Text.AlignHCenter
            y: 190
            anchors.horizontalCenter: parent.horizontalCenter
        }
        SegmentRepeaterView {
            visible: view.canPlay
            repeater: view.page.repeater
            anchors.centerIn: parent
        }
        Row {
            enabled: view.canPlay
            spacing: 8
            y: 410
            anchors.horizontalCenter: parent.horizontalCenter

            TileButton {
                objectName: "btnPlay"
                kind: "go"
                icon: "play"
                text: Look.text("듣기", "Play")
                width: 150
                onClicked: view.page.repeater.play()
            }
            TileButton {
                objectName: "btnStop"
                icon: "stop"
                text: Look.text("멈춤", "Stop")
                width: 150
                onClicked: view.page.repeater.stop()
            }
            TileButton {
                objectName: "btnRepeatClear"
                icon: "repeat"
                text: Look.text("반복 해제", "Stop Repeating")
                width: 200
                onClicked: view.page.repeater.repeatClear()
            }
        }
    }
}
