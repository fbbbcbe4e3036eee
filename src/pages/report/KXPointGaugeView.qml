import QtQuick
import learningtools.controls
import learningtools.pages.report

/* A menu with its bar, its points, and those for answering again. */
Rectangle {
    id: view

    required property KXPointGauge gauge
    property bool isSum: false

    objectName: gauge.id
    width: 478
    height: 42

    Label {
        objectName: "lbl_StepName"
        text: view.isSum ? Look.text("합계", "Total") : view.gauge.stepName
        fontSize: view.isSum ? 20 : 18
        bold: true
        x: 16
        width: 138
        height: parent.height
    }
    Rectangle {
        visible: view.gauge.hasPoints
        color: view.isSum ? Look.paper : "#DCE5E8"
        radius: 10
        x: 158
        width: 130
        height: 20
        anchors.verticalCenter: parent.verticalCenter

        BorderImage {
            objectName: "img_KXPointGauge"
            source: bar.url
            width: view.gauge.barWidth
            height: parent.height
            border { left: 10; right: 10 }

            PictureSource { id: bar; file: view.gauge.imgKXPointGauge }
        }
    }
    Label {
        objectName: view.gauge.hasPoints ? "lbl_KXPoint" : "lbl_NotKXPoint"
        text: view.gauge.hasPoints ? view.gauge.kxPoint : "–"
        color: view.gauge.hasPoints ? Look.ink : Look.softInk
        fontSize: view.isSum ? 24 : 22
        bold: true
        horizontalAlignment: Text.AlignRight
        x: 300 // away from the bar also with four digits
        width: 58
        height: parent.height
    }
    Label {
        objectName: view.isSum ? "lbl_sumReTryKXPoint" : "lbl_" + view.gauge.id
        text: view.gauge.retryKXPoint > 0 ? "+" + view.gauge.retryKXPoint : view.isSum ? view.gauge.retryKXPoint : ""
        color: view.isSum ? "#B04015" : "#D05627"
        fontSize: view.isSum ? 20 : 18
        bold: true
        horizontalAlignment: Text.AlignRight
        x: 360
        width: 100
        height: parent.height
    }
}
