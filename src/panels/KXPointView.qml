pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property KXPoint panel

    width: 274
    height: 467
    title: Look.text("이 단원에서 받은 점수", "Points in This Unit")
    icon: "star"
    titleHeight: 44

    Rectangle {
        color: Look.paper
        width: parent.width
        height: 315
    }
    InitialFadeScrollerSkin {
        objectName: "groups"
        horizontalScrollBar.visible: false
        verticalScrollBar.stays: true // or the rows in sight don't seem to make the sum
        width: parent.width
        height: 270
        contentHeight: rows.height

        Column {
            id: rows

            Repeater {
                model: view.panel.rows

                KXPointRow {
                    required property var modelData

                    width: view.width
                    name: modelData.name
                    points: modelData.points
                }
            }
        }
    }
    KXPointRow {
        isSum: true
        name: "합계"
        points: view.panel.sum
        y: 270
        width: parent.width
    }
    SidePanelTitle {
        text: Look.text("지금까지 모은 점수", "All My Points")
        icon: "medal"
        y: 315
        height: 34
    }
    Row {
        spacing: 6
        y: 349
        height: 74
        anchors.horizontalCenter: parent.horizontalCenter

        Label {
            objectName: "total"
            text: view.panel.total
            fontSize: 40
            bold: true
            color: PanelLook.rowNumber
            height: parent.height
        }
        Label {
            text: Look.text("점", "points")
            fontSize: 20
            bold: true
            color: PanelLook.rowNumber
            topPadding: 10
            height: parent.height
        }
    }
}
