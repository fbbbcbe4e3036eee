pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

Column {
    id: view

    required property StudyTreeMenu tree

    /* the chosen row stands there, in units of the tree */
    signal chosen(y: real, height: real)

    enabled: tree.enabled

    Repeater {
        model: view.tree.rows

        Rectangle {
            id: row

            required property MenuItem modelData
            readonly property MenuItem item: modelData
            readonly property bool opens: item.isHaveASubMenus // a step is pressed right after its group
            readonly property bool isLit: item.selected || pointer.hovered
            readonly property string lit: isLit ? "_selected_color" : "_color"

            objectName: "menuItem"
            visible: item.isShown
            width: view.width
            height: item.isSubMenu ? 43 : 46
            color: item.colour("bg" + lit)

            Rectangle {
                width: parent.width
                height: 1
                visible: !row.item.isSubMenu
                color: row.item.colour("top_line" + row.lit)
            }
            Rectangle {
                width: parent.width
                height: row.isLit ? 2 : 1
                anchors.bottom: parent.bottom
                color: row.item.colour("bottom_line" + row.lit)
            }
            Rectangle { // the mark of a step
                visible: row.item.isSubMenu
                x: 27
                width: 8
                height: 8
                radius: 4
                anchors.verticalCenter: parent.verticalCenter
                border { width: 2; color: row.item.colour("menu_progressbar_color") }
                color: row.item.selected ? border.color : "transparent"
            }
            Label {
                text: row.item.displayMenuName
                fontSize: row.item.isSubMenu ? 16 : 17
                bold: !row.item.isSubMenu
                color: row.item.colour("color")
                x: row.item.isSubMenu ? 45 : 12
                y: row.item.isSubMenu ? 0 : 2
                width: row.item.isSubMenu ? parent.width - 57 : 186
                height: row.item.isSubMenu ? parent.height : 30
                wrapMode: Text.WordWrap
            }
            Item {
                visible: !row.item.isSubMenu
                anchors.fill: parent

                Label {
                    text: row.item.progress + "%"
                    fontSize: 14
                    bold: true
                    color: row.item.colour("color")
                    horizontalAlignment: Text.AlignRight
                    x: 200
                    y: 4
                    width: 46
                    height: 28
                }
                Rectangle {
                    id: bar

                    readonly property color ground: row.item.colour("menu_progressbar_bg_color")

                    x: 12
                    y: 32
                    width: 234
                    height: 6
                    radius: 3
                    color: row.isLit ? row.item.colour("bg_color") : ground

                    Rectangle {
                        width: bar.width * Math.min(row.item.progress, 100) / 100
                        height: parent.height
                        radius: 3
                        color: row.item.colour("menu_progressbar_color")
                    }
                    Rectangle {
                        /* one in the colour of the bar's ground is none, also on a lit row */
                        visible: !Qt.colorEqual(border.color, bar.ground)
                        radius: 3
                        color: "transparent"
                        border { width: 1; color: row.item.colour("menu_progressbar_border_color") }
                        anchors.fill: parent
                    }
                }
                Image { // until the skin's own arrow is there
                    visible: row.item.isHaveASubMenus && arrow.status !== Image.Ready
                    source: "menu_arrow.svg"
                    rotation: row.item.isExtended ? 180 : 0
                    anchors.centerIn: arrow
                }
                Picture {
                    id: arrow

                    visible: row.item.isHaveASubMenus
                    file: "images/main/{level}/menu_arrow_" + (row.item.isExtended ? "open" : "close") + ".png"
                    x: 253
                    width: 20
                    height: 20
                    anchors.verticalCenter: parent.verticalCenter
                }
            }
            Connections {
                target: row.item
                function onChosen() {
                    view.forceLayout()
                    view.chosen(row.y, row.height)
                }
            }
            HoverHandler { id: pointer; enabled: Machine.hasPointer; cursorShape: Qt.PointingHandCursor }
            TapHandler { onTapped: view.tree.tap(row.item) }
        }
    }
}
