pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property WordList panel

    width: 324
    height: 340
    color: Look.paper
    title: Look.text("내 단어장", "My Words")
    icon: "book"
    titleHeight: 48

    Rectangle {
        color: Look.tint
        width: parent.width
        height: 34

        Icon {
            name: "dictionary"
            color: Look.frame
            size: 20
            x: 14
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            text: Look.text("낱말을 누르면 뜻이 나와요.", "Press a word to look it up.")
            fontSize: 15
            bold: true
            anchors { fill: parent; leftMargin: 46 }
        }
    }
    InitialFadeScrollerSkin {
        horizontalScrollBar.visible: false
        contentHeight: rows.height
        anchors { fill: parent; topMargin: 34; bottomMargin: 12 }

        Column {
            id: rows

            Repeater {
                model: view.panel.words

                Item {
                    id: row

                    required property string modelData

                    width: view.width
                    height: 45

                    Label {
                        objectName: "word"
                        text: row.modelData
                        fontSize: 18
                        leftPadding: 10
                        width: parent.width - 78
                        height: 43

                        TapHandler { onTapped: view.panel.choose(row.modelData) }
                        HoverHandler { cursorShape: Qt.PointingHandCursor }
                    }
                    TileButton {
                        objectName: "delete"
                        icon: "bin"
                        iconSize: 22
                        radius: Look.tileRadius - 2
                        width: 53
                        height: 36
                        x: parent.width - 78
                        y: 4
                        onClicked: view.panel.remove(row.modelData)
                    }
                    Rectangle {
                        width: parent.width
                        height: 1
                        color: "#D4D3C3"
                        y: 43
                    }
                }
            }
        }
    }
}
