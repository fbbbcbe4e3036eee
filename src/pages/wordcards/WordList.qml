pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.wordcards
import learningtools.study

/* The words of a pass that is over, each with a tick box. All of a row takes the tap. */
Column {
    id: view

    required property WordCardPage page
    property color lineColour: Look.line

    Label {
        text: Look.text("공부한 단어", "Words you studied")
        fontSize: 24
        bold: true
        height: 36
    }
    Label {
        text: view.page.list.length > 0
            ? Look.text("더 공부하고 싶은 단어에 체크하세요.", "Tick the words that you want to study more.")
            : Look.text("모두 끝까지 공부했어요.", "You have studied them all.")
        fontSize: 17
        color: Look.softInk
        height: 34
    }
    Rectangle { width: parent.width; height: Look.outline; color: view.lineColour }
    InitialFadeScrollerSkin {
        objectName: "groupWordResult"
        width: parent.width
        height: view.height - y
        contentHeight: rows.height
        horizontalScrollBar.visible: false

        Column {
            id: rows

            Repeater {
                model: view.page.list

                Item {
                    id: row

                    required property ListedWord modelData

                    objectName: "wordRow"
                    width: view.width
                    height: 52

                    TapHandler { onTapped: view.page.toggle(row.modelData) }
                    TickBox {
                        isTicked: row.modelData.isTicked
                        x: 4
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Label {
                        text: row.modelData.englishWord
                        bold: true
                        x: 50
                        width: view.width * 0.57 - x - 8
                        height: parent.height
                    }
                    WordLabel {
                        word: row.modelData.koreaWord
                        horizontalAlignment: Text.AlignLeft
                        x: view.width * 0.57
                        width: view.width - x - 15
                        height: parent.height
                    }
                    Rectangle {
                        width: parent.width
                        height: Look.outline
                        color: view.lineColour
                        anchors.bottom: parent.bottom
                    }
                }
            }
        }
    }
}
