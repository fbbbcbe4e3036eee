import learningtools.controls

/* Leads from a finished step to the next one. */
TileButton {
    readonly property bool answers: true

    kind: "go"
    icon: "next"
    iconAtEnd: true
    text: Look.text("다음 학습", "Next")
    width: 174
    height: 44
}
