pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property KXPoint panel

    title: "이 단원에서 받은 점수"
    icon: "star"

    InitialFadeScrollerSkin {
        width: view.width
        height: Math.min(270, contentHeight)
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
        width: view.width
        name: "합계"
        points: view.panel.sum
    }
    SidePanelTitle {
        text: "지금까지 모은 점수"
        icon: "medal"
    }
    Label {
        objectName: "total"
        text: view.panel.total + " 점"
        fontSize: 36
        bold: true
        color: Look.frame
        horizontalAlignment: Text.AlignHCenter
        width: view.width
        height: 74
    }
}
