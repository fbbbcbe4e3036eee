pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Half of the question. The open side asks, on ruled paper; the other side shows a meaning. */
Item {
    id: card

    property bool isOpen
    property string openTitle
    property int turnMs

    /* the side that lies up; it changes half-way through the turn */
    property bool isOpenUp: isOpen

    width: 460
    height: 480
    transform: Scale { id: turn; origin.x: card.width / 2 }

    Behavior on isOpenUp {
        SequentialAnimation {
            NumberAnimation { target: turn; property: "xScale"; to: 0; duration: card.turnMs / 2 }
            PropertyAction { }
            NumberAnimation { target: turn; property: "xScale"; to: 1; duration: card.turnMs / 2 }
        }
    }
    Sheet {
        id: sheet

        color: card.isOpenUp ? Look.paper : Look.mist
        anchors.fill: parent

        SheetHead {
            text: card.isOpenUp ? card.openTitle : Look.text("뜻", "Meaning")
            color: card.isOpenUp ? Qt.tint(Look.go, "#80FFFFFF") : Look.tint
            lineColor: card.isOpenUp ? Look.go : Look.line
            sheetColor: sheet.color
        }
        Repeater {
            model: card.isOpenUp ? 8 : 0

            Rectangle {
                required property int index

                color: index % 4 === 2 ? "#F6B7A6" : Look.line
                opacity: index % 4 === 1 ? 0.5 : 0.8
                x: 28
                y: 348 + 14 * index + (index < 4 ? 0 : 4)
                width: 404
                height: 1.5
            }
        }
    }
}
