pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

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
    Repeater {
        model: 23

        Rectangle {
            required property int index

            color: Look.line
            radius: 6
            x: 20 + index * 41
            y: 10
            width: 12
            height: 12

            Rectangle {
                color: "#8AA2AB"
                border { width: 1.5; color: Look.paper }
                radius: 4.5
                x: 1.5
                y: -19
                width: 9
                height: 27
            }
        }
    }
}
