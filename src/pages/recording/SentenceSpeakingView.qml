import QtQuick
import learningtools.controls
import learningtools.pages.recording
import learningtools.study

RecordingView {
    id: view

    required property SentenceSpeakingMobilePage page
    readonly property string english: page.questions[page.sentence] ?? ""
    readonly property string korean: page.korean[page.sentence] ?? ""

    recorder: page
    tools: [
        Label {
            text: Look.text("자막", "Subtitles")
            fontSize: 15
            color: Look.softInk
            height: 40
        },
        OptionPicker {
            objectName: "pcbSentenceType"
            isEnabled: !view.page.isHomework
            picture: "btn_scriptup"
            options: view.page.hasKorean ? { EN: "영어", KR: "한글", EK: "영/한", NONE: "무자막" } : { EN: "영어", NONE: "무자막" }
            option: view.page.caption
            onButtonClick: view.page.click()
            onPicked: key => view.page.caption = key
        },
        Label {
            text: Look.text("한 문장에", "Record")
            fontSize: 15
            color: Look.softInk
            leftPadding: 12
            height: 40
        },
        SpinButton {
            objectName: "sbRecordingCount"
            decreaseButtonEnable: !view.page.isHomework && view.page.recordingsDue > 1
            increaseButtonEnable: !view.page.isHomework && view.page.recordingsDue < 3
            isProgressStatus: false
            minValue: 1
            maxValue: Math.max(3, view.page.recordingsDue)
            fluctuationUnit: 1
            text: view.page.recordingsDue
            width: 120
            onDecreaseButtonClick: view.page.recordingsDue = text
            onIncreaseButtonClick: view.page.recordingsDue = text
        },
        Label {
            text: Look.text("번 녹음", "times")
            fontSize: 15
            color: Look.softInk
            height: 40
        },
        SpinButton {
            objectName: "sbScriptIndex"
            visible: view.page.walk.count > 0
            isUsing: view.page.walk.isFree
            isProgressStatus: false
            title: "Script"
            minValue: 1
            maxValue: view.page.walk.count
            fluctuationUnit: 1
            text: view.page.walk.number
            width: 160
            onDecreaseButtonClick: view.page.walk.previous()
            onIncreaseButtonClick: view.page.walk.next()
        }
    ]

    TileButton {
        objectName: "btnSoundPlay"
        icon: "speaker"
        enabled: view.page.canHearAgain
        selected: view.phase === RecordingPage.Listening
        x: 28
        y: 52
        width: 44
        height: 44
        onClicked: view.page.hearAgain()
    }
    Column {
        x: 100
        width: 755
        anchors.verticalCenter: parent.verticalCenter

        Label {
            objectName: "lblTargetSentence"
            text: view.page.caption === "NONE" ? view.english.replace(/[^ ]/g, "_")
                : view.page.caption === "KR" ? view.korean : view.english
            fontSize: 32
            bold: true
            wrapMode: Text.WordWrap
            horizontalAlignment: Text.AlignHCenter
            width: parent.width
            height: Math.min(implicitHeight, korean.visible ? 84 : 132)
        }
        Label {
            id: korean

            objectName: "lblTargetSentenceKR"
            visible: view.page.caption === "EK"
            text: view.korean
            fontSize: 22
            bold: true
            color: "#0090B7"
            wrapMode: Text.WordWrap
            horizontalAlignment: Text.AlignHCenter
            width: parent.width
            height: Math.min(implicitHeight, 54)
        }
    }
}
