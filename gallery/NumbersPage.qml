import QtQuick
import learningtools.controls

/* Spin buttons, gauges, frames, and the badge of points. */
Column {
    spacing: 16

    Specimen {
        name: "SpinButton"

        SpinButton { maxValue: 12; minValue: 1; fluctuationUnit: 1; text: 3 }
        SpinButton { maxValue: 12; minValue: 1; fluctuationUnit: 1; text: 1; decreaseButtonEnable: false }
        SpinButton {
            maxValue: 5
            minValue: 1
            fluctuationUnit: 1
            text: 5
            isRotation: true
            title: "스크립트"
            isProgressStatus: false
            width: 190
        }
        SpinButton { maxValue: 5; minValue: 1; fluctuationUnit: 1; text: 2; isUsing: false }
    }
    Specimen {
        name: "up and down"

        SpinButton {
            skin: SpinButtonUpDownSkin { }
            maxValue: 2
            minValue: 0.5
            fluctuationUnit: 0.1
            precision: 1
            isProgressStatus: false
            text: 1
            title: "속도"
            width: 160
        }
    }
    Specimen {
        id: levels

        property real level

        name: "ImageVGaugebar"

        NumberAnimation on level { from: 0; to: 100; duration: 4000; loops: Animation.Infinite }

        ImageVGaugebar {
            isHorizontalGuage: true
            startFiexedLength: 12
            endFiexedLength: 12
            backImagePath: "images/common/bg_audiogauge.png"
            gaugeImagePath: "images/common/audiogauge.png"
            value: levels.level
        }
        Repeater {
            model: [0, 35, 100]

            ImageVGaugebar {
                required property int modelData

                backImagePath: "images/common/btn/btn_speak_off.png"
                gaugeImagePath: "images/common/btn/btn_speak_on.png"
                value: modelData
            }
        }
    }
    Specimen {
        name: "RoundGroup"

        Repeater {
            model: [44, 150, 400]

            RoundGroup {
                id: frame

                required property int modelData

                width: modelData
                height: 90
                Component.onCompleted: pieces.imgLoader(() => frame.roundPainter = pieces)

                RoundRectangleImgPainter {
                    id: pieces

                    readonly property string folder: "images/main/topmenu/{level}/"

                    tlImg: folder + "tl.png"
                    ttImg: folder + "tc.png"
                    trImg: folder + "tr.png"
                    rtImg: folder + "cr.png"
                    brImg: folder + "br.png"
                    btImg: folder + "bc.png"
                    blImg: folder + "bl.png"
                    ltImg: folder + "cl.png"
                }
            }
        }
    }
    Specimen {
        name: "EffectKXPoint, press"

        Repeater {
            model: [
                {points: 5, wrong: false}, {points: 10, wrong: false}, {points: 150, wrong: false},
                {points: -2, wrong: true}, {points: 0, wrong: true}
            ]

            ImageButtonExLabel {
                id: answer

                required property var modelData

                imageUp: "images/common/btn/btn_qnum_off_2.png"
                imageDown: "images/common/btn/btn_qnum_on_2.png"
                text: modelData.points
                width: 60
                height: 44
                onClicked: badge.play(width / 2, 0, modelData.points, modelData.wrong)

                EffectKXPoint { id: badge }
            }
        }
    }
}
