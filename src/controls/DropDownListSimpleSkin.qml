pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Templates as T
import learningtools.controls

/* A list that drops down below the text that was chosen from it. */
T.ComboBox {
    id: list

    implicitWidth: 138
    implicitHeight: 31
    opacity: enabled ? 1 : 0.5
    hoverEnabled: Machine.hasPointer
    font { family: Look.fontFamily; pixelSize: 16 }
    /* a finger needs more than the drawn height */
    containmentMask: QtObject {
        function contains(point: point) : bool {
            const beyond = Math.max(0, 44 - list.height) / 2
            return point.x >= 0 && point.x < list.width && point.y >= -beyond && point.y < list.height + beyond
        }
    }

    FontMetrics {
        id: metrics

        font: list.font
    }

    background: Rectangle {
        radius: Look.tileRadius
        color: Look.paper
        border { width: 2; color: list.popup.visible ? Look.chosenEdge : Look.line }
    }
    contentItem: Label {
        text: list.displayText
        font: list.font
        leftPadding: 12
        rightPadding: list.indicator.width + 4
    }
    indicator: DropDownListOpenButtonSkin {
        shownState: list.pressed || list.popup.visible ? "down" : list.hovered ? "over" : "up"
        width: height
        height: list.height
        anchors.right: parent.right
    }
    delegate: T.ItemDelegate {
        id: row

        required property int index

        text: list.textAt(index)
        width: ListView.view.width
        height: 44
        highlighted: list.highlightedIndex === index
        background: Rectangle {
            radius: Look.tileRadius
            color: row.highlighted || row.down ? Look.chosen : "transparent"
        }
        contentItem: Label {
            text: row.text
            font: list.font
            leftPadding: 12
            rightPadding: 12
        }
    }
    popup: T.Popup {
        y: list.height + 2
        margins: 0
        height: Math.min(contentItem.implicitHeight, 6.5 * 44) + 4
        padding: 2
        /* it lies in the window, not on the scaled stage */
        transformOrigin: T.Popup.TopLeft
        onAboutToShow: {
            scale = list.mapToItem(null, 1, 0).x - list.mapToItem(null, 0, 0).x
            width = list.width
            for (let i = 0; i < list.count; ++i)
                width = Math.max(width, Math.ceil(metrics.advanceWidth(list.textAt(i))) + 30)
        }
        background: Rectangle {
            radius: Look.tileRadius
            color: Look.paper
            border { width: 2; color: Look.line }
        }
        contentItem: ListView {
            // the linter doesn't know the type
            model: list.delegateModel // qmllint disable
            currentIndex: list.highlightedIndex
            implicitHeight: contentHeight
            clip: true
            boundsBehavior: Flickable.StopAtBounds
        }
    }
}
