pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property DictionaryMobile panel
    readonly property int panelHeight: panel.isExpand ? 600 : 400

    width: panel.isExpand ? 700 : 420
    title: "영어 사전"
    icon: "book"

    TileButton {
        objectName: "imgExpand"
        parent: view
        icon: "widen"
        width: 36
        height: 36
        x: view.width - 44
        y: 4
        onClicked: view.panel.windowsResize()
    }
    Row {
        padding: 10
        spacing: 10

        LineField {
            objectName: "txtWord"
            text: view.panel.text
            width: view.width - 110
            onTextEdited: text => view.panel.text = text
            onAccepted: view.panel.searchWord()
        }
        TileButton {
            objectName: "ibeSearch"
            text: "찾기"
            width: 80
            height: 44
            onClicked: view.panel.searchWord()
        }
    }
    InitialFadeScrollerSkin {
        objectName: "scrResult"
        width: view.width
        height: view.panelHeight - 44 - 64 - (notes.visible ? 64 : 0)
        contentHeight: results.height

        Column {
            id: results

            width: view.width
            leftPadding: 20
            spacing: 8

            Label {
                objectName: "heading"
                text: view.panel.heading
                fontSize: 26
                bold: true
                width: view.width - 40
            }
            Repeater {
                model: view.panel.parts

                Column {
                    id: part

                    required property var modelData

                    spacing: 4

                    Label { text: part.modelData.name; fontSize: 18; color: Look.softInk }
                    Repeater {
                        model: part.modelData.meanings

                        Label {
                            required property string modelData

                            text: "- " + modelData
                            fontSize: 16
                            wrapMode: Text.WordWrap
                            leftPadding: 30
                            width: view.width - 40
                        }
                    }
                }
            }
        }
    }
    Row {
        id: notes

        visible: view.panel.hasNotes
        height: 64
        spacing: 8
        anchors.horizontalCenter: parent?.horizontalCenter

        TileButton {
            objectName: "ibeAddWord"
            text: "단어장에 추가"
            height: 44
            onClicked: view.panel.addWord()
        }
        TileButton {
            objectName: "ibeAddingWord"
            text: "단어장 보기"
            height: 44
            onClicked: view.panel.openNotes()
        }
    }
}
