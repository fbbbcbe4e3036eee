import QtQuick
import learningtools.twins.second

FocusScope {
    required property Rules page
    property string text: page.text

    objectName: "second card"
}
