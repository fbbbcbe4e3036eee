import QtQuick
import learningtools.controls

/* Paper for one of the two languages, which is named at its left. */
Sheet {
    id: sheet

    property bool isEnglish
    /* small, beside the language */
    property alias note: note.text
    readonly property int sideWidth: 157

    width: 763
    height: 292

    Item {
        clip: true
        x: Look.outline
        y: Look.outline
        width: sheet.sideWidth - x
        height: parent.height - 2 * y

        Rectangle {
            color: Look.tint
            radius: Look.sheetRadius - Look.outline
            width: parent.width + radius
            height: parent.height
        }
    }
    Column {
        spacing: 14
        width: sheet.sideWidth
        anchors.verticalCenter: parent.verticalCenter

        Rectangle {
            color: Look.paper
            radius: width / 2
            width: 52
            height: width
            anchors.horizontalCenter: parent.horizontalCenter

            Label {
                text: sheet.isEnglish ? "A" : "가"
                fontSize: 26
                bold: true
                color: Look.frame
                anchors.centerIn: parent
            }
        }
        Label {
            text: sheet.isEnglish ? Look.text("영어", "English") : Look.text("우리말", "Korean")
            bold: true
            anchors.horizontalCenter: parent.horizontalCenter
        }
    }
    Label {
        id: note

        fontSize: 13
        color: Look.softInk
        x: sheet.sideWidth + 12
        y: 8
    }
}
