pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property FontSize panel

    width: 320
    height: 316
    title: Look.text("글자 크기", "Text Size")
    icon: "letters"

    Column {
        Repeater {
            model: view.panel.sizes

            Item {
                id: row

                required property double modelData
                readonly property bool isChosen: modelData === view.panel.fontSize

                objectName: "fontSize" + modelData
                width: view.width
                height: 44

                TapHandler { onTapped: view.panel.choose(row.modelData) }
                HoverHandler { cursorShape: Qt.PointingHandCursor }
                Rectangle {
                    visible: row.isChosen
                    radius: Look.tileRadius
                    color: Look.chosen
                    anchors { fill: parent; margins: 4 }
                }
                Label {
                    text: "가나다 Abc"
                    fontSize: row.modelData
                    color: row.isChosen ? Look.ink : PanelLook.rowText
                    anchors { fill: parent; leftMargin: 16; rightMargin: 60 }
                }
                Icon {
                    name: row.isChosen ? "check" : ""
                    color: Look.chosenEdge
                    anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                }
            }
        }
    }
}
