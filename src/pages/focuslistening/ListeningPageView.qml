import QtQuick
import learningtools.controls
import learningtools.pages.focuslistening
import learningtools.study

/* The sentences of a script below each other, with what is to be done now above them. */
Item {
    id: view

    required property ListeningPage page
    property alias hint: hint.text
    property alias row: list.delegate
    property alias overlay: body.data
    property alias controls: bar.leftButtons

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            color: Qt.tint(Look.paper, Qt.alpha(Look.tint, 0.5))
            x: 20
            y: 16
            width: 955
            height: 600

            SheetHint { id: hint }
            FollowingList {
                id: list

                objectName: "scrSentence"
                row: view.page.sentence
                above: 200
                model: view.page.sentences
                x: 16
                y: 76
                width: 932
                height: 512
            }
        }
        Item {
            id: body

            anchors.fill: parent
        }
    }
    BottomBar {
        id: bar

        SpinButton {
            objectName: "sbSentenceIndex"
            visible: !view.page.isFinished
            minValue: 1
            maxValue: view.page.sentences.length
            fluctuationUnit: 1
            isRotation: true // who passes over the last one has done the script
            text: Math.min(view.page.sentence + 1, view.page.sentences.length) // behind the last one that stays
            width: 140
            onDecreaseButtonClick: view.page.previousSentence()
            onIncreaseButtonClick: view.page.nextSentence()
        }
        SpinButtonScript {
            objectName: "sbScriptIndex"
            walk: view.page.walk
            width: 156
            onDecreaseClick: walk.previous()
            onIncreaseClick: walk.next()
        }
        TileButton {
            objectName: "btn_reStudy"
            visible: view.page.isFinished && view.page.sentences.length > 0
            icon: "again"
            text: Look.text("다시 듣기", "Listen Again")
            width: 174
            height: 44
            onClicked: view.page.studyAgain()
        }
        NextStudyButton {
            objectName: "btn_nextStudy"
            visible: view.page.isFinished
            onClicked: view.page.nextStudy()
        }
    }
    Finger {
        id: finger

        anchors.fill: parent
    }
    Connections {
        target: view.page as QtObject

        /* it would pass the page's edge */
        function onEarned(points: int) { finger.badge.play(finger.place.x - 50, finger.place.y, points) }
    }
}
