import QtQuick
import learningtools.controls
import learningtools.study

/*
    Rows one below the other. The list keeps the one that is studied in sight, unless the learner scrolls himself. Where
    there may be hundreds, each is a ListRow.
*/
InitialFadeScrollerSkin {
    id: list

    /* -1 is the beginning */
    property int row: 0
    /* how far the row's upper edge stays from that of the list, as long as all of the row is in sight */
    property int above: 200
    /* the same of their lower edges, instead */
    property int below: 0
    property alias model: rows.model
    property alias delegate: rows.delegate
    property alias spacing: column.spacing
    property alias topPadding: column.topPadding
    property alias bottomPadding: column.bottomPadding

    /* where the rows were told last whether they are near */
    property real toldAt: 0
    readonly property bool isHeld: finger.active || moving || verticalScrollBar.pressed

    function placeOf(row: int): real {
        column.forceLayout()
        const item = rows.itemAt(row)
        const top = item?.y ?? (row < 0 ? 0 : contentHeight)
        const room = Math.max(0, height - (item?.height ?? 0)) // none beside a long row, which is seen from its beginning
        const edge = Math.max(0, Math.min(below > 0 ? room - below : above, room))
        return Math.max(0, Math.min(top - edge, contentHeight - height))
    }
    function scrollTo(place: real) {
        scrolling.to = place
        scrolling.restart()
    }
    function tellRows() {
        toldAt = contentY
        for (let i = 0; i < rows.count; ++i) {
            const item = rows.itemAt(i) as ListRow
            if (item)
                item.isNear = item.y < contentY + 2 * height && item.y + item.height > contentY - height
        }
    }
    function follow() {
        if (!isHeld)
            scrollTo(placeOf(row))
    }

    contentHeight: Math.max(height, column.height)
    horizontalScrollBar.visible: false
    onModelChanged: {
        scrolling.stop()
        contentY = 0
    }
    onRowChanged: afterChange.restart()
    onContentHeightChanged: afterChange.restart()
    onContentYChanged: if (Math.abs(contentY - toldAt) > height / 2) tellRows()
    onHeightChanged: {
        tellRows()
        afterChange.restart()
    }
    onIsHeldChanged: scrolling.stop()
    Component.onCompleted: contentY = placeOf(row)

    PointHandler { id: finger }
    Timer { id: afterChange; interval: 0; onTriggered: list.follow() } // the press that led on is no hold
    NumberAnimation { id: scrolling; target: list; property: "contentY"; duration: 500 }
    Column {
        id: column

        width: list.width
        onPositioningComplete: list.tellRows()

        Repeater {
            id: rows

            onItemRemoved: (_, item) => {
                const row = item as ListRow
                if (row)
                    row.isNear = false // its sentence may go right after it
            }
        }
    }
}
