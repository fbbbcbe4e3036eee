import QtQuick

/* A straight line with round ends. */
Rectangle {
    id: stroke

    required property point from
    required property point to
    property int thickness: 6

    x: from.x - thickness / 2
    y: from.y - thickness / 2
    width: Math.hypot(to.x - from.x, to.y - from.y) + thickness
    height: thickness
    radius: thickness / 2
    antialiasing: true
    transform: Rotation {
        origin { x: stroke.thickness / 2; y: stroke.thickness / 2 }
        angle: Math.atan2(stroke.to.y - stroke.from.y, stroke.to.x - stroke.from.x) * 180 / Math.PI
    }
}
