pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.popups
import learningtools.study

PopupPaper {
    id: view

    required property StepTypePopup popup

    objectName: "gMainContainer"
    paper { width: 800; height: 510 }

    MagpieHead { objectName: "popupMark" }
    Label {
        objectName: "lblMainText"
        text: view.popup.mainText
        fontSize: 32
        bold: true
        y: 128
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Label {
        objectName: "lblSubText"
        text: view.popup.subText
        color: Look.softInk
        y: 176
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Row {
        x: 32
        y: 224
        spacing: 16

        Repeater {
            id: answers

            model: view.popup.answers

            ImageButtonExLabel {
                id: answer

                required property var modelData

                objectName: modelData.button
                imageUp: "images/main/{level}/" + modelData.picture + "_off.png"
                imageDown: "images/main/{level}/" + modelData.picture + "_" + modelData.pressed + ".png"
                width: (736 - 16 * (answers.count - 1)) / answers.count
                height: 254
                onClicked: view.popup.select(modelData.type)

                Label {
                    text: answer.modelData.text
                    bold: true
                    lineHeight: 30
                    lineHeightMode: Text.FixedHeight
                    horizontalAlignment: Text.AlignHCenter
                    width: parent.width
                    y: answer.state === "down" ? 169 : 166
                }
            }
        }
    }
}
