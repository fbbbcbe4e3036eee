pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Says how sentences are spoken, and what the colours of words mean. */
Sheet {
    id: help

    property bool hasModel: true

    width: 560
    height: steps.height + 44

    Column {
        id: steps

        spacing: 12
        x: 24
        y: 22
        width: parent.width - 48

        Repeater {
            model: [
                help.hasModel ? Look.text("원어민 목소리를 잘 들으세요.", "Listen to the native speaker.")
                    : Look.text("문장을 잘 읽으세요.", "Read the sentence."),
                Look.text("마이크가 켜지면 말하고, “다 말했어요”를 누르세요.", "Speak when the microphone is on, then press “Done”."),
                Look.text("색깔로 어느 낱말을 잘 말했는지 알 수 있어요.", "Colours show how well each word was said.")
            ]

            Row {
                id: step

                required property int index
                required property string modelData

                spacing: 12

                Label { text: step.index + 1; bold: true; color: Look.frame }
                Label { text: step.modelData; width: steps.width - 24; wrapMode: Text.WordWrap }
            }
        }
        Row {
            spacing: 8
            x: 24

            Label { text: Look.text("더 연습해요", "Try harder"); fontSize: 16; color: Look.softInk }
            Repeater {
                model: ["#ef4d15", "#f19170", "#00bff3", "#53749b", "#003471"]

                Rectangle {
                    required property color modelData

                    color: modelData
                    radius: 7
                    width: 48
                    height: 14
                    anchors.verticalCenter: parent?.verticalCenter
                }
            }
            Label { text: Look.text("잘했어요", "Very good"); fontSize: 16; color: Look.softInk }
        }
    }
}
