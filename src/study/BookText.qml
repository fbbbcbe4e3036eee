import QtQuick

/* Where the text stands in the book: on its right page, or on both when there is no picture. */
Item {
    property bool hasPicture: false
    readonly property int pictureWidth: hasPicture ? 316 : 0

    x: (parent.width - 995) / 2 + 64 + pictureWidth
    y: 16
    width: 897 - pictureWidth
    height: 584
}
