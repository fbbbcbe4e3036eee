import QtQuick
import learningtools.controls
import learningtools.pages.fallback

Item {
    id: view

    required property MobileUnsupportedPage page

    Rectangle {
        width: 955
        height: 600
        radius: Look.sheetRadius
        color: Look.paper
        border { width: 1.5; color: Look.line }
        anchors { top: parent.top; topMargin: 16; horizontalCenter: parent.horizontalCenter }

        Image {
            objectName: "imgPcError"
            source: "warning.svg"
            anchors.centerIn: parent
        }
    }
    Rectangle {
        width: parent.width
        height: 60
        color: Look.paper
        anchors.bottom: parent.bottom

        ImageButtonExLabel {
            objectName: "btn_nextStudy"
            width: 174
            height: 44
            imageUp: "images/common/btn/btn_nextstudy_off.png"
            imageOver: "images/common/btn/btn_nextstudy_ovr.png"
            imageDown: "images/common/btn/btn_nextstudy_on.png"
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            onClicked: view.page.nextStudy()
        }
    }
}
