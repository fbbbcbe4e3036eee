import QtQuick
import learningtools.controls
import learningtools.pages.recording
import learningtools.study

RecordingView {
    id: view

    required property SpeakingCompositionMobile page

    recorder: page
    isComposition: true
    tools: [
        Label {
            text: Look.text("보이는 낱말", "Words shown")
            fontSize: 15
            color: Look.softInk
            height: 40
        },
        OptionPicker {
            objectName: "pcbSentenceType"
            isEnabled: !view.page.isHomework
            picture: "btn_blankup"
            options: view.page.isHomework ? [view.page.blankRate] : ["60", "40", "20", "0"]
            option: view.page.blankRate
            onButtonClick: view.page.click()
            onPicked: key => view.page.blankRate = key
        }
    ]

    Column {
        x: 40
        width: 875
        spacing: 10
        anchors.verticalCenter: parent.verticalCenter

        Label {
            objectName: "lblKoreanSentence"
            text: view.page.questions[view.page.sentence] ?? ""
            fontSize: 30
            bold: true
            wrapMode: Text.WordWrap
            horizontalAlignment: Text.AlignHCenter
            width: parent.width
            height: Math.min(implicitHeight, 76)
        }
        Label {
            objectName: "lblTargetSentence"
            visible: text
            text: view.page.hint
            fontSize: 22
            color: Look.softInk
            wrapMode: Text.WordWrap
            horizontalAlignment: Text.AlignHCenter
            width: parent.width
            height: Math.min(implicitHeight, 50)
        }
    }
}
