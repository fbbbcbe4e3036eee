import QtQuick
import learningtools.controls
import learningtools.pages.midlistening

/* A sentence that is not at hand. Before it is reached only its length is seen. */
Item {
    id: row

    required property ListeningKXTextControlV1 sentence
    required property bool isReached
    required property bool isReport
    required property bool showsKorean
    readonly property bool isMarked: isReport && sentence.isBookmark

    height: texts.height + 26

    Icon {
        objectName: "img_bookmark"
        name: "star"
        color: row.sentence.isBookmark ? Look.goLip : Look.line
        x: 20
        y: 14

        TapHandler {
            enabled: !row.isReport
            margin: 10
            onTapped: row.sentence.toggleBookmark()
        }
        HoverHandler { enabled: !row.isReport; cursorShape: Qt.PointingHandCursor }
    }
    Column {
        id: texts

        x: 66
        y: 12
        width: 820

        Label {
            text: row.isReached ? row.sentence.english : row.sentence.hidden
            fontSize: 24
            color: row.isMarked ? "#0000FF" : row.isReached ? Look.ink : Look.softInk
            wrapMode: Text.WordWrap
            width: parent.width
        }
        Label {
            visible: row.showsKorean
            text: row.sentence.korean
            fontSize: 20
            color: row.isMarked ? "#0000FF" : Look.softInk
            wrapMode: Text.WordWrap
            width: parent.width
        }
    }
    Rectangle {
        color: Look.line
        x: 8
        width: parent.width - 31
        height: 1
        anchors.bottom: parent.bottom
    }
}
