pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.recording
import learningtools.study

/* The sentences that are done; at the end each with a button that plays its recording. */
FollowingList {
    id: list

    required property RecordingPage recorder
    /* only the Korean texts are seen */
    property bool isComposition: false
    readonly property bool canPlay: recorder.phase === RecordingPage.Finished

    row: !canPlay ? Math.max(0, Math.min(recorder.sentence, recorder.doneCount - 1))
        : recorder.isPlayingAll ? recorder.playing : 0
    above: 0
    topPadding: 15
    bottomPadding: 19 // so that the last three rows stand like the first
    model: recorder.questions
    delegate: Item {
        id: row

        required property int index
        required property string modelData
        readonly property bool isPlaying: index === list.recorder.playing
        readonly property string korean: list.recorder.korean[index] ?? ""

        objectName: "gSentence"
        visible: index < list.recorder.doneCount
        width: list.width
        height: texts.height

        Rectangle {
            visible: !list.canPlay
            width: 16
            height: 16
            radius: 8
            color: "#F0923C"
            x: 27
            y: 9
        }
        Item {
            objectName: "btnPlay"
            visible: list.canPlay
            enabled: !list.recorder.isPlayingAll
            x: 13
            y: -5
            width: Look.touch
            height: Look.touch

            Rectangle {
                width: 26
                height: 26
                radius: 13
                color: row.isPlaying ? Look.chosen : parent.enabled ? Look.frame : Look.off
                anchors.centerIn: parent

                Icon {
                    visible: !row.isPlaying
                    name: "play"
                    color: row.enabled && !list.recorder.isPlayingAll ? Look.paper : Look.offText
                    size: 16
                    anchors.centerIn: parent
                }
                Row {
                    visible: row.isPlaying
                    spacing: 2
                    anchors.centerIn: parent

                    Repeater {
                        model: [6, 12, 6]

                        Rectangle {
                            required property int modelData

                            width: 3
                            height: modelData
                            radius: 1.5
                            color: Look.frame
                            anchors.verticalCenter: parent?.verticalCenter
                        }
                    }
                }
            }
            TapHandler { onTapped: list.recorder.playRecording(row.index) }
            HoverHandler { cursorShape: Qt.PointingHandCursor }
        }
        Column {
            id: texts

            x: 60
            width: parent.width - x - 20

            Label {
                text: row.modelData
                fontSize: list.isComposition ? 22 : 24
                bold: true
                wrapMode: Text.WordWrap
                width: parent.width
                height: Math.max(35, implicitHeight)
            }
            Label {
                text: list.isComposition ? "" : row.korean
                fontSize: 24
                bold: true
                color: "#0090B7"
                wrapMode: Text.WordWrap
                width: parent.width
                height: Math.max(35, implicitHeight)
            }
        }
    }
}
