import QtQuick
import QtQuick.Window
import learningtools.controls
import learningtools.pagebench
import learningtools.popups
import learningtools.study

/* The page where it stands in a study. What is around it there is only hinted at. */
Window {
    id: window

    required property PageBench bench

    title: "Page bench"
    width: 1280
    height: 752
    visible: true
    color: Look.paper

    Stage {
        learningArea: Qt.rect(285, 60, 995, 692)
        anchors.fill: parent

        Rectangle {
            color: Look.frame
            width: parent.width
            height: 60

            Label {
                text: window.bench.pages.title
                color: Look.paper
                fontSize: 24
                bold: true
                x: 355
                height: parent.height
            }
        }
        Item {
            clip: true
            x: 285
            y: 60
            width: 995
            height: 692

            Picture { file: window.bench.pages.background; anchors.centerIn: parent }
            PageArea {
                page: window.bench.pages.page
                visible: window.bench.pages.isShown
                anchors.fill: parent
            }
        }
    }
}
