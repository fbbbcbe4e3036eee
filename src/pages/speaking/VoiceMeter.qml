pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking

/* Shows how loud the learner speaks. */
Item {
    id: meter

    required property Attempt attempt
    property int blocks: 8

    width: 350
    height: 32

    Label {
        id: title

        text: Look.text("내 목소리", "Your voice")
        fontSize: 17
        bold: true
        color: Look.softInk
        anchors.verticalCenter: parent.verticalCenter
    }
    Rectangle {
        id: bar

        color: "#DCEBEC"
        radius: height / 2
        anchors { fill: parent; leftMargin: title.width + 13 }

        Row {
            id: row

            spacing: 4
            anchors { fill: parent; leftMargin: 12; rightMargin: 12; topMargin: 6; bottomMargin: 6 }

            Repeater {
                model: meter.blocks

                Rectangle {
                    required property int index

                    width: (row.width + row.spacing) / meter.blocks - row.spacing
                    height: row.height
                    radius: 6
                    color: index < (meter.attempt.voice - 1) / 12 * meter.blocks ? "#3DB27C" : Look.paper
                }
            }
        }
    }
}
