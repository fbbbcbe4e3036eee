import QtQuick
import learningtools.controls
import learningtools.pages.wordstudy

/* A card that turns over. What lies on it is shown by its face; the back and the penalty are its own. */
Item {
    id: view

    required property Card card
    required property string title
    /* the learner has to do something with it */
    property bool isAsked: false
    default property alias faces: paper.data

    readonly property int face: card.face
    readonly property int turns: card.turns

    width: 910
    height: 165
    onTurnsChanged: turning.restart()
    transform: Rotation {
        id: rotation

        origin { x: view.width / 2; y: view.height / 2 }
        axis { x: 1; y: 0; z: 0 }
    }

    SequentialAnimation {
        id: turning

        NumberAnimation { target: rotation; property: "angle"; from: 0; to: 90; duration: view.card.turnMs / 2 }
        NumberAnimation { target: rotation; property: "angle"; from: -90; to: 0; duration: view.card.turnMs / 2 }
    }
    /* too much to draw in every frame of a turn */
    Shadow { paper: paper; depth: 7; model: turning.running ? 0 : 5 }
    Rectangle {
        id: paper

        radius: Look.sheetRadius
        color: Look.paper
        border { width: Look.outline; color: Look.line }
        anchors.fill: parent

        Rectangle {
            visible: view.face !== Card.Back && view.face !== Card.Penalty
            color: view.isAsked ? Qt.tint(Look.paper, Qt.rgba(Look.go.r, Look.go.g, Look.go.b, 0.5)) : Look.tint
            radius: height / 2
            x: 16
            y: 12
            width: caption.implicitWidth + 28
            height: 30

            Label {
                id: caption

                text: view.title
                fontSize: 16
                bold: true
                anchors.centerIn: parent
            }
        }
        Rectangle {
            visible: view.face === Card.Back
            color: Look.tint
            radius: Look.sheetRadius - 8
            border { width: Look.outline; color: Look.line }
            anchors { fill: parent; margins: 8 }

            Label {
                text: view.title
                fontSize: 32
                bold: true
                color: Look.softInk
                anchors.centerIn: parent
            }
        }
        Item {
            visible: view.face === Card.Penalty
            anchors.fill: parent

            Rectangle {
                objectName: "bgPenalty"
                color: "#FF0000"
                opacity: 0.2
                radius: Look.sheetRadius - 8
                x: 10
                y: 5
                width: 890
                height: 155
            }
            Label {
                objectName: "txtPenalty"
                text: Look.text("너무 많이 틀렸어요. 잘 풀어보세요.", "Too many wrong answers\nTry again!")
                fontSize: 30
                bold: true
                color: "#FF0000"
                horizontalAlignment: Text.AlignHCenter
                anchors.centerIn: parent
            }
        }
    }
}
