pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.grammarquiz
import learningtools.study

/* The building site, and above it how many floors there will be. It lies on white paper. */
Item {
    id: view

    required property GrammarBuilding building
    /* where the pictures of the page's step are: "images/ui/GRQUIZ" */
    required property string folder

    component Gliding: NumberAnimation { duration: 150; easing.type: Easing.InOutQuad }
    component Mark: Picture {
        id: mark

        function flash(at: int) {
            x = at
            fading.restart()
        }

        opacity: 0
        y: imgWorkbench.y + imgWorkbench.height - height

        NumberAnimation { id: fading; target: mark; property: "opacity"; from: 1; to: 0; duration: 1000 }
    }

    width: 161
    height: 592
    clip: true

    Connections {
        target: view.building

        function onBlocksChanged() { worker.play() }
        function onMarked(isRight: bool, x: int) { (isRight ? imgCorrect : imgWrong).flash(x) }
    }
    Rectangle {
        color: Look.sky
        anchors.fill: parent
    }
    Item {
        id: site

        y: view.building.sunk

        Behavior on y { Gliding { } }
        Scenery { width: 161; height: 592 }
        Picture { objectName: "imgBg"; file: view.folder + "/bg.png"; y: 592 - 2000 }
        Picture { objectName: "imgGround"; file: view.folder + "/ground.png"; y: 552 }
        Repeater {
            model: view.building.blocks.length

            Movie {
                required property int index
                readonly property string block: view.building.blocks[index]

                visible: block
                film: block ? view.folder + "/" + block : ""
                y: view.building.blockY(index)
            }
        }
        Picture { id: foot; objectName: "imgCraneBottom"; file: view.folder + "/crane_bottom.png"; x: 125; y: 550 }
    }
    Picture {
        objectName: "imgCraneMiddle"
        file: view.folder + "/crane_middle.png"
        visible: crane.visible
        x: 131
        y: crane.y + 550
        height: site.y - crane.y
    }
    Item {
        id: crane

        visible: !view.building.isRebuilding
        y: -view.building.climbed

        Behavior on y { Gliding { } }
        Picture { objectName: "imgCrane"; file: view.folder + "/crane2.png"; y: 417 }
        Picture { objectName: "imgWorkbenchLink"; file: view.folder + "/workbench_link.png"; x: 26; y: 443 }
        Movie {
            id: worker

            objectName: "mcWorker"
            film: view.folder + "/worker"
            x: 39
            y: 471
        }
        Picture { id: imgWorkbench; objectName: "imgWorkbench"; file: view.folder + "/workbench.png"; x: 26; y: 508 }
        Label {
            objectName: "lblFloor"
            text: (view.building.floor + 1) + Look.text("층", "F")
            fontSize: 17
            bold: true
            horizontalAlignment: Text.AlignHCenter
            x: 112
            y: 430
            width: 42
            height: 27
        }
        Mark { id: imgCorrect; objectName: "imgCorrect"; file: view.folder + "/correct.png" }
        Mark { id: imgWrong; objectName: "imgWrong"; file: view.folder + "/wrong.png" }
    }
    Rectangle {
        radius: height / 2
        color: Look.paper
        width: count.width + 32
        height: 36
        anchors.horizontalCenter: parent.horizontalCenter
        y: 12

        Row {
            id: count

            anchors.centerIn: parent

            Label {
                text: Look.text("모두", "All")
                fontSize: 16
                bold: true
                color: Look.softInk
                rightPadding: 4
                height: 24
            }
            Label { objectName: "lblQuestionCount"; text: view.building.floorCount; bold: true; height: 24 }
            Label { text: Look.text("층", " floors"); fontSize: 16; bold: true; color: Look.softInk; height: 24 }
        }
    }
    PaperCorners { }
}
