import QtQuick
import learningtools.controls
import learningtools.pages.grammarquiz
import learningtools.popups
import learningtools.study
import learningtools.whiteboard

FocusScope {
    id: view

    required property GrammarQuizPage page
    readonly property GrammarControl question: page.question
    readonly property GrammarQuizResultPage result: page.result
    readonly property GrammarExplanation explanation: page.explanation
    readonly property bool isAsking: question && !result && !explanation.isReferState

    component WayButton: TileButton {
        required property GrammarQuizPage page
        required property int way
        readonly property bool answers: true

        visible: page.way === way && !page.explanation.isReferState
        kind: "go"
        iconAtEnd: icon === "next"
        width: 174
        height: 44
        onClicked: page.goOn()
    }

    focus: true
    Keys.onPressed: event => {
        explanation.touch()
        if (!isAsking || event.isAutoRepeat || (event.key !== Qt.Key_Return && event.key !== Qt.Key_Enter))
            return
        event.accepted = true
        if (page.way === GrammarQuizPage.NextQuestion)
            page.goOn()
        else
            (gc.item as GrammarControlView).check()
    }
    onQuestionChanged: {
        if (!question)
            return
        gc.setSource("GrammarControlView.qml", { question: question, width: gc.width })
        scrSentence.contentY = 0
    }
    onResultChanged: if (result) table.setSource("GrammarQuizResultView.qml", { result: result })

    Item {
        visible: view.question || view.result
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            x: 20
            y: 12
            width: 955
            height: 608

            InitialFadeScrollerSkin {
                id: scrSentence

                objectName: "scrSentence"
                visible: view.isAsking
                enabled: visible && !view.page.building.isRebuilding
                opacity: view.page.building.isRebuilding ? 0 : 1
                contentHeight: gc.height + 48
                horizontalScrollBar.visible: false
                verticalScrollBar.stays: true // an answer that is missed can't be chosen
                /* down to the right answer */
                onContentHeightChanged: if (view.question?.isAnswered) contentY = Math.max(0, contentHeight - height)
                x: 16
                y: 8
                width: 766 // with the bar beside the texts
                height: 592

                Loader {
                    id: gc

                    focus: true
                    y: 24
                    width: 754
                }
                Binding {
                    when: gc.item
                    target: gc.item
                    property: "scrolled"
                    value: scrSentence.contentY - gc.y
                }
            }
            SpeakLoadingView {
                loading: view.page.waiting
                anchors { fill: scrSentence; rightMargin: 12 }
            }
            GrammarQuizReferPage {
                objectName: "scgGrammarRefer"
                visible: view.explanation.isReferState
                imgPath: view.explanation.imgPath
                isImgExRedCheck: view.explanation.isImgExRedCheck
                x: 8
                y: 8
                width: 770
                height: 592

                BoardView { board: view.page.board }
            }
            Loader { id: table; x: 16; y: 16 }
            GrammarBuildingView {
                building: view.page.building
                folder: view.page.skinFolder
                x: 786
                y: 8
            }
        }
    }
    BottomBar {
        leftButtons: [
            TileButton {
                objectName: "btnGrammar"
                visible: view.isAsking && !view.page.building.isRebuilding
                icon: "hint"
                text: Look.text("힌트", "Hint")
                width: 132
                height: 44
                onClicked: view.page.grammarRefer()
            },
            TileButton {
                readonly property bool opens: true

                objectName: view.explanation.isImgExRedCheck ? "btnReduction" : "btnExtention"
                visible: view.explanation.isReferState
                icon: view.explanation.isImgExRedCheck ? "zoomOut" : "zoomIn"
                width: 44
                height: 44
                onClicked: view.explanation.imgExtendReduce()
            }
        ]

        TileButton {
            objectName: "btnQuestion"
            visible: view.explanation.isReferState
            kind: "go"
            icon: "pen"
            text: Look.text("문제 풀기", "Solve It")
            width: 174
            height: 44
            onClicked: view.page.grammarQuestion()
        }
        WayButton {
            objectName: "btnNextQuestion"
            page: view.page
            way: GrammarQuizPage.NextQuestion
            icon: "next"
            text: Look.text("다음 문제", "Next")
        }
        WayButton {
            objectName: "btnResult"
            page: view.page
            way: GrammarQuizPage.Result
            icon: "next"
            text: Look.text("결과 보기", "Results")
        }
        WayButton {
            objectName: "btnResolove"
            page: view.page
            way: GrammarQuizPage.Retry
            icon: "again"
            text: Look.text("다시 풀기", "Try Again")
        }
        WayButton {
            objectName: "btnStudyEnd"
            page: view.page
            way: GrammarQuizPage.End
            icon: "check"
            text: Look.text("다 했어요", "Finish")
        }
    }
    Rectangle {
        objectName: "gUserAlert"
        visible: view.explanation.isUserAlertShown
        color: Look.slate
        radius: 14
        width: txtUserAlert.width + 36
        height: 42
        anchors { right: parent.right; rightMargin: 20; bottom: parent.bottom; bottomMargin: 68 }

        Rectangle {
            color: parent.color
            rotation: 45
            x: parent.width - 95
            y: parent.height - 10
            width: 16
            height: 16
        }
        Label {
            id: txtUserAlert

            text: Look.text("다 읽었으면 눌러 보세요!", "Press this when you have read it!")
            fontSize: 17
            bold: true
            color: Look.paper
            anchors.centerIn: parent
        }
    }
    Finger {
        id: finger

        anchors.fill: parent
        onMoved: view.explanation.touch()
    }
    Connections {
        target: view.page as QtObject

        function onScored(points: int) { finger.play(points) }
    }
}
