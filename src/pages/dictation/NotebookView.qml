pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

/* A page of a notebook that hangs in its rings. Rules lie below the lines that are written on it. */
Sheet {
    id: notebook

    property int lines: 2
    property bool isRuled: true

    Repeater {
        model: notebook.isRuled ? notebook.lines : 0

        Rectangle {
            required property int index

            color: Look.tint
            x: 28
            y: 130 + index * 54
            width: notebook.width - 56
            height: Look.outline
        }
    }
    NotebookRings { edge: 4.5 }
}
