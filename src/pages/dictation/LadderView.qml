pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.dictation

Item {
    id: view

    required property LadderGame game
    readonly property bool isStarted: game.startedLine !== -1

    function lineX(line: int): int { return 87 + 155 * line }

    width: 950
    height: 612

    Picture { file: "images/ui/DTCP/bg_ladder.png" }
    /* a list that gets shorter is heard of by its strokes first */
    Repeater {
        model: view.game.rungs.length / 2

        LadderStroke {
            required property int index

            visible: view.isStarted
            from: view.game.rungs[2 * index] ?? Qt.point(0, 0)
            to: view.game.rungs[2 * index + 1] ?? Qt.point(0, 0)
            color: "#F5CDAA"
        }
    }
    Repeater {
        model: 6

        LadderStroke {
            required property int index

            from: Qt.point(view.lineX(index), 66)
            to: Qt.point(view.lineX(index), 475)
            color: "#F4AFA5"
        }
    }
    Repeater {
        model: Math.max(0, view.game.trace.length - 1)

        LadderStroke {
            required property int index

            from: view.game.trace[index] ?? Qt.point(0, 0)
            to: view.game.trace[index + 1] ?? Qt.point(0, 0)
            thickness: 8
            color: "#A0C1FF"
        }
    }
    Repeater {
        model: 6

        ImageButtonExLabel {
            required property int index
            readonly property string picture: "images/ui/DTCP/btn_cha" + (index + 1)

            objectName: "btnLadder"
            visible: view.game.startedLine !== index
            enabled: !view.isStarted
            imageUp: picture + "_on.png"
            imageOver: picture + "_ovr.png"
            imageDown: picture + "_ovr.png"
            imageDisabled: picture + "_off.png"
            x: view.lineX(index) - 48
            y: 42
            width: 96
            height: 72
            onClicked: view.game.start(index)
        }
    }
    Repeater {
        model: view.game.endPoints

        LadderEndPointView {
            required property int index

            objectName: "ladderBox"
            isOff: view.game.reachedBox !== -1 && view.game.reachedBox !== index
            isOdd: index % 2 === 1
            x: view.lineX(index) - 72
            y: 417
        }
    }
    Picture {
        objectName: "ladderCover"
        visible: !view.isStarted
        file: "images/ui/DTCP/ladder_postit_v1.png"
        x: 49
        y: 138.5
    }
    Picture {
        visible: view.isStarted
        file: "images/ui/DTCP/img_startline.png"
        x: view.lineX(view.game.startedLine) - 11
        y: 55
    }
    Picture {
        readonly property point place: view.game.trace[view.game.trace.length - 1] ?? Qt.point(0, 0)

        visible: view.isStarted && view.game.reachedBox === -1
        file: view.isStarted ? "images/ui/DTCP/btn_cha" + (view.game.startedLine + 1) + "_ovr.png" : ""
        x: place.x - 48
        y: place.y - 24
    }
}
