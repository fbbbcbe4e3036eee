import QtQuick
import learningtools.controls

/* Texts that know how much room they take. */
Column {
    spacing: 16

    Specimen {
        name: "PreviewSizeLabel"

        Repeater {
            model: [13, 20, 21, 32]

            PreviewSizeLabel {
                id: word

                required property int modelData

                text: "우산 umbrella"
                fontSize: modelData

                Rectangle {
                    z: -1
                    color: Look.chosen
                    width: word.expectedWidth
                    height: word.expectedHeight
                }
            }
        }
    }
    Specimen {
        name: "SentenceLabel"

        Repeater {
            model: [130, 170, 400]

            SentenceLabel {
                required property int modelData

                width: modelData
                background: Look.chosen
                text: "Unit 3. 비 오는 날의 노란 우산 <b>이야기</b> 그리고아주긴낱말이하나더있어요"
            }
        }
    }
}
