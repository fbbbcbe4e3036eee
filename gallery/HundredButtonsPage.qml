import QtQuick
import learningtools.controls

/* Scrolls as smoothly as an empty page. */
Flickable {
    contentHeight: buttons.height
    clip: true

    Grid {
        id: buttons

        columns: 8
        spacing: 60

        Repeater {
            model: 100

            ImageButtonExLabel {
                required property int index

                imageUp: "images/main/{level}/btn_num_off.png"
                imageOver: "images/main/{level}/btn_num_ovr.png"
                imageDown: "images/main/{level}/btn_num_on.png"
                text: index + 1
            }
        }
    }
}
