import QtQuick
import learningtools.controls
import learningtools.popups

Item {
    id: view

    required property LayerWindow popup

    Rectangle {
        visible: view.popup.isModal
        color: Look.slate
        opacity: 0.4
        anchors.fill: parent
    }
    Shadow { paper: paper }
    Rectangle {
        id: paper

        x: view.popup.position.x
        y: view.popup.position.y
        width: panel.width
        height: panel.height
        radius: view.popup.radius
        color: view.popup.backgroundColor

        Loader {
            id: panel

            function show() { setSource(view.popup.panelView, { panel: view.popup.panel }) }
            function measure() { view.popup.size = Qt.size(width, height) }

            focus: true
            onWidthChanged: measure()
            onHeightChanged: measure()
            Component.onCompleted: {
                show()
                measure()
            }

            Connections {
                target: view.popup
                function onPanelChanged() { panel.show() }
            }
        }
    }
}
