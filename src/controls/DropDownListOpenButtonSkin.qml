import QtQuick
import learningtools.controls

/* The button that opens a drop-down list: "up", "over", "down" or "disabled". */
Picture {
    property string shownState: "up"

    readonly property string ending: ({over: "ovr", down: "on"})[shownState] ?? "off"

    file: "images/main/topmenu/{level}/seclectbox_btn_" + ending + ".png"
    opacity: shownState === "disabled" ? 0.5 : 1
}
