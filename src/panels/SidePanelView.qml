import QtQuick
import learningtools.controls

/* The window of a tool: a title strip with round corners above whatever the panel shows. */
Rectangle {
    id: view

    property alias title: title.text
    property alias icon: title.icon
    default property alias content: content.data

    width: 274
    height: title.height + content.height
    radius: 16
    color: Look.mist

    SidePanelTitle {
        id: title

        isFirst: true
        height: 44
    }
    Column {
        id: content

        width: parent.width
        anchors.top: title.bottom
    }
}
