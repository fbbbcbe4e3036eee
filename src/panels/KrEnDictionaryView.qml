import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property KrEnDictionary panel

    /* what is typed next replaces it */
    function showSearched() {
        txtWord.selectAll()
        txtWord.leave()
    }

    /* whoever opens it again on a tablet wants to see what he found, and no keyboard over it */
    Component.onCompleted: txtWord.focus = Machine.hasPointer || !panel.text

    width: 436
    height: 516
    radius: Look.sheetRadius
    color: PanelLook.ground
    title: Look.text("한영 사전", "Korean to English")
    titleSize: 24
    titleHeight: 60
    icon: "dictionary"

    Item {
        id: grip

        y: -60
        width: 370
        height: 60

        HoverHandler { cursorShape: Qt.PointingHandCursor }
        DragHandler {
            property point start

            target: null
            cursorShape: Qt.PointingHandCursor
            onActiveChanged: start = centroid.position
            /* the window, and the point with it, has moved by the time of the next one */
            onCentroidChanged: {
                if (active)
                    view.panel.dragged(Qt.point(centroid.position.x - start.x, centroid.position.y - start.y))
            }
        }
        Grid {
            columns: 3
            spacing: 5
            anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }

            Repeater {
                model: 6

                Rectangle { color: PanelLook.titleText; opacity: 0.6; radius: 2; width: 4; height: 4 }
            }
        }
    }
    TileButton {
        objectName: "imgClose"
        icon: "cross"
        x: 382
        y: -52
        width: 44
        height: 44
        onClicked: view.panel.CloseKrEnDicitonary()
    }
    LineField {
        id: txtWord

        objectName: "txtWord"
        isWrittenAnew: true
        text: view.panel.text
        x: 13
        y: 12
        width: 305
        onTextEdited: text => view.panel.text = text
        onAccepted: {
            view.panel.search()
            view.showSearched()
        }
    }
    TileButton {
        objectName: "ibeSearch"
        text: Look.text("찾기", "Search")
        fontSize: 16
        x: 326
        y: 12
        width: 97
        height: 44
        onClicked: {
            view.panel.pressSearch()
            view.showSearched()
        }
    }
    Rectangle {
        radius: Look.tileRadius
        color: Look.paper
        x: 13
        y: 68
        width: 410
        height: 328

        KrEnDicSearchList {
            objectName: "searchList"
            visible: view.panel.found.length > 0
            found: view.panel.found
            anchors { fill: parent; leftMargin: 12; topMargin: 6; bottomMargin: 6 }
            onDisplayDetailInfo: index => view.panel.displayDetailWordInfo(index)
        }
        Item {
            visible: view.panel.wordText
            anchors { fill: parent; leftMargin: 20; rightMargin: 20 }

            Label {
                text: view.panel.wordText
                fontSize: 24
                bold: true
                y: 12
                width: parent.width
                height: 40
            }
            Label {
                text: view.panel.meanText
                bold: true
                y: 54
                width: parent.width
                height: 34
            }
            Rectangle { color: Look.line; y: 96; width: parent.width; height: 1 }
            InitialFadeScrollerSkin {
                contentHeight: lblDetailInfo.height
                horizontalScrollBar.visible: false
                y: 104
                width: parent.width
                height: 166

                Label {
                    id: lblDetailInfo

                    objectName: "lblDetailInfo"
                    text: view.panel.detailInfo
                    lineHeight: 1.4
                    wrapMode: Text.WordWrap
                    width: parent.width - 12
                }
            }
            Icon { name: "clock"; size: 18; color: Look.softInk; y: 278 }
            Label {
                text: view.panel.meanText
                fontSize: 13
                color: Look.softInk
                x: 25
                y: 272
                width: parent.width - x
                height: 30
            }
        }
    }
    Rectangle {
        color: PanelLook.title
        radius: view.radius
        y: 408
        width: parent.width
        height: 48

        Rectangle { color: PanelLook.title; width: parent.width; height: 24 }
        Row {
            spacing: 10
            anchors.centerIn: parent

            Icon { name: "pointer"; color: PanelLook.titleText; size: 20; anchors.verticalCenter: parent.verticalCenter }
            Label {
                text: Look.text("우리말로 찾고, 낱말을 두 번 누르세요.", "Search in Korean, then tap a word twice.")
                fontSize: 16
                bold: true
                color: PanelLook.titleText
            }
        }
    }
}
