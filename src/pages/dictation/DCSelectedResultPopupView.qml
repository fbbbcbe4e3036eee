import QtQuick
import learningtools.controls
import learningtools.pages.dictation
import learningtools.popups

/* The game stays in sight behind it. */
Item {
    id: view

    required property DCSelectedResultPopup popup

    Shadow { paper: paper }
    Rectangle {
        id: paper

        width: 408
        height: 268
        radius: Look.popupRadius
        color: Look.paper
        border { width: Look.outline; color: Look.line }
        anchors.centerIn: parent

        PopupHead {
            color: Look.slate
            height: 44

            Label {
                text: "오늘 공부할 " + view.popup.total + " 문장"
                fontSize: 18
                bold: true
                color: "#62B3B6"
                horizontalAlignment: Text.AlignHCenter
                anchors.fill: parent
            }
        }
        Row {
            objectName: "vgContent"
            visible: !view.popup.isRandom
            spacing: 10
            x: 20
            y: 62

            RatioCount {
                objectName: "lblDic"
                icon: "headphones"
                title: "받아쓰기"
                text: view.popup.dictationCount + " 문장"
                color: "#BFF3E8"
            }
            RatioCount {
                objectName: "lblCom"
                icon: "pen"
                title: "작문"
                text: view.popup.total - view.popup.dictationCount + " 문장"
                color: "#C2C8FF"
            }
        }
        RatioCount {
            objectName: "vgContent2"
            visible: view.popup.isRandom
            icon: "shuffle"
            title: "받아쓰기 또는 작문"
            text: "한 가지로만!"
            color: Look.tint
            x: 20
            y: 62
            width: 368
        }
        PopupButton {
            objectName: "btnOk"
            text: Look.text("확인", "OK")
            fontSize: 20
            width: 176
            height: 49
            x: 116
            y: 194
            onClicked: view.popup.close(true)
        }
    }
}
