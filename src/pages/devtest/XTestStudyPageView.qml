pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.devtest
import learningtools.popups
import learningtools.study
import learningtools.whiteboard

Item {
    id: view

    required property XTestStudyPageGroup page

    component Tile: TileButton {
        width: 150
        height: 52
    }
    component PointsTile: Tile {
        id: tile

        required property EffectKXPoint badge
        required property int points

        objectName: "btnPoints"
        text: (points > 0 ? "+" : "") + points
        onClicked: {
            const middle = mapToItem(realBody, width / 2, 0)
            badge.play(middle.x, middle.y, points)
        }
    }

    Item {
        id: realBody

        visible: !view.page.report
        width: 995
        height: 632
        scale: view.page.bodyScale
        transformOrigin: Item.Top
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            x: 24
            y: 16
            width: 410
            height: 600

            SheetHead { text: "학습 기록" }
            Label { objectName: "lblStatus"; text: view.page.status; fontSize: 32; bold: true; x: 20; y: 68 }
            Label {
                objectName: "lblKXPoint"
                text: view.page.kxPoint
                color: Look.frame
                fontSize: 32
                bold: true
                anchors { right: parent.right; rightMargin: 20 }
                y: 68
            }
            TextAreaTransparentBgSkin {
                id: txtLearnIndex

                objectName: "txtLearnIndex"
                prompt: "문제 번호"
                borderVisible: true
                font.pixelSize: 18
                verticalAlign: TextEdit.AlignVCenter
                paddingLeft: 12
                x: 20
                y: 124
                width: 204
                height: 52
            }
            Tile {
                objectName: "btnRetrySave"
                text: "다시 저장"
                x: 240
                y: 124
                onClicked: view.page.retrySave(txtLearnIndex.text)
            }
            Column {
                x: 20
                y: 192

                Repeater {
                    model: ["lblSentenceCount", "lblWordCount", "lblMp3Path", "lblImagePath", "lblWordMp3"]

                    Label {
                        required property int index
                        required property string modelData

                        objectName: modelData
                        text: view.page.contents[index] ?? ""
                        elide: Text.ElideLeft
                        fontSize: 16
                        width: 370
                        height: 32
                    }
                }
            }
            RoundGroup {
                id: rg_Sample

                x: 20
                y: 368
                width: 370
                height: 212
                Component.onCompleted: pieces.imgLoader(() => rg_Sample.roundPainter = pieces)

                RoundRectangleImgPainter {
                    id: pieces

                    readonly property string name: "images/ui/DEVTEST/sb_blue_"

                    tlImg: name + "tl.png"
                    ttImg: name + "tc.png"
                    trImg: name + "tr.png"
                    rtImg: name + "mr.png"
                    brImg: name + "br.png"
                    btImg: name + "bc.png"
                    blImg: name + "bl.png"
                    ltImg: name + "ml.png"
                }
                TextAreaTransparentBgSkin {
                    id: taInfomation

                    objectName: "taInfomation"
                    prompt: "알림을 열면 지워집니다."
                    font.pixelSize: 18
                    anchors { fill: parent; margins: 16 }
                }
            }
        }
        Sheet {
            x: 458
            y: 16
            width: 514
            height: 600

            SheetHead { text: "함께 쓰는 것" }
        }
        Grid {
            columns: 3
            columnSpacing: 16
            rowSpacing: 12
            x: 474
            y: 77

            Tile {
                objectName: "btnDirection"
                text: "안내"
                onClicked: {
                    taInfomation.text = ""
                    view.page.showDirection()
                }
            }
            Tile {
                objectName: "btnWarning"
                text: "경고"
                onClicked: {
                    taInfomation.text = ""
                    view.page.showWarning()
                }
            }
            Tile {
                objectName: "btnInfomation"
                text: "알림"
                onClicked: {
                    taInfomation.text = ""
                    view.page.showInfomation()
                }
            }
            Tile { objectName: "btnLoading"; text: "불러오기"; onClicked: view.page.showLoading() }
            Tile { objectName: "btnReady"; text: "준비"; onClicked: view.page.showReady() }
            Tile { icon: "speaker"; text: "효과음"; onClicked: view.page.playSound() }
            PointsTile { badge: firstBadge; points: 3 }
            PointsTile { badge: layoutBadge; points: -3 }
            PointsTile { badge: firstBadge; points: -67 }
            Tile { objectName: "btnState"; text: "변경"; onClicked: view.page.playStart() }
            Tile { objectName: "btnState0"; text: "완료"; onClicked: view.page.playComplete() }
            Tile {
                text: "+84"
                onClicked: {
                    const middle = mapToItem(realBody, width / 2, 0)
                    newBadge.createObject(realBody).play(middle.x, middle.y, 84)
                }
            }
            Tile { objectName: "btnContents"; text: "학습 내용"; onClicked: view.page.readContents() }
            Tile { objectName: "btnShowReportPage"; text: "학습 결과"; onClicked: view.page.showReport() }
            Tile { objectName: "btnSearchWord"; text: "끝내기"; onClicked: view.page.closeApp() }
        }
        Row {
            spacing: 16
            x: 474
            y: 405

            Repeater {
                model: [view.page.countDown, view.page.countDown2]

                VariableCountDownSimpleSkin {
                    id: timer

                    required property VariableCountDown modelData

                    countDown: modelData

                    TapHandler { onTapped: view.page.begin(timer.countDown) }
                }
            }
        }
        Row {
            spacing: 16
            x: 474
            y: 469

            ImageButtonExLabel {
                objectName: "ibeDic"
                imageUp: "images/common/icon_dic.png"
                imageOver: "images/common/icon_dic_on.png"
                width: 44
                height: 44
                onClicked: view.page.trace("CLICK")
            }
            ImageButtonExLabel {
                objectName: "ibeBug"
                imageUp: "images/ui/DEVTEST/icon_bug.png"
                imageOver: "images/ui/DEVTEST/icon_bug_on.png"
                width: 44
                height: 44
                onClicked: view.page.trace("CLICK")
            }
            Picture {
                file: "images/common/icon_dic.png"

                TapHandler { onTapped: view.page.trace("-->CLICK") }
            }
        }
        Row {
            spacing: 16
            x: 474
            y: 536

            Tile { objectName: "btnBoard"; text: "칠판"; onClicked: view.page.toggleBoard() }
            ToggleButton { objectName: "tbBoard"; label: "체크"; anchors.verticalCenter: parent.verticalCenter }
        }
        BoardView { board: view.page.board }
        EffectKXPoint { id: firstBadge }
        EffectKXPoint { id: layoutBadge }
        Component {
            id: newBadge

            EffectKXPoint { onEffectEnd: destroy() }
        }
    }
    BottomBar {
        visible: !view.page.report

        TileButton {
            objectName: "btnSave0"
            kind: "go"
            text: "답 저장"
            height: 48
            onClicked: view.page.save()
        }
    }
    PageArea {
        page: view.page.report
        anchors.fill: parent
    }
}
