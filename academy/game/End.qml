import QtQuick
import learningtools.controls

FocusScope {
    id: end

    property var game
    readonly property int count: game?.questions.length ?? 0
    readonly property int rightCount: game?.rightCount ?? 0
    readonly property int mark: Math.ceil(rightCount * 100 / count)

    focus: true
    Keys.onReturnPressed: game.page?.endApp()

    Sheet {
        width: 560
        height: 470
        anchors.centerIn: parent

        Label {
            text: Look.text("끝났어요!", "All Done!")
            fontSize: 32
            bold: true
            y: 32
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Image {
            source: "magpie_" + Look.skin + ".svg"
            sourceSize { width: 160; height: 150 }
            y: 88
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Label {
            objectName: "mark"
            text: end.count ? Look.text(end.mark + "점", "Score " + end.mark) : ""
            fontSize: 58
            bold: true
            y: 244
            anchors.horizontalCenter: parent.horizontalCenter
        }
        Label {
            text: Look.text(end.count + "문제 가운데 " + end.rightCount + "문제를 맞혔어요.",
                end.rightCount + " of " + end.count + " questions right")
            color: Look.softInk
            y: 326
            anchors.horizontalCenter: parent.horizontalCenter
        }
        TileButton {
            property bool answers: true

            objectName: "btnFinish"
            kind: "go"
            icon: "check"
            text: Look.text("마치기", "Finish")
            y: 384
            width: 200
            anchors.horizontalCenter: parent.horizontalCenter
            onClicked: end.game.page?.endApp()
        }
    }
}
