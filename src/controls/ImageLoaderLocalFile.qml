import QtQuick
import learningtools.controls

/*
    Hands the first picture that it has loaded to a property of somebody else, who keeps what he has until then. The
    application never reaches it.
*/
BitmapImageLoader {
    id: loader

    required property QtObject target
    required property string propertyName
    property string firstPicture

    function loadImage(path: string) { imagePath = path }

    visible: false
    onStatusChanged: if (status === Image.Ready && !firstPicture) firstPicture = source

    Binding {
        target: loader.target
        property: loader.propertyName
        value: loader.firstPicture
        when: loader.firstPicture
        restoreMode: Binding.RestoreNone
    }
}
