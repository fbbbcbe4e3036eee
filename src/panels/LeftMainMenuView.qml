pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels
import learningtools.study

/* The whole left side of the screen: a heading on the top bar, the panel, and a picture at its foot. */
Item {
    id: view

    required property LeftMainMenu menu

    implicitWidth: 285
    implicitHeight: 752

    Label {
        text: view.menu.heading
        fontSize: 18
        bold: true
        color: PanelLook.barText
        x: 16
        width: 248
        height: 56
    }
    Rectangle {
        id: panel

        objectName: "panel"
        width: 280
        color: view.menu.backgroundColor
        anchors { top: parent.top; topMargin: 60; bottom: foot.top }

        ImageButtonExLabel {
            id: unitButton

            readonly property bool opens: true

            objectName: "ibtShowUnitInfo"
            imageUp: "images/main/{level}/btn_unit_off.png"
            imageOver: "images/main/{level}/btn_unit_ovr.png"
            imageDown: "images/main/{level}/btn_unit_on.png"
            selected: view.menu.isUnitShown
            width: parent.width
            height: 44
            onClicked: view.menu.toggleUnit()

            Picture {
                file: "images/main/{level}/menu_arrow_" + (view.menu.isUnitShown ? "open" : "close") + ".png"
                x: 253
                width: 20
                height: 20
                anchors.verticalCenter: parent.verticalCenter
            }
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
                color: view.menu.bookColor
                width: panel.width - 24
            }
            SentenceLabel {
                objectName: "slbUniTitle"
                text: view.menu.unitTitle
                font { family: Look.fontFamily; pixelSize: 17; bold: true }
                color: view.menu.unitColor
                width: panel.width - 24
            }
        }
        Rectangle {
            color: view.menu.menuBackgroundColor
            anchors { top: titles.bottom; bottom: clock.top; left: parent.left; right: parent.right }

            InitialFadeScrollerSkin {
                id: scroller

                objectName: "Scroller_LeftMenu"
                horizontalScrollBar.visible: false
                contentHeight: menus.height
                anchors.fill: parent

                Column {
                    id: menus

                    objectName: "vgrpMenus"
                    width: panel.width

                    StudyTreeMenuView {
                        objectName: "stmContentsMenu"
                        tree: view.menu.contentsMenuControl
                        width: parent.width
                        onChosen: (y, height) => {
                            menus.forceLayout()
                            scroller.contentY = Math.max(y + height - scroller.height, Math.min(y, scroller.contentY))
                        }
                    }
                    ScriptManagerView {
                        objectName: "ScriptManager"
                        map: view.menu.scriptMap
                        width: parent.width
                    }
                }
            }
            Rectangle { // the bar of the scroller fades, and a row may end where the panel does
                objectName: "more"
                visible: scroller.contentHeight > scroller.height
                radius: 3
                color: view.menu.barColor
                opacity: 0.65
                x: parent.width - 9
                y: scroller.visibleArea.yPosition * scroller.height
                width: 6
                height: scroller.visibleArea.heightRatio * scroller.height
            }
        }
        Rectangle {
            visible: titles.visible
            color: view.menu.menuSplitterColor
            width: parent.width
            height: 1
            anchors.bottom: titles.bottom
        }
        VariableTimerLearningToolSkin {
            id: clock

            objectName: "vtTimer"
            timer: view.menu.vtimerControl
            timerColour: view.menu.timerColor
            clockColour: view.menu.clockColor
            width: parent.width
            anchors.bottom: parent.bottom
        }
        Rectangle {
            color: view.menu.menuSplitterColor
            width: parent.width
            height: 1
            anchors.top: clock.top
        }
    }
    Image {
        id: foot

        source: view.menu.picture
        width: parent.width
        height: 92
        anchors.bottom: parent.bottom
    }
    Rectangle {
        color: view.menu.boundColor
        width: 5
        anchors { top: panel.top; bottom: parent.bottom; right: parent.right }
    }
    Repeater { // the shadow of the page
        model: [9, 6, 4, 2]

        Rectangle {
            required property int modelData

            color: Look.deep
            opacity: 0.05
            width: modelData
            anchors { top: panel.top; bottom: parent.bottom; right: parent.right }
        }
    }
}
