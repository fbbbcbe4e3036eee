pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.reading
import learningtools.study

/* The sentences with their tick boxes, and the buttons by which they are heard again. */
Item {
    id: view

    required property ReadingPage page
    required property ReadingReview review

    BookText {
        hasPicture: view.page.picture !== ""

        TileButton {
            objectName: "ibeChkAll"
            icon: "check"
            text: Look.text("모두", "All")
            x: 12
            y: 18
            width: 100
            height: 44
            onClicked: view.review.checkAll()
        }
        Label {
            text: Look.text("체크한 문장만 들려줘요.", "Only ticked sentences play.")
            fontSize: 17
            bold: true
            color: Look.frame
            x: 128
            y: 22
            height: 32
        }
        FollowingList {
            id: list

            objectName: "scrSentence"
            row: Math.max(0, view.review.sentence)
            model: view.review.sentences
            topPadding: 7
            bottomPadding: 12
            y: 66
            width: parent.width
            height: parent.height - y
            delegate: SentenceRow {
                id: row

                required property ReviewSentence modelData
                required property int index

                objectName: "reviewRow"
                words: modelData.words
                showsWords: view.review.showsEnglish
                secondLine: view.review.showsKorean ? modelData.korean : showsWords ? "" : modelData.blanks
                isCurrent: index === view.review.sentence
                color: isCurrent ? "#FF0000" : "#4C4C4C"
                secondColor: isCurrent ? "#FF0000" : "#2E4892"
                onWordTapped: word => view.page.searchWord(word)
                leadingWidth: 44
                leading: TickButton {
                    objectName: "checkBox"
                    isTicked: row.modelData.isTicked
                    onClicked: row.modelData.tick(!row.modelData.isTicked)
                }
            }
        }
    }
    BottomBar {
        leftButtons: [
            ImageButton {
                objectName: "imgPlay"
                icon: view.review.isPlaying ? "pause" : "play"
                enabled: !view.review.isLineDrow
                width: 44
                height: 44
                onClicked: view.review.play()
            },
            ImageButton {
                objectName: "ibeStop"
                icon: "stop"
                width: 44
                height: 44
                onClicked: {
                    view.page.click()
                    view.review.stop()
                    list.contentY = 0
                }
            },
            TileButton {
                objectName: "ibeRepeat"
                enabled: view.review.showsEnglish
                selected: view.review.isUserRepeat
                icon: "book"
                text: Look.text("나도 읽기", "Read Along")
                width: 140
                height: 44
                onClicked: view.review.toggleUserRepeat()
            },
            SpeedPicker {
                objectName: "sb_Speed"
                minValue: 0.5
                maxValue: 2
                text: view.review.speed
                onPicked: view.review.changeSpeed(text)
            },
            RepeatPicker {
                objectName: "sb_Repeat"
                text: view.review.repeat
                onPicked: view.review.changeRepeat(text)
            },
            Label {
                text: Look.text("자막", "Subtitles")
                fontSize: 15
                color: Look.softInk
                leftPadding: 8
                height: 40
            },
            OptionPicker {
                objectName: "pcbStudyType"
                options: view.review.hasKorean
                    ? { korean: "한글", english: "영어", engkor: "영/한", nocaption: "무자막" }
                    : { english: "영어", nocaption: "무자막" }
                option: view.review.captionType
                onButtonClick: view.page.click()
                onPicked: key => view.review.selectCaption(key)
            }
        ]

        NextStudyButton {
            objectName: "ibeMove"
            onClicked: view.review.goToNextStudy()
        }
    }
}
