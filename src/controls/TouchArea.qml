import QtQuick
import learningtools.controls

/*
    Takes the touches of the button that it lies in and moves its state. A finger needs 44 units, so it reaches beyond a
    smaller one, except where that would be a neighbour's place.
*/
MouseArea {
    id: touch

    required property ImageButtonExLabelLogic logic
    property bool isUseHandCursor: true

    containmentMask: QtObject {
        function contains(point: point) : bool {
            if (point.x < 0 || point.y < 0 || point.x >= touch.width || point.y >= touch.height)
                return false
            const button = touch.parent
            if (button.contains(touch.mapToItem(button, point)))
                return true
            const place = touch.mapToItem(button.parent, point)
            const neighbour = button.parent.childAt(place.x, place.y)
            return !neighbour || !Array.from(neighbour.children).some(child => child instanceof TouchArea)
        }
    }

    width: Math.max(parent.width, 44)
    height: Math.max(parent.height, 44)
    anchors.centerIn: parent
    hoverEnabled: Machine.hasPointer
    // the linter knows no cursors
    // qmllint disable
    cursorShape: logic.state === "over" && isUseHandCursor ? Qt.PointingHandCursor : Qt.ArrowCursor
    // qmllint enable
    onPressed: logic.press()
    onReleased: if (containsMouse) logic.release()
    onCanceled: logic.leave()
    onEntered: logic.enter()
    onExited: logic.leave()
}
