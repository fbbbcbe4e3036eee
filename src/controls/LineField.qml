import QtQuick
import learningtools.controls

/* A line to type into. */
FocusScope {
    id: field

    property alias text: input.text
    /* with the syllable that is still being composed */
    property alias shownText: input.displayText
    property alias fontSize: input.font.pixelSize
    property alias validator: input.validator
    /* says what belongs here while nothing does */
    property alias placeholder: placeholder.text
    /* every letter counts: nothing is pasted, and a soft keyboard suggests and corrects nothing */
    property bool isJudged: false
    property bool isEnglish: false
    /* on tablets, whoever comes back to it writes it anew */
    property bool isWrittenAnew: false
    /* where Tab leads */
    property Item nextField

    signal textEdited(text: string)
    signal accepted()

    function selectAll() { input.selectAll() }
    /* a tablet's keyboard goes, and covers nothing of what was asked for */
    function leave() {
        if (!Machine.hasPointer)
            focus = false
    }

    implicitHeight: 44
    onActiveFocusChanged: finger.hasCome = activeFocus

    Rectangle {
        radius: Look.tileRadius
        color: field.enabled ? Look.paper : Look.off
        border { width: input.activeFocus ? 2.5 : Look.outline; color: input.activeFocus ? Look.go : Look.line }
        anchors.fill: parent

        Label {
            id: placeholder

            visible: input.length === 0 && !input.inputMethodComposing
            color: Look.softInk
            fontSize: field.fontSize
            anchors { fill: parent; leftMargin: 16; rightMargin: 12 }
        }
        TextInput {
            id: input

            /* as in TextAreaTransparentBgSkin; the next field stays in reach */
            readonly property int roomBelow: field.nextField ? 80 : 16

            clip: true
            focus: true
            color: Look.ink
            selectByMouse: Machine.hasPointer // a finger slides as it touches
            font { family: Look.fontFamily; pixelSize: 18 }
            inputMethodHints: (field.isJudged ? Qt.ImhNoPredictiveText | Qt.ImhNoAutoUppercase : Qt.ImhNone)
                | (field.isEnglish ? Qt.ImhPreferLatin : Qt.ImhNone)
            verticalAlignment: TextInput.AlignVCenter
            anchors { fill: parent; leftMargin: 12; rightMargin: 12 }
            /* some input methods hand a key only to what has the focus */
            KeyNavigation.tab: field.nextField
            Keys.onPressed: event => event.accepted = field.isJudged
                && ((event.modifiers & Qt.ControlModifier) !== 0 || event.matches(StandardKey.Paste) || event.isAutoRepeat
                    && (event.key === Qt.Key_Return || event.key === Qt.Key_Enter)) // one press asks once
            onTextEdited: {
                finger.hasCome = false // who is writing hasn't come back
                field.textEdited(text)
            }
            onAccepted: field.accepted()

            EnglishOnly { field: input; isOn: field.isEnglish }
            MouseArea { // would paste on some desktops
                acceptedButtons: field.isJudged ? Qt.MiddleButton : Qt.NoButton
                anchors.fill: parent
            }
        }
    }
    Item {
        anchors.fill: parent

        PointHandler {
            id: finger

            property bool hasCome: false

            /* with the cursor in front, or a Korean keyboard would go on with the last syllable */
            function selectAll() {
                if (hasCome)
                    input.select(input.length, 0)
                hasCome = false
            }

            enabled: field.isWrittenAnew && !Machine.hasPointer
            /* which places the cursor as it is lifted */
            onActiveChanged: if (!active) Qt.callLater(selectAll) // qmllint disable
        }
    }
}
