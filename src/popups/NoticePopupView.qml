pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.popups

PopupPaper {
    id: view

    required property NoticePopup popup
    readonly property bool isWarning: popup.viewState === "WARNING_MODE"

    isCentred: popup.centerPopup
    paper { width: Math.max(540, texts.width + 56); height: column.y + column.height + 28 }

    PopupHead {
        id: head

        color: view.isWarning ? Look.gold : Look.sky
        height: 112

        Item {
            visible: view.isWarning
            clip: true
            width: parent.width
            height: 12
            anchors.bottom: parent.bottom

            Repeater {
                model: Math.ceil(head.width / 32) + 1

                Rectangle {
                    required property int index

                    x: 32 * index - 8
                    y: -8
                    width: 12
                    height: 28
                    rotation: 35
                    color: Look.ink
                }
            }
        }
        Picture {
            file: "images/common/popupMark.png"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.isWarning ? 12 : 0 }
        }
    }
    Column {
        id: column

        y: head.height + 20
        width: parent.width
        spacing: 20

        Column {
            id: texts

            width: Math.min(640, Math.max(top.implicitWidth, bottom.implicitWidth))
            spacing: 8
            anchors.horizontalCenter: parent.horizontalCenter

            Label {
                id: top

                objectName: "labTopText"
                visible: text
                text: view.popup.topText
                fontSize: view.popup.topFontSize
                bold: true
                wrapMode: Text.WordWrap
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
            }
            Label {
                id: bottom

                objectName: "labBottomText"
                visible: text
                text: view.popup.bottomText
                fontSize: view.popup.bottomFontSize
                bold: true
                color: Look.softInk
                wrapMode: Text.WordWrap
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
            }
        }
        PopupButton {
            objectName: view.popup.viewState === "APP_UPDATE_MODE" ? "btnAppDown" : "btnConfirm"
            visible: view.popup.hasConfirmButton
            text: view.popup.viewState === "BINGO_PLAY_MODE" ? "시작"
                : view.popup.viewState === "APP_UPDATE_MODE" ? "업데이트" : "확인"
            anchors.horizontalCenter: parent.horizontalCenter
            onClicked: view.popup.pressConfirm()
        }
        Row {
            objectName: "gCustomControlBase"
            visible: view.popup.usingCustom
            spacing: 16
            anchors.horizontalCenter: parent.horizontalCenter

            PopupButton {
                objectName: "btnCustom1"
                visible: view.popup.usingCustomButtonIndex !== 2
                text: view.popup.usingCustomButtonIndex === 1 ? "확인" : "네"
                imageUp: view.popup.firstCustomButtonUp
                imageOver: view.popup.firstCustomButtonOver
                imageDown: view.popup.firstCustomButtonDown
                onClicked: view.popup.pressFirstCustom()
            }
            PopupButton {
                objectName: "btnCustom2"
                visible: view.popup.usingCustomButtonIndex !== 1
                isMain: view.popup.usingCustomButtonIndex === 2
                text: view.popup.usingCustomButtonIndex === 2 ? "확인" : "아니요"
                imageUp: view.popup.secondCustomButtonUp
                imageOver: view.popup.secondCustomButtonOver
                imageDown: view.popup.secondCustomButtonDown
                onClicked: view.popup.pressSecondCustom()
            }
        }
    }
}
