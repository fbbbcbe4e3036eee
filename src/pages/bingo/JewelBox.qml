import QtQuick
import learningtools.controls

/* One of the three pictures on a strip: closed, ajar or open. */
Item {
    id: jewelSetMask

    required property int stage

    clip: true
    width: 177
    height: 220

    Picture {
        objectName: "jewelSetBox"
        file: "images/ui/LIVCGA/img_jewelbox_a.png"
        x: -jewelSetMask.stage * jewelSetMask.width
    }
}
