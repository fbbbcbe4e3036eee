pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

Column {
    id: view

    required property ScriptManager map

    visible: map.isVisible

    Rectangle {
        width: view.width
        height: 32
        color: view.map.isElementary ? Look.tint : "#4A4F5C"

        Picture {
            file: "images/main/{level}/tabtit_shortcut2_v2.png"
            x: 12
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            text: view.map.title
            fontSize: 15
            bold: true
            color: view.map.isElementary ? Look.ink : Look.paper
            x: 38
            width: parent.width - 50
            height: parent.height
        }
        Rectangle {
            width: parent.width
            height: view.map.isElementary ? 1 : 2
            color: view.map.isElementary ? Look.line : "#2E323C"
            anchors.bottom: parent.bottom
        }
    }
    Grid {
        columns: 4
        columnSpacing: 20
        rowSpacing: 11
        leftPadding: 22
        topPadding: 10
        bottomPadding: 11

        Repeater {
            model: view.map.pictures.length

            ImageButtonExLabel {
                required property int index
                readonly property string picture: "images/main/{level}/" + (view.map.pictures[index] ?? "btn_num")

                objectName: "script" + (index + 1)
                imageUp: picture + (view.map.isHomework ? "g_off.png" : "_off.png")
                imageOver: picture + "_ovr.png"
                imageDown: picture + "_on.png"
                enabled: !view.map.isHomework
                text: index + 1
                color: view.map.isHomework ? Look.offText : Look.ink
                cornerMark: /wrong|answer/.test(picture) ? 10 : 0
                width: 44
                height: 39
                onClicked: view.map.choose(index)
            }
        }
    }
}
