pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Window
import learningtools.controls
import learningtools.gallery
import learningtools.popups

/* Chooses a page on the left, skin and machine above, and shows the page on paper as large as a study's. */
Window {
    id: window

    title: "Gallery"
    width: 1280
    height: 752
    visible: true
    color: Look.slate

    Gallery {
        id: gallery

        /* views read skin and machine when they are made */
        onChanged: page.show(page.name)
    }
    Stage {
        anchors.fill: parent

        Row {
            spacing: 32
            x: 305
            height: 60

            ToggleButton {
                label: "중등 화면"
                labelColor: "#FFFFFF"
                height: 28
                anchors.verticalCenter: parent.verticalCenter
                onClicked: gallery.isMiddle = select
            }
            ToggleButton {
                select: true
                label: "마우스가 있는 컴퓨터"
                labelColor: "#FFFFFF"
                height: 28
                anchors.verticalCenter: parent.verticalCenter
                onClicked: gallery.hasPointer = select
            }
        }
        Column {
            x: 20
            y: 76
            spacing: 8

            Repeater {
                model: gallery.pages

                PartsImageButton {
                    required property string modelData

                    buttonLabel: modelData
                    width: 245
                    leftImage: "images/common/blankbtn_default_left.png"
                    centerImage: "images/common/blankbtn_default_center.png"
                    rightImage: "images/common/blankbtn_default_right.png"
                    leftOverImage: "images/common/blankbtn_over_left.png"
                    centerOverImage: "images/common/blankbtn_over_center.png"
                    rightOverImage: "images/common/blankbtn_over_right.png"
                    leftDownImage: "images/common/blankbtn_press_left.png"
                    centerDownImage: "images/common/blankbtn_press_center.png"
                    rightDownImage: "images/common/blankbtn_press_right.png"
                    onClicked: page.show(modelData)
                }
            }
        }
        Rectangle {
            radius: 22
            color: "#FFFFFF"
            x: 285
            y: 60
            width: 975
            height: 672

            Loader {
                id: page

                property string name: gallery.pages[0]

                function show(wanted: string) {
                    name = wanted
                    setSource("")
                    setSource(wanted + "Page.qml")
                }

                anchors { fill: parent; margins: 20 }
                Component.onCompleted: show(name)
            }
        }
    }
}
