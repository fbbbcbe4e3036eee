pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking
import learningtools.popups
import learningtools.study

Item {
    id: view

    required property FollowReadingMobilePage page
    readonly property bool isPrinted: page.phase === FollowReadingMobilePage.Printed
    readonly property bool isStudying: page.phase < FollowReadingMobilePage.Finished
    readonly property int sentence: page.sentence

    function subtitles(): var {
        const all = { EN: "영어", EK: "영한", BL: "무자막" }
        const offered = {}
        for (const type of ["EN", page.isEnglishReading ? "BL" : "EK", page.languageType])
            offered[type] = all[type]
        return offered
    }

    onSentenceChanged: currentLabel.dataBinding(sentence + 1)

    Book {
        folder: "images/ui/FWRD"
        title: view.page.title
        picture: view.page.picture
    }
    BookText {
        hasPicture: view.page.picture !== ""

        Icon {
            name: "hint"
            color: Look.frame
            size: 20
            x: 16
            y: 28
        }
        Label {
            text: Look.text("잘 듣고 따라 읽은 다음, 체크를 누르세요.", "Listen and read after it, then press the tick.")
            fontSize: 17
            bold: true
            color: Look.frame
            x: 42
            y: 22
            width: parent.width - x
            height: 32
        }
        FollowingList {
            objectName: "scrMain"
            row: view.page.sentence
            model: view.page.sentences
            bottomPadding: 250 // also the last sentence stands above what the learner is told
            y: 66
            width: parent.width
            height: parent.height - y
            delegate: FollowRow { page: view.page }
        }
    }
    Item {
        id: below

        y: 390
        width: parent.width
        height: 218

        SpeakLoadingView { loading: view.page.attempt.loading }
    }
    Sheet {
        visible: view.page.notice !== FollowReadingMobilePage.NoNotice
        width: 480
        height: 170
        anchors.centerIn: below

        Icon {
            name: view.page.notice === FollowReadingMobilePage.GoingOn ? "next"
                : view.page.notice === FollowReadingMobilePage.Again ? "again" : "microphone"
            size: 48
            color: view.page.notice === FollowReadingMobilePage.NotUnderstood ? Look.recording : Look.frame
            y: 28
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Label {
            text: view.page.notice === FollowReadingMobilePage.GoingOn
                ? Look.text("다음 문장으로 가요.", "Let’s go on to the next one.")
                : view.page.notice === FollowReadingMobilePage.Again
                ? Look.text("한 번 더 읽어 보세요!", "Read it once more!")
                : Look.text("잘 들리지 않았어요. 다시 읽어 보세요.", "I couldn’t hear you. Please read it again.")
            fontSize: 24
            bold: true
            horizontalAlignment: Text.AlignHCenter
            y: 92
            width: parent.width
            height: 40
        }
    }
    FollowVerdict {
        visible: view.isPrinted
        isGood: view.page.isWellRead
        anchors { fill: parent; bottomMargin: 60 }
    }
    BottomBar {
        leftButtons: [
            ImageButton {
                objectName: "btnPlayPause"
                visible: view.isStudying
                icon: view.page.phase === FollowReadingMobilePage.Listening ? "pause" : "play"
                width: 44
                height: 44
                onClicked: view.page.togglePlay()
            },
            ImageButton {
                objectName: "btnStop"
                visible: view.isStudying
                icon: "stop"
                width: 44
                height: 44
                onClicked: view.page.stop()
            },
            SpeedPicker {
                objectName: "soundSpeed"
                visible: view.isStudying
                text: view.page.speed
                onPicked: view.page.setSpeed(text)
            },
            RepeatPicker {
                objectName: "sentenceRepeat"
                visible: view.isStudying
                isUsing: false
                text: view.page.repeatsLeft
            },
            OptionPicker {
                objectName: "langType"
                visible: view.isStudying
                picture: "btn_scriptup"
                isEnabled: !view.page.isHomework
                options: view.subtitles()
                option: view.page.languageType
                onPicked: key => view.page.setLanguageType(key)
            }
        ]

        SpinButton {
            id: currentLabel

            objectName: "currentLabel"
            visible: view.isStudying
            minValue: 1
            maxValue: view.page.sentences.length
            fluctuationUnit: 1
            isRotation: true
            decreaseButtonEnable: view.page.canMove && view.sentence > 0
            increaseButtonEnable: view.page.canMove
            onDecreaseButtonClick: view.page.previousSentence()
            onIncreaseButtonClick: view.page.nextSentence()
        }
        TileButton {
            objectName: "btnRetry"
            visible: view.isPrinted
            icon: "again"
            text: Look.text("다시 읽기", "Read Again")
            height: 44
            onClicked: view.page.readAgain()
        }
        NextStudyButton {
            objectName: "btnNext"
            visible: view.isPrinted
            onClicked: view.page.nextStudy()
        }
    }
    Finger { id: finger; anchors { fill: parent; leftMargin: 50 } }
    Connections {
        target: view.page as QtObject

        function onEarned(points: int) { finger.play(points) }
    }
}
