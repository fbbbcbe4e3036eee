import QtQuick
import learningtools.controls
import learningtools.pages.essay
import learningtools.study

FocusScope {
    id: view

    required property EssayPage page

    /* or a tablet's keyboard would come back after the notice, over the buttons */
    function leaveText() {
        if (!Machine.hasPointer)
            userText.focus = false
    }

    component Chip: Rectangle {
        id: chip

        default property alias content: row.data

        radius: 20
        color: Look.tint
        width: row.width + 36
        height: 40

        Row { id: row; spacing: 10; anchors.centerIn: chip }
    }

    Component.onCompleted: {
        input.setLineHeight(140)
        userText.textDisplay.cursorPosition = userText.textDisplay.length
    }

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            x: 20
            y: 16
            width: 955
            height: 68

            Icon { name: "script"; color: Look.frame; size: 28; x: 20; y: 20 }
            Label {
                objectName: "lblTitle"
                text: view.page.title
                fontSize: 24
                bold: true
                wrapMode: Text.WordWrap
                x: 62
                y: 4
                width: facts.x - x - 16
                height: 60
            }
            Row {
                id: facts

                spacing: 8
                anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }

                Chip {
                    Icon { name: "clock"; color: Look.frame }
                    Label { objectName: "lblTodayDate"; text: view.page.todayDate; fontSize: 17; height: 24 }
                    Label { objectName: "lblExpiryDate"; text: view.page.expiryDate; fontSize: 17; bold: true; height: 24 }
                }
                Chip {
                    visible: lblStatus.text

                    Label {
                        id: lblStatus

                        objectName: "lblStatus"
                        text: view.page.status
                        fontSize: 17
                        bold: true
                        height: 24
                    }
                }
            }
        }
        Sheet {
            id: bgTextBook

            objectName: "bgTextBook"
            visible: view.page.hasTextBook
            x: 20
            y: 100
            width: 436
            height: 516

            SheetHead {
                icon: view.page.textBookImage ? "picture" : "book"
                text: view.page.textBookImage
                    ? Look.text("이 그림을 보고 써 보세요", "Write about this")
                    : Look.text("이 글을 읽고 써 보세요", "Write about this text")
            }
            Image {
                objectName: "textBookImage"
                source: view.page.textBookImage
                fillMode: Image.PreserveAspectFit
                y: 66
                width: parent.width
                height: 440
            }
            InitialFadeScrollerSkin {
                visible: !view.page.textBookImage
                contentHeight: textBook.height
                horizontalScrollBar.visible: false
                x: 24
                y: 64
                width: 404
                height: 440

                Label {
                    id: textBook

                    objectName: "textBook"
                    text: view.page.textBook
                    lineHeight: 1.4
                    wrapMode: Text.WordWrap
                    width: 386
                }
            }
        }
        Sheet {
            id: bgUserText

            x: view.page.hasTextBook ? 472 : 20
            y: 100
            width: 975 - x
            height: 516

            SheetHead { icon: "pen"; text: Look.text("내가 쓰는 글", "My essay") }
            TextAreaTransparentBgSkin {
                id: userText

                objectName: "UserText"
                focus: Machine.hasPointer // elsewhere a keyboard would come at once
                text: view.page.text
                isEnglish: true
                textDisplay.readOnly: !view.page.isWritable
                paddingTop: 12
                paddingBottom: 12
                x: 24
                y: 56
                width: parent.width - 40
                height: 408
                onTextChanged: view.page.text = text
            }
            EssayInput {
                id: input

                textArea: userText.textDisplay
                onTyped: if (view.page.isWritable) view.page.type()
                onRefused: btnDic.forceActiveFocus()
            }
            Rectangle { color: Look.line; x: 20; y: 468; width: parent.width - 40; height: 1.5 }
            Label {
                text: Look.text("영어로 쓰세요. 모르는 낱말은 사전에서 찾아보세요.",
                    "Write in English. If you need a word, open the dictionary.")
                fontSize: 15
                bold: btnDic.activeFocus
                color: btnDic.activeFocus ? Look.ink : Look.softInk
                x: 24
                y: 470
                width: parent.width - 48
                height: 44
            }
        }
    }
    BottomBar {
        leftButtons: TileButton {
            id: btnDic

            readonly property bool opens: true

            objectName: "btnDic"
            isMarked: activeFocus
            selected: view.page.dictionaryWindow.isOpen
            icon: "dictionary"
            text: Look.text("한영 사전", "Dictionary")
            width: 166
            height: 44
            onClicked: view.page.openDictionary(bgTextBook)
        }

        TileButton {
            objectName: "btnSave"
            enabled: view.page.canSend
            icon: "save"
            text: Look.text("저장", "Save")
            width: 144
            height: 44
            onClicked: {
                view.leaveText()
                view.page.save()
            }
        }
        TileButton {
            objectName: "btnSubmit"
            enabled: view.page.canSend
            kind: "go"
            icon: "send"
            text: Look.text("제출하기", "Hand In")
            width: 166
            height: 44
            onClicked: {
                view.leaveText()
                view.page.submit()
            }
        }
    }
}
