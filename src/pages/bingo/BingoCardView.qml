import QtQuick
import learningtools.controls
import learningtools.pages.bingo

/* A card with its text, and above them the mark of the play in which it was found. */
Item {
    id: view

    required property VocaBingoButton card
    readonly property bool answers: true

    signal clicked()

    width: 198
    height: 166

    TextMetrics {
        id: measured

        text: view.card.label
        font { family: Look.fontFamily; pixelSize: 36; bold: true }
    }
    ImageButtonExLabel {
        id: wordLabel

        imageUp: "images/ui/LIVCGA/" + view.card.btnWordBg
        text: view.card.label
        fontSize: measured.advanceWidth + 13 > width ? 24 : 36
        y: state === "down" ? 3 : 0
        width: parent.width
        height: parent.height
        onClicked: view.clicked()
    }
    Picture {
        objectName: "correctImg"
        visible: view.card.correctImg
        file: visible ? "images/ui/LIVCGA/" + view.card.correctImg : ""
        y: wordLabel.y
    }
}
