import QtQuick
import learningtools.controls

/* A small picker in a page's bar: which captions are shown, how the answer is given, how many words are blanks. */
PopupComboBox {
    id: picker

    /* labels by their keys, such as { EN: "영어", KR: "한글" }; or a list of labels that are their own keys */
    required property var options
    /* the key of the one that is shown, if not the first */
    property string option
    /* "btn_typeup", "btn_scriptup", "btn_blankup" or "btn_time" */
    property string picture: "btn_typeup"

    signal picked(key: string)

    function bind() {
        removeAllItem()
        defaultItem = ""
        if (options.length !== undefined) // also a list of C++
            options.forEach(key => addItem(key, key))
        else
            Object.keys(options).forEach(key => addItem(key, options[key]))
        if (option)
            getItem(option)
        DataBind()
    }

    width: 69
    height: 44
    titleButtonMouseUpImage: "images/common/" + picture + "_off.png"
    titleButtonMouseDownImage: "images/common/" + picture + "_on.png"
    titleButtonMouseOverImage: "images/common/" + picture + "_ovr.png"
    titleButtonDisabledImage: "images/common/" + picture + "_dis.png"
    onOptionsChanged: bind()
    onOptionChanged: if (title !== options?.[option]) bind()
    onSelectedItemChange: key => picked(key)
    Component.onCompleted: bind()
}
