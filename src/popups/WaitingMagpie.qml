import QtQuick
import learningtools.controls

/* The bird with its white rim, without the waves below it. */
Picture {
    file: "images/common/loading_study_end_01_v2.png"
    sourceClipRect: Qt.rect(60, 0, 120, 120)
    width: 120
    height: 120
}
