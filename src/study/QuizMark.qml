import QtQuick
import learningtools.controls

/* How an answer was judged: a ring or a cross, and nothing before. */
Icon {
    /* "O" or "X" */
    required property string mark

    name: mark === "O" ? "ring" : mark ? "cross" : ""
    color: mark === "O" ? Look.right : Look.wrong
}
