pragma ComponentBehavior: Bound

import QtQuick
import learningtools.popups

/*
    The screen of 1280 × 752 units, as large as the window lets it be, with the open pop-ups on top. Whatever the learner
    sees stands on it.
*/
Item {
    id: stage

    default property alias content: screen.data
    /* where the study page stands, in the stage's units */
    property rect learningArea: Qt.rect(0, 0, 1280, 752)

    PressLayers {
        id: layers

        width: 1280
        height: 752
        anchors.centerIn: parent
        scale: Math.min(stage.width / width, stage.height / height)

        PressLayer { id: screen; anchors.fill: parent }
        Repeater {
            model: PopupLayer

            PressLayer {
                id: layer

                required popup

                anchors.fill: parent
                Component.onCompleted: layers.layerAdded(layer)

                Loader {
                    readonly property rect area:
                        layer.popup.owner === Popup.LearningArea ? stage.learningArea : Qt.rect(0, 0, 1280, 752)

                    /* the view goes before its pop-up */
                    active: layer.popup.isOpen
                    focus: true
                    x: area.x
                    y: area.y
                    width: area.width
                    height: area.height
                    Component.onCompleted: setSource(layer.popup.view, { popup: layer.popup })
                }
            }
        }
    }
}
