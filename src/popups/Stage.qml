pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.popups

/*
    The screen of 1280 × 752 units, as large as the window lets it be, with the open pop-ups on top. Whatever the learner
    sees stands on it.
*/
Item {
    id: stage

    default property alias content: screen.data
    /* where the study page stands, in the stage's units */
    property rect learningArea: Qt.rect(0, 0, 1280, 752)
    /* for a film that takes all of it */
    property bool isDarkAround: false
    /* how far the screen is to rise, lest a keyboard on it cover the line that is typed and what belongs below it */
    readonly property real neededRise: {
        const keyboard = Qt.inputMethod.keyboardRectangle
        const field = Window.activeFocusItem
        Qt.inputMethod.cursorRectangle // tells also that the field has moved
        if (!Qt.inputMethod.visible || !field?.cursorRectangle)
            return 0
        // Android counts the pixels of the screen, and some keyboards don't tell their size
        const pixels = Qt.platform.os === "android" ? Screen.devicePixelRatio : 1
        const top = (height - above - (keyboard.height / pixels || height / 2)) / layers.scale
        const line = layers.mapFromItem(field, field.cursorRectangle)
        return Math.max(0, Math.min(line.y + line.height + (field.roomBelow ?? 16), layers.height) - top)
    }
    property real rise

    /* nothing moves away below a finger */
    Binding on rise { when: !layers.isTouched; value: stage.neededRise; restoreMode: Binding.RestoreNone }
    Behavior on rise { NumberAnimation { duration: 200 } }

    /* What the screen ends with goes on to the edges of a window of another shape. */
    component Edge: ShaderEffectSource {
        id: edge

        /* what of the screen it goes on with */
        property rect end
        /* Without a graphics card the toolkit multiplies a source's left and lower edge by the desktop's scale. It doesn't
           tell when that changes, but then the stage has another size. */
        readonly property real factor:
            GraphicsInfo.api === GraphicsInfo.Software && stage.width > 0 ? Screen.devicePixelRatio : 1
        property bool isLate: true

        sourceItem: layers
        sourceRect: Qt.rect(end.x / factor, (end.y + end.height) / factor - end.height, end.width, end.height)
        smooth: false
        /* without a card what lies below it would be left out, also in a pixel that it only partly fills */
        opacity: factor === 1 ? 1 : 0.999
        visible: Math.min(width, height) > 1.01 && !stage.isDarkAround

        /* without a graphics card it shows what was there a frame ago */
        Connections {
            target: edge.visible && edge.GraphicsInfo.api === GraphicsInfo.Software ? edge.Window.window : null
            function onFrameSwapped() {
                if (edge.isLate)
                    edge.scheduleUpdate()
                edge.isLate = !edge.isLate
            }
        }
    }
    readonly property real besides: (width - layers.width * layers.scale) / 2
    readonly property real above: (height - layers.height * layers.scale) / 2

    Rectangle {
        color: stage.isDarkAround ? Look.slate : "transparent" // that of the level, which is known by then
        anchors.fill: parent
    }
    HandedKeys { window: stage.Window.window }
    PressLayers {
        id: layers

        width: 1280
        height: 752
        // not by an anchor, which would round them where the window's size is odd
        x: (stage.width - width) / 2
        y: (stage.height - height) / 2 - stage.rise * scale
        scale: Math.min(stage.width / width, stage.height / height)

        PressLayer { id: screen; anchors.fill: parent }
        Repeater {
            model: PopupLayer

            PressLayer {
                id: layer

                required popup

                anchors.fill: parent
                Component.onCompleted: layers.layerAdded(layer)

                Loader {
                    readonly property rect area:
                        layer.popup.owner === Popup.LearningArea ? stage.learningArea : Qt.rect(0, 0, 1280, 752)

                    /* the view goes before its pop-up */
                    active: layer.popup.isOpen
                    focus: true
                    x: area.x
                    y: area.y
                    width: area.width
                    height: area.height
                    Component.onCompleted: setSource(layer.popup.view, { popup: layer.popup })
                }
            }
        }
    }

    /* They lie over the screen's last unit, or the window would show where both meet in the middle of a pixel. */
    Item {
        y: -stage.rise * layers.scale
        width: stage.width
        height: stage.height

        Edge { end: Qt.rect(0, 0, 1, 752); width: stage.besides + 1; height: stage.height }
        Edge {
            end: Qt.rect(1279, 0, 1, 752)
            x: stage.width - width
            width: stage.besides + 1
            height: stage.height
        }
        Edge { end: Qt.rect(0, 0, 1280, 1); width: stage.width; height: stage.above + 1 }
        Edge {
            end: Qt.rect(0, 751, 1280, 1)
            y: stage.height - height
            width: stage.width
            height: stage.above + 1
        }
    }
}
