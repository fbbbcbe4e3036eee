import QtQuick
import learningtools.controls
import learningtools.pages.report

/* A classmate with his medals and points. */
Rectangle {
    id: view

    required property int index
    required property KXPointGroup modelData
    readonly property KXPointGroup row: modelData

    color: index % 2 === 0 ? "#F5F5F5" : "#FFF8F5"
    width: 457
    height: 49

    Rectangle {
        visible: view.row.isLearner
        color: Look.frame
        width: 5
        height: parent.height
    }
    Picture {
        objectName: "img_Rank"
        file: view.row.pointImg
        x: 14
        anchors.verticalCenter: parent.verticalCenter
    }
    Picture {
        objectName: "img_TimeRank"
        file: view.row.timeImg
        x: 60
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        objectName: "lbl_Name"
        text: view.row.userName
        fontSize: 19
        bold: true
        x: 118
        width: 170
        height: parent.height
    }
    Label {
        objectName: "lbl_KXPoint"
        text: view.row.kxPoint
        fontSize: 22
        bold: true
        horizontalAlignment: Text.AlignRight
        x: 288
        width: view.row.etcText ? 69 : 149
        height: parent.height
    }
    Label {
        objectName: "lbl_EtcText"
        text: view.row.etcText
        color: Look.wrong
        fontSize: 15
        bold: true
        horizontalAlignment: Text.AlignRight
        x: 365
        width: 74
        height: parent.height
    }
}
