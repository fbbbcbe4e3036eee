import QtQuick
import learningtools.controls
import learningtools.pages.translation
import learningtools.study

/* Its upper page asks, the lower one keeps the sentences that are done. */
Sheet {
    id: notebook

    default property alias question: upper.data
    required property SentencePage page
    /* between the two pages */
    property real fold: 444
    /* takes a sentence as `modelData` */
    property alias delegate: done.delegate
    property alias spacing: done.spacing

    x: 20
    y: 16
    width: 955
    height: 600
    color: Look.mist

    Rectangle {
        color: Look.paper
        radius: Look.sheetRadius - Look.outline
        x: Look.outline
        y: Look.outline
        width: parent.width - 2 * x
        height: notebook.fold - y

        Rectangle { // straight at the fold
            color: parent.color
            y: parent.height - height
            width: parent.width
            height: parent.radius
        }
    }
    Rectangle {
        color: Look.line
        y: notebook.fold - height / 2
        width: parent.width
        height: Look.outline
    }
    FollowingList {
        id: done

        objectName: "done"
        row: Math.max(0, notebook.page.sentence - 1)
        below: 18
        model: notebook.page.sentences
        x: 28
        y: notebook.fold + 26
        width: parent.width - 40
        height: parent.height - y - 8
    }
    NotebookRings { edge: notebook.fold; isFold: true }
    Item { id: upper; width: parent.width; height: notebook.fold }
}
