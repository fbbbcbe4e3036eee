import QtQuick
import QtQuick.Window
import learningtools.controls
import learningtools.panels
import learningtools.popups
import learningtools.shell
import learningtools.study

Window {
    id: window

    required property KXLearningToolsMobile shell

    title: "학습툴"
    width: Screen.width
    height: Screen.height
    visible: true
    visibility: Window.FullScreen
    color: Look.paper
    onVisibilityChanged: {
        if (visibility === Window.Windowed)
            visibility = Window.FullScreen
    }
    // when the desktop's scale changes, the toolkit doesn't tell what is in the window, or tells it a size of before
    onAfterAnimating: {
        contentItem.width = width
        contentItem.height = height
    }
    Screen.onWidthChanged: update()
    Screen.onHeightChanged: update()
    onClosing: close => {
        close.accepted = false
        shell.closeApplication()
    }

    Stage {
        id: stage

        learningArea: window.shell.panels.pageArea
        isDarkAround: window.shell.panels.isPageAlone
        anchors.fill: parent

        Loader {
            readonly property IntroMainPage intro: window.shell.intro

            anchors.fill: parent
            onIntroChanged: setSource(intro ? "IntroMainPageView.qml" : "", { intro: intro })
        }
        Loader {
            readonly property bool isLearning: window.shell.isLearning

            anchors.fill: parent
            onIsLearningChanged: setSource("StudyView.qml", { shell: window.shell })
        }
        SpeakLoadingView {
            loading: window.shell.startLoading
            anchors.fill: parent
        }
        focus: true
        Keys.onBackPressed: window.shell.closeApplication()
    }
}
