import QtQuick
import learningtools.controls
import learningtools.study

/* One of the answers to a question: a tile with its text, and another with its number. They are pressed as one. */
Item {
    id: choice

    readonly property bool answers: true
    property alias number: numberTile.text
    property alias text: label.word
    property alias numberWidth: numberTile.width
    property alias numberHeight: numberTile.height
    property alias textWidth: textTile.width
    property alias textHeight: textTile.height
    property int spacing: 17
    property bool selected: false
    /* "O" or "X" in place of the number, once it is judged */
    property string mark
    /* the number stands above the text, not before it */
    property bool isColumn: false

    readonly property bool isDown: selected || logic.state === "down"
    readonly property bool isOver: logic.state === "over"

    /* as soon as it is touched */
    signal pressed()
    signal chosen()

    width: isColumn ? textTile.width : textTile.x + textTile.width
    height: textTile.y + textTile.height

    ImageButtonExLabelLogic { id: logic }
    TileButton {
        id: numberTile

        selected: choice.isDown
        isMarked: choice.isOver
        fontSize: Math.round(height * 0.38)
        x: choice.isColumn ? (choice.width - width) / 2 : 0
        y: choice.isColumn ? 0 : (choice.height - height) / 2
        width: 29
        height: 43
    }
    TileButton {
        id: textTile

        selected: choice.isDown
        isMarked: choice.isOver
        x: choice.isColumn ? 0 : numberTile.width + choice.spacing
        y: choice.isColumn ? 47 : 0
        width: 326
        height: 54

        WordLabel {
            id: label

            fontSize: 30
            bold: true
            color: textTile.contentColour
            x: 8
            y: 3 + (choice.isDown ? Look.lip - 1 : 0)
            width: parent.width - 16
            height: parent.height - Look.lip - 6
        }
    }
    Picture {
        objectName: "mark"
        visible: choice.mark
        file: choice.mark ? "images/common/effect_" + (choice.mark === "O" ? "right" : "wrong") + ".png" : ""
        width: height
        height: Math.min(58, textTile.height)
        scale: choice.mark ? 1 : 0.4
        anchors.centerIn: numberTile

        Behavior on scale { NumberAnimation { duration: 250; easing.type: Easing.OutBack } }
    }
    TouchArea {
        logic: logic
        anchors.fill: parent
        onPressed: choice.pressed()
        onTapped: choice.chosen()
    }
}
