import QtQuick
import learningtools.controls
import learningtools.pages.speaking

/* A sentence to read after the native speaker. The one at hand has the microphone, and what ends the reading. */
Item {
    id: row

    required property FollowReadingMobilePage page
    required property FollowSentence modelData
    required property int index
    readonly property FollowSentence sentence: modelData
    readonly property bool isCurrent: index === page.sentence && page.phase !== FollowReadingMobilePage.Opening
    readonly property bool isHeard: index === page.heard && page.phase === FollowReadingMobilePage.Listening
    readonly property bool isRead: isCurrent && page.phase === FollowReadingMobilePage.Reading
    readonly property color textColor: isCurrent || isHeard ? "#b0b01c"
        : sentence.medal === FollowSentence.Good ? "#000000" : Look.softInk

    width: parent?.width ?? 0
    height: Math.max(texts.height, 56) + 16

    Rectangle { // the code's colour can be read only on a dark ground
        visible: row.isCurrent || row.isHeard
        color: Look.slate
        radius: 14
        x: 2
        width: parent.width - 15
        height: parent.height - 6
    }
    Item {
        objectName: "btnSpeaker"
        x: 8
        y: texts.y + 22 - height / 2
        width: 44
        height: 44

        Icon {
            visible: !row.isRead
            name: "speaker"
            size: 30
            color: row.isHeard ? Look.gold : row.isCurrent ? Look.paper : Look.frame
            anchors.centerIn: parent
        }
        Icon {
            visible: row.isRead
            name: "microphone"
            size: 36
            color: Look.paper
            anchors.centerIn: parent
        }
        Item { // fills from below as the voice gets louder
            visible: row.isRead
            clip: true
            height: parent.height * Math.min(1, row.page.attempt.voice / 12)
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }

            Icon {
                name: "microphone"
                size: 36
                color: "#FF6B5C"
                x: 4
                y: parent.height - 40
            }
        }
        TapHandler { enabled: !row.isRead; onTapped: row.page.hear(row.index) }
        HoverHandler { enabled: !row.isRead; cursorShape: Qt.PointingHandCursor }
    }
    Column {
        id: texts

        spacing: 4
        x: 62
        y: (row.height - 6 - height) / 2
        width: row.width - x - 104

        Label {
            text: row.page.languageType === "BL" && !row.sentence.isKnown ? row.sentence.textBlank : row.sentence.textEN
            fontSize: row.page.fontSize
            bold: true
            color: row.textColor
            wrapMode: Text.WordWrap
            width: parent.width
            height: Math.max(44, implicitHeight)
        }
        Label {
            visible: row.page.showsKorean
            text: row.sentence.textKR
            fontSize: Math.round(row.page.fontSize * 0.8)
            color: row.isCurrent || row.isHeard ? Look.paper : row.textColor
            wrapMode: Text.WordWrap
            width: parent.width
        }
    }
    Picture {
        visible: row.sentence.medal !== FollowSentence.None
        file: "images/ui/FWRD/img_medal_" + (row.sentence.medal === FollowSentence.Good ? "good" : "bad") + "_v3.png"
        width: 56
        height: 56
        anchors { right: parent.right; rightMargin: 34; verticalCenter: parent.verticalCenter; verticalCenterOffset: -3 }
    }
    FinishTile {
        objectName: "imgMedal"
        visible: row.isRead
        attempt: row.page.attempt
        isLate: row.page.isLate
        text: ""
        width: 72
        height: 56
        anchors { right: parent.right; rightMargin: 26; verticalCenter: parent.verticalCenter; verticalCenterOffset: -3 }
        onClicked: row.page.finishReading()
    }
}
