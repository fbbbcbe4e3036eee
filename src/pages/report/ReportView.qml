import QtQuick
import learningtools.controls
import learningtools.pages.report

Item {
    id: view

    required property ReportPage page

    ImageButtonExLabel {
        objectName: "btn_EndStudy"
        imageUp: "images/ui/REPORT/btn_essay_finishhomework_off.png"
        width: 188
        height: 44
        anchors { right: parent.right; rightMargin: 20; bottom: parent.bottom; bottomMargin: 8 }
        onClicked: view.page.endClicked()
    }
}
