import QtQuick
import learningtools.controls

/* Tells the learner for a moment how well he said it, and whether he is to say it again. */
Sheet {
    id: notice

    property alias level: mark.level
    property bool isRepeated: false

    visible: level >= 0
    width: 420
    height: isRepeated ? 190 : 150
    anchors.centerIn: parent

    LevelMark {
        id: mark

        hasText: true
        size: 40
        y: 52
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Label {
        visible: notice.isRepeated
        text: Look.text("한 번 더 말해 보세요.", "Say it once more.")
        bold: true
        color: Look.softInk
        y: 122
        anchors.horizontalCenter: parent.horizontalCenter
    }
}
