import QtQuick
import learningtools.controls
import learningtools.whiteboard

/* Stands at the right end of the top bar, in the place of the top menu. */
Item {
    id: view

    required property WhiteBoardMenu menu

    component Tile: ImageButtonExLabel {
        width: 44
        height: 44
    }
    component Mode: Tile {
        required property string image
        required property bool isOn

        imageUp: "images/main/board/" + image + (isOn ? "_on.png" : "_off.png")
    }
    component Action: Tile {
        required property string image

        imageUp: "images/main/board/" + image + "_off.png"
        imageOver: "images/main/board/" + image + "_on.png"
    }
    /* what is chosen, and the arrow that opens the picker */
    component Choice: Row {
        id: choice

        required property Item bar
        required property WhiteBoardMenu menu
        required property BoardPicker picker
        readonly property bool isOpen: menu.openPicker === picker
        readonly property bool opens: true
        property bool isUsed: isOpen

        signal clicked()

        function toggle() {
            const corner = arrow.mapToItem(bar, 0, 0)
            menu.toggle(picker, Qt.rect(1280 - bar.width + corner.x, corner.y, arrow.width, arrow.height))
        }

        spacing: 2

        Tile {
            objectName: "imgSel" + choice.objectName
            imageUp: "images/main/board/" + choice.picker.images[choice.picker.current]
                + (choice.isUsed ? "_disable.png" : "_enable.png")
            onClicked: choice.clicked()
        }
        Mode {
            id: arrow

            objectName: "img" + choice.objectName + "Combo"
            image: "btn_board_combo"
            isOn: choice.isOpen
            width: 28
            onClicked: choice.toggle()
        }
    }

    implicitWidth: 970
    implicitHeight: 60

    Row {
        spacing: 24
        x: 53
        y: 8

        Row {
            spacing: 4

            Mode {
                objectName: "imgPaintBoardStart"
                image: "btn_paintboard"
                isOn: view.menu.isPaintBoard
                onClicked: view.menu.start(true)
            }
            Mode {
                objectName: "imgWhiteBoardStart"
                image: "btn_whiteboard"
                isOn: !view.menu.isPaintBoard
                onClicked: view.menu.start(false)
            }
        }
        Row {
            spacing: 4

            Choice {
                id: tool

                objectName: "Tool"
                bar: view
                menu: view.menu
                picker: menu.tools
                isUsed: isOpen || !view.menu.isTyping
                onClicked: menu.useTool()
            }
            Mode {
                objectName: "imgTyping"
                image: "btn_typing"
                isOn: !tool.isUsed
                onClicked: view.menu.useTyping()
            }
        }
        Choice {
            objectName: "Color"
            bar: view
            menu: view.menu
            picker: menu.colors
            onClicked: toggle()
        }
        Choice {
            objectName: "Thickness"
            bar: view
            menu: view.menu
            picker: menu.thicknesses
            onClicked: toggle()
        }
        Row {
            leftPadding: 24
            spacing: 4

            Action { objectName: "ibeUndo"; image: "btn_undo"; onClicked: view.menu.undo() }
            Action { objectName: "ibeRedo"; image: "btn_redo"; onClicked: view.menu.redo() }
            Action { objectName: "ibeClear"; image: "btn_clear"; onClicked: view.menu.clear() }
        }
    }
    Action {
        objectName: "ibeExit"
        image: "btn_board_close"
        y: 8
        anchors { right: parent.right; rightMargin: 12 }
        onClicked: view.menu.exit()
    }
}
