import QtQuick
import learningtools.controls
import learningtools.pages.speaking

/* The time that is left for a sentence burns down towards the tile that ends it, which blinks in the last third. */
Rectangle {
    id: time

    required property SpeakParagraphMobilePage page
    readonly property bool isReading: page.phase === SpeakParagraphMobilePage.Reading

    width: 890
    height: 121
    radius: 14
    color: Look.mist
    border { width: Look.outline; color: Look.line }

    Icon {
        name: "clock"
        size: 36
        color: Look.frame
        x: 24
        anchors.verticalCenter: parent.verticalCenter
    }
    Rectangle {
        id: bar

        radius: height / 2
        color: Look.sky
        x: 80
        width: 680
        height: 28
        anchors.verticalCenter: parent.verticalCenter

        Item {
            objectName: "maskBarColor"
            clip: true
            width: parent.width * time.page.timeLeft
            height: parent.height
            anchors.right: parent.right

            Behavior on width {
                enabled: time.isReading

                NumberAnimation { duration: 100 }
            }
            Rectangle {
                radius: height / 2
                color: Look.gold
                width: bar.width
                height: parent.height
                anchors.right: parent.right

                Rectangle {
                    radius: parent.radius
                    color: "#4ADFC0"
                    width: parent.width / 2
                    height: parent.height
                }
                Rectangle {
                    color: "#4ADFC0"
                    x: parent.radius
                    width: parent.width * 2 / 3 - x
                    height: parent.height
                }
                Rectangle {
                    radius: 1.5
                    color: Look.paper
                    opacity: 0.45
                    x: parent.radius
                    y: 3
                    width: parent.width - 2 * x
                    height: 3
                }
            }
        }
    }
    FinishTile {
        objectName: "imgSentenceSend"
        attempt: time.page.attempt
        enabled: time.isReading
        isLate: time.isReading && time.page.timeLeft < 0.34
        iconAbove: true
        iconSize: 36
        fontSize: 18
        text: Look.text("읽었어요", "Done")
        width: 82
        height: 81
        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
        onClicked: time.page.sendSentence()
    }
}
