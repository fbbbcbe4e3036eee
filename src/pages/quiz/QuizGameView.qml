import QtQuick
import learningtools.pages.quiz

FocusScope {
    id: view

    required property QuizGamePage page

    focus: true

    Loader {
        source: view.page.module
        focus: true
        anchors.fill: parent
        onLoaded: view.page.handleApplicationComplete(item)
        onStatusChanged: if (status === Loader.Error) view.page.handleLoadError()
    }
}
