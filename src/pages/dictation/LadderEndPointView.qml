import QtQuick
import learningtools.controls

/* The box at the end of a line, with how many sentences of each kind it brings. */
Picture {
    id: box

    required property var modelData
    required property bool isOdd
    /* another one was reached */
    required property bool isOff

    file: "images/ui/DTCP/ladder_box_" + (isOff ? "off" : isOdd ? "on" : "on2") + ".png"
    width: 144
    height: 176

    component Line: Label {
        bold: true
        horizontalAlignment: Text.AlignHCenter
        width: 144
    }

    Line { text: box.modelData.DicTitle; fontSize: 15; y: 18; height: 20 }
    Line { text: box.modelData.DicCountText; fontSize: 24; y: 43; height: 30 }
    Line { text: box.modelData.ComTitle; fontSize: 15; y: 102; height: 20 }
    Line { text: box.modelData.ComCountText; fontSize: 24; y: 127; height: 30 }
}
