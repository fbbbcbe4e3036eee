import QtQuick
import learningtools.controls

/* A text to write on whatever lies behind it. It scrolls with the cursor, and shows a prompt while it is empty. */
FocusScope {
    id: skin

    property alias textDisplay: textDisplay
    property alias text: textDisplay.text
    property alias font: textDisplay.font
    property alias color: textDisplay.color
    property alias lineBreak: textDisplay.wrapMode
    property alias horizontalAlign: textDisplay.horizontalAlignment
    property alias verticalAlign: textDisplay.verticalAlignment
    property alias paddingLeft: textDisplay.leftPadding
    property alias paddingTop: textDisplay.topPadding
    property alias paddingRight: textDisplay.rightPadding
    property alias paddingBottom: textDisplay.bottomPadding
    property bool isEnglish: false
    property string prompt
    /* which stays in sight below the line that is typed, above a keyboard on the screen */
    property alias roomBelow: textDisplay.roomBelow
    property color contentBackgroundColor: "transparent"
    property bool borderVisible: false
    property color borderColor: textDisplay.activeFocus ? Look.chosenEdge : Look.line
    property real borderAlpha: 1

    readonly property int inset: borderVisible ? 1 : 0

    opacity: enabled ? 1 : 0.5

    Rectangle {
        color: skin.contentBackgroundColor
        radius: skin.borderVisible ? Look.tileRadius : 0
        anchors { fill: parent; margins: skin.inset }
    }
    Flickable {
        id: scroller

        contentHeight: textDisplay.height
        clip: true
        anchors { fill: parent; margins: skin.inset }

        TextEdit {
            id: textDisplay

            property int roomBelow: 16

            // the linter knows no rectangles
            // qmllint disable
            function showCursor() {
                const bottom = cursorRectangle.y + cursorRectangle.height + bottomPadding
                scroller.contentY = Math.max(0, Math.min(Math.max(scroller.contentY, bottom - scroller.height),
                    cursorRectangle.y - topPadding))
            }
            // qmllint enable

            width: scroller.width
            height: Math.max(implicitHeight, scroller.height)
            focus: true
            textFormat: TextEdit.PlainText
            wrapMode: TextEdit.Wrap
            color: Look.ink
            font { family: Look.fontFamily; pixelSize: 24 }
            inputMethodHints: skin.isEnglish ? Qt.ImhPreferLatin : Qt.ImhNone
            /* while a text is written anew, its cursor is elsewhere for a moment */
            onCursorRectangleChanged: Qt.callLater(showCursor) // qmllint disable

            EnglishOnly { field: textDisplay; isOn: skin.isEnglish }
        }
    }
    Label {
        text: skin.prompt
        visible: textDisplay.length === 0 && !textDisplay.inputMethodComposing
        color: Look.softInk
        font: textDisplay.font
        verticalAlignment: textDisplay.verticalAlignment
        leftPadding: textDisplay.leftPadding
        topPadding: textDisplay.topPadding
        anchors { fill: parent; margins: skin.inset }
    }
    Rectangle {
        visible: skin.borderVisible
        color: "transparent"
        opacity: skin.borderAlpha
        radius: Look.tileRadius
        border { width: 2; color: skin.borderColor }
        anchors.fill: parent
    }
}
