import QtQuick
import learningtools.controls
import learningtools.pages.reading

Item {
    id: view

    required property ReadingPage page
    readonly property ReadingSpeedResult speedResult: page.speedResult
    readonly property ReadingReview review: page.review
    readonly property bool hasPicture: page.picture !== ""

    onSpeedResultChanged: {
        if (speedResult)
            card.setSource("ReadingSpeedResultView.qml", { result: speedResult })
        else
            card.source = ""
    }
    onReviewChanged: {
        if (review)
            reviewed.setSource("ReviewView.qml", { page: page, review: review })
        else
            reviewed.source = ""
    }

    Item {
        visible: view.page.sentences.length > 0 || view.review
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Shadow { paper: cover; depth: 7 }
        Rectangle {
            id: cover

            x: 20
            y: 16
            width: 955
            height: 600
            radius: 20
            color: "#C98A4B"

            Picture { file: "images/ui/LRRD/book_page" + (view.hasPicture ? ".png" : "_nonImage.png") }
        }
        Label {
            visible: view.hasPicture
            text: view.page.title
            fontSize: 22
            bold: true
            color: "#4C4C4C"
            horizontalAlignment: Text.AlignHCenter
            x: 52
            y: 36
            width: 296
            height: 38
        }
        Image {
            source: view.page.picture
            x: 52
            y: 82
            width: 296
            height: 500

            Rectangle { // round corners
                color: "transparent"
                radius: 18
                border { width: 6; color: Look.bookPage }
                anchors { fill: parent; margins: -6 }
            }
        }
    }
    ReadAlongView {
        visible: !view.review
        enabled: !view.speedResult
        page: view.page
        anchors.fill: parent
    }
    Loader {
        id: reviewed

        anchors.fill: parent
    }
    Loader {
        id: card

        anchors.fill: parent
    }
}
