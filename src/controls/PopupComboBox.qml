pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/*
    A small picker: its title shows the chosen option and opens the list of all. Add the items first, then set
    `defaultItem` if it isn't to be the first, and call DataBind() last.
*/
PopupComboBoxLogic {
    id: comboBox

    property int buttonWidth: width
    property bool spreadUp: true
    /* whether the title's button can be pressed at all; it shows */
    property bool isEnabled: true
    /* as ImageButtonExLabel.imageUp */
    property alias titleButtonMouseUpImage: titleButton.imageUp
    property alias titleButtonMouseDownImage: titleButton.imageDown
    property alias titleButtonMouseOverImage: titleButton.imageOver
    property alias titleButtonDisabledImage: titleButton.imageDisabled
    readonly property bool isSunk: titleButton.state === "down" || titleButton.state === "selected"
    readonly property bool isUsable: visible && enabled && isEnabled

    implicitWidth: 200
    implicitHeight: 40
    /* the open list lies over what stands beside the picker */
    z: isSpread ? 1 : 0
    onIsSpreadChanged: if (isUsable) titleButton.selected = isSpread // or it would no longer look disabled
    onIsUsableChanged: {
        if (isUsable)
            titleButton.selected = false
        else
            autoCloseList()
    }

    ImageButtonExLabel {
        id: titleButton

        readonly property bool opens: true

        width: comboBox.buttonWidth
        height: comboBox.height
        /* it only takes the presses; its picture is drawn below so that it can be wider */
        opacity: 0
        enabled: comboBox.isEnabled
        toggleEnabled: true
        onClicked: {
            comboBox.pressTitle()
            selected = comboBox.isSpread
        }
    }
    BorderImage {
        source: titleButton.shownPicture.source
        /* the corners, and the arrow at the right */
        border { left: 14; top: 14; right: 24; bottom: 14 }
        anchors.fill: titleButton
    }
    /* the arrow of the picture points up */
    Image {
        readonly property int sunk: comboBox.isSunk ? 3 : 0
        readonly property real stretch: (comboBox.height - 28) / 12

        visible: !comboBox.spreadUp
        source: titleButton.shownPicture.source
        sourceClipRect: Qt.rect(52, 14 + sunk, 14, 8)
        mirrorVertically: true
        width: 14
        height: 8 * stretch
        x: comboBox.buttonWidth - 17
        y: 14 + sunk * stretch
    }
    Label {
        text: comboBox.title
        color: titleButton.state === "disabled" ? Look.offText : Look.ink
        fontSize: 15
        bold: true
        fontSizeMode: Text.Fit
        wrapMode: Text.WordWrap
        horizontalAlignment: Text.AlignHCenter
        /* the button's picture has an arrow at its right */
        width: comboBox.buttonWidth - 25
        height: comboBox.height - 4
        x: 5
        y: comboBox.isSunk ? 3 : 0
    }
    Rectangle {
        id: spreadArea

        /* high enough for a finger */
        readonly property int rowHeight: Math.max(comboBox.height, 44)

        visible: comboBox.isSpread
        width: comboBox.buttonWidth
        height: rowHeight * comboBox.labels.length
        y: comboBox.spreadUp ? -height : comboBox.height
        radius: Look.tileRadius
        color: Look.slate

        Repeater {
            model: comboBox.labels

            Label {
                required property int index
                required property string modelData

                text: modelData
                color: row.state === "up" ? "#FFFFFF" : "#FFE400"
                fontSize: 16
                fontSizeMode: Text.Fit
                wrapMode: Text.WordWrap
                horizontalAlignment: Text.AlignHCenter
                leftPadding: 4
                rightPadding: 4
                width: spreadArea.width
                height: spreadArea.rowHeight
                y: index * height

                ImageButtonExLabelLogic { id: row }
                TouchArea {
                    logic: row
                    anchors.fill: parent
                    onTapped: comboBox.choose(parent.index)
                }
            }
        }
    }
}
