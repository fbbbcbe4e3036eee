import QtQuick
import learningtools.controls
import learningtools.pages.fallback
import learningtools.study

Item {
    id: view

    required property MobileUnsupportedPage page

    Sheet {
        width: 955
        height: 600
        anchors { top: parent.top; topMargin: 16; horizontalCenter: parent.horizontalCenter }

        Image {
            objectName: "imgPcError"
            source: "warning.svg"
            anchors.centerIn: parent
        }
    }
    BottomBar {
        ImageButtonExLabel {
            objectName: "btn_nextStudy"
            width: 174
            height: 44
            imageUp: "images/common/btn/btn_nextstudy_off.png"
            imageOver: "images/common/btn/btn_nextstudy_ovr.png"
            imageDown: "images/common/btn/btn_nextstudy_on.png"
            onClicked: view.page.nextStudy()
        }
    }
}
