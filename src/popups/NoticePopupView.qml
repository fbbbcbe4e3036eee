import QtQuick
import learningtools.controls
import learningtools.popups

PopupPaper {
    id: view

    required property NoticePopup popup
    readonly property bool isWarning: popup.viewState === "WARNING_MODE"
    /* for the texts, so that the buttons stay on the screen */
    readonly property real room: height - 280

    isCentred: popup.centerPopup
    paper { width: 540; height: column.y + column.height + 28 }

    MagpieHead { visible: !view.isWarning }
    WarningHead { visible: view.isWarning }
    Column {
        id: column

        y: 132
        width: parent.width
        spacing: 20

        Column {
            width: parent.width - 48
            spacing: 8
            anchors.horizontalCenter: parent.horizontalCenter

            Label {
                objectName: "labTopText"
                visible: text
                text: view.popup.topText
                fontSize: view.popup.topFontSize
                bold: true
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
                height: Math.min(implicitHeight, view.room - (bottomText.visible ? bottomText.height : 0))
            }
            Label {
                id: bottomText

                objectName: "labBottomText"
                visible: text
                text: view.popup.bottomText
                fontSize: view.popup.bottomFontSize
                bold: true
                color: Look.softInk
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
                height: Math.min(implicitHeight, view.room / 2)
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
