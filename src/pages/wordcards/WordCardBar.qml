import QtQuick
import learningtools.controls
import learningtools.pages.wordcards
import learningtools.study

/* Which word it is, and at the end of the pass the ways on from there. */
BottomBar {
    id: bar

    required property WordCardPage page

    leftButtons: [
        TileButton {
            objectName: "btnSelectStudy"
            visible: bar.page.isOver
            icon: "again"
            text: Look.text("고른 단어만 다시", "Study ticked words")
            height: 44
            onClicked: bar.page.studyTicked()
        },
        TileButton {
            objectName: "btnAllStudy"
            visible: bar.page.isOver
            icon: "repeat"
            text: Look.text("모두 다시", "Study all")
            height: 44
            onClicked: bar.page.studyAll()
        },
        TileButton {
            objectName: "btnAddVoca"
            visible: bar.page.isOver
            icon: "note"
            text: Look.text("단어장에 추가", "Add to word notes")
            height: 44
            onClicked: bar.page.noteTicked()
        }
    ]

    SpinButton {
        objectName: "currentLabel"
        visible: !bar.page.isOver
        minValue: 1
        maxValue: bar.page.count
        fluctuationUnit: 1
        text: bar.page.number
        decreaseButtonEnable: bar.page.canGoBack
        increaseButtonEnable: bar.page.canSkip
        width: 156
        onDecreaseButtonClick: bar.page.goBack()
        onIncreaseButtonClick: bar.page.skip()
    }
    NextStudyButton {
        objectName: "btnNextStage"
        visible: bar.page.isOver
        onClicked: bar.page.moveOn()
    }
}
