import QtQuick
import QtQuick.Window
import learningtools.controls
import learningtools.whiteboard

/* Lies over what a tutor may draw on: as large as that, and on the same ground, so that both move together. */
FocusScope {
    id: view

    required property Board board
    readonly property DigitalBoard drawing: board.digitalBoard

    visible: board.isShown
    clip: true
    anchors.fill: parent

    Rectangle {
        visible: !view.board.isPaintBoard
        anchors.fill: parent
    }
    Rectangle {
        color: "#CCCCCC"
        opacity: 0.1
        anchors.fill: parent
    }
    DrawingSurface {
        objectName: "drawingSurface"
        board: view.drawing
        isTransparent: view.board.isPaintBoard
        width: view.board.isShown ? parent.width : 0 // or its picture would be kept, as large as the list of a long quiz
        height: parent.height
    }
    Rectangle {
        visible: view.drawing.isTyping
        color: Look.paper
        opacity: 0.8
        radius: 8
        border { width: 2; color: Look.chosenEdge }
        anchors { fill: field; margins: -6 }
    }
    TextInput {
        id: field

        property Item formerFocus

        objectName: "textInput"
        visible: view.drawing.isTyping
        color: view.drawing.color
        font { family: Look.fontFamily; pixelSize: 32 }
        x: view.drawing.textPlace.x
        y: view.drawing.textPlace.y
        width: Math.max(implicitWidth, 120)
        onTextChanged: view.drawing.typedText = text
        /* no key of it is for the page */
        Keys.priority: Keys.AfterItem
        Keys.onPressed: event => event.accepted = true
        Keys.onReleased: event => {
            event.accepted = true
            if (event.isAutoRepeat)
                return
            if (event.key === Qt.Key_Escape)
                view.drawing.cancelText()
            if (event.key !== Qt.Key_Return && event.key !== Qt.Key_Enter)
                return
            Qt.inputMethod.commit()
            view.drawing.commitText()
        }

        Connections {
            target: view.drawing
            function onTypingChanged() {
                field.clear()
                if (!view.drawing.isTyping) {
                    view.focus = false // or a page around it would give the keys back to the field
                    field.formerFocus?.forceActiveFocus()
                    field.formerFocus = null
                } else if (!field.activeFocus) {
                    field.formerFocus = view.Window.activeFocusItem
                    field.forceActiveFocus()
                }
            }
        }
    }
}
