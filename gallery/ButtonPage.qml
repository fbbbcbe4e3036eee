pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* The picture button in every state, and how its texts fit. Those of the first row can be pressed. */
Column {
    id: page

    component Tile: ImageButtonExLabel {
        required property string picture

        imageUp: picture + "_off.png"
        imageOver: picture + "_ovr.png"
        imageDown: picture + "_on.png"
        imageDisabled: picture + "_dis.png"
    }
    component Tiles: Row {
        id: tiles

        property string shown

        spacing: 16

        Repeater {
            model: ["btn/btn_speak", "btn_back", "btn_next", "btn_decup", "btn_scriptup"]

            Tile {
                required property string modelData

                picture: "images/common/" + modelData
                Component.onCompleted: if (tiles.shown) state = tiles.shown
            }
        }
        Rectangle {
            color: Look.frame
            radius: Look.tileRadius
            width: 116
            height: 52
            anchors.verticalCenter: parent.verticalCenter

            Row {
                spacing: 12
                anchors.centerIn: parent

                Repeater {
                    model: ["icon_dic", "icon_power"]

                    Tile {
                        required property string modelData

                        picture: "images/main/{level}/" + modelData
                        Component.onCompleted: if (tiles.shown) state = tiles.shown
                    }
                }
            }
        }
    }
    /* has no picture of its own, so its text has all of its room */
    component Area: ImageButtonExLabel {
        height: 44

        Rectangle {
            z: -1
            radius: Look.tileRadius
            border { width: 1.5; color: Look.line }
            anchors { fill: parent; leftMargin: -6; rightMargin: -6 }
        }
    }

    spacing: 12

    Specimen { name: "press them"; Tiles { } }
    Specimen { name: "over"; Tiles { shown: "over" } }
    Specimen { name: "down, selected"; Tiles { shown: "selected" } }
    Specimen { name: "disabled"; Tiles { enabled: false } }
    Specimen {
        name: "toggle"

        Tile { picture: "images/common/btn/btn_speak"; toggleEnabled: true }
        Tile { picture: "images/common/btn/btn_speak"; toggleEnabled: true; selected: true }
        ImageButtonExLabel {
            toggleEnabled: true
            imageUp: "images/common/check_box_off.png"
            imageDown: "images/common/check_box_on.png"
            width: 16
            height: 16
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    Specimen {
        name: "texts"

        Repeater {
            model: ["A", "b", "12", "가"]

            ImageButtonExLabel {
                required property string modelData

                imageUp: "images/main/{level}/btn_num_off.png"
                imageOver: "images/main/{level}/btn_num_ovr.png"
                imageDown: "images/main/{level}/btn_num_on.png"
                text: modelData
            }
        }
    }
    Specimen {
        name: "long texts"
        spacing: 28

        Repeater {
            model: [
                "다시 듣기", "스크립트를 한 번 더 들어 보세요", "umbrella, rainbow & <b>boots</b>",
                "스크립트를 한 번 더 듣고 빈칸에 알맞은 낱말을 골라 보세요"
            ]

            Area { required property string modelData; text: modelData; width: 140 }
        }
    }
    Specimen {
        name: "on one line"
        spacing: 28

        Repeater {
            model: ["다시 듣기", "스크립트 다시 듣기", "스크립트를 한 번 더 듣고 골라 보세요"]

            Area { required property string modelData; text: modelData; width: 180; singleLineMode: true }
        }
    }
}
