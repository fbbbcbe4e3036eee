pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

/* Stands at the right end of the top bar. */
Item {
    id: view

    required property TopMainMenu menu
    /* opens the next tool while another one is open */
    readonly property bool isTool: true
    readonly property bool opens: true

    implicitWidth: 544
    implicitHeight: 60

    Row {
        id: row

        objectName: "hgButton"
        spacing: 8
        y: 7
        anchors { right: parent.right; rightMargin: 12 }

        Repeater {
            model: view.menu.buttons

            ImageButtonExLabel {
                id: button

                required property TopMenuButton modelData
                readonly property TopMenuButton item: modelData
                readonly property string picture: "images/main/{level}/icon_" + item.image
                readonly property bool isWayOut: item.id === "ibeClose"

                objectName: item.id
                imageUp: picture + "_off.png"
                imageOver: picture + "_ovr.png"
                imageDown: picture + "_on.png"
                imageDisabled: isWayOut ? "" : picture + "_dis.png"
                visible: item.hasWidth
                opacity: item.isVisible ? 1 : 0
                enabled: item.enabled && item.isVisible
                toggleEnabled: !isWayOut
                selected: item.selected && !isWayOut
                width: 44
                height: 45
                onPressed: view.menu.press(item)
                onClicked: view.menu.click(item)

                Binding {
                    target: button.item
                    property: "fromRight"
                    value: view.width - row.x - button.x - button.width / 2
                }
            }
        }
    }
}
