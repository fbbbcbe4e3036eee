pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking
import learningtools.popups

/* The sentence that is said: how loud, how well, and afterwards both voices to compare. */
Sheet {
    id: card

    required property SpeakingSentenceMobilePage page
    readonly property bool isSaid: page.phase > SpeakingSentenceMobilePage.Judging

    height: 250 + sentence.height

    Label {
        text: card.page.sentence + 1
        fontSize: 17
        bold: true
        color: Look.frame
        x: 24
        y: 20
    }
    Label {
        id: sentence

        objectName: "lblSentenceEng"
        text: card.page.text
        textFormat: Text.StyledText
        color: "#000000"
        fontSize: 24
        bold: true
        wrapMode: Text.WordWrap
        horizontalAlignment: Text.AlignHCenter
        x: 60
        y: 40
        width: parent.width - 120
    }
    Item {
        id: voices

        visible: !card.page.attempt.loading.isRunning
        width: parent.width
        height: 60
        anchors { top: sentence.bottom; topMargin: 36 }

        VoiceMeter {
            visible: !card.isSaid
            attempt: card.page.attempt
            blocks: 12
            x: 44
            width: 574
            anchors.verticalCenter: parent.verticalCenter
        }
        FinishTile {
            objectName: "btnSubmit"
            visible: !card.isSaid
            attempt: card.page.attempt
            isLate: true
            anchors { right: parent.right; rightMargin: 44; verticalCenter: parent.verticalCenter }
            onClicked: card.page.submit()
        }
        Row {
            visible: card.isSaid
            spacing: 14
            x: 28
            anchors.verticalCenter: parent.verticalCenter

            Repeater {
                model: card.page.hasModel ? [SpeakingSentenceMobilePage.Native, SpeakingSentenceMobilePage.Own]
                    : [SpeakingSentenceMobilePage.Own]

                Item {
                    id: voice

                    required property int modelData
                    readonly property bool isOwn: modelData === SpeakingSentenceMobilePage.Own

                    width: card.page.hasModel ? 334 : 682
                    height: 48

                    ImageButton {
                        objectName: voice.isOwn ? "imgUserListen" : "imgNativeListen"
                        enabled: card.page.phase === SpeakingSentenceMobilePage.Rated
                        icon: "play"
                        width: 44
                        height: 48
                        onClicked: card.page.hear(voice.modelData)
                    }
                    Label {
                        text: voice.isOwn ? Look.text("내 목소리", "Your voice") : Look.text("원어민 목소리", "Native speaker")
                        fontSize: 16
                        bold: true
                        color: Look.softInk
                        x: 54
                    }
                    Rectangle {
                        color: "#DCEBEC"
                        radius: height / 2
                        x: 54
                        y: 26
                        width: parent.width - x
                        height: 12

                        Rectangle {
                            visible: card.page.voice === voice.modelData
                            color: voice.isOwn ? "#F0923C" : "#4B86E0"
                            radius: height / 2
                            width: parent.width * card.page.heard
                            height: parent.height
                        }
                    }
                }
            }
        }
        TileButton {
            objectName: "btnNextSentence"
            property bool answers: true
            visible: card.page.phase === SpeakingSentenceMobilePage.Rated
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: Look.text("다음", "Next")
            fontSize: 24
            width: 156
            height: 56
            anchors { right: parent.right; rightMargin: 32; verticalCenter: parent.verticalCenter }
            onClicked: card.page.goOn()
        }
    }
    LevelGauge {
        visible: voices.visible
        level: card.page.level
        anchors { top: voices.bottom; topMargin: 36; horizontalCenter: parent.horizontalCenter }
    }
    Item { // in place of all but the sentence
        clip: true
        anchors { fill: parent; topMargin: sentence.y + sentence.height + 4; bottomMargin: 4 }

        SpeakLoadingView { loading: card.page.attempt.loading }
    }
}
