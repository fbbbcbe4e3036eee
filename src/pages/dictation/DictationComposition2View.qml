pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.dictation
import learningtools.study
import learningtools.whiteboard

/* The sentences, with what may cover them: the grammar, the tutor's board, and the breath between the passes. */
FocusScope {
    id: view

    required property DictationComposition2Page page
    property bool isGrammarShown: false
    property bool isZoomed: false

    focus: true

    SentencePageView {
        enabled: !view.isGrammarShown && !view.page.isPassPageShown
        focus: true
        page: view.page
        subTitle: view.page.subTitle
        retryText: view.page.retryText
        ownControls: [
            TileButton {
                objectName: "btnGrammar"
                visible: view.page.grammarPicture
                icon: "book"
                text: Look.text("문법", "Grammar")
                width: 140
                height: 44
                onClicked: view.isGrammarShown = true
            }
        ]
        anchors.fill: parent
    }
    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        BoardView { board: view.page.board }
    }
    Rectangle {
        visible: view.isGrammarShown
        color: Look.paper
        anchors.fill: parent

        GrammarQuizReferPage {
            objectName: "scgGrammarRefer"
            imgPath: view.page.grammarPicture
            isImgExRedCheck: view.isZoomed
            x: 20
            y: 16
            width: parent.width - 40
            height: 600
        }
        BottomBar {
            leftButtons: [
                TileButton {
                    readonly property bool opens: true

                    objectName: view.isZoomed ? "btnReduce" : "btnExtend"
                    icon: view.isZoomed ? "zoomOut" : "zoomIn"
                    width: 44
                    height: 44
                    onClicked: view.isZoomed = !view.isZoomed
                }
            ]

            TileButton {
                objectName: "btnComposition"
                kind: "go"
                icon: "pen"
                text: Look.text("작문하기", "Write")
                width: 174
                height: 44
                onClicked: view.isGrammarShown = false
            }
        }
    }
    Repeater {
        model: view.page.isPassPageShown ? 1 : 0

        PassPageView {
            page: view.page
            anchors.fill: parent
        }
    }
}
