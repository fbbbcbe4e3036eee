import learningtools.controls

/* How often each sentence is heard. `text` is the number. */
SpinButton {
    signal picked()

    minValue: 1
    maxValue: 9
    fluctuationUnit: 1
    isProgressStatus: false
    title: "반복"
    width: 132
    onDecreaseButtonClick: picked()
    onIncreaseButtonClick: picked()
}
