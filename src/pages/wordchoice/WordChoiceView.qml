pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.wordchoice
import learningtools.study

Item {
    id: view

    required property WordChoicePage page
    readonly property int pass: page.pass

    onPassChanged: body.fadeMoveStart(body)

    FadeDisplay {
        id: body

        visible: view.pass > 0
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        HintBar {
            text: view.page.isFinished
                ? Look.text("오늘 공부할 단어에만 체크를 남기고, 다음 학습을 누르세요.",
                    "Leave only today’s words ticked, then press Next.")
                : Look.text("단어를 잘 듣고 나서, 이미 아는 단어는 눌러서 체크를 빼세요.",
                    "Listen to each word, then untick those you know.")
            x: 24
            y: 32
        }
        Picture {
            file: "images/ui/VCCU/choice_01.png"
            x: 24
            y: 92

            Label {
                text: view.page.card?.englishWord ?? ""
                fontSize: 72
                bold: true
                horizontalAlignment: Text.AlignHCenter
                x: 28
                y: 164
                width: 404
                height: 120
            }
            WordLabel {
                word: view.page.card?.koreaWord ?? ""
                fontSize: 48
                x: 28
                y: 312
                width: 404
                height: 92
            }
        }
        Sheet {
            x: 510
            y: 100
            width: 462
            height: 516

            SheetHead { text: view.page.title }
            FollowingList {
                objectName: "scrollerWordList"
                row: view.page.topRow
                above: 0
                model: view.page.rows
                delegate: WordRowView { onTapped: view.page.toggle(word) }
                spacing: 1
                x: 1
                y: 53
                width: 460
                height: 450
            }
        }
    }
    BottomBar {
        TileButton {
            objectName: "btnRetry"
            visible: view.page.isFinished
            icon: "again"
            text: Look.text("처음부터 다시 듣기", "Listen Again")
            width: 216
            height: 44
            onClicked: view.page.retry()
        }
        NextStudyButton {
            objectName: "btnNext"
            visible: view.page.isFinished
            onClicked: view.page.next()
        }
    }
}
