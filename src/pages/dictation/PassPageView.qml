import QtQuick
import learningtools.controls
import learningtools.pages.dictation

/* A curtain between dictation and composition, which waits below until the learner is ready. */
Item {
    id: view

    required property DictationComposition2Page page

    function start() {
        btnStart.enabled = false
        slide.to = -height
        slide.restart()
        page.leavePassPage()
    }

    clip: true
    Component.onCompleted: slide.restart()

    Rectangle {
        id: curtain

        color: Look.sky
        width: parent.width
        height: parent.height
        y: -1000

        NumberAnimation { id: slide; target: curtain; property: "y"; to: 0; duration: 3000; easing.type: Easing.InOutQuad }
        Sheet {
            width: 520
            height: 400
            anchors.centerIn: parent

            Column {
                spacing: 24
                anchors.centerIn: parent

                Picture {
                    file: "images/common/popupMark.png"
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Label {
                    text: Look.text("받아쓰기를 다 했어요!\n이제 우리말을 보고 영어로 써 보세요.",
                        "Dictation is done!\nNow read the Korean, and write in English.")
                    fontSize: 24
                    bold: true
                    lineHeight: 1.4
                    horizontalAlignment: Text.AlignHCenter
                }
                TileButton {
                    id: btnStart

                    objectName: "start"
                    kind: "go"
                    icon: "play"
                    text: Look.text("시작하기", "Start")
                    width: 174
                    height: 52
                    anchors.horizontalCenter: parent.horizontalCenter
                    onClicked: view.start()
                }
            }
        }
    }
}
