import QtQuick
import learningtools.controls
import learningtools.panels
import learningtools.shell
import learningtools.study
import learningtools.whiteboard

/* The study: the top bar, the page, and the study menu at the left, which can be hidden. */
Item {
    id: view

    required property KXLearningToolsMobile shell
    readonly property bool isMenuShown: shell.panels.isStudyMenuShown
    readonly property rect pageArea: shell.panels.pageArea

    Item {
        clip: true
        x: view.pageArea.x
        y: view.pageArea.y
        width: view.pageArea.width
        height: view.pageArea.height

        Picture {
            file: view.shell.pages.background
            width: 1280
            height: 692
            anchors.centerIn: parent
        }
        PageArea {
            objectName: "gContainer"
            page: view.shell.pages.page
            visible: view.shell.pages.isShown
            enabled: visible // for keys
            anchors.fill: parent
        }
    }
    Item {
        visible: !view.shell.panels.isPageAlone
        anchors.fill: parent

        Picture {
            file: "images/main/{level}/bg_topbar.png"
            waitSeconds: 120
            width: parent.width
            height: 60
        }
        LeftMainMenuView {
            objectName: "lmmStudyMenu"
            menu: view.shell.leftMenu
            visible: view.isMenuShown
            height: parent.height
        }
        Rectangle { // it can't be pressed, as the page beside it
            visible: view.isMenuShown && view.shell.pages.isIntroducing
            color: Look.slate
            opacity: 0.55
            y: view.pageArea.y
            width: view.pageArea.x
            height: view.pageArea.height
        }
        ImageButtonExLabel {
            id: toggle

            readonly property bool opens: true
            readonly property string pictures: "images/main/{level}/btn_studymenu"

            objectName: "ibeLeftMenuToggle"
            imageUp: pictures + (view.isMenuShown ? "_off_v2.png" : "1_off.png")
            imageDown: pictures + (view.isMenuShown ? "_off_v2.png" : "1_on.png")
            imageOver: pictures + (view.isMenuShown ? "_on_v2.png" : "1_ovr.png")
            enabled: !view.shell.pages.isIntroducing
            opacity: enabled ? 1 : 0.45
            x: view.pageArea.x + 10
            y: 7
            width: 44
            height: 45
            onClicked: view.shell.panels.toggleStudyMenu()
        }
        Label {
            objectName: "lblTitle"
            visible: !view.shell.board.isOpen
            text: view.shell.pages.title
            fontSize: 24
            bold: true
            color: PanelLook.barText
            anchors { left: toggle.right; leftMargin: 16; verticalCenter: toggle.verticalCenter }
        }
        TopMainMenuView {
            objectName: "topMainMenu"
            menu: view.shell.topMenu
            visible: !view.shell.board.isOpen
            anchors.right: parent.right
        }
        WhiteBoardMenuView {
            objectName: "whiteBoardMenu"
            menu: view.shell.board.menu
            visible: view.shell.board.isOpen
            anchors.right: parent.right
        }
    }
}
