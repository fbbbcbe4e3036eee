import QtQuick
import learningtools.controls
import learningtools.panels
import learningtools.study

Rectangle {
    id: view

    required property LeftMainMenu menu

    implicitWidth: 280
    implicitHeight: 600
    color: menu.colour("", "bg_color", Look.paper)

    ImageButtonExLabel {
        id: unitButton

        objectName: "ibtShowUnitInfo"
        imageUp: "images/main/{level}/btn_unit_off.png"
        imageOver: "images/main/{level}/btn_unit_ovr.png"
        imageDown: "images/main/{level}/btn_unit_on.png"
        width: parent.width
        height: 44
        onClicked: view.menu.toggleUnit()
    }
    Column {
        id: titles

        objectName: "gTitle"
        visible: view.menu.isUnitShown
        height: visible ? implicitHeight : 0
        padding: 12
        spacing: 4
        anchors.top: unitButton.bottom

        SentenceLabel {
            objectName: "slbBookTitle"
            text: view.menu.bookTitle
            font { family: Look.fontFamily; pixelSize: 16 }
            color: view.menu.colour("/book_title", "color", Look.ink)
            width: view.width - 24
        }
        SentenceLabel {
            objectName: "slbUniTitle"
            text: view.menu.unitTitle
            font { family: Look.fontFamily; pixelSize: 17; bold: true }
            color: view.menu.colour("/unit_title", "color", Look.ink)
            width: view.width - 24
        }
    }
    Rectangle {
        color: view.menu.colour("/menu_item", "bg_color", Look.paper)
        anchors { top: titles.bottom; bottom: splitter.top; left: parent.left; right: parent.right }

        InitialFadeScrollerSkin {
            objectName: "Scroller_LeftMenu"
            contentHeight: menus.height
            anchors.fill: parent

            Column {
                id: menus

                objectName: "vgrpMenus"
                width: view.width

                StudyTreeMenuView {
                    objectName: "stmContentsMenu"
                    tree: view.menu.contentsMenuControl
                    width: parent.width
                }
                ScriptManagerView {
                    objectName: "ScriptManager"
                    map: view.menu.scriptMap
                    width: parent.width
                }
            }
        }
    }
    Rectangle {
        id: splitter

        color: view.menu.colour("/menu_splitter", "color", Look.line)
        width: parent.width
        height: 1
        anchors.bottom: clock.top
    }
    VariableTimerLearningToolSkin {
        id: clock

        objectName: "vtTimer"
        timer: view.menu.vtimerControl
        timerColour: view.menu.colour("/vtimer", "timer_color", Look.paper)
        clockColour: view.menu.colour("/vtimer", "clock_color", Look.paper)
        width: parent.width
        anchors.bottom: parent.bottom
    }
}
