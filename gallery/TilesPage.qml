pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* The tiles and icons that wait for no picture. Each row: at rest, under the pointer, down, disabled, pale, and with
   its icon above. */
Column {
    spacing: 16

    Repeater {
        model: [
            { kind: "white", icon: "speaker", text: "소리 설정" },
            { kind: "go", icon: "check", text: "다 됐어요" },
            { kind: "recording", icon: "record", text: "녹음하고 듣기" }
        ]

        Specimen {
            id: row

            required property var modelData

            name: "TileButton, " + modelData.kind

            Repeater {
                model: 6

                TileButton {
                    required property int index

                    kind: row.modelData.kind
                    icon: row.modelData.icon
                    text: row.modelData.text
                    isMarked: index === 1
                    selected: index === 2
                    enabled: index < 3 || index === 5
                    isPale: index === 4
                    iconAbove: index === 5
                    height: iconAbove ? 76 : implicitHeight
                }
            }
        }
    }
    Specimen {
        name: "Icon"

        Repeater {
            model: ["play", "pause", "stop", "record", "speaker", "microphone", "waves", "hint", "check", "cross", "next",
                "again", "repeat", "note", "eye", "headphones", "keyboard"]

            Icon {
                required property string modelData

                name: modelData
                size: 48
            }
        }
    }
}
