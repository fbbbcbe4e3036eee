pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property WordList panel

    width: 324
    title: "내 단어장"
    icon: "book"

    InitialFadeScrollerSkin {
        width: view.width
        height: 296
        contentHeight: rows.height

        Column {
            id: rows

            Repeater {
                model: view.panel.words

                Rectangle {
                    id: row

                    required property string modelData

                    width: view.width
                    height: 45
                    color: Look.paper

                    TapHandler { onTapped: view.panel.choose(row.modelData) }
                    Label {
                        objectName: "word"
                        text: row.modelData
                        fontSize: 18
                        x: 10
                        width: parent.width - 100
                        height: parent.height
                    }
                    TileButton {
                        objectName: "delete"
                        icon: "bin"
                        width: 53
                        height: 38
                        x: parent.width - 78
                        y: 3
                        onClicked: view.panel.remove(row.modelData)
                    }
                    Rectangle {
                        width: parent.width
                        height: 1
                        color: Look.line
                        anchors.bottom: parent.bottom
                    }
                }
            }
        }
    }
}
