import QtQuick
import learningtools.controls
import learningtools.pages.dictation
import learningtools.study

/* How sentences are answered, how much of them, how often, and how fast they are heard. */
Row {
    id: pickers

    required property SentencePage page
    required property bool hasKeyWords
    required property bool isRepeatFree
    required property bool isSpeedFree

    signal repeatPicked(repeat: int)

    component Caption: Label {
        fontSize: 15
        bold: true
        color: Look.softInk
        height: 40
    }

    function percentages(): var {
        const labels = {}
        for (const percent of [20, 40, 60, 80, 100, page.blankPercent])
            labels[percent] = percent + "%"
        if (hasKeyWords || page.blankPercent === SentencePage.KeyWords)
            labels[SentencePage.KeyWords] = Look.text("핵심", "Key")
        return labels
    }

    spacing: 8

    Caption { visible: pcbStudyType.visible; text: Look.text("방법", "How") }
    OptionPicker {
        id: pcbStudyType

        objectName: "pcbStudyType"
        width: 78
        visible: pickers.page.canTyping
        isEnabled: pickers.page.canChange
        options: ({ CLICK: "Click", TYPING: "Typing", SHADOW: "Shadow" })
        option: pickers.page.studyType
        onButtonClick: pickers.page.click()
        onPicked: type => pickers.page.pickStudyType(type)
    }
    Caption { text: Look.text("빈칸", "Blanks"); leftPadding: 6 }
    OptionPicker {
        objectName: "pcbBlankRate"
        isEnabled: pickers.page.canChange
        picture: "btn_blankup"
        options: pickers.percentages()
        option: pickers.page.blankPercent
        onButtonClick: pickers.page.click()
        onPicked: percent => pickers.page.pickBlankPercent(percent)
    }
    RepeatPicker {
        objectName: "sb_Repeat"
        isUsing: pickers.isRepeatFree
        maxValue: Math.max(9, pickers.page.repeat)
        text: pickers.page.repeat
        onPicked: pickers.repeatPicked(text)
    }
    SpeedPicker {
        objectName: "sb_Speed"
        isUsing: pickers.isSpeedFree
        text: pickers.page.playSpeed
        onPicked: pickers.page.changeSpeed(text)
    }
}
