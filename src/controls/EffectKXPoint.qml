import QtQuick
import learningtools.controls

/* The badge that floats up or down from an answer and tells what it earned. One serves every answer of a page. */
Item {
    id: badge

    signal effectEnd()

    /* the spot of the answer in the badge's parent */
    function play(x: int, y: int, points: int, wrong = false, markOnly = false) {
        logic.play(x, y, points, wrong, markOnly)
    }
    function park() {
        x = -1000
        y = -1000
    }

    width: 188
    height: 62
    Component.onCompleted: park()

    EffectKXPointLogic {
        id: logic

        onPlayed: {
            badge.x = place.x
            rise.from = place.y
            rise.to = place.y + move
            showImage.restart()
        }
    }
    ParallelAnimation {
        id: showImage

        onFinished: {
            badge.park()
            badge.effectEnd()
        }

        NumberAnimation { id: rise; target: badge; property: "y"; duration: 1000; easing.type: Easing.OutCubic }
        NumberAnimation {
            target: badge
            property: "opacity"
            from: 1
            to: 0
            duration: 1000
            easing.type: Easing.InCubic
        }
    }
    Row {
        x: logic.middle - width / 2
        anchors.verticalCenter: parent.verticalCenter

        Picture { file: logic.mark; anchors.verticalCenter: parent.verticalCenter }
        Picture { file: logic.sign; anchors.verticalCenter: parent.verticalCenter }
        Repeater {
            model: logic.digits

            Picture {
                required property string modelData

                file: modelData
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }
}
