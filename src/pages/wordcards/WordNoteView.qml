import QtQuick
import learningtools.controls
import learningtools.pages.wordcards
import learningtools.study

/* A word above its meaning, which a note covers. */
Item {
    id: view

    required property VocaView2 page
    readonly property int phase: page.phase
    readonly property int gains: page.gains

    onGainsChanged: badge.play(652, 470, page.points)
    Keys.onPressed: event => {
        if ((event.key === Qt.Key_Return || event.key === Qt.Key_Enter) && !event.isAutoRepeat)
            view.page.press()
    }

    Item {
        width: 995
        height: 632
        scale: view.page.bodyScale
        transformOrigin: Item.Top
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            visible: view.phase !== VocaView2.Waiting
            x: 20
            y: 16
            width: 955
            height: 600
            onVisibleChanged: {
                if (visible)
                    view.forceActiveFocus()
            }

            WordList {
                visible: view.page.isOver
                page: view.page
                x: 48
                y: 28
                width: 859
                height: 560
            }
            Item {
                id: card

                visible: !view.page.isOver
                anchors.fill: parent

                Picture { file: "images/ui/VCVW2/vocastudy_bg.png"; x: 47; y: 20 }
                Label {
                    id: wordEn

                    objectName: "wordEn"
                    text: view.page.englishWord
                    fontSize: 72
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                    x: 25
                    y: 60
                    width: 905
                    height: 100
                }
                Rectangle {
                    id: wordLine

                    readonly property real fullWidth: wordEn.contentWidth + 24

                    objectName: "wordLine"
                    x: (parent.width - fullWidth) / 2
                    y: 164
                    width: 0
                    height: 8
                    radius: 4
                    color: Look.go
                    states: State {
                        name: "drawn"
                        when: view.page.isUnderlined

                        PropertyChanges { wordLine.width: wordLine.fullWidth }
                    }
                    transitions: Transition {
                        to: "drawn"

                        NumberAnimation { property: "width"; duration: wordLine.fullWidth / view.page.soundSeconds }
                    }
                }
                Rectangle {
                    x: 217
                    y: 244
                    width: 521
                    height: 296
                    radius: Look.sheetRadius
                    color: Look.line
                }
                Rectangle {
                    objectName: "imgBackKr"
                    x: 217
                    y: 240
                    width: 521
                    height: 296
                    radius: Look.sheetRadius
                    color: Look.mist
                    border { width: Look.outline; color: Look.line }

                    WordLabel {
                        objectName: "wordKr"
                        visible: view.phase >= VocaView2.Lifting
                        word: view.page.koreaWord
                        fontSize: 72
                        bold: true
                        x: 22
                        y: 24
                        width: parent.width - 2 * x
                        height: 190
                    }
                }
                Picture {
                    id: note

                    /* from lying to gone */
                    property real lift: 0

                    objectName: "imgBlind"
                    visible: view.phase <= VocaView2.Lifting
                    file: "images/ui/VCVW2/vocastudy_postit_on_v1.png"
                    x: 217
                    y: 240
                    rotation: -1.4
                    opacity: 2 - 2 * lift
                    transform: Rotation { origin.x: note.width; angle: 24 * note.lift }
                    states: State {
                        name: "lifted"
                        when: view.phase === VocaView2.Lifting

                        PropertyChanges { note.lift: 1 }
                    }
                    transitions: Transition {
                        to: "lifted"

                        NumberAnimation { property: "lift"; duration: view.page.liftMs; easing.type: Easing.InQuad }
                    }

                    Label {
                        text: "What does it mean?"
                        fontSize: 32
                        bold: true
                        horizontalAlignment: Text.AlignHCenter
                        y: 104
                        width: parent.width
                        height: 48
                    }
                }
                BlinkingTile {
                    objectName: "btnView"
                    visible: card.visible && view.phase === VocaView2.Asking
                    icon: "eye"
                    iconSize: 28
                    text: "Show"
                    fontSize: 24
                    x: 542
                    y: 461
                    width: 180
                    height: 56
                    onClicked: view.page.press()
                }
                TileButton {
                    property bool answers: true

                    objectName: "btnNext"
                    visible: card.visible && view.phase === VocaView2.Known
                    kind: "go"
                    icon: "next"
                    iconAtEnd: true
                    iconSize: 28
                    text: "Next"
                    fontSize: 24
                    x: 542
                    y: 461
                    width: 180
                    height: 56
                    onClicked: view.page.press()
                }
            }
        }
        EffectKXPoint { id: badge }
    }
    WordCardBar { page: view.page }
}
