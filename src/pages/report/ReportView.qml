pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.report
import learningtools.study

Item {
    id: view

    required property ReportPage page

    component Head: Label {
        color: Look.softInk
        fontSize: 14
        bold: true
        height: 24
    }

    Item {
        objectName: "gBody"
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Picture { objectName: "img_BackGround"; file: "images/ui/REPORT/bg_report.png" }
        Label { text: Look.text("내 점수", "My Points"); fontSize: 24; bold: true; x: 44; y: 32; height: 32 }
        Head { text: Look.text("학습", "Study"); fontSize: 15; x: 378 - width; y: 38 }
        Head { text: Look.text("다시 풀기", "Again"); fontSize: 15; x: 482 - width; y: 38 }
        InitialFadeScrollerSkin {
            id: gaugeArea

            x: 21
            y: 74
            width: 478
            height: 252
            contentHeight: gauges.height
            horizontalScrollBar.visible: false

            Column {
                id: gauges

                objectName: "vg_KXPoint"

                Repeater {
                    id: groups

                    model: view.page.gauges

                    KXPointGaugeView {
                        required property int index
                        required property KXPointGauge modelData

                        gauge: modelData
                        /* eight fit; of more the next one is seen in part */
                        height: Math.max(30, Math.min(42, gaugeArea.height / groups.count))
                        color: index % 2 === 0 ? "#F5F5F5" : Look.paper
                    }
                }
            }
        }
        KXPointGaugeView {
            gauge: view.page.sum
            isSum: true
            color: "#EDEABB"
            x: 21
            y: 326
            height: 50
        }
        Label {
            text: Look.text("끝까지 한 보너스", "Bonus for finishing")
            fontSize: 18
            bold: true
            x: 37
            y: 376
            height: 50
        }
        Label {
            objectName: "lbl_BonusKXPoint"
            text: view.page.bonusKXPoint > 0 ? "+" + view.page.bonusKXPoint : "0"
            color: "#B04015"
            bold: true
            x: 481 - width
            y: 376
            height: 50
        }
        Rectangle {
            color: Look.tint
            radius: 18
            x: 40
            y: 430
            width: 440
            height: 166

            Picture { objectName: "imgEle"; file: "images/ui/REPORT/resultcaracter.png"; x: 16; y: 20 }
            Label {
                text: Look.text("모두 더하면", "All together")
                color: Look.softInk
                fontSize: 18
                bold: true
                x: 176
                y: 24
            }
            Label {
                id: total

                objectName: "lbl_TotalKXPoint"
                text: view.page.totalKXPoint
                color: Look.frame
                fontSize: 62
                bold: true
                x: 174
                y: 42
            }
            Label {
                text: Look.text("점", "points")
                color: Look.frame
                fontSize: 26
                bold: true
                anchors { left: total.right; leftMargin: 8; baseline: total.baseline; baselineOffset: -5 }
            }
            Label {
                objectName: Look.skin === "ele" ? "grpEleText" : "grpMidText"
                text: Look.text("참 잘했어요! 내일도 만나요.", "Well done! One step further.")
                fontSize: 16
                bold: true
                x: 176
                y: 130
            }
        }

        Label { text: Look.text("우리 반 순위", "Class Ranking"); fontSize: 24; bold: true; x: 540; y: 32; height: 32 }
        Item {
            visible: ranking.count > 0

            Head { text: Look.text("순위", "Rank"); x: 550 - width / 2; y: 76 }
            Head { text: Look.text("빠르기", "Pace"); x: 596 - width / 2; y: 76 }
            Head { text: Look.text("이름", "Name"); x: 634; y: 76 }
            Head { text: Look.text("점수", "Points"); x: 955 - width; y: 76 }
        }
        InitialFadeScrollerSkin {
            id: rankingArea

            x: 517
            y: 104
            width: 457
            height: Math.min(contentHeight, 490 - (late.count > 0 ? 60 + lateArea.height : 0))
            contentHeight: rankingRows.height
            horizontalScrollBar.visible: false

            Column {
                id: rankingRows

                objectName: "vg_kxPointRanking"

                Repeater {
                    id: ranking

                    model: view.page.ranking

                    KXPointGroupView { }
                }
            }
        }
        Label {
            visible: late.count > 0
            text: Look.text("늦게 끝낸 친구", "Finished late")
            fontSize: 18
            bold: true
            x: 540
            height: 60
            anchors.top: rankingArea.bottom
        }
        InitialFadeScrollerSkin {
            id: lateArea

            x: 517
            width: 457
            height: Math.min(contentHeight, 2 * 49)
            contentHeight: lateRows.height
            horizontalScrollBar.visible: false
            anchors { top: rankingArea.bottom; topMargin: 60 }

            Column {
                id: lateRows

                objectName: "vg_lateness"

                Repeater {
                    id: late

                    model: view.page.lateness

                    KXPointGroupView { }
                }
            }
        }
    }
    BottomBar {
        TileButton {
            property bool answers: true

            objectName: "btn_EndStudy"
            kind: "go"
            icon: "check"
            text: Look.text("학습 마치기", "Finish")
            width: 188
            height: 44
            onClicked: view.page.endClicked()
        }
    }
}
