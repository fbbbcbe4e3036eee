pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.quiz

/* What a step lies on: its head says which of the steps it is, and what is to be done. */
Sheet {
    id: sheet

    required property ReadingQuizPage page
    property alias title: title.text
    property alias hint: hint.text

    x: 20
    y: 16
    width: 955
    height: 600

    Rectangle {
        color: Look.tint
        radius: Look.tileRadius
        x: 20
        y: 16
        width: 915
        height: 60

        Row {
            spacing: 8
            x: 14
            height: parent.height

            Repeater {
                model: sheet.page.hasSentences ? 4 : 0

                Rectangle {
                    id: disc

                    required property int index
                    readonly property bool isDone: index < sheet.page.stepIndex
                    readonly property bool isNow: index === sheet.page.stepIndex

                    color: isDone ? Look.frame : isNow ? Look.go : Look.paper
                    radius: width / 2
                    width: isNow ? 34 : 30
                    height: width
                    anchors.verticalCenter: parent?.verticalCenter

                    Icon {
                        visible: disc.isDone
                        name: "check"
                        color: Look.paper
                        size: 18
                        anchors.centerIn: parent
                    }
                    Label {
                        visible: !disc.isDone
                        text: disc.index + 1
                        bold: true
                        anchors.centerIn: parent
                    }
                }
            }
            Label {
                id: title

                fontSize: 24
                bold: true
                leftPadding: 8
                height: parent.height
            }
            Label {
                id: hint

                fontSize: 17
                color: Look.softInk
                leftPadding: 10
                height: parent.height
            }
        }
    }
}
