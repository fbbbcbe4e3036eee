pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.whiteboard

Picture {
    id: view

    required property BoardPicker panel

    file: "images/main/board/" + panel.background + ".png"

    Row {
        spacing: 5
        anchors.centerIn: parent

        Repeater {
            model: view.panel.images

            ImageButtonExLabel {
                required property int index
                required property string modelData

                objectName: modelData
                imageUp: "images/main/board/" + modelData + (view.panel.current === index ? "_on.png" : "_off.png")
                width: 44
                height: 44
                onClicked: view.panel.choose(index)
            }
        }
    }
}
