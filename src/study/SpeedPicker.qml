import learningtools.controls

/* How fast sentences are heard. `text` is the speed. */
SpinButton {
    signal picked()

    minValue: 0.8
    maxValue: 1.5
    fluctuationUnit: 0.1
    precision: 1
    isProgressStatus: false
    title: Look.text("빠르기", "Speed")
    width: 170
    onDecreaseButtonClick: picked()
    onIncreaseButtonClick: picked()
}
