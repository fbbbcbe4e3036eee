import QtQuick
import learningtools.controls

/* Tick boxes, blinking buttons, buttons of any width, and pictures that may be missing. */
Column {
    spacing: 16

    Specimen {
        name: "ToggleButton"

        ToggleButton { label: "umbrella"; textAlign: "left"; height: 34; width: 150 }
        ToggleButton { label: "우산"; select: true; textAlign: "left"; height: 34; width: 150 }
        ToggleButton { label: "고를 수 없어요"; enabled: false; textAlign: "left"; height: 34; width: 150 }
        ToggleButton { width: 34; height: 34 }
    }
    Specimen {
        name: "AutoToggleButton"

        AutoToggleButton {
            imageUpPath: "images/common/btn/btn_nextstudy_off.png"
            imageOverPath: "images/common/btn/btn_nextstudy_ovr.png"
            imageDownPath: "images/common/btn/btn_nextstudy_on.png"
            onClicked: startToggle()
        }
        AutoToggleButton {
            imageUpPath: "images/common/btn/btn_speak_off.png"
            imageDownPath: "images/common/btn/btn_speak_on.png"
            noStop: true
            onClicked: stopToggle()
            Component.onCompleted: startToggle()
        }
    }
    Specimen {
        name: "PartsImageButton"

        Repeater {
            model: ["cat", "우산을 썼어요", "It's under the table, next to the lamp."]

            PartsImageButton {
                required property string modelData

                buttonLabel: modelData
                leftImage: "images/common/blankbtn_default_left.png"
                centerImage: "images/common/blankbtn_default_center.png"
                rightImage: "images/common/blankbtn_default_right.png"
                leftOverImage: "images/common/blankbtn_over_left.png"
                centerOverImage: "images/common/blankbtn_over_center.png"
                rightOverImage: "images/common/blankbtn_over_right.png"
                leftDownImage: "images/common/blankbtn_press_left.png"
                centerDownImage: "images/common/blankbtn_press_center.png"
                rightDownImage: "images/common/blankbtn_press_right.png"
            }
        }
    }
    Specimen {
        name: "ToggleButton\u200bBrokenSkin"

        ToggleButtonBrokenSkin { file: "images/common/popupMark.png" }
        ToggleButtonBrokenSkin { file: "/not/there/yet.png"; backgroundColor: "#F1F6FA"; width: 110; height: 110 }
        ToggleButtonBrokenSkin { file: "/etc/hostname"; backgroundColor: "#F1F6FA"; width: 110; height: 110 }
        ToggleButtonBrokenSkin { file: "images/common/popupMark.png"; enabled: false }
    }
}
