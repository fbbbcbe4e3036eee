import QtQuick
import learningtools.controls

/* One of the answers to a question: a number to press, with a text beside it that takes the press, too. */
Item {
    id: choice

    readonly property bool answers: true
    property alias number: numberTile.text
    property alias text: label.text
    property bool selected: false
    /* shown to be right after another was chosen */
    property bool isSolution: false

    signal chosen()

    implicitHeight: Math.max(numberTile.height, label.implicitHeight)

    ImageButtonExLabelLogic { id: logic }
    TileButton {
        id: numberTile

        selected: choice.selected || logic.state === "down"
        isMarked: logic.state === "over"
        width: 44
        height: 44
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: label

        bold: choice.selected
        fontSize: 20
        wrapMode: Text.WordWrap
        x: 54
        width: parent.width - x
        height: parent.height
    }
    QuizMark {
        visible: choice.isSolution
        mark: "O"
        size: 44
        anchors.centerIn: numberTile
    }
    TouchArea {
        logic: logic
        anchors.fill: parent
        onTapped: choice.chosen()
    }
}
