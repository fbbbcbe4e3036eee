import QtQuick
import learningtools.controls

/* The button that opens a drop-down list. */
Picture {
    /* "up", "over" or "down" */
    property string shownState: "up"

    file: "images/main/topmenu/{level}/seclectbox_btn_" + {up: "off", over: "ovr", down: "on"}[shownState] + ".png"
}
