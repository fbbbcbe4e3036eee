import QtQuick
import learningtools.controls

/* How well something was said: up to three stars, which lie on gold for the best, and what that is called. */
Row {
    id: mark

    /* from 0 to 4; -1 shows nothing */
    property int level: -1
    property int size: 23
    property alias hasText: text.visible
    property alias text: text.text
    property alias color: text.color

    function star(index: int): string {
        const shape = "M0 -8.6l2.7 5.5 6 .9-4.3 4.2 1 6-5.4-2.8-5.4 2.8 1-6-4.3-4.2 6-.9Z"
        const fill = level === 4 ? "%23FFFFFF" : index < level ? "%23FFC83D' stroke='%23E39A10"
            : "%23FFFFFF' fill-opacity='0.25' stroke='%23B9CDD1"
        return "<path transform='translate(" + (13 + 22 * index) + " 11.5)' d='" + shape + "' fill='" + fill
            + "' stroke-width='1.4' stroke-linejoin='round'/>"
    }

    visible: level >= 0
    spacing: size * 0.6

    Icon { // with a shape of its own
        source: "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 70 23'>"
            + (mark.level === 4 ? "<rect width='70' height='23' rx='11.5' fill='%23FFC83D'/>" : "")
            + mark.star(0) + mark.star(1) + mark.star(2) + "</svg>"
        size: Math.round(mark.size * 70 / 23)
        height: mark.size
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: text

        visible: false
        text: [Look.text("더 연습해요", "Try Harder"), Look.text("조금만 더", "Not Bad"), Look.text("좋아요", "Good"),
            Look.text("잘했어요", "Very Good"), Look.text("최고예요", "Wonderful")][mark.level] ?? ""
        fontSize: Math.round(mark.size * 1.1)
        bold: true
        anchors.verticalCenter: parent.verticalCenter
    }
}
