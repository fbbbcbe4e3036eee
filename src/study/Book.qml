import QtQuick
import learningtools.controls

/* An open book with the text's title and picture on its left page. `BookText` is where its sentences stand. */
Item {
    id: book

    /* that has the pictures of the book itself */
    required property string folder
    property alias title: title.text
    /* its address; empty without one */
    property alias picture: picture.source
    readonly property bool hasPicture: String(picture.source) !== ""

    width: 995
    height: 632
    anchors.horizontalCenter: parent?.horizontalCenter

    Shadow { paper: cover; depth: 7 }
    Rectangle {
        id: cover

        x: 20
        y: 16
        width: 955
        height: 600
        radius: 20
        color: "#C98A4B"

        Picture { file: book.folder + "/book_page" + (book.hasPicture ? ".png" : "_nonImage.png") }
    }
    Label {
        id: title

        visible: book.hasPicture
        z: 1 // or the rim of the picture would cover its third line
        fontSize: 22
        bold: true
        color: "#4C4C4C"
        wrapMode: Text.WordWrap
        horizontalAlignment: Text.AlignHCenter
        x: 52
        y: 29
        width: 296
        height: 52
    }
    Image {
        id: picture

        fillMode: Image.PreserveAspectFit
        x: 52
        y: title.text ? 82 : 65
        width: 296
        height: 500

        PaperCorners { corner: 12; border.color: Look.bookPage }
    }
}
