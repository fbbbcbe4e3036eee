pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.grammarquiz
import learningtools.study

/* The marks of all questions beside a picture that says how it went. */
Row {
    id: view

    required property GrammarQuizResultPage result

    component Cell: Label {
        horizontalAlignment: Text.AlignHCenter
        width: 121
        height: parent?.height ?? 0
    }

    spacing: 16

    Scenery {
        sunk: 45 * view.result.tallness
        width: 334
        height: 576

        Movie { film: "images/ui/GRQUIZ/" + view.result.movie; anchors.fill: parent }
        Label {
            text: view.result.praise
            fontSize: 30
            bold: true
            horizontalAlignment: Text.AlignHCenter
            x: 24
            y: 58
            width: 286
            height: 76
        }
        PaperCorners { }
    }
    Rectangle {
        color: Look.paper
        radius: 16
        border { width: Look.outline; color: Look.line }
        width: 404
        height: 576

        SheetHead {
            sheetRadius: 16
            height: 46

            Row {
                x: 20
                height: parent.height

                Cell { text: "문제"; bold: true }
                Cell { objectName: "txtResultTitle"; text: view.result.firstTitle; bold: true }
                Cell { text: view.result.finalMarks.length > 0 ? "다시 푼 뒤" : ""; bold: true }
            }
        }
        InitialFadeScrollerSkin {
            objectName: "gResult"
            contentHeight: rows.height
            horizontalScrollBar.visible: false
            x: 4
            y: 46
            width: 396
            height: 462

            Column {
                id: rows

                Repeater {
                    model: view.result.firstMarks

                    Item {
                        id: row

                        required property int index
                        required property string modelData

                        width: 396
                        height: 38.5

                        Row {
                            x: 16
                            height: parent.height

                            Cell { text: "문제" + (row.index + 1) }
                            Cell { text: row.modelData }
                            Cell { text: view.result.finalMarks[row.index] ?? "" }
                        }
                        Rectangle {
                            color: Look.line
                            width: parent.width
                            height: 1
                            anchors.bottom: parent.bottom
                        }
                    }
                }
            }
        }
        Row {
            objectName: "gResultPercent"
            x: 20
            y: 508
            height: 68

            Cell { text: "정답률"; fontSize: 24; bold: true }
            Cell { text: view.result.firstRate + "%"; fontSize: 26; bold: true }
            Cell {
                text: view.result.finalMarks.length > 0 ? view.result.finalRate + "%" : ""
                fontSize: 26
                bold: true
                color: Look.frame
            }
        }
    }
}
