pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Says how the dictation of a script goes. */
Sheet {
    id: opening

    required property string stepCode

    signal skipped()

    width: 690
    height: 316

    Picture {
        file: "images/ui/" + opening.stepCode + "/warning_img.png"
        x: 32
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        text: Look.text("이렇게 받아써요", "How it goes")
        fontSize: 28
        bold: true
        x: 220
        y: 36
        height: 44
    }
    Repeater {
        model: [
            Look.text("끝까지 들으며 빈칸을 채워요.", "Listen to the end and fill the blanks."),
            Look.text("다 들으면 제출해요.", "Then submit your script."),
            Look.text("틀린 빈칸만 다시 풀어요.", "Solve what you missed again."),
        ]

        Rectangle {
            required property int index
            required property string modelData

            x: 220
            y: 100 + 52 * index
            width: 40
            height: 40
            radius: 20
            color: Look.chosen

            Label {
                text: parent.index + 1
                bold: true
                horizontalAlignment: Text.AlignHCenter
                anchors.fill: parent
            }
            Label {
                text: parent.modelData
                x: 54
                height: 40
            }
        }
    }
    TileButton {
        objectName: "btnSkip"
        icon: "next"
        iconAtEnd: true
        text: Look.text("넘기기", "Skip")
        width: 120
        height: 48
        anchors { right: parent.right; bottom: parent.bottom; margins: 24 }
        onClicked: opening.skipped()
    }
}
