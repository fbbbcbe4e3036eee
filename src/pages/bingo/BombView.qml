import QtQuick
import learningtools.controls
import learningtools.pages.bingo

/* The fuse burns from the top down to its bomb. */
Picture {
    id: view

    required property VocaCountDownBomb bomb
    property real burnt: bomb.burnt

    objectName: "timeBg"
    file: "images/ui/LIVCGA/img_lft_bgbar.png"
    width: 96
    height: 600

    /* from tick to tick */
    Behavior on burnt {
        enabled: view.bomb.timerPlaying
        NumberAnimation { duration: view.bomb.callTime }
    }
    Item {
        id: timeMask

        clip: true
        x: 40
        y: 24 + view.burnt
        width: 16
        height: 455 - view.burnt

        Picture {
            objectName: "timeBar"
            file: "images/ui/LIVCGA/img_lft_bar.png"
            y: -view.burnt
        }
    }
    Picture {
        visible: view.bomb.timerPlaying
        file: "images/ui/LIVCGA/img_spark.png"
        rotation: 3 * view.burnt
        x: 48 - width / 2
        y: timeMask.y - height / 2
    }
    Picture {
        objectName: "stateIcon"
        file: "images/ui/LIVCGA/" + view.bomb.stateIcon
        x: 10
        y: 478
    }
}
