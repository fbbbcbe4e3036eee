pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.bingo
import learningtools.study

Item {
    id: view

    required property VocaGamePage page
    readonly property bool isOver: page.viewState === "result"

    Item {
        id: gBody

        visible: view.page.viewState === "body"
        scale: view.page.bodyScale
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        BombView {
            bomb: view.page.timerBomb
            x: 20
            y: 16
        }
        HintBar {
            icon: "headphones"
            text: view.page.isOfMeanings ? Look.text("잘 듣고, 알맞은 뜻을 찾으세요.", "Listen carefully, and find the meaning.")
                : Look.text("잘 듣고, 알맞은 카드를 찾으세요.", "Listen carefully, and find the card.")
            x: 140
            y: 16
            width: 835
        }
        Item {
            id: gWord

            x: 140
            y: 80

            Repeater {
                id: cards

                model: 9

                BingoCardView {
                    id: card

                    required property int index

                    objectName: "btnWord" + index
                    card: view.page.card(index)
                    visible: index < view.page.dealtCards
                    enabled: view.page.canPick && !card.card.isMarked
                    x: index % 3 * (width + 18)
                    y: Math.floor(index / 3) * (height + 18)
                    onVisibleChanged: if (visible) effects.zoomPlay(card)
                    onClicked: view.page.pick(index)
                }
            }
        }
        BingoGoals {
            page: view.page
            x: 794
            y: 80
        }
    }
    EffectAnimation { id: effects }
    Connections {
        target: view.page as QtObject

        function onLineCompleted(line: list<int>) {
            for (const card of line)
                effects.flipPlay(cards.itemAt(card))
        }
        function onScored(points: int) { finger.play(points) }
    }
    BingoResultView {
        visible: view.isOver
        page: view.page
        anchors.horizontalCenter: parent.horizontalCenter
        y: 96
    }
    BottomBar {
        objectName: "groupBottom"
        visible: view.page.viewState !== "config"
        leftButtons: [
            TileButton {
                objectName: "btnReset"
                visible: !view.isOver
                enabled: view.page.canReset
                icon: "again"
                text: Look.text("다시", "Again")
                fontSize: 15
                iconSize: 20
                width: 84
                height: 45
                onClicked: view.page.reset()
            },
            TileButton {
                objectName: "btnPause"
                visible: !view.isOver
                enabled: view.page.canPause
                icon: "pause"
                iconSize: 28
                width: 45
                height: 45
                onClicked: view.page.pause()
            }
        ]

        NextStudyButton {
            objectName: "btnResultOK"
            visible: view.isOver
            onClicked: view.page.end()
        }
    }
    Rectangle {
        objectName: "gPauseBack"
        visible: view.page.showsPause
        color: Qt.alpha(Look.slate, 0.55)
        anchors.fill: parent

        TileButton {
            objectName: "btnResume"
            kind: "go"
            icon: "play"
            text: Look.text("계속하기", "Go on")
            fontSize: 32
            iconSize: 40
            width: 268
            height: 100
            anchors.centerIn: parent
            onClicked: view.page.pressResume()
        }
    }
    Finger {
        id: finger

        anchors.fill: parent
    }
}
