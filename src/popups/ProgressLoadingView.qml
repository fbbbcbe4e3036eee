import QtQuick
import learningtools.controls
import learningtools.popups

Item {
    id: view

    required property ProgressLoading loading

    width: 558
    height: 180

    WaitingMagpie { x: 28; y: 44 }
    Label {
        objectName: "lblMessage"
        text: view.loading.message
        bold: true
        color: "white"
        wrapMode: Text.WordWrap
        x: 160
        y: 24
        width: count.x - x - 12
        height: 62
        verticalAlignment: Text.AlignBottom
    }
    Label {
        id: count

        objectName: "lblCount"
        text: view.loading.count
        bold: true
        color: Look.go
        anchors { right: gauge.right; bottom: gauge.top; bottomMargin: 8 }

        TapHandler { onTapped: view.loading.Click() }
    }
    Rectangle {
        id: gauge

        objectName: "ivg"
        x: 160
        y: 94
        width: 370
        height: 30
        radius: 15
        color: Qt.tint(Look.slate, "#30FFFFFF")

        Rectangle {
            visible: view.loading.gauge > 0
            width: Math.max(height, parent.width * view.loading.gauge / 100)
            height: parent.height
            radius: 15
            color: Look.go

            Rectangle { x: 8; y: 4; width: parent.width - 16; height: 3; radius: 1.5; color: "white"; opacity: 0.5 }
            Label {
                objectName: "lblProgress"
                text: view.loading.progress
                fontSize: 15
                bold: true
                anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
            }
        }
    }
}
