import QtQuick
import learningtools.controls
import learningtools.pages.lineup
import learningtools.study

/* A sentence of the paragraph, or its blank with the examples below it. */
Item {
    id: sentence

    required property SentenceEntity modelData
    required property int index
    required property ListeningLineUpPage page
    readonly property bool isOpen: page.isExampleOpen && page.currentIndex === index
    readonly property bool isFilled: modelData.selected >= 0
    readonly property int lineHeight: Math.max(45, label.implicitHeight + 12)

    width: 911
    height: lineHeight + 3 + (isOpen ? examples.height + 11 : 0)

    Rectangle {
        readonly property bool opens: true

        objectName: "blank" + (sentence.index + 1)
        visible: sentence.modelData.isBlank
        radius: 5
        color: "#E1F2E1"
        x: 101
        y: 1
        width: 790
        height: sentence.lineHeight

        TapHandler { onTapped: sentence.page.toggle(sentence.index) }
        HoverHandler { cursorShape: Qt.PointingHandCursor }
    }
    TileButton {
        readonly property bool opens: true

        objectName: "btnClick"
        visible: sentence.modelData.isBlank
        selected: sentence.isOpen
        text: sentence.isFilled ? Look.text("바꾸기", "Edit") : Look.text("고르기", "Pick")
        icon: sentence.isOpen ? "up" : "down"
        iconAtEnd: true
        iconSize: 14
        fontSize: 14
        x: 8
        y: 1 + (sentence.lineHeight - height) / 2
        width: 84
        height: 36 + lip
        onClicked: sentence.page.toggle(sentence.index)
    }
    Rectangle {
        visible: !sentence.modelData.isBlank && !mark.visible
        radius: 6.5
        color: "#C3CFD4"
        x: 100
        y: 10
        width: 13
        height: 27
    }
    QuizMark {
        id: mark

        visible: sentence.modelData.mark
        mark: sentence.modelData.mark
        size: 27
        x: 88
        y: 10
    }
    Label {
        id: label

        text: sentence.modelData.text
        bold: sentence.isFilled
        color: mark.visible ? mark.color : Look.ink
        wrapMode: Text.WordWrap
        x: sentence.modelData.isBlank ? 115 : 123
        y: 1
        width: 768
        height: sentence.lineHeight
    }
    Loader {
        id: examples

        active: sentence.isOpen
        x: 101
        y: sentence.lineHeight + 9
        width: 790
        Component.onCompleted: setSource("LineUpExampleControl.qml", { blank: sentence.modelData, page: sentence.page })
    }
}
