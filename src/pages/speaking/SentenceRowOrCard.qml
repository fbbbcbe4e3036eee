pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking

/* A sentence in its list. The one at hand lies on a card, with all that is done about it. */
Item {
    id: row

    required property SpeakingSentenceMobilePage page
    required property Flickable list
    required property SpeakingResult modelData
    required property int index
    readonly property bool isCurrent: index === page.sentence
    readonly property bool isSpoken: modelData.levels.length > 0
    readonly property bool isWhole: y >= list.contentY && y + height <= list.contentY + list.height

    width: parent?.width ?? 0
    opacity: isCurrent || isWhole ? 1 : 0
    height: card.count > 0 ? card.itemAt(0).height + 16 : Math.max(48, text.height + 20)

    Label {
        visible: !row.isCurrent
        text: row.index + 1
        fontSize: 17
        bold: true
        color: Look.softInk
        x: 32
        width: 28
        height: 48
    }
    Label {
        id: text

        visible: !row.isCurrent
        text: row.isSpoken ? row.modelData.spokenText : row.modelData.textEN
        textFormat: row.isSpoken ? Text.StyledText : Text.PlainText
        color: Look.softInk
        wrapMode: Text.WordWrap
        bold: row.isSpoken
        x: 60
        width: parent.width - x - 120
        anchors.verticalCenter: parent.verticalCenter
    }
    LevelMark {
        visible: !row.isCurrent && row.isSpoken
        level: Math.max(...row.modelData.levels, -1)
        size: 22
        anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
    }
    Rectangle {
        visible: !row.isCurrent && row.index > row.page.sentence
        color: Look.line
        x: 20
        width: parent.width - 40
        height: 1
        anchors.bottom: parent.bottom
    }
    Repeater {
        id: card

        model: row.isCurrent ? 1 : 0

        SentenceCard {
            page: row.page
            x: 8
            y: 4
            width: row.width - 16
        }
    }
}
