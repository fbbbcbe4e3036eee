import learningtools.study

/* Whether the key words of sentences are blank. */
OptionPicker {
    required property bool areBlank

    signal chosen(areBlank: bool)

    objectName: "pcbBlankRate"
    options: ({ "핵심": "핵심", "해제": "해제" })
    option: areBlank ? "핵심" : "해제"
    picture: "btn_blankup"
    onPicked: key => chosen(key === "핵심")
}
