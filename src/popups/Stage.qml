import QtQuick
import learningtools.popups

/*
    The screen of 1280 × 752 units, as large as the window lets it be, with the pop-ups on top. Whatever the learner
    sees stands on it.
*/
Item {
    id: stage

    default property alias content: content.data
    property alias learningArea: popups.learningArea

    Item {
        width: 1280
        height: 752
        anchors.centerIn: parent
        scale: Math.min(stage.width / width, stage.height / height)

        PressLayer { id: content; anchors.fill: parent }
        PopupLayerView { id: popups; anchors.fill: parent }
    }
}
