import QtQuick
import learningtools.controls

/* The head of a pop-up with which something begins: the magpie tells of it, outdoors or between waves of sound. */
PopupHead {
    id: head

    color: Look.sky
    height: 111

    Item {
        visible: Look.skin === "ele"
        anchors.fill: parent

        Image { source: "cloud.svg"; x: 45; y: 18; width: 77; height: 40 }
        Image { source: "cloud.svg"; x: head.width - 122; y: 9; width: 86; height: 45 }
        Image { source: "hill.svg"; y: head.height - height; width: head.width; height: 28 }
    }
    Image {
        source: "magpie-telling-" + Look.skin + ".svg"
        width: 220
        height: 110
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
    }
}
