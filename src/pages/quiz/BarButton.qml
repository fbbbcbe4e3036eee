import learningtools.controls

/* One of the buttons in the middle of the bar. */
TileButton {
    width: 176
    height: 44
}
