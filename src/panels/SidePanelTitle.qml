import QtQuick
import learningtools.controls
import learningtools.panels

/* A strip that says what stands below it. */
Item {
    id: strip

    property alias text: label.text
    property alias fontSize: label.fontSize
    property alias icon: icon.name
    /* at the top of the window, whose corners are round */
    property int radius: 0

    width: parent?.width ?? 0
    height: 36

    Rectangle {
        color: PanelLook.title
        radius: strip.radius
        anchors.fill: parent
    }
    Rectangle {
        color: PanelLook.title
        anchors { fill: parent; topMargin: strip.radius }
    }
    Rectangle {
        color: PanelLook.titleLine
        width: parent.width
        height: 2
        anchors.bottom: parent.bottom
    }
    Icon {
        id: icon

        color: PanelLook.titleText
        size: strip.height > 44 ? 24 : 22
        x: 14
        y: (parent.height - 2 - height) / 2
    }
    Label {
        id: label

        fontSize: strip.height > 44 ? 20 : 17
        bold: true
        color: PanelLook.titleText
        anchors { fill: parent; leftMargin: 46; rightMargin: 8; bottomMargin: 2 }
    }
}
