import QtQuick
import learningtools.controls
import learningtools.pages.wordcheckup
import learningtools.study

/* The words that the learner knew, some of which he may choose, beside those that he is to study in any case. */
FadeDisplay {
    id: view

    required property WordSelection selection

    width: 995
    height: 632
    Component.onCompleted: fadeMoveStart(view)

    HintBar {
        text: view.selection.missingCount > 0
            ? Look.text("공부할 단어를 %1개 더 골라서 체크하세요.", "Tick %1 more to study.").arg(view.selection.missingCount)
            : view.selection.passWord.length === 0
            ? Look.text("이 단어들을 공부해요. 다음 학습을 누르세요.", "These are your words to study. Press Next.")
            : Look.text("더 공부하고 싶은 단어가 있으면 체크하고, 다음 학습을 누르세요.", "Tick what else you want to study, then press Next.")
        x: 24
        y: 32
    }
    WordSheet {
        objectName: "vgCorrectList"
        title: Look.text("아는 단어", "Words you know")
        emptyText: Look.text("아직 없어요. 이제부터 하나씩 배워요!", "None yet. You will learn them one by one!")
        words: view.selection.passWord
        hasBoxes: true
        ticked: view.selection.userSelect
        x: 24
        y: 100
        onTapped: word => view.selection.toggle(word)
    }
    WordSheet {
        objectName: "vgWrongList"
        title: Look.text("더 공부할 단어", "Words to study")
        emptyText: Look.text("모두 맞혔어요!", "You knew them all!")
        words: view.selection.failWord
        x: 511
        y: 100
    }
}
