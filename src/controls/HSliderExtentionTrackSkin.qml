import QtQuick
import learningtools.controls

/* The track of a slider, filled from the left by `percent`. */
Rectangle {
    id: track

    property int percent
    property color border_color: Look.line
    property color shadow_color_start: Look.line
    property color shadow_color_end: Look.line
    property color back_color: "#FFFFFF"
    property color value_backcolor: "#FFFFFF"
    property color disabled_border_color: "#D1D1D1"
    property color disabled_shadow_color_start: "#838383"
    property color disabled_shadow_color_end: "#E2E2E2"
    property color disabled_back_color: "#A5A5A5"
    property color disabled_value_backcolor: "#909090"

    height: 14
    radius: 7
    color: enabled ? border_color : disabled_border_color

    Rectangle {
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: track.enabled ? track.shadow_color_start : track.disabled_shadow_color_start }
            GradientStop { position: 1; color: track.enabled ? track.shadow_color_end : track.disabled_shadow_color_end }
        }
        anchors { fill: parent; margins: 1 }
    }
    Rectangle {
        radius: height / 2
        color: track.enabled ? track.back_color : track.disabled_back_color
        anchors { fill: parent; margins: 2 }
    }
    Rectangle {
        radius: height / 2
        color: track.enabled ? track.value_backcolor : track.disabled_value_backcolor
        anchors { fill: parent; margins: 3 }

        Rectangle {
            width: parent.width * Math.min(track.percent, 100) / 100
            height: parent.height
            radius: height / 2
            color: track.enabled ? Look.frame : track.disabled_border_color
        }
    }
}
