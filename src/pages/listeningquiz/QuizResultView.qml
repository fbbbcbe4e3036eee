pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.listeningquiz
import learningtools.study

/* A table with the marks of all questions, beside a picture that praises whoever has come to the end. */
Sheet {
    id: view

    required property QuizResult result
    required property bool isQuestionSolve
    readonly property var columns: isQuestionSolve ? [113, 95, 95, 111] : [135, 154, 125]

    /* where a column begins; neighbours share their frame */
    function leftOf(column: int): int {
        return columns.slice(0, column).reduce((sum, width) => sum + width - 1, 0)
    }

    component Cell: Rectangle {
        id: cell

        required property int column
        property alias text: label.text
        property alias fontSize: label.fontSize
        property alias bold: label.bold
        property alias textColor: label.color

        x: view.leftOf(column)
        width: view.columns[column]
        height: 43
        color: "transparent"

        Label {
            id: label

            color: "#252525"
            horizontalAlignment: Text.AlignHCenter
            anchors {
                fill: parent
                leftMargin: cell.column === 0 ? 35 : 0
                rightMargin: cell.column === view.columns.length - 1 ? 25 : 0
            }
        }
    }

    width: 950
    height: 592

    Rectangle {
        radius: 14
        border { width: Look.outline; color: Look.line }
        x: 16
        y: 16
        width: 448
        height: 560

        SheetHead { sheetRadius: 14; height: 50 }
        Repeater {
            model: view.isQuestionSolve ? ["지문", "문제", "결과", "최종결과"] : ["지문", "문제", "1차결과"]

            Item {
                id: title

                required property int index
                required property string modelData

                x: 12
                y: 2

                Cell { column: title.index; text: title.modelData; bold: true; height: 46 }
            }
        }
        InitialFadeScrollerSkin {
            objectName: "resultList"
            x: 12
            y: 50
            width: 428
            height: 442
            contentHeight: scripts.height
            horizontalScrollBar.visible: false

            Column {
                id: scripts

                spacing: -1

                Repeater {
                    model: view.result.scripts

                    Item {
                        id: script

                        required property int index
                        required property ScriptResult modelData
                        readonly property int lineCount: modelData.firstMarks.length
                        readonly property color ground: index % 2 === 0 ? "#FFFFEC" : Look.paper

                        width: 414
                        height: Math.max(1, lineCount) * 42 + 1

                        Cell {
                            column: 0
                            text: script.index + 1
                            height: script.height
                            color: script.ground
                            border { width: 1; color: "#CCCCCC" }
                        }
                        Repeater {
                            model: script.lineCount * (view.columns.length - 1)

                            Cell {
                                required property int index
                                readonly property int line: index % script.lineCount

                                column: 1 + Math.floor(index / script.lineCount)
                                text: column === 1 ? "문제 " + (script.modelData.firstQuestion + line)
                                    : column === 2 ? script.modelData.firstMarks[line] : script.modelData.finalMarks[line]
                                y: line * 42
                                color: script.ground
                                border { width: 1; color: "#CCCCCC" }
                            }
                        }
                    }
                }
            }
        }
        Label {
            text: "정답률 :"
            color: "#252525"
            bold: true
            horizontalAlignment: Text.AlignHCenter
            x: 12 + (view.isQuestionSolve ? 0 : view.leftOf(1))
            y: 505
            width: view.isQuestionSolve ? 207 : view.columns[1]
            height: 43
        }
        Repeater {
            model: [view.result.answerPercentage, view.result.reAnswerPercentage].slice(0, view.columns.length - 2)

            Label {
                required property int index
                required property int modelData

                objectName: "rate" + (index + 1)
                text: modelData + "%"
                color: "#CC0000"
                fontSize: 24
                bold: true
                horizontalAlignment: Text.AlignHCenter
                x: 12 + view.leftOf(2 + index)
                y: 505
                width: view.columns[2 + index]
                height: 43
            }
        }
    }
    Scenery {
        x: 484
        y: 16
        width: 446
        height: 560

        Picture { file: "images/ui/LIQUIZ/tit_report.png" }
        Label {
            text: Look.text("끝까지 다 풀었어요!", "You did them all!")
            fontSize: 32
            bold: true
            horizontalAlignment: Text.AlignHCenter
            x: 52
            y: 74
            width: 342
            height: 84
        }
        PaperCorners { }
    }
}
