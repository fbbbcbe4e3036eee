pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.listeningquiz
import learningtools.whiteboard

/* The script's lines over its questions. */
Rectangle {
    id: view

    required property QuizDirection direction

    visible: direction.isVisible
    radius: Look.sheetRadius - 4
    color: Look.bookPage

    TapHandler { gesturePolicy: TapHandler.WithinBounds } // nothing below is pressed
    HoverHandler { cursorShape: Qt.ArrowCursor }
    InitialFadeScrollerSkin {
        id: list

        contentHeight: Math.max(height, lines.height)
        horizontalScrollBar.visible: false
        anchors { fill: parent; margins: 20 }

        Column {
            id: lines

            spacing: 12
            x: 10

            Repeater {
                model: view.direction.lines

                Label {
                    required property string modelData

                    text: modelData
                    color: "#4C4C4C"
                    fontSize: 24
                    wrapMode: Text.Wrap
                    width: 0.7 * list.width
                }
            }
        }
        BoardView { board: view.direction.board }
    }
}
