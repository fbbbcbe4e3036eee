import QtQuick
import learningtools.controls

/* A paper that comes out of its printer and says how well all was read. */
Item {
    id: verdict

    property bool isGood: false

    Rectangle {
        color: Look.slate
        opacity: 0.55
        anchors.fill: parent
    }
    Item { // beneath the printer
        clip: true
        y: 92
        width: 440
        height: parent.height - y
        anchors.horizontalCenter: parent.horizontalCenter

        Rectangle {
            width: parent.width
            height: 400
            color: Look.paper
            radius: 14

            NumberAnimation on y { running: verdict.visible; from: -400; to: -14; duration: 1500 }
            Picture {
                file: "images/ui/FWRD/img_bigmedal_" + (verdict.isGood ? "good" : "bad") + "_v3.png"
                width: 130
                height: 130
                y: 56
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Label {
                text: verdict.isGood ? Look.text("훌륭해요!", "Excellent!") : Look.text("아쉽네요!", "Almost there!")
                fontSize: 34
                bold: true
                horizontalAlignment: Text.AlignHCenter
                y: 206
                width: parent.width
            }
            Label {
                text: verdict.isGood
                    ? Look.text("좀 더 연습하면 원어민처럼\n읽을 수 있겠어요!", "With a little more practice\nyou will read like a native speaker.")
                    : Look.text("다음 번에 좀 더 연습해서\n자연스럽게 읽어보세요!", "Practise a little more next time,\nand read naturally.")
                fontSize: 22
                color: Look.softInk
                wrapMode: Text.WordWrap
                horizontalAlignment: Text.AlignHCenter
                y: 268
                width: parent.width
            }
        }
    }
    Rectangle { // the printer
        color: Look.frame
        radius: 18
        y: 40
        width: 540
        height: 64
        anchors.horizontalCenter: parent.horizontalCenter

        Rectangle {
            color: Look.deep
            radius: 7
            width: 470
            height: 14
            anchors.centerIn: parent
            anchors.verticalCenterOffset: 12
        }
    }
}
