pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property FontSize panel

    width: 320
    title: "글자 크기"
    icon: "letters"

    Repeater {
        model: view.panel.sizes

        Rectangle {
            id: row

            required property double modelData
            readonly property bool isChosen: modelData === view.panel.fontSize

            objectName: "fontSize" + modelData
            width: view.width
            height: 48
            radius: 16
            color: isChosen ? Look.chosen : "transparent"

            TapHandler { onTapped: view.panel.choose(row.modelData) }
            Label {
                text: "가나다 Abc"
                fontSize: row.modelData
                anchors { fill: parent; leftMargin: 20; rightMargin: 60 }
            }
            Icon {
                name: row.isChosen ? "check" : ""
                color: Look.chosenEdge
                anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            }
        }
    }
}
