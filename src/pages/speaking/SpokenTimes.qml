import QtQuick
import learningtools.controls
import learningtools.pages.speaking

/* In the final result of paragraphs, how long both speakers took. */
Column {
    required property speakTimeEntity times

    x: 562
    anchors.verticalCenter: parent?.verticalCenter

    Label {
        text: "학습자 : " + parent.times.studentTimeM + "분 " + parent.times.studentTimeS + "초"
        bold: true
        height: 30
    }
    Label {
        text: "원어민 : " + parent.times.nativeTimeM + "분 " + parent.times.nativeTimeS + "초"
        color: Look.softInk
        height: 30
    }
}
