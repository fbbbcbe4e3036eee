import QtQuick
import learningtools.controls
import learningtools.pages.dictation

Item {
    id: view

    required property RouletteV1 game

    width: 950
    height: 612

    Picture {
        file: "images/ui/DTCP/rulletshadow.png"
        anchors.centerIn: wheel
    }
    Picture {
        id: wheel

        objectName: "rouletteWheel"
        file: "images/ui/DTCP/rullet_v3.png"
        rotation: view.game.rotation
        x: 60
        y: 36
        width: 560
        height: 560
    }
    Picture {
        file: "images/ui/DTCP/pointarrow.png"
        x: wheel.x + wheel.width / 2 - width / 2
        y: 6
    }
    ImageButtonExLabel {
        objectName: "btn_lRouletteStop"
        enabled: view.game.isSpinning
        opacity: enabled ? 1 : 0.4
        imageUp: "images/ui/DTCP/btn_stop3_off.png"
        imageOver: "images/ui/DTCP/btn_stop3_ovr.png"
        imageDown: "images/ui/DTCP/btn_stop3_on.png"
        x: 690
        y: 270
        width: 220
        height: 88
        onClicked: view.game.stop()
    }
}
