import QtQuick
import QtQuick.Templates as T
import learningtools.controls

/*
    A slider whose track is filled up to the thumb. `moved` is raised only when the learner moves it, `valueChanged` also
    when the program does.
*/
T.Slider {
    id: slider

    readonly property int percentValue: to === from ? 0 : Math.trunc(value * 100 / (to - from))
    property alias imageSliderThumbPath: thumb.imagePath
    property alias imageSliderThumb: thumb.imageSource
    property alias track: track

    from: 0
    to: 100
    implicitWidth: 230
    implicitHeight: 44
    background: track
    handle: thumb

    HSliderExtentionTrackSkin {
        id: track

        percent: slider.percentValue
        width: slider.width - thumb.width + height
        x: (slider.width - width) / 2
        y: (slider.height - height) / 2
    }
    HSliderExtentionThumbButton {
        id: thumb

        tip: slider.pressed ? Math.round(slider.value) : ""
        x: slider.visualPosition * (slider.width - width)
        y: (slider.height - height) / 2
    }
}
