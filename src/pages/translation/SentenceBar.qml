import QtQuick
import learningtools.controls
import learningtools.pages.translation
import learningtools.study

/* Leads from sentence to sentence, and from the last one on. */
BottomBar {
    id: bar

    required property SentencePage page

    SpinButton {
        objectName: "sbSentenceIndex"
        visible: bar.page.sentences.length > 0 && !bar.page.isFinished
        decreaseButtonEnable: !bar.page.isHomework && bar.page.sentence > 0
        increaseButtonEnable: !bar.page.isHomework
        minValue: 1
        maxValue: bar.page.sentences.length + 1 // who passes over the last one goes on
        fluctuationUnit: 1
        text: bar.page.sentence + 1
        shownText: bar.page.sentence + 1 + "/" + bar.page.sentences.length
        width: 156
        onDecreaseButtonClick: bar.page.previousSentence()
        onIncreaseButtonClick: bar.page.nextSentence()
    }
    TileButton {
        objectName: "ibeRestudy"
        visible: bar.page.isFinished
        icon: "again"
        text: Look.text("다시 하기", "Study Again")
        height: 44
        onClicked: bar.page.studyAgain()
    }
    NextStudyButton {
        objectName: "ibeNextStep"
        visible: bar.page.isFinished
        onClicked: bar.page.nextStudy()
    }
}
