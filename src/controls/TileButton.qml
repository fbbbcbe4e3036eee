import QtQuick
import learningtools.controls

/* A letter tile with an icon and a text. It draws itself, so it waits for no picture. */
Item {
    id: button

    /* as Icon.name */
    property alias icon: icon.name
    /* behind the text, as the arrow of what leads on */
    property bool iconAtEnd: false
    /* above the text */
    property bool iconAbove: false
    property alias text: label.text
    property alias fontSize: label.fontSize
    property alias iconSize: icon.size
    /* "white"; "go", the one thing to press next; or "recording" */
    property string kind: "white"
    /* stays sunk while what it has begun goes on */
    property bool selected: false
    /* looks as if the pointer were over it */
    property bool isMarked: false
    /* pale instead of grey while it can't be pressed: one of many whose turn comes */
    property bool isPale: false
    /* lies on the paper while it can't be pressed */
    property bool isFlat: false
    property int lip: Look.lip
    property int radius: Look.tileRadius

    readonly property bool isOff: !enabled && !isPale && !isFlat
    readonly property bool isWhite: kind === "white"
    readonly property bool isDown: logic.state === "down" || selected
    /* how far its face, and what lies on it, has gone down */
    readonly property int sunk: isDown ? lip - 1 : isFlat ? lip : 0
    readonly property bool isOver: logic.state === "over" || isMarked
    readonly property color faceColour: kind === "go" ? Look.go : kind === "recording" ? Look.recording : Look.paper
    readonly property color lipColour: kind === "go" ? Look.goLip : kind === "recording" ? Look.recordingLip : Look.line
    readonly property color contentColour: isOff ? Look.offText : kind === "recording" ? Look.paper : Look.ink

    signal clicked()

    function mixed(colour: color, other: color, part: real): color {
        return Qt.tint(colour, Qt.rgba(other.r, other.g, other.b, part))
    }

    implicitWidth: content.implicitWidth + 48
    implicitHeight: 48 + lip
    opacity: isPale && !enabled && !selected ? 0.45 : 1

    ImageButtonExLabelLogic {
        id: logic

        enabled: button.enabled
    }
    Rectangle {
        y: button.lip
        width: parent.width
        height: face.height
        radius: button.radius
        color: button.isOff ? Look.offLip : button.isDown && button.isWhite ? Look.chosenEdge : button.lipColour
    }
    Rectangle {
        id: face

        y: button.sunk
        width: parent.width
        height: parent.height - button.lip
        radius: button.radius
        color: button.isOff ? Look.off
            : button.isDown ? (button.isWhite ? Look.chosen : button.mixed(button.faceColour, button.lipColour, 0.35))
            : !button.isOver ? button.faceColour
            : button.isWhite ? Look.tint : button.mixed(button.faceColour, Look.paper, button.kind === "go" ? 0.35 : 0.12)
        border {
            width: button.isOff || !button.isWhite ? 0 : button.isDown ? 2.5 : Look.outline
            color: button.isDown ? Look.chosenEdge : Look.line
        }

        Grid {
            id: content

            columns: button.iconAbove || !icon.visible || !label.visible ? 1 : 2 // an empty column would take its room
            layoutDirection: button.iconAtEnd ? Qt.RightToLeft : Qt.LeftToRight
            horizontalItemAlignment: Grid.AlignHCenter
            verticalItemAlignment: Grid.AlignVCenter
            spacing: Math.round(label.fontSize * (button.iconAbove ? 0.2 : 0.4))
            anchors.centerIn: parent

            Icon {
                id: icon

                visible: name
                color: button.contentColour
            }
            Label {
                id: label

                visible: text
                fontSize: 18
                bold: true
                color: button.contentColour
                width: Math.min(implicitWidth,
                    button.width - 16 - (icon.visible && !button.iconAbove ? icon.width + content.spacing : 0))
            }
        }
    }
    TouchArea {
        logic: logic
        anchors.fill: parent
        onTapped: button.clicked()
    }
}
