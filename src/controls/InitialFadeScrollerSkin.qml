import QtQuick
import QtQuick.Templates as T

/* An area that scrolls and shows at first, by two bars that fade, how much of it there is. */
Flickable {
    property alias verticalScrollBar: vertical
    property alias horizontalScrollBar: horizontal

    clip: true
    boundsBehavior: Flickable.StopAtBounds

    T.ScrollBar.vertical: InitialFadeVScrollBar { id: vertical }
    T.ScrollBar.horizontal: InitialFadeHScrollBar {
        id: horizontal

        rightPadding: vertical.width
    }
}
