import QtQuick
import learningtools.controls
import learningtools.media

Row {
    id: view

    required property SoundPlayer panel

    spacing: 12
    padding: 12

    Icon { name: "speaker"; size: 28; anchors.verticalCenter: parent.verticalCenter }
    HSliderExtention {
        objectName: "slideVolume"
        onMoved: view.panel.currentVolume = value / 100
        Component.onCompleted: value = 100 * view.panel.currentVolume
    }
}
