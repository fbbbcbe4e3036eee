import QtQuick
import learningtools.controls

/* A line to type into. */
Rectangle {
    id: field

    property alias text: input.text

    signal textEdited(text: string)
    signal accepted()

    height: 44
    radius: 8
    color: Look.paper
    border { width: input.activeFocus ? 2.5 : Look.outline; color: input.activeFocus ? Look.go : Look.line }

    TextInput {
        id: input

        clip: true
        color: Look.ink
        font { family: Look.fontFamily; pixelSize: 18 }
        verticalAlignment: TextInput.AlignVCenter
        anchors { fill: parent; leftMargin: 12; rightMargin: 12 }
        onTextEdited: field.textEdited(text)
        onAccepted: field.accepted()
    }
}
