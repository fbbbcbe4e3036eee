import QtQuick
import learningtools.controls

/*
    What a word means, in lines, as large as its room allows. A line may also end after a comma without a space, and
    within what is longer than any word. With `isEnglish` it is the word itself, which stays on one line.
*/
Label {
    property string word
    property bool isEnglish: false

    text: isEnglish ? word : word.replace(/[,;](?=[^\s\d])|[가-힣]{12}/g, "$&\u200B")
    wrapMode: isEnglish ? Text.NoWrap : Text.WordWrap
    fontSizeMode: Text.Fit
    horizontalAlignment: Text.AlignHCenter
}
