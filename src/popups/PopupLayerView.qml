pragma ComponentBehavior: Bound

import QtQuick
import learningtools.popups

/* The open pop-ups, each over its owner's area. */
Item {
    id: view

    /* where the study page stands, in this item's units */
    property rect learningArea: Qt.rect(0, 0, width, height)

    Repeater {
        model: PopupLayer

        PressLayer {
            id: place

            required property int index
            required popup

            level: index + 1
            anchors.fill: parent

            Loader {
                readonly property bool isOverPage: place.popup.owner === Popup.LearningArea

                x: isOverPage ? view.learningArea.x : 0
                y: isOverPage ? view.learningArea.y : 0
                width: isOverPage ? view.learningArea.width : view.width
                height: isOverPage ? view.learningArea.height : view.height
                Component.onCompleted: setSource(place.popup.view, { popup: place.popup })
            }
        }
    }
}
