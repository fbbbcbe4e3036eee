import QtQuick
import learningtools.controls
import learningtools.pages.wordcards
import learningtools.study

/* A book with a picture on its left page and a word on its right one. */
Item {
    id: view

    required property WordViewPage page
    readonly property int phase: page.phase
    readonly property int gains: page.gains
    readonly property bool isOpening: phase === WordViewPage.Closed || phase === WordViewPage.Opening

    component Stair: Picture { file: "images/ui/VCVW/viewwordbgleft.png"; x: 24; y: 24 }

    onGainsChanged: badge.play(783, 552, page.points)
    onPhaseChanged: {
        if (phase >= WordViewPage.Sound && phase <= WordViewPage.Both)
            zoom.restart()
    }

    Item {
        width: 995
        height: 632
        scale: view.page.bodyScale
        transformOrigin: Item.Top
        anchors.horizontalCenter: parent.horizontalCenter

        Item {
            id: book

            x: 20
            y: 16
            width: 955
            height: 600

            Shadow { paper: outline; depth: 10 }
            Rectangle {
                id: outline

                x: view.isOpening ? right.x : 0
                width: parent.width - x
                height: parent.height
                radius: 20
                color: "#C98A4B"
            }
            Rectangle {
                visible: view.phase === WordViewPage.Closed
                color: Look.paper
                radius: 16
                x: 150
                y: 220
                width: 280
                height: 72

                Rectangle {
                    color: parent.color
                    width: 20
                    height: 20
                    rotation: 45
                    anchors { horizontalCenter: parent.right; verticalCenter: parent.verticalCenter }
                }
                Label {
                    text: Look.text("단어 책을 펼쳐 볼까요?", "Let’s open the word book!")
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                    anchors.fill: parent
                }
            }
            BookLeaf {
                visible: !view.isOpening
                isLeft: true

                Stair { }
            }
            BookLeaf {
                id: right

                x: book.width / 2

                WordList {
                    visible: view.page.isOver
                    page: view.page
                    lineColour: "#E4DCC6"
                    x: 28.5
                    y: 24
                    width: 417
                    height: 554
                }
                Icon {
                    visible: !view.page.isOver
                    name: "headphones"
                    color: Look.frame
                    size: 22
                    x: 28.5
                    y: 23
                }
                Label {
                    visible: !view.page.isOver
                    text: Look.text("잘 듣고, 단추가 나오면 책장을 넘기세요.", "Listen, then turn the page.")
                    fontSize: 17
                    bold: true
                    color: Look.frame
                    x: 58.5
                    y: 22
                    height: 24
                }
                Column {
                    id: word

                    property real growth: 1

                    visible: !view.page.isOver
                    spacing: 12
                    scale: growth * Math.min(1, 417 / width)
                    anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter }

                    NumberAnimation {
                        id: zoom

                        target: word
                        property: "growth"
                        from: 1 / 1.5
                        to: 1
                        duration: 600
                    }
                    Icon {
                        visible: view.phase === WordViewPage.Sound
                        name: "headphones"
                        color: Look.frame
                        size: 200
                    }
                    Label {
                        objectName: "englishWord"
                        visible: view.phase === WordViewPage.English || view.phase === WordViewPage.Both
                            || view.phase === WordViewPage.Heard
                        text: view.page.englishWord
                        fontSize: 108
                        bold: true
                        anchors.horizontalCenter: parent.horizontalCenter
                    }
                    WordLabel {
                        objectName: "koreaWord"
                        visible: view.phase >= WordViewPage.Korean && view.phase <= WordViewPage.Heard
                        word: view.page.koreaWord
                        fontSize: 90
                        /* at half the size it fills the page */
                        width: Math.min(implicitWidth, 834)
                        height: Math.min(implicitHeight, 620)
                        anchors.horizontalCenter: parent.horizontalCenter
                    }
                }
                BlinkingTile {
                    id: btnNextStep

                    objectName: "btnNextStep"
                    visible: view.phase === WordViewPage.Heard
                    icon: "next"
                    iconAtEnd: true
                    iconSize: 28
                    text: Look.text("책장 넘기기", "Turn the Page")
                    fontSize: 22
                    x: 235.5
                    y: 506
                    width: 210
                    height: 60
                    onClicked: view.page.turnPage()
                }
            }
            Item {
                id: turning

                /* to the left, in radians */
                property real angle: 0
                readonly property bool isFront: angle < Math.PI / 2

                visible: view.isOpening || view.phase === WordViewPage.Turning
                x: right.x
                y: right.height / 2
                width: right.width
                transform: Matrix4x4 { // its free edge rises
                    matrix: Qt.matrix4x4(Math.cos(turning.angle), 0, 0, 0, -0.06 * Math.sin(turning.angle), 1, 0, 0,
                        0, 0, 1, 0, 0, 0, 0, 1)
                }
                states: State {
                    name: "turned"
                    when: view.phase === WordViewPage.Opening || view.phase === WordViewPage.Turning

                    PropertyChanges { turning.angle: Math.PI }
                }
                transitions: Transition {
                    to: "turned"

                    NumberAnimation { property: "angle"; duration: view.page.turnMs; easing.type: Easing.InOutSine }
                }

                BookLeaf {
                    visible: turning.isFront && !view.isOpening
                    hasCover: false
                    y: -parent.y
                }
                Rectangle {
                    visible: turning.isFront && view.isOpening
                    color: Look.frame
                    radius: 20
                    y: -parent.y
                    width: right.width
                    height: right.height

                    Rectangle { color: Look.deep; width: 28; height: parent.height }
                    Label {
                        text: "WORDS"
                        color: Look.paper
                        fontSize: 58
                        bold: true
                        horizontalAlignment: Text.AlignHCenter
                        x: 28
                        width: parent.width - x
                        height: parent.height
                    }
                }
                BookLeaf {
                    visible: !turning.isFront
                    hasCover: view.isOpening
                    isLeft: true
                    y: -parent.y
                    transform: Scale { origin.x: turning.width / 2; xScale: -1 }

                    Stair { }
                }
                Rectangle { // its shade
                    color: Look.ink
                    opacity: 0.12 * Math.sin(turning.angle)
                    y: 4 - parent.y
                    width: 469.5
                    height: 590
                    radius: 14
                }
            }
        }
        EffectKXPoint { id: badge }
    }
    WordCardBar { page: view.page }
}
