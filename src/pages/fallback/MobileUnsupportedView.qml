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

        Scenery {
            width: 923
            height: 568
            anchors.centerIn: parent

            Image { objectName: "imgPcError"; source: "warning.svg"; anchors.fill: parent }
            Label {
                text: Look.text("이번 학습은 건너뛰어요", "This step is left out")
                fontSize: 32
                bold: true
                y: 32
                height: 44
                anchors.horizontalCenter: parent.horizontalCenter
            }
            Label {
                text: Look.text("여기에서는 할 수 없는 학습이에요. 다음 학습으로 가요.", "It can’t be studied here. Go on to the next one.")
                color: Look.softInk
                y: 80
                height: 32
                anchors.horizontalCenter: parent.horizontalCenter
            }
            PaperCorners { }
        }
    }
    BottomBar {
        NextStudyButton {
            objectName: "btn_nextStudy"
            onClicked: view.page.nextStudy()
        }
    }
}
