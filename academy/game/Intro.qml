import QtQuick
import learningtools.controls

FocusScope {
    id: intro

    property var game

    focus: true
    Keys.onReturnPressed: game.start()

    Picture {
        file: "game/assets/game_intro_text.png"
        y: 90
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Image {
        source: "magpie_" + Look.skin + ".svg"
        sourceSize { width: 207; height: 194 }
        x: 50
        y: 330
    }
    Image {
        source: "word_bird.svg"
        sourceSize { width: 140; height: 109 }
        x: 620
        y: 250
    }
    Image {
        source: "sentence_bird_happy.svg"
        sourceSize { width: 140; height: 109 }
        x: 780
        y: 220
    }
    Label {
        text: Look.text("알맞은 말을 든 새를 골라 주세요.", "Pick the bird that has the right answer.")
        fontSize: 24
        bold: true
        y: 400
        anchors.horizontalCenter: parent.horizontalCenter
    }
    TileButton {
        objectName: "btnStart"
        kind: "go"
        icon: "play"
        iconSize: 36
        text: Look.text("시작하기", "Start")
        fontSize: 28
        y: 460
        width: 260
        height: 72
        anchors.horizontalCenter: parent.horizontalCenter
        onClicked: intro.game.start()
    }
}
