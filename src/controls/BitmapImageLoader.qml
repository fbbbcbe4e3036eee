import QtQuick
import learningtools.controls

/*
    Holds a picture for whoever shows or cuts it, and loads it at once, shown or not. A picture stays until the next one
    is there; an empty path, or the same again, changes nothing.
*/
Image {
    id: loader

    /* as Picture.file */
    property alias imagePath: picture.file
    /* any other picture in its place */
    property alias imageSource: picture.url

    function loadeSource(source: url) { picture.url = source }

    source: picture.url
    onStatusChanged: if (status === Image.Error) picture.logFailure()

    PictureSource {
        id: picture

        keepsLast: true
    }
}
