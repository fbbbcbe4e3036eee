import QtQuick
import learningtools.controls

/* A row of a page: what it shows, and the controls that show it. */
Row {
    id: specimen

    required property string name

    spacing: 16

    Label {
        text: specimen.name
        color: Look.softInk
        fontSize: 15
        width: 150
        height: 44
        wrapMode: Text.WordWrap
    }
}
