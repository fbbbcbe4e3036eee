pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property DictionaryMobile panel

    width: panel.isExpand ? 700 : 420
    height: panel.isExpand ? 600 : 400
    color: PanelLook.ground
    title: Look.text("영어 사전", "Dictionary")
    icon: "dictionary"

    TileButton {
        readonly property bool opens: true

        objectName: "imgExpand"
        icon: view.panel.isExpand ? "narrow" : "widen"
        width: 40
        height: 40
        x: view.width - 50
        y: -47
        onClicked: view.panel.windowsResize()
    }
    LineField {
        id: txtWord

        objectName: "txtWord"
        isEnglish: true
        isWrittenAnew: true
        focus: Machine.hasPointer // elsewhere a keyboard would cover half the screen
        text: view.panel.text
        x: 10
        y: 8
        width: view.width - 115
        onTextEdited: text => view.panel.text = text
        onAccepted: {
            view.panel.searchWord()
            leave()
        }
    }
    TileButton {
        objectName: "ibeSearch"
        text: Look.text("찾기", "Search")
        fontSize: 16
        x: view.width - 90
        y: 8
        width: 80
        height: 44
        onClicked: {
            view.panel.pressSearch()
            txtWord.leave()
        }
    }
    Rectangle {
        radius: Look.tileRadius
        color: Look.paper
        anchors { fill: parent; leftMargin: 10; rightMargin: 10; topMargin: 60; bottomMargin: notes.visible ? 60 : 10 }

        InitialFadeScrollerSkin {
            id: scroller

            objectName: "scrResult"
            horizontalScrollBar.visible: false
            contentHeight: results.height
            anchors { fill: parent; margins: 4 }

            Column {
                id: results

                x: 12
                width: scroller.width - 24
                topPadding: 4

                Label {
                    objectName: "heading"
                    text: view.panel.heading
                    fontSize: 26
                    bold: true
                    verticalAlignment: Text.AlignTop
                    width: parent.width
                    height: 72
                }
                Repeater {
                    model: view.panel.parts

                    Column {
                        id: part

                        required property var modelData

                        width: results.width

                        Label {
                            id: name

                            text: part.modelData.name
                            fontSize: 18
                            color: "#010101"
                            topPadding: 8
                            bottomPadding: 32

                            Rectangle {
                                color: Look.ink
                                width: 204
                                height: 1
                                x: name.width + 14
                                y: 20
                            }
                        }
                        Repeater {
                            model: part.modelData.meanings

                            Label {
                                required property string modelData

                                text: "-" + modelData
                                fontSize: 16
                                wrapMode: Text.WordWrap
                                leftPadding: 50
                                bottomPadding: 18
                                width: part.width
                            }
                        }
                    }
                }
            }
        }
    }
    Row {
        id: notes

        visible: view.panel.hasNotes
        spacing: 5
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }

        TileButton {
            objectName: "ibeAddWord"
            icon: "note"
            text: Look.text("단어장에 추가", "Add to notes")
            fontSize: 16
            width: 165
            height: 44
            onClicked: view.panel.addWord()
        }
        TileButton {
            objectName: "ibeAddingWord"
            icon: "book"
            text: Look.text("단어장 보기", "Word notes")
            fontSize: 16
            width: 165
            height: 44
            onClicked: view.panel.openNotes()
        }
    }
}
