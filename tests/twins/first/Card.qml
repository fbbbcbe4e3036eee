import QtQuick
import learningtools.twins.first

Text {
    required property Rules page

    objectName: "first card"
    text: page.text
}
