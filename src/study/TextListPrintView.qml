pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

/* What is going to be printed, with the choice of languages above it. */
Item {
    id: view

    required property TextListPrintControl control

    component Tick: TileButton {
        property bool isTicked: false

        icon: isTicked ? "check" : ""
        selected: isTicked
        width: 132
        height: 44
    }
    component Lines: Column {
        property alias model: lines.model

        width: parent.width

        Repeater {
            id: lines

            Label {
                required property string modelData

                text: modelData
                color: "#4C4C4C"
                wrapMode: Text.Wrap
                topPadding: 10
                bottomPadding: 10
                width: parent.width
            }
        }
    }

    Row {
        spacing: 8

        Tick {
            objectName: "eng"
            text: "영어"
            isTicked: view.control.isEnglish
            onClicked: view.control.tickEnglish()
        }
        Tick {
            objectName: "kor"
            text: "한글"
            isTicked: view.control.isKorean
            onClicked: view.control.tickKorean()
        }
        Tick {
            objectName: "mix"
            text: "영한"
            isTicked: view.control.isMixed
            onClicked: view.control.mix()
        }
    }
    TileButton {
        objectName: "btn_printList"
        kind: "go"
        icon: "printer"
        text: Look.text("인쇄하기", "Print")
        width: 174
        height: 44
        x: 444
        onClicked: view.control.print()
    }
    InitialFadeScrollerSkin {
        id: list

        contentHeight: Math.max(height, texts.height)
        horizontalScrollBar.visible: false
        anchors { fill: parent; topMargin: 60 }

        Column {
            id: texts

            spacing: 50
            x: 10
            width: list.width - 40

            Lines {
                visible: view.control.isEnglish
                model: view.control.english
            }
            Lines {
                visible: view.control.isKorean
                model: view.control.korean
            }
            Column {
                visible: view.control.isMixed
                spacing: 30
                topPadding: 10
                width: parent.width

                Repeater {
                    model: view.control.english

                    Label {
                        required property int index
                        required property string modelData

                        text: modelData + "\n" + view.control.korean[index]
                        color: "#4C4C4C"
                        wrapMode: Text.Wrap
                        leftPadding: 20
                        rightPadding: 20
                        width: texts.width
                    }
                }
            }
        }
    }
}
