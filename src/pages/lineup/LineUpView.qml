pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.lineup
import learningtools.study

FocusScope {
    id: view

    required property ListeningLineUpPage page

    function hint(): string {
        switch (page.way) {
        case ListeningLineUpPage.Retry:
            return Look.text("틀린 문장을 살펴보고, 다시 골라 보세요.", "Look at what is wrong, then try again.")
        case ListeningLineUpPage.End:
            return Look.text("글이 완성되었어요!", "The paragraph is complete!")
        default:
            return Look.text("빈칸을 누르고, 들어갈 문장을 고르세요.", "Tap a blank, then choose its sentence.")
        }
    }

    focus: true
    Keys.onPressed: event => {
        event.accepted = event.key >= Qt.Key_1 && event.key <= Qt.Key_4 && !event.isAutoRepeat
        if (event.accepted)
            page.choose(event.key - Qt.Key_1)
    }

    Item {
        visible: view.page.way !== ListeningLineUpPage.None
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            x: 20
            y: 16
            width: 955
            height: 600

            SheetHint {
                icon: view.page.way === ListeningLineUpPage.Submit ? "pointer" : "hint"
                text: view.hint()
            }
            FollowingList {
                id: list

                objectName: "srMain"
                row: view.page.currentIndex
                model: view.page.sentences
                delegate: SentenceView { page: view.page }
                bottomPadding: 12
                x: 20
                y: 80
                width: 915
                height: 512
            }
        }
    }
    BottomBar {
        TileButton {
            objectName: "btnReStudy"
            visible: view.page.way === ListeningLineUpPage.End
            icon: "again"
            text: Look.text("다른 빈칸으로 다시", "Try Other Blanks")
            height: 44
            onClicked: view.page.reStudy()
        }
        NextStudyButton {
            objectName: "btnNextStage"
            visible: view.page.way === ListeningLineUpPage.End
            onClicked: view.page.nextStage()
        }
    }
    Row {
        anchors { bottom: parent.bottom; bottomMargin: 8; horizontalCenter: parent.horizontalCenter }

        TileButton {
            property bool answers: true

            objectName: "btnSubmit"
            visible: view.page.way === ListeningLineUpPage.Submit
            kind: "go"
            icon: "check"
            text: Look.text("다 골랐어요", "Check")
            width: 221
            height: 44
            onClicked: view.page.submit()
        }
        TileButton {
            property bool answers: true

            objectName: "btnRetry"
            visible: view.page.way === ListeningLineUpPage.Retry
            kind: "go"
            icon: "again"
            text: Look.text("틀린 문장 다시", "Try Again")
            width: 221
            height: 44
            onClicked: view.page.retry()
        }
    }
    Finger { id: finger; anchors.fill: parent }
    Connections {
        target: view.page as QtObject

        function onEarned(points: int) { finger.play(points) }
        /* also when the learner has scrolled away from it */
        function onChanged() { list.follow() }
    }
}
