pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

/* The examples of a question with its picture: a column of texts, below the picture or beside it, or pairs of pictures. */
Item {
    id: view

    required property QuizQuestion question
    /* a press on the text or the picture counts, too */
    property bool isRowPressed: false
    /* between a number and its text or picture */
    property int gap: 16
    /* what they lie on */
    property color paper: Look.paper
    /* of a picture above them */
    property int mostHeight: 300
    readonly property bool hasPicture: picture.status === Image.Ready

    implicitHeight: Math.max(hasPicture ? picture.height : 0, grid.y + grid.height)

    Picture {
        id: picture

        readonly property size most: view.question.isPictureAbove ? Qt.size(500, view.mostHeight) : Qt.size(300, 500)

        file: view.question.picture
        visible: view.hasPicture
        fillMode: Image.PreserveAspectFit
        width: Math.min(implicitWidth, most.width, implicitWidth * most.height / Math.max(1, implicitHeight))
        height: width * implicitHeight / Math.max(1, implicitWidth)

        PaperCorners { border.color: view.paper }
    }
    Grid {
        id: grid

        readonly property bool isBeside: view.hasPicture && !view.question.isPictureAbove

        columns: view.question.hasPictures ? 2 : 1
        columnSpacing: 40
        rowSpacing: 20
        x: isBeside ? picture.width + 40 : 0
        y: isBeside ? Math.max(0, (picture.height - height) / 2) : view.hasPicture ? picture.height + 30 : 0

        Repeater {
            model: view.question.examples

            Item {
                id: row

                required property int index
                required property QuizExample modelData

                opacity: modelData.isDimmed ? 0.2 : 1
                width: view.question.hasPictures ? 244 + view.gap : view.width - grid.x
                height: view.question.hasPictures ? 200 : Math.max(44, text.height)

                TileButton {
                    objectName: "btn" + view.question.number + row.modelData.label
                    text: row.modelData.label
                    fontSize: 20
                    selected: row.modelData.isChosen
                    width: 44
                    height: 44
                    onClicked: view.question.choose(row.index)
                }
                Icon {
                    name: row.modelData.isSolution ? "check" : ""
                    color: Look.right
                    size: 64
                    x: -10
                    y: -10
                }
                Label {
                    id: text

                    text: view.question.hasPictures ? "" : row.modelData.text
                    fontSize: 24
                    bold: row.modelData.isSolution
                    color: row.modelData.isSolution ? Look.right : Look.ink
                    wrapMode: Text.Wrap
                    x: 44 + view.gap
                    width: parent.width - x
                    topPadding: lineCount === 1 ? (44 - contentHeight) / 2 : 6
                }
                Picture {
                    file: row.modelData.picture
                    asynchronous: true
                    fillMode: Image.PreserveAspectFit
                    horizontalAlignment: Image.AlignLeft
                    verticalAlignment: Image.AlignTop
                    sourceSize { width: 400; height: 400 }
                    x: 44 + view.gap
                    width: 200
                    height: 200
                }
                TapHandler {
                    enabled: view.isRowPressed
                    margin: -1
                    onTapped: view.question.choose(row.index)
                }
            }
        }
    }
}
