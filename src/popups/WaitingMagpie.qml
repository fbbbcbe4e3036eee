import QtQuick
import learningtools.controls

/* The magpie that reads while the learner waits. */
Image {
    source: "magpie-reading-" + Look.skin + ".svg"
    width: 110
    height: 100
}
