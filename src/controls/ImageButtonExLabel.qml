import QtQuick
import learningtools.controls

/*
    The button of every screen: a text on a picture that follows the button's state. It serves as push button, toggle and
    tick box. Give it a size; its pictures may come later. All are held loaded, so a press shows in the next frame.
*/
Item {
    id: button

    /* as Picture.file; a state without a picture shows that of "up" */
    property alias imageUp: up.imagePath
    property alias imageOver: over.imagePath
    property alias imageDown: down.imagePath
    property alias imageDisabled: disabled.imagePath
    /* any other picture in its place */
    property alias imageUpSource: up.imageSource
    property alias imageOverSource: over.imageSource
    property alias imageDownSource: down.imageSource
    property alias imageDisabledSource: disabled.imageSource

    property alias text: label.text
    property alias color: label.color
    property alias fontFamily: label.font.family
    property alias bold: label.font.bold
    property alias horizontalAlignment: label.horizontalAlignment
    property int fontSize: 18
    /* one line, whatever the height */
    property bool singleLineMode: false

    /* turned over by every release, before the click is told */
    property alias selected: logic.selected
    property alias toggleEnabled: logic.toggleEnabled
    property bool isUseHandCursor: true

    readonly property BitmapImageLoader shownPicture: {
        const own = {over: over, down: down, selected: down, disabled: disabled}[state] ?? up
        return own.status === Image.Ready ? own : up
    }

    signal clicked()
    signal pressed()
    signal released()
    signal entered()
    signal exited()

    state: logic.state
    implicitWidth: up.implicitWidth || label.implicitWidth
    implicitHeight: up.implicitHeight || label.implicitHeight

    ImageButtonExLabelLogic {
        id: logic

        enabled: button.enabled
    }

    BitmapImageLoader { id: up; visible: false }
    BitmapImageLoader { id: over; visible: false }
    BitmapImageLoader { id: down; visible: false }
    BitmapImageLoader { id: disabled; visible: false }
    Image {
        source: button.shownPicture.source
        anchors.fill: parent
    }

    Text {
        id: label

        /* on the face of the tile, which sinks when it is pressed */
        readonly property bool isSunk: button.shownPicture === down

        textFormat: Text.PlainText
        color: "#133341"
        font { family: "NanumGothic"; bold: true; pixelSize: button.fontSize }
        fontSizeMode: button.singleLineMode ? Text.HorizontalFit : Text.Fit
        minimumPixelSize: 13
        wrapMode: button.singleLineMode ? Text.NoWrap : Text.WordWrap
        elide: Text.ElideRight
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        anchors { fill: parent; topMargin: isSunk ? 3 : 0; bottomMargin: isSunk ? 1 : 4 }
    }

    MouseArea {
        id: touch

        /* a finger needs 44 units, but a neighbour that it touches itself comes first */
        containmentMask: QtObject {
            function contains(point: point) : bool {
                if (point.x < 0 || point.y < 0 || point.x >= touch.width || point.y >= touch.height)
                    return false
                if (button.contains(touch.mapToItem(button, point)))
                    return true
                const place = touch.mapToItem(button.parent, point)
                return !(button.parent.childAt(place.x, place.y) instanceof ImageButtonExLabel)
            }
        }

        width: Math.max(button.width, 44)
        height: Math.max(button.height, 44)
        anchors.centerIn: parent
        hoverEnabled: logic.isHoverable
        // the linter knows no cursors
        // qmllint disable
        cursorShape: button.state === "over" && button.isUseHandCursor ? Qt.PointingHandCursor : Qt.ArrowCursor
        // qmllint enable
        onPressed: {
            logic.press()
            button.pressed()
        }
        onReleased: {
            if (!containsMouse)
                return
            logic.release()
            button.released()
        }
        onClicked: button.clicked()
        onCanceled: logic.leave()
        onEntered: {
            logic.enter()
            button.entered()
        }
        onExited: {
            logic.leave()
            button.exited()
        }
    }
}
