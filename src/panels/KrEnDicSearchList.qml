pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Korean meanings and their English words. One that is tapped twice is chosen. */
InitialFadeScrollerSkin {
    id: list

    required property var found
    /* the one that was tapped last: a child's two taps may lie far apart */
    property int tappedRow: -1

    signal displayDetailInfo(index: int)

    contentHeight: rows.height
    horizontalScrollBar.visible: false
    onFoundChanged: {
        contentY = 0
        tappedRow = -1
    }

    Column {
        id: rows

        Repeater {
            model: list.found

            Item {
                id: row

                required property var modelData
                required property int index
                /* the first one shows that there is something to choose */
                property bool isRed: index === 0

                objectName: "hgItem" + (index + 1)
                width: 386
                height: 35

                HoverHandler {
                    cursorShape: Qt.PointingHandCursor
                    onHoveredChanged: row.isRed = hovered
                }
                TapHandler {
                    onTapped: {
                        if (list.tappedRow === row.index)
                            list.displayDetailInfo(row.index)
                        list.tappedRow = row.index
                    }
                }
                Rectangle {
                    visible: row.index > 0
                    color: Look.line
                    width: parent.width
                    height: 1
                }
                Repeater {
                    model: [row.modelData.meaning, row.modelData.word]

                    Label {
                        required property string modelData
                        required property int index

                        text: " " + modelData
                        fontSize: 25
                        color: row.isRed ? "red" : "black"
                        x: index * 193
                        width: 193
                        height: 35
                    }
                }
            }
        }
    }
}
