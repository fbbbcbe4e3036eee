import QtQuick
import learningtools.controls
import learningtools.pages.dictation
import learningtools.study

/* The game in place of the page, down to its lower edge. */
Item {
    id: view

    required property DCConfig game

    width: 995
    height: 692
    anchors.horizontalCenter: parent?.horizontalCenter

    HintBar {
        icon: "pointer"
        text: Look.text("멈추기를 누르세요. 룰렛이 오늘 공부할 것을 정해요.",
            "Pick a letter. The ladder decides what you study.")
        x: 24
        y: 8
        height: 44
    }
    Loader {
        x: 22
        y: 62
        Component.onCompleted: view.game.ladder ? setSource("LadderView.qml", { game: view.game.ladder })
            : setSource("RouletteView.qml", { game: view.game.roulette })
    }
}
