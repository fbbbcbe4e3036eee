pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.shell

Rectangle {
    id: view

    required property IntroMainPage intro

    color: Look.sky

    /* A text with a white rim, so that it can be read on any background. */
    component Title: Label {
        id: title

        property real rim

        Repeater {
            model: 16

            Label {
                required property int index

                z: -1
                text: title.text
                font: title.font
                color: "white"
                x: title.rim * Math.cos(index * Math.PI / 8)
                y: title.rim * Math.sin(index * Math.PI / 8)
                width: title.width
                height: title.height
            }
        }
    }

    Picture {
        id: imgIntro

        file: "images/main/intro/{level}/introbg_v1.png"
        waitSeconds: 300
        anchors.fill: parent
    }
    Item {
        objectName: "introBase"
        visible: imgIntro.status === Image.Ready || view.intro.isReady
        anchors.fill: parent

        Title {
            objectName: "lblIntroMainTitle"
            text: Look.text("오늘도 영어 한 걸음", "One More Step in English")
            rim: 6
            fontSize: 58
            bold: true
            color: Look.frame
            x: 80
            y: 118
        }
        Title {
            objectName: "lblIntroSubTitle"
            text: Look.text("듣고, 읽고, 말하며 차근차근 올라가요", "Listen, read and speak your way up")
            rim: 3
            fontSize: 24
            bold: true
            x: 82
            y: 198
        }
        Sheet {
            visible: view.intro.bookTitle || view.intro.unitTitle
            x: 80
            y: 262
            width: 360
            height: 124

            Rectangle { x: 20; y: 22; width: 6; height: 80; radius: 3; color: Look.go }
            Column {
                spacing: 6
                anchors { left: parent.left; right: parent.right; margins: 20; leftMargin: 44; verticalCenter: parent.verticalCenter }

                Label {
                    objectName: "lblBookTitle"
                    text: view.intro.bookTitle
                    fontSize: 26
                    bold: true
                    wrapMode: Text.WordWrap
                    width: parent.width
                    height: Math.min(implicitHeight, 54)
                }
                Label {
                    objectName: "lblUnitTitle"
                    text: view.intro.unitTitle
                    color: Look.softInk
                    wrapMode: Text.WordWrap
                    width: parent.width
                    height: Math.min(implicitHeight, 46)
                }
            }
        }
        TileButton {
            id: btnStart

            objectName: "btnStart"
            kind: "go"
            icon: "play"
            iconSize: 44
            text: Look.text("시작하기", "Start")
            fontSize: 32
            lip: 2 * Look.lip
            radius: Look.popupRadius
            x: 80
            y: 420
            width: 360
            height: 88
            onClicked: view.intro.start()

            Rectangle { x: 18; y: 7; width: parent.width - 36; height: 5; radius: 2.5; color: "white"; opacity: 0.45 }
        }
        TileButton {
            objectName: "btnSetup"
            icon: "speaker"
            iconSize: 30
            text: Look.text("소리 설정", "Sound")
            fontSize: 20
            isMarked: view.intro.isSetupDone
            x: 80
            y: 534
            width: 174
            onClicked: view.intro.openSetup()
        }
        TileButton {
            objectName: "btnClose"
            icon: "cross"
            iconSize: 30
            x: 1208
            y: 20
            width: 52
            onClicked: view.intro.close()
        }
        Label {
            objectName: "txtVersion"
            text: view.intro.version
            fontSize: 15
            bold: true
            anchors { left: parent.left; leftMargin: 24; bottom: parent.bottom; bottomMargin: 12 }
        }
    }
}
