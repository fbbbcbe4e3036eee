pragma ComponentBehavior: Bound

import QtQuick

/* Plays ready-made effects on items. Several run side by side, and each tells of its end. */
Item {
    id: player

    /* the last one that was started */
    property Animation current: null

    signal zoomEnd()
    signal flipEnd()
    signal postItEvent()

    function zoomPlay(target: Item) { play(zoom, { target: target, from: 0.5, to: 1, duration: 300 }, zoomEnd) }
    function zoomReversePlay(target: Item) { play(zoom, { target: target, from: 1, to: 0.5, duration: 50 }) }
    function flipPlay(target: Item) { play(flip, { card: target }, flipEnd) }
    function wordReplay(target: Item) { play(blink, { target: target }) }
    function postIt(target: Item) { play(peel, { note: target }, postItEvent) }
    function effectStop() {
        current?.stop()
        current = null
    }

    function play(effect: Component, properties: var, ended = null) {
        const animation = effect.createObject(player, properties) as Animation
        animation.finished.connect(() => {
            if (player.current === animation)
                player.current = null
            if (ended)
                ended()
        })
        animation.stopped.connect(() => animation.destroy())
        current = animation
        animation.start()
    }

    Component {
        id: zoom

        NumberAnimation { property: "scale" }
    }
    Component {
        id: flip

        NumberAnimation {
            id: flipping

            required property var card // an Item, whose list of transforms qmllint takes for read-only
            readonly property Rotation turn: Rotation {
                property real way: 0

                angle: (way + 90) % 180 - 90 // the back reads like the front, not mirrored
                axis { x: 0; y: 1; z: 0 }
                origin { x: flipping.card.width / 2; y: flipping.card.height / 2 }
            }

            target: turn
            property: "way"
            from: 0
            to: 360
            duration: 700
            onStarted: card.transform = [turn]
        }
    }
    Component {
        id: blink

        SequentialAnimation {
            id: blinking

            required property Item target

            loops: 3

            NumberAnimation { target: blinking.target; property: "opacity"; from: 1; to: 0; duration: 600 }
            NumberAnimation { target: blinking.target; property: "opacity"; from: 0; to: 1; duration: 600 }
        }
    }
    Component {
        id: peel

        SequentialAnimation {
            id: peeling

            required property var note // as above
            readonly property Rotation turn: Rotation {
                axis { x: 0; y: 1; z: 0 }
                origin.x: peeling.note.width / 2
            }

            onStarted: note.transform = [turn]

            NumberAnimation { target: peeling.turn; property: "angle"; from: 0; to: 180; duration: 700 }
            NumberAnimation { target: peeling.note; property: "opacity"; from: 1; to: 0; duration: 1000 }
        }
    }
}
