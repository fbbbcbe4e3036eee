import QtQuick
import learningtools.controls

/* Hands the first picture that it has loaded to a property of somebody else, who keeps what he has until then. */
BitmapImageLoader {
    required property QtObject target
    required property string propertyName

    function loadImage(path: string) { imagePath = path }

    visible: false
    onStatusChanged: {
        if (status !== Image.Ready || !target)
            return
        target[propertyName] = source
        target = null
    }
}
