import QtQuick
import learningtools.twins.second

Text {
    required property Rules page

    objectName: "second card"
    text: page.text
}
