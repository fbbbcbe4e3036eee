import learningtools.controls
import learningtools.pages.dictation
import learningtools.study

/* A script's sentences, and the way to the other scripts. */
SentencePageView {
    id: view

    readonly property DictationPage dictation: page as DictationPage

    hasKeyWords: dictation.hasKeyWords
    isRepeatFree: !page.isHomework
    isSpeedFree: !page.isHomework
    retryText: Look.text("다시 받아쓰기", "Write again")
    ownControls: [
        SpinButtonScript {
            objectName: "sbScriptIndex"
            walk: view.dictation.walk
            width: 160
            onDecreaseClick: walk.previous()
            onIncreaseClick: walk.next()
        }
    ]
    onRepeatPicked: repeat => dictation.setRepeat(repeat)
}
