import QtQuick
import learningtools.controls
import learningtools.shell

Item {
    id: view

    required property IntroMainPage intro

    Picture {
        file: "images/main/intro/{level}/introbg_v1.png"
        waitSeconds: 300
        anchors.fill: parent
    }
    ImageButtonExLabel {
        objectName: "btnStart"
        text: "Start"
        visible: view.intro.isReady
        width: 200
        height: 60
        anchors.centerIn: parent
        onClicked: view.intro.start()
    }
}
