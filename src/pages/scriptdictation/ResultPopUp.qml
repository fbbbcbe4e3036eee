import QtQuick
import learningtools.controls

/* Tells how a submitted script went, and leads on unless it was perfect. */
Item {
    id: panel

    /* "PERFECT", "PASS", "FAIL" or nothing */
    required property string result
    required property string stepCode

    readonly property var texts: ({
        PASS: ["okay_character", "next_step_title", "1차 통과!", "틀린 문제를 확인 할 순서네요!"],
        FAIL: ["try_again_character", "try_again_title_v2", "너무 많이 틀렸습니다.", "다시 학습하세요!!"],
        PERFECT: ["perfect_character", "wonderful_title", "완벽하네요.", "마스터라 불려도 되겠어요!!"],
    }[result] ?? ["", "", "", ""])

    signal nextPage()
    signal rePlayPage()

    function picture(name: string): string { return name ? "images/ui/" + stepCode + "/" + name + ".png" : "" }

    width: 630
    height: 250

    Shadow { paper: paper }
    Rectangle {
        id: paper

        radius: Look.popupRadius
        color: Look.paper
        border { width: Look.outline; color: Look.line }
        anchors.fill: parent

        Picture {
            file: panel.picture(panel.texts[0])
            x: 28
            anchors.verticalCenter: parent.verticalCenter
        }
        Column {
            spacing: 8
            x: 240
            width: 370
            anchors.verticalCenter: parent.verticalCenter

            Picture {
                file: panel.picture(panel.texts[1])
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Label {
                objectName: "lblTextTop"
                text: panel.texts[2]
                fontSize: 24
                bold: true
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
            }
            Label {
                objectName: "lblTextBottom"
                text: panel.texts[3]
                color: Look.softInk
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
            }
            TileButton {
                objectName: "btnResult"
                visible: panel.result !== "PERFECT"
                kind: "go"
                icon: panel.result === "FAIL" ? "again" : "next"
                iconAtEnd: panel.result === "PASS"
                text: panel.result === "FAIL" ? Look.text("다시 듣기", "Listen again")
                    : Look.text("틀린 것만 다시", "Missed words")
                width: 190
                height: 44
                anchors.horizontalCenter: parent.horizontalCenter
                onClicked: panel.result === "PASS" ? panel.nextPage() : panel.rePlayPage()
            }
        }
    }
}
