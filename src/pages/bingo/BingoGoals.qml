pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.bingo

/* What there is to earn, and the box with the jewels, which opens for three lines. */
Sheet {
    id: goals

    required property VocaGamePage page

    component Goal: Item {
        id: goal

        property alias caption: caption.text
        required property int points
        /* how many lines of a small board are full; none shows a loudspeaker */
        property int lines: 0

        width: 181
        height: 106

        Label {
            id: caption

            color: Look.softInk
            fontSize: 17
            bold: true
            horizontalAlignment: Text.AlignHCenter
            x: 8
            y: 22
            width: parent.width - 16
            height: 24
        }
        Icon {
            visible: goal.lines === 0
            name: "speaker"
            color: Look.frame
            size: 40
            x: 28
            y: 54
        }
        Grid {
            visible: goal.lines > 0
            columns: 3
            spacing: 3
            x: 28
            y: 54

            Repeater {
                model: 9

                Rectangle {
                    required property int index
                    readonly property int row: Math.floor(index / 3)

                    color: goal.lines === 3 || row === 1 ? Look.right : Look.line
                    radius: 3
                    width: 11
                    height: 11
                }
            }
        }
        Label {
            text: "+" + goal.points
            fontSize: 32
            bold: true
            x: 88
            y: 54
            width: 85
            height: 40
        }
    }
    component Rule: Rectangle {
        color: Look.line
        x: 20
        width: 141
        height: 1.5
    }

    width: 181
    height: 536

    Goal {
        caption: Look.text("한 번 듣고 찾으면", "Found at once")
        points: goals.page.speedPoint
    }
    Rule { y: 112 }
    Goal {
        caption: Look.text("빙고 한 줄", "One line")
        points: goals.page.bingoPoint
        lines: 1
        y: 106
    }
    Rule { y: 218 }
    Goal {
        caption: Look.text("빙고 세 줄", "Three lines")
        points: goals.page.bonusPoint
        lines: 3
        y: 212
    }
    JewelBox {
        stage: goals.page.jewelBox
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 2 }
    }
}
