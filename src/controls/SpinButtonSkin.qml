import QtQuick

/* The pictures of a spin button's two buttons, from which a page may replace single ones. */
QtObject {
    /* the start of their names: "images/common/btn_back" */
    required property string decreaseButton
    required property string increaseButton

    property string decreaseButtonUpImage: decreaseButton + "_off.png"
    property string decreaseButtonDownImage: decreaseButton + "_on.png"
    property string decreaseButtonOverImage: decreaseButton + "_ovr.png"
    property string decreaseButtonDisableImage: decreaseButton + "_dis.png"
    property string increaseButtonUpImage: increaseButton + "_off.png"
    property string increaseButtonDownImage: increaseButton + "_on.png"
    property string increaseButtonOverImage: increaseButton + "_ovr.png"
    property string increaseButtonDisableImage: increaseButton + "_dis.png"
}
