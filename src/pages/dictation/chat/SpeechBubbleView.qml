pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.dictation
import learningtools.popups

/* What one side says: the program on the left, the learner on the right, each with its point. */
Item {
    id: row

    required property SpeechBubble bubble
    required property bool isSoundFree
    /* whether hints are given just now */
    required property bool isHintFree
    /* of the text, which leaves room for what stands beside it */
    readonly property int mostWidth: bubble.hasHint && bubble.bonus > 1 ? 640 : 710

    signal soundPressed()
    signal hintPressed()

    implicitHeight: bubble.isLine ? 65 : balloon.height + Look.lip

    Rectangle {
        visible: row.bubble.isLine
        color: Look.line
        height: 5
        radius: 2.5
        anchors { left: parent.left; right: parent.right; leftMargin: 13; rightMargin: 13 }
        y: 30
    }
    Rectangle {
        visible: balloon.visible
        color: row.bubble.isLearner ? "#74BFCB" : "#C3C9CC"
        radius: balloon.radius
        x: balloon.x
        y: Look.lip
        width: balloon.width
        height: balloon.height
    }
    Rectangle {
        visible: balloon.visible
        color: balloon.color
        rotation: 45
        width: 15
        height: 15
        x: (row.bubble.isLearner ? balloon.x + balloon.width : balloon.x) - width / 2
        y: balloon.height / 2 - width / 2
    }
    Rectangle {
        id: balloon

        objectName: "speechBubble"
        visible: !row.bubble.isLine
        color: row.bubble.isLearner ? "#B0E4EC" : "#E6E6E6"
        radius: 16
        x: row.bubble.isLearner ? row.width - width - 40 : 13
        width: content.width + (row.bubble.picture ? 40 : 32)
        height: Math.max(58, content.height + 18)

        Row {
            id: content

            spacing: 10
            anchors.centerIn: parent

            TileButton {
                objectName: "btnSound"
                visible: row.bubble.hasSound
                enabled: row.isSoundFree
                icon: "speaker"
                width: 44
                height: 44
                anchors.verticalCenter: parent.verticalCenter
                onClicked: row.soundPressed()
            }
            Picture {
                visible: row.bubble.picture
                file: row.bubble.picture
                width: 87
                height: 83
                anchors.verticalCenter: parent.verticalCenter
            }
            Label {
                property real widest // a text that gets shorter leaves the balloon as it is

                visible: text
                text: row.bubble.text
                fontSize: row.bubble.isLearner || row.bubble.countDown ? 24 : 20
                bold: true
                color: row.bubble.isLearner ? Look.ink : "#455F73"
                wrapMode: Text.Wrap
                leftPadding: 6
                rightPadding: 6
                width: Math.min(widest, row.mostWidth)
                anchors.verticalCenter: parent.verticalCenter
                onImplicitWidthChanged: widest = Math.max(widest, implicitWidth)
            }
            TileButton {
                objectName: "btnHint"
                visible: row.bubble.hasHint
                enabled: row.bubble.isHintEnabled && row.isHintFree
                icon: "hint"
                text: Look.text("힌트", "Hint")
                fontSize: 17
                width: 132
                height: 44
                anchors.verticalCenter: parent.verticalCenter
                onClicked: row.hintPressed()
            }
        }
    }
    Row {
        x: balloon.x + balloon.width + 10
        height: balloon.height

        Rectangle {
            objectName: "pointx" + row.bubble.bonus
            visible: row.bubble.bonus > 1
            color: Look.gold
            radius: height / 2
            border { width: 4; color: Look.paper }
            width: 84
            height: 39
            anchors.verticalCenter: parent.verticalCenter

            Icon {
                name: "star"
                color: Look.paper
                size: 24
                x: 12
                anchors.verticalCenter: parent.verticalCenter
            }
            Label {
                text: "×" + row.bubble.bonus
                fontSize: 22
                bold: true
                x: 39
                height: parent.height
            }
        }
        Repeater {
            model: row.bubble.countDown ? 1 : 0

            VariableCountDownSimpleSkin {
                countDown: row.bubble.countDown
                anchors.verticalCenter: parent?.verticalCenter
            }
        }
    }
}
