import QtQuick
import learningtools.controls
import learningtools.pages.reading
import learningtools.study

Item {
    id: view

    required property ReadingPage page
    readonly property ReadingSpeedResult speedResult: page.speedResult
    readonly property ReadingReview review: page.review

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

    Book {
        visible: view.page.sentences.length > 0 || view.review
        folder: "images/ui/LRRD"
        title: view.page.title
        picture: view.page.picture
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
