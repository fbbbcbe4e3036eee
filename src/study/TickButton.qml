import QtQuick
import learningtools.controls
import learningtools.study

/* A box that is ticked by itself, not with the row around it. It is a button, which is pressed also through a board. */
Item {
    id: button

    property alias isTicked: box.isTicked

    signal clicked()

    implicitWidth: 44
    implicitHeight: 44

    ImageButtonExLabelLogic { id: logic }
    TickBox { id: box; anchors.centerIn: parent }
    TouchArea {
        logic: logic
        anchors.fill: parent
        onTapped: button.clicked()
    }
}
