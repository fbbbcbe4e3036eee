pragma ComponentBehavior: Bound

import QtQuick
import learningtools.study

/* Answers to choose from, and lists of words. Each row of answers: at rest, chosen, judged, disabled. */
Column {
    spacing: 16

    Specimen {
        name: "NumberedChoice"

        NumberedChoice { number: "1"; text: "번개"; textWidth: 120 }
        NumberedChoice { number: "2"; text: "천둥"; textWidth: 120; selected: true }
        NumberedChoice { number: "3"; text: "이슬비"; textWidth: 120; selected: true; mark: "X"; numberWidth: 75; spacing: 10 }
    }
    Specimen {
        name: "NumberedTile"

        NumberedTile { number: "1"; answer: "communication"; width: 200; height: 48 }
        NumberedTile { number: "2"; answer: "under"; selected: true }
        NumberedTile { number: "3"; answer: "who"; enabled: false }
        NumberedTile { number: "4"; answer: "here"; enabled: false; isFlat: true }
    }
    Specimen {
        name: "NumberedTile, isSentence"

        NumberedTile { number: "4"; answer: "큰 나무 아래에서 작은 강아지가 추위에 떨고 있었습니다."; isSentence: true; width: 700 }
    }
    Repeater {
        model: 3

        Specimen {
            id: row

            required property int index

            name: "NumberedSentence"

            NumberedSentence {
                number: row.index + 1
                text: "They walked home together, and both of them stayed dry."
                selected: row.index === 1
                isSolution: row.index === 2
                width: 600
            }
        }
    }
    Specimen {
        name: "WordSheet"

        WordSheet {
            title: "학습단어"
            words: ["rainbow", "forecast", "breeze"]
            marks: ["", "O", "X"]
            rowHeight: 45
            width: 240
            height: 210
        }
        WordSheet {
            title: "외운 단어"
            words: ["cloud", "storm"]
            meanings: ["구름", "폭풍"]
            hasBoxes: true
            ticked: ["storm"]
            width: 240
            height: 210
        }
        Column {
            spacing: 8

            Row {
                spacing: 8

                SpeedPicker { text: 1 }
                RepeatPicker { text: 2 }
            }
            NextStudyButton { }
        }
    }
}
