pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

Item {
    id: view

    required property WrappedWords words
    property color color: "#4C4C4C"
    /* what stands in a word's place: takes its `index` among the boxes and, as `modelData`, its rectangle */
    property alias box: boxes.delegate
    /* how much of the line is seen: it glides from one step of the reader to the next */
    property real underlined: 0

    signal wordTapped(word: string)

    width: 1
    height: words.height

    FrameAnimation {
        running: view.underlined !== view.words.underlined
        onTriggered: {
            const rest = view.words.underlined - view.underlined
            const speed = view.words.lineSpeed
            view.underlined += speed > 0 ? Math.min(rest, speed * frameTime) : rest
        }
    }
    Repeater {
        model: view.words.lines

        Rectangle {
            required property int index
            required property rect modelData
            readonly property real before: {
                let length = 0
                for (const line of view.words.lines.slice(0, index))
                    length += line.width
                return length
            }

            objectName: "underline"
            x: modelData.x
            y: modelData.y
            width: Math.max(0, Math.min(view.underlined - before, modelData.width))
            height: modelData.height
            color: "#4DFF0000"
        }
    }
    Repeater {
        model: view.words.words

        Label {
            required property int index
            required property var modelData
            /* can be looked up while the dictionary is open */
            readonly property bool isTool: true

            objectName: "word"
            text: modelData.text
            font: view.words.font
            color: index < view.words.colors.length ? view.words.colors[index] : view.color
            x: modelData.place.x
            y: modelData.place.y

            TapHandler { onTapped: view.wordTapped(parent.text) }
        }
    }
    Repeater { id: boxes; model: view.words.boxes }
}
