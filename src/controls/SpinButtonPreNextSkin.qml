/* Arrows back and on, for the position in a study. */
SpinButtonSkin {
    decreaseButton: "images/common/btn_back"
    increaseButton: "images/common/btn_next"
}
