import QtQuick
import learningtools.controls
import learningtools.pages.film
import learningtools.study

Item {
    id: view

    required property FlashMediaPage page
    readonly property bool isFullScreen: page.isFullScreen

    Shadow { paper: lecture; depth: 7 }
    MobileVideoPlayerSkin {
        id: lecture

        page: view.page
        radius: view.isFullScreen ? 0 : 12
        width: view.isFullScreen ? parent.width : 955
        height: view.isFullScreen ? parent.height : 600
        anchors { centerIn: parent; verticalCenterOffset: view.isFullScreen ? 0 : -30 }
    }
    BottomBar {
        visible: !view.isFullScreen

        TileButton {
            objectName: "btn_EndStudy"
            kind: view.page.isFinished ? "go" : "white"
            icon: "check"
            text: Look.text("학습 마치기", "Finish")
            width: 188
            height: 44
            onClicked: view.page.endClicked()
        }
    }
}
