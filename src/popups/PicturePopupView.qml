import QtQuick
import learningtools.controls
import learningtools.popups

Picture {
    required property PicturePopup popup

    file: popup.picture
    opacity: popup.pictureOpacity
    fillMode: Image.PreserveAspectCrop
    clip: true
}
