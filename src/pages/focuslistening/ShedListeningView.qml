pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.focuslistening

/* A whole script, which is heard in one go. */
ListeningPageView {
    id: view

    readonly property ShedListeningPage shed: page as ShedListeningPage

    hint: shed.isFinished ? Look.text("잘 들었어요! 한 번 더 듣거나 다음으로 가요.", "Well done! Listen again or go on.")
        : shed.canFinish ? Look.text("다 들었나요? 완료 버튼을 눌러요.", "Have you heard it all? Press Finish.")
        : Look.text("전체 지문을 편하게 들어 보세요.", "Sit back and listen to the whole text.")
    row: ListenedRow {
        id: row

        page: view.page
        isAtHand: index === page.marked
        leadingWidth: 8
        buttons: TileButton {
            objectName: "imgCoin"
            visible: view.shed.canFinish && row.index === view.page.sentences.length - 1
            kind: "go"
            icon: "check"
            text: Look.text("완료", "Finish")
            width: 174
            height: 44
            onClicked: view.shed.finish()
        }
    }
    controls: [
        TileButton {
            objectName: "btn_play"
            visible: !view.shed.isFinished
            icon: "speaker"
            selected: view.shed.isSounding
            width: 44
            height: 44
            onClicked: view.shed.play()
        },
        TileButton {
            readonly property bool opens: true

            objectName: "btn_trans"
            visible: !view.shed.isFinished && view.shed.hasKorean
            selected: view.shed.showsKorean
            text: Look.text("뜻 보기", "Korean")
            width: 120
            height: 44
            onClicked: view.shed.toggleKorean()
        }
    ]
}
