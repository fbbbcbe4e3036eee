import QtQuick
import learningtools.controls
import learningtools.study

/* A bird that brings an answer. */
TileButton {
    id: bird

    readonly property bool answers: true
    property alias number: numberLabel.text
    property alias answer: label.text
    property bool isSentence: false
    /* "O" or "X" once it is judged */
    property string mark

    isPale: true
    opacity: enabled || selected || mark === "O" ? 1 : 0.45

    Item {
        y: bird.sunk
        width: parent.width
        height: parent.height - bird.lip

        Rectangle {
            visible: bird.mark === "O"
            color: "#CDEBD3"
            radius: bird.radius
            border { width: 2.5; color: Look.right }
            anchors.fill: parent
        }
        Rectangle {
            color: Look.tint
            radius: 8
            x: 12
            width: 36
            height: 36
            anchors.verticalCenter: parent.verticalCenter

            Label {
                id: numberLabel

                visible: !bird.mark
                bold: true
                color: Look.frame
                horizontalAlignment: Text.AlignHCenter
                anchors.fill: parent
            }
            QuizMark { mark: bird.mark; size: 36 }
        }
        Label {
            id: label

            fontSize: bird.isSentence ? 20 : 24
            bold: !bird.isSentence
            wrapMode: Text.WordWrap
            fontSizeMode: Text.Fit
            horizontalAlignment: bird.isSentence ? Text.AlignLeft : Text.AlignHCenter
            anchors { fill: parent; leftMargin: 60; rightMargin: picture.width + 20; topMargin: 4; bottomMargin: 4 }
        }
        Image {
            id: picture

            source: (bird.isSentence ? "sentence_bird" : "word_bird") + (bird.mark === "O" ? "_happy.svg" : ".svg")
            sourceSize { width: height * 108 / 84; height: height }
            height: Math.min(parent.height - 8, 76)
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        }
    }
}
