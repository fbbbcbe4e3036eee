import QtQuick
import learningtools.controls
import learningtools.pages.bingo

/* What the game has earned. */
Sheet {
    id: view

    required property VocaGamePage page

    component Score: Rectangle {
        id: score

        property alias caption: caption.text
        required property int points
        property bool isTotal: false

        color: isTotal ? Look.slate : Look.mist
        radius: Look.tileRadius
        x: 330
        width: 430
        height: 64

        Label {
            id: caption

            color: score.isTotal ? Look.paper : Look.ink
            bold: true
            x: 24
            width: 270
            height: parent.height
        }
        Label {
            text: "+" + score.points
            color: score.isTotal ? Look.gold : Look.right
            fontSize: 32
            bold: true
            horizontalAlignment: Text.AlignRight
            anchors { right: parent.right; rightMargin: 24; top: parent.top; bottom: parent.bottom }
        }
    }

    width: 800
    height: 440

    Label {
        text: Look.text("단어 빙고를 끝까지 해냈어요!", "You have played the whole bingo!")
        fontSize: 32
        bold: true
        horizontalAlignment: Text.AlignHCenter
        y: 32
        width: parent.width
        height: 44
    }
    Picture {
        objectName: "jewelImg"
        file: "images/ui/LIVCGA/img_jewelbox_p3.png"
        x: 40
        y: 130
    }
    Score {
        caption: Look.text("한 번 듣고 찾은 카드", "Found at once")
        points: view.page.totalSpeedPoint
        y: 104
    }
    Score {
        caption: Look.text("빙고 줄", "Lines")
        points: view.page.totalBingoPoint
        y: 180
    }
    Score {
        caption: Look.text("보석 상자", "Jewels")
        points: view.page.totalBonusPoint
        y: 256
    }
    Score {
        caption: Look.text("모두", "Total")
        points: view.page.totalSpeedPoint + view.page.totalBingoPoint + view.page.totalBonusPoint
        isTotal: true
        y: 340
    }
}
