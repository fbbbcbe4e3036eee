import QtQuick
import learningtools.controls
import learningtools.panels

/* The window of a tool: a title strip with round corners above whatever the panel shows. */
Rectangle {
    id: view

    property alias title: title.text
    property alias icon: title.icon
    property alias titleSize: title.fontSize
    property alias titleHeight: title.height
    /* lies below the title */
    default property alias content: content.data

    radius: Look.tileRadius + 4
    color: PanelLook.row

    SidePanelTitle {
        id: title

        radius: view.radius
        height: 52
    }
    Item {
        id: content

        anchors { fill: parent; topMargin: title.height }
    }
}
