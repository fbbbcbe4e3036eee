import QtQuick
import learningtools.controls
import learningtools.pages.translation
import learningtools.study

/* All sentences, once they are translated. */
Sheet {
    id: sheet

    required property SentencePage page
    /* or the rows would be made anew whenever the page tells of a change */
    readonly property bool isFinished: page.isFinished
    property alias icon: icon.name
    property alias text: label.text
    /* takes a sentence as `modelData` */
    property alias delegate: list.delegate
    property alias spacing: list.spacing

    x: 20
    y: 16
    width: 955
    height: 600

    Rectangle {
        radius: 14
        color: Look.tint
        x: 20
        y: 16
        width: parent.width - 40
        height: 52

        Icon {
            id: icon

            color: Look.frame
            x: 18
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            id: label

            fontSize: 17
            bold: true
            x: 68
            height: parent.height
        }
    }
    FollowingList {
        id: list

        objectName: "result"
        model: sheet.isFinished ? sheet.page.sentences : [] // made when it is seen
        topPadding: 8
        bottomPadding: 12
        x: 20
        y: 76
        width: parent.width - 32
        height: parent.height - y - 8
    }
}
