import QtQuick
import learningtools.controls

/*
    A picture that may still be on its way. It appears as soon as its file is whole and takes the file's size unless it
    is given another. Every picture and picture button stands on it.
*/
Image {
    /* as PictureSource names files: "images/common/btn_next_off.png" */
    property alias file: picture.file
    /* how long it appears as soon as its file comes; later it appears at the end of a download */
    property alias waitSeconds: picture.waitSeconds

    source: picture.url

    PictureSource { id: picture }
}
