import QtQuick
import learningtools.controls

/* The typing areas in both ways of typing. Type into them; Enter asks for the verdict. */
Column {
    id: page

    component Verdict: Label {
        color: Look.softInk
        fontSize: 15
        height: 44
    }

    spacing: 12

    Specimen {
        name: "TypingTextArea over its copy"

        TypingTextArea {
            blankRate: 20
            originalText: "“Come here,” said Sora."
            onFinish: shadow.text = "finish"
            onWrong: shadow.text = "wrong"
        }
        Verdict { id: shadow }
    }
    Specimen {
        name: "into its blanks"

        TypingTextArea {
            isShawdowTyping: false
            blankRate: 40
            originalText: "She opened her new yellow umbrella and started to walk home."
            height: 82
            onFinish: blanks.text = "finish"
            onWrong: blanks.text = "wrong"
        }
        Verdict { id: blanks }
    }
    Specimen {
        name: "judged at the end"

        TypingTextArea {
            isAutoSkipSpace: false
            blankColor: "#000000"
            incorrectColor: "#000000"
            blankRate: 50
            originalText: "umbrella"
            font.pixelSize: 60
            height: 100
            onFinish: word.text = "finish"
            onWrong: word.text = "wrong"
        }
        Verdict { id: word }
    }
    Specimen {
        name: "TypingWordArea"

        TypingWordArea {
            property int mistakes: 0

            isAutoSkipSpace: false
            originalText: "rainbow"
            font.pixelSize: 40
            onSpellWrong: spelling.text = "spellWrong " + ++mistakes
            onFinish: spelling.text = "finish"
            onWrong: spelling.text = "wrong"
        }
        Verdict { id: spelling }
    }
    Specimen {
        name: "disabled"

        TypingTextArea { originalText: "You can't type here."; enabled: false }
    }
    Specimen {
        name: "TextArea\u200bTransparentBgSkin"

        Repeater {
            model: [true, false]

            TextAreaTransparentBgSkin {
                required property bool modelData

                prompt: "단어를 입력하세요"
                borderVisible: true
                contentBackgroundColor: "#FFFFFF"
                paddingLeft: 12
                verticalAlign: TextEdit.AlignVCenter
                enabled: modelData
                width: 230
                height: 44
            }
        }
    }
}
