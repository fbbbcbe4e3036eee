pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.quiz
import learningtools.study

Item {
    id: view

    required property ReadingQuizPage page
    required property QuizReportPage report

    component Named: Row {
        property alias name: name.text
        property alias text: text.text

        spacing: 12

        Label { id: name; fontSize: 15; color: Look.softInk; width: 44; height: 26 }
        Label { id: text; bold: true; width: 250; height: 26 }
    }

    Sheet {
        x: 20 + (parent.width - 995) / 2
        y: 16
        width: 955
        height: 600

        Rectangle {
            color: Look.tint
            radius: Look.tileRadius
            x: 20
            y: 16
            width: 915
            height: 96

            Grid {
                columns: 2
                columnSpacing: 12
                rowSpacing: 8
                x: 24
                anchors.verticalCenter: parent.verticalCenter

                Named { name: Look.text("반", "Class"); text: view.report.className }
                Named { name: Look.text("이름", "Name"); text: view.report.userName }
                Named { name: Look.text("교재", "Book"); text: view.report.bookName }
                Named { name: Look.text("단원", "Unit"); text: view.report.unitName }
            }
            Label {
                objectName: "lblScore"
                text: view.report.score + "점"
                fontSize: 48
                bold: true
                color: Look.frame
                horizontalAlignment: Text.AlignRight
                width: 200
                height: parent.height
                anchors { right: parent.right; rightMargin: 28 }
            }
        }
        InitialFadeScrollerSkin {
            objectName: "scItem"
            contentHeight: rows.height
            horizontalScrollBar.visible: false
            x: 20
            y: 120
            width: 925
            height: 470

            Column {
                id: rows

                width: 905

                Repeater {
                    model: view.report.rows

                    Column {
                        id: row

                        required property int index
                        required property var modelData

                        width: rows.width

                        Label {
                            visible: row.modelData.heading
                            text: "[" + row.modelData.heading + "]"
                            fontSize: 24
                            bold: true
                            leftPadding: 12
                            height: 56
                        }
                        Rectangle {
                            color: row.index % 2 ? Look.paper : Look.mist
                            radius: Look.tileRadius
                            width: parent.width
                            height: texts.height + 24

                            Label {
                                text: row.modelData.number
                                bold: true
                                horizontalAlignment: Text.AlignHCenter
                                x: 8
                                width: 44
                                height: parent.height
                            }
                            QuizMark {
                                mark: row.modelData.isRight ? "O" : "X"
                                size: 36
                                x: 56
                                anchors.verticalCenter: parent.verticalCenter
                            }
                            Column {
                                id: texts

                                spacing: 4
                                x: 112
                                y: 12
                                width: parent.width - x - 16

                                Label { text: row.modelData.question; bold: true; wrapMode: Text.Wrap; width: parent.width }
                                Label {
                                    text: Look.text("정답 : ", "Answer : ") + row.modelData.correctAnswer
                                    fontSize: 17
                                    wrapMode: Text.Wrap
                                    width: parent.width
                                }
                                Label {
                                    text: Look.text("학생 : ", "You : ") + row.modelData.userAnswer
                                    fontSize: 17
                                    color: row.modelData.isRight ? Look.softInk : Look.wrong
                                    wrapMode: Text.Wrap
                                    width: parent.width
                                }
                            }
                        }
                    }
                }
            }
        }
    }
    BottomBar { }
    Row {
        spacing: 16
        height: 60
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }

        BarButton {
            objectName: "btnPrint"
            visible: Machine.hasPointer
            icon: "printer"
            text: Look.text("인쇄하기", "Print")
            anchors.verticalCenter: parent.verticalCenter
            onClicked: view.report.printReport()
        }
        BarButton {
            objectName: "btnFinish"
            enabled: view.page.canFinish
            kind: "go"
            icon: "check"
            text: Look.text("다 했어요", "Finish")
            anchors.verticalCenter: parent.verticalCenter
            onClicked: view.page.finish()
        }
    }
}
