import QtQuick
import learningtools.controls

/*
    A number between two buttons that step it: where one is in a study ("3/12"), how often, how fast. What the number
    means, and when a button is greyed at an end, is the page's business: a click changes the value and then tells him.
*/
Item {
    id: spin

    property alias maxValue: logic.maxValue
    property alias minValue: logic.minValue
    property alias fluctuationUnit: logic.fluctuationUnit
    property alias isRotation: logic.isRotation
    property alias isProgressStatus: logic.isProgressStatus
    property alias isDisplayTxt: logic.isDisplayTxt
    property alias precision: logic.precision
    property alias title: logic.title
    property alias text: logic.text
    property alias isUsing: logic.isUsing
    property alias displayText: logic.displayText
    property alias decreaseButtonEnable: logic.decreaseButtonEnable
    property alias increaseButtonEnable: logic.increaseButtonEnable
    /* what stands between the buttons, if not the value */
    property string shownText: displayText
    property int decreaseButtonWidth: 35
    property int increaseButtonWidth: 35
    property SpinButtonSkin skin: SpinButtonPreNextSkin { }

    signal decreaseButtonClick()
    signal increaseButtonClick()

    function dataBinding(value: int) { logic.dataBinding(value) }

    implicitWidth: 140
    implicitHeight: 44

    SpinButtonLogic {
        id: logic

        onDecreaseButtonClick: spin.decreaseButtonClick()
        onIncreaseButtonClick: spin.increaseButtonClick()
    }
    Rectangle {
        color: Look.line
        anchors { fill: parent; leftMargin: 8; rightMargin: 8; bottomMargin: 4 }

        Rectangle {
            color: Look.paper
            anchors { fill: parent; topMargin: 1.5; bottomMargin: 1.5 }
        }
    }
    Label {
        text: spin.shownText
        fontSize: 18
        bold: true
        horizontalAlignment: Text.AlignHCenter
        anchors { fill: parent; leftMargin: btnDecrease.width + 4; rightMargin: btnIncrease.width + 4; bottomMargin: 4 }
    }
    ImageButtonExLabel {
        id: btnDecrease

        width: spin.decreaseButtonWidth
        height: parent.height
        enabled: logic.decreaseButtonEnable
        imageUp: spin.skin.decreaseButtonUpImage
        imageDown: spin.skin.decreaseButtonDownImage
        imageOver: spin.skin.decreaseButtonOverImage
        imageDisabled: spin.skin.decreaseButtonDisableImage
        onClicked: logic.decrease()
    }
    ImageButtonExLabel {
        id: btnIncrease

        width: spin.increaseButtonWidth
        height: parent.height
        enabled: logic.increaseButtonEnable
        imageUp: spin.skin.increaseButtonUpImage
        imageDown: spin.skin.increaseButtonDownImage
        imageOver: spin.skin.increaseButtonOverImage
        imageDisabled: spin.skin.increaseButtonDisableImage
        anchors.right: parent.right
        onClicked: logic.increase()
    }
}
