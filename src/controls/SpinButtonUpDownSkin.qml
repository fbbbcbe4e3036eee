/* Arrows down and up, for how often and how fast. */
SpinButtonSkin {
    decreaseButton: "images/common/btn_decdown"
    increaseButton: "images/common/btn_decup"
}
