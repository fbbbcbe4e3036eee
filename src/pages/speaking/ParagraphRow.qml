import QtQuick
import learningtools.controls
import learningtools.pages.speaking
import learningtools.study

/* A paragraph in the final result. */
Item {
    id: row

    required property SpeakParagraphMobilePage page
    required property SpeakParagraphMobileData modelData
    required property int index
    readonly property SpeakParagraphMobileData paragraph: modelData

    width: parent?.width ?? 0
    height: 84

    Rectangle {
        color: "#D9D9D9"
        width: parent.width
        height: 1
    }
    Item {
        objectName: "paragraph"
        width: view.x
        height: parent.height

        TapHandler { onTapped: row.page.toggle(row.index) }
        TickBox {
            isTicked: row.paragraph.isSelected
            width: 34
            x: 20
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            text: "문단 " + String(row.paragraph.paragraphIndex + 1).padStart(2, "0") + " :"
            fontSize: 24
            bold: true
            x: 72
            height: parent.height
        }
        Label {
            text: "발음 : "
            color: Look.softInk
            x: 212
            height: parent.height
        }
        LevelMark {
            level: row.paragraph.bestLevel
            hasText: true
            text: row.page.levelNames[level]
            size: 21
            x: 272
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            text: "속도 :"
            color: Look.softInk
            x: 500
            height: parent.height
        }
        SpokenTimes { times: row.paragraph.times }
    }
    TileButton {
        id: view

        objectName: "btnParagraph"
        text: Look.text("문장 보기", "View")
        width: 118
        height: 44
        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
        onClicked: row.page.showParagraph(row.index)
    }
}
