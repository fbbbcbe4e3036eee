import QtQuick
import learningtools.controls

/* Lies over a page and knows where the finger or the pointer was last. What an answer earns rises from there. */
Item {
    id: finger

    property point place
    property alias badge: badge

    signal moved()

    function follow(point: point) {
        place = point
        moved()
    }
    /* as EffectKXPoint.play */
    function play(points: int, wrong = false, markOnly = false) {
        badge.play(place.x, place.y, points, wrong, markOnly)
    }

    HoverHandler {
        /* the point itself also changes when something moves below it */
        readonly property point place: point.scenePosition

        onPlaceChanged: {
            if (hovered)
                finger.follow(point.position)
        }
    }
    PointHandler {
        onPointChanged: {
            if (active)
                finger.follow(point.position)
        }
    }
    EffectKXPoint { id: badge }
}
