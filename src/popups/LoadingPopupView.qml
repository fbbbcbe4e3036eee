import QtQuick
import learningtools.controls
import learningtools.popups

PopupPaper {
    id: view

    required property LoadingPopup popup

    visible: popup.isNewest

    paper { color: Look.slate; border.width: 0; width: loader.width; height: loader.height }

    Loader {
        id: loader

        function show() { setSource(view.popup.loading.view, { loading: view.popup.loading }) }

        Component.onCompleted: show()

        Connections {
            target: view.popup
            function onLoadingChanged() { loader.show() }
        }
    }
}
