import QtQuick
import learningtools.controls

/*
    Shows a value as a bar out of two pictures of one size, the bar drawn full and drawn empty. It fills from below, or
    from the left.
*/
Item {
    id: gauge

    property alias value: logic.value
    property alias maxValue: logic.maxValue
    property alias minValue: logic.minValue
    property alias isHorizontalGuage: logic.isHorizontalGuage
    /* ends of the full picture that a lying bar keeps at any length */
    property alias startFiexedLength: logic.startFiexedLength
    property alias endFiexedLength: logic.endFiexedLength
    property alias backImagePath: back.imagePath
    property alias backImage: back.imageSource
    property alias gaugeImagePath: full.imagePath
    property alias gaugeImage: full.imageSource
    /* where a lying bar ends */
    readonly property real valuePixedLocation: isHorizontalGuage ? logic.filled * unit : 0
    /* a pixel of the picture */
    readonly property real unit: (isHorizontalGuage ? width : height) / Math.max(1, logic.pictureLength)

    implicitWidth: full.implicitWidth || 50
    implicitHeight: full.implicitHeight || 100

    ImageVGaugebarLogic {
        id: logic

        pictureSize: Qt.size(full.implicitWidth, full.implicitHeight)
    }

    component Piece: Item {
        id: piece

        required property Item gauge
        required property url source
        property real cutX: x
        property real cutY: y

        clip: true

        Image {
            source: piece.source
            x: -piece.cutX
            y: -piece.cutY
            width: piece.gauge.width
            height: piece.gauge.height
        }
    }

    BitmapImageLoader { id: full; visible: false }
    BitmapImageLoader { id: back; anchors.fill: parent }
    Piece {
        gauge: gauge
        source: full.source
        visible: !gauge.isHorizontalGuage
        y: gauge.height - height
        width: gauge.width
        height: logic.filled * gauge.unit
    }
    Piece {
        gauge: gauge
        source: full.source
        visible: gauge.isHorizontalGuage
        width: (logic.filled - logic.endCap) * gauge.unit
        height: gauge.height
    }
    Piece {
        gauge: gauge
        source: full.source
        visible: gauge.isHorizontalGuage
        x: (logic.filled - logic.endCap) * gauge.unit
        cutX: gauge.width - width
        width: logic.endCap * gauge.unit
        height: gauge.height
    }
}
