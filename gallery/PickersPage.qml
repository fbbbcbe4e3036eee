import QtQuick
import learningtools.controls

/* Pickers, drop-down lists, sliders, and areas that scroll. */
Column {
    id: page

    component Picker: PopupComboBox {
        property var items: []
        property string picture: "images/common/btn_typeup"

        width: 69
        titleButtonMouseUpImage: picture + "_off.png"
        titleButtonMouseDownImage: picture + "_on.png"
        titleButtonMouseOverImage: picture + "_ovr.png"
        titleButtonDisabledImage: picture + "_dis.png"
        Component.onCompleted: {
            for (const item of items)
                addItem(item, item)
            DataBind()
        }
    }

    spacing: 16

    Item { width: 1; height: 110 }
    Specimen {
        name: "PopupComboBox"
        z: 1

        Picker { items: ["Shadow Typing", "Typing", "Click"] }
        Picker { items: ["영어", "한글", "영/한", "무자막"] }
        Picker { items: ["무제한", "10초"]; spreadUp: false }
        Picker { items: ["100%"]; isEnabled: false }
        Picker { items: ["핵심", "해제"]; width: 130 }
    }
    Specimen {
        name: "DropDownList\u200bSimpleSkin"

        DropDownListSimpleSkin { model: ["김소라 선생님", "박민준 선생님", "학원"] }
        DropDownListSimpleSkin { model: ["화면이 이상하게 보여요", "소리가 나지 않아요"] }
        DropDownListSimpleSkin { model: ["학원"]; enabled: false }
    }
    Specimen {
        name: "HSliderExtention"

        HSliderExtention { value: 80 }
        HSliderExtention { value: 37; enabled: false }
        HSliderExtention { value: 50; imageSliderThumbPath: "images/common/btn_decup_off.png" }
    }
    Specimen {
        name: "InitialFade\u200bScrollerSkin"

        Repeater {
            model: [1, 3]

            InitialFadeScrollerSkin {
                id: area

                required property int modelData

                width: 300
                height: 120
                contentWidth: width
                contentHeight: height * modelData

                Rectangle {
                    width: area.contentWidth
                    height: area.contentHeight
                    gradient: Gradient {
                        GradientStop { position: 0; color: "#EFF8F7" }
                        GradientStop { position: 1; color: Look.chosen }
                    }
                }
            }
        }
    }
}
