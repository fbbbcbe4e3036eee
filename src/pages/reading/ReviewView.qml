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
            text: "모두"
            x: 12
            y: 18
            width: 100
            height: 44
            onClicked: view.review.checkAll()
        }
        Label {
            text: "체크한 문장만 들려줘요."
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
            delegate: Item {
                id: row

                required property ReviewSentence modelData
                required property int index
                readonly property bool isCurrent: index === view.review.sentence
                readonly property font font: modelData.words.font

                objectName: "reviewRow"
                width: parent?.width ?? 0
                height: texts.height + 30

                Rectangle {
                    visible: row.isCurrent
                    color: "#FFF4D1"
                    radius: 14
                    x: 2
                    y: 2
                    width: parent.width - 15
                    height: parent.height - 6

                    Rectangle {
                        color: Look.gold
                        radius: 2.5
                        y: 11
                        width: 5
                        height: parent.height - 22
                    }
                }
                Item {
                    objectName: "checkBox"
                    x: 8
                    y: texts.y + (row.modelData.words.lineHeight - height) / 2
                    width: 44
                    height: 44

                    Picture {
                        file: "images/common/check_box_" + (row.modelData.isTicked ? "on" : "off") + ".png"
                        width: 28
                        height: 28
                        anchors.centerIn: parent
                    }
                    TapHandler { onTapped: row.modelData.tick(!row.modelData.isTicked) }
                }
                Column {
                    id: texts

                    x: 60
                    y: 13
                    width: row.width - 80

                    WrappedWordsView {
                        visible: view.review.showsEnglish
                        words: row.modelData.words
                        color: row.isCurrent ? "#FF0000" : "#4C4C4C"
                        onWordTapped: word => view.page.searchWord(word)
                    }
                    Label {
                        visible: !view.review.showsEnglish || view.review.showsKorean
                        text: view.review.showsKorean ? row.modelData.korean : row.modelData.blanks
                        font: row.font
                        color: row.isCurrent ? "#FF0000" : "#2E4892"
                        wrapMode: Text.WordWrap
                        width: parent.width
                    }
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
                    view.review.click()
                    view.review.stop()
                    list.contentY = 0
                }
            },
            TileButton {
                objectName: "ibeRepeat"
                enabled: view.review.showsEnglish
                selected: view.review.isUserRepeat
                icon: "book"
                text: "나도 읽기"
                width: 140
                height: 44
                onClicked: view.review.toggleUserRepeat()
            },
            SpinButton {
                objectName: "sb_Speed"
                minValue: 0.5
                maxValue: 2
                fluctuationUnit: 0.1
                precision: 1
                isProgressStatus: false
                title: "빠르기"
                text: view.review.speed
                width: 170
                onDecreaseButtonClick: view.review.changeSpeed(text)
                onIncreaseButtonClick: view.review.changeSpeed(text)
            },
            SpinButton {
                objectName: "sb_Repeat"
                minValue: 1
                maxValue: 9
                fluctuationUnit: 1
                isProgressStatus: false
                title: "반복"
                text: view.review.repeat
                width: 132
                onDecreaseButtonClick: view.review.changeRepeat(text)
                onIncreaseButtonClick: view.review.changeRepeat(text)
            },
            Label {
                text: "자막"
                fontSize: 15
                color: Look.softInk
                leftPadding: 8
                height: 40
            },
            PopupComboBox {
                objectName: "pcbStudyType"
                width: 69
                height: 44
                titleButtonMouseUpImage: "images/common/btn_typeup_off.png"
                titleButtonMouseDownImage: "images/common/btn_typeup_on.png"
                titleButtonMouseOverImage: "images/common/btn_typeup_ovr.png"
                onButtonClick: view.review.click()
                onSelectedItemChange: itemKey => view.review.selectCaption(itemKey)
                Component.onCompleted: {
                    if (view.review.hasKorean)
                        addItem("korean", "한글")
                    addItem("english", "영어")
                    if (view.review.hasKorean)
                        addItem("engkor", "영/한")
                    addItem("nocaption", "무자막")
                    defaultItem = "영어"
                    DataBind()
                }
            }
        ]

        TileButton {
            objectName: "ibeMove"
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: "다음 학습"
            width: 174
            height: 44
            onClicked: view.review.goToNextStudy()
        }
    }
}
