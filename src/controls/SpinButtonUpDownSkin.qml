/* Arrows down and up, for how often and how fast. The application never reaches it. */
SpinButtonSkin {
    decreaseButton: "images/common/btn_decdown"
    increaseButton: "images/common/btn_decup"
}
