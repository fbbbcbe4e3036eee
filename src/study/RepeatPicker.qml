import learningtools.controls

/* How often each sentence is heard. `text` is the number; where it can't be picked it may be any. */
SpinButton {
    signal picked()

    minValue: 1
    maxValue: increaseButtonEnable ? 9 : Infinity
    fluctuationUnit: 1
    isProgressStatus: false
    title: Look.text("반복", "Repeat")
    width: Look.skin === "ele" ? 132 : 156
    onDecreaseButtonClick: picked()
    onIncreaseButtonClick: picked()
}
