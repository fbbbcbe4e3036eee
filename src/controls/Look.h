#pragma once

#include "foundation/Const.h"

#include <QColor>
#include <QFont>
#include <QtQml/qqmlregistration.h>

/// Colours, measures and language of the level's skin, for what views draw without a picture.
class Look : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QColor ink READ ink CONSTANT)
    Q_PROPERTY(QColor softInk READ softInk CONSTANT)
    Q_PROPERTY(QColor frame READ frame CONSTANT)
    Q_PROPERTY(QColor deep READ deep CONSTANT)
    Q_PROPERTY(QColor go READ go CONSTANT)
    Q_PROPERTY(QColor goLip READ goLip CONSTANT)
    Q_PROPERTY(QColor chosen READ chosen CONSTANT)
    Q_PROPERTY(QColor chosenEdge READ chosenEdge CONSTANT)
    Q_PROPERTY(QColor line READ line CONSTANT)
    Q_PROPERTY(QColor tint READ tint CONSTANT)
    Q_PROPERTY(QColor mist READ mist CONSTANT)
    Q_PROPERTY(QColor sky READ sky CONSTANT)
    Q_PROPERTY(QColor slate READ slate CONSTANT)
    Q_PROPERTY(QColor off READ off CONSTANT)
    Q_PROPERTY(QColor offLip READ offLip CONSTANT)
    Q_PROPERTY(QColor offText READ offText CONSTANT)
    Q_PROPERTY(QColor right READ right CONSTANT)
    Q_PROPERTY(QColor wrong READ wrong CONSTANT)
    Q_PROPERTY(QColor recording READ recording CONSTANT)
    Q_PROPERTY(QColor recordingLip READ recordingLip CONSTANT)
    Q_PROPERTY(QColor paper READ paper CONSTANT)
    Q_PROPERTY(QColor bookPage READ bookPage CONSTANT)
    Q_PROPERTY(QColor gold READ gold CONSTANT)
    Q_PROPERTY(QColor silver READ silver CONSTANT)
    Q_PROPERTY(QColor bronze READ bronze CONSTANT)
    Q_PROPERTY(QColor ribbon READ ribbon CONSTANT)
    Q_PROPERTY(QString skin READ skin CONSTANT)
    Q_PROPERTY(QString fontFamily READ fontFamily CONSTANT)
    Q_PROPERTY(double outline READ outline CONSTANT)
    Q_PROPERTY(int touch READ touch CONSTANT)
    Q_PROPERTY(int lip READ lip CONSTANT)
    Q_PROPERTY(int tileRadius READ tileRadius CONSTANT)
    Q_PROPERTY(int sheetRadius READ sheetRadius CONSTANT)
    Q_PROPERTY(int popupRadius READ popupRadius CONSTANT)

public:
    using QObject::QObject;

    static QColor ink() { return "#133341"; }
    static QColor softInk() { return "#4C6672"; } ///< captions, second lines
    static QColor frame() { return byLevel("#0E7480", "#2B3068"); } ///< top bar, progress; white text on it
    static QColor deep() { return byLevel("#0A5660", "#1B1F4D"); } ///< the lip of what is in frame
    static QColor go() { return byLevel("#FFC83D", "#4ADFC0"); } ///< the one thing to press next; gauges
    static QColor goLip() { return byLevel("#D8920C", "#1E9F86"); }
    static QColor chosen() { return byLevel("#A5E4E6", "#C2C8FF"); } ///< selected or pressed
    static QColor chosenEdge() { return byLevel("#0E7480", "#4A51C4"); }
    static QColor line() { return byLevel("#BFDADD", "#C6CBE8"); } ///< outlines, the lip of white tiles
    static QColor tint() { return byLevel("#E1F5F4", "#E9EBFD"); } ///< header strips, a white tile under the pointer
    static QColor mist() { return byLevel("#EFF8F7", "#F3F4FC"); } ///< rows, side panels
    static QColor sky() { return byLevel("#D3EFF1", "#E4E7F8"); } ///< behind a page
    static QColor slate() { return byLevel("#133341", "#1B1F4D"); } ///< time and waiting; white text on it
    static QColor off() { return "#E4EAEC"; }
    static QColor offLip() { return "#CFD8DB"; }
    static QColor offText() { return "#596971"; }
    static QColor right() { return "#14804F"; }
    static QColor wrong() { return "#D23B30"; }
    static QColor recording() { return "#CF3F30"; }
    static QColor recordingLip() { return "#93281C"; }
    static QColor paper() { return "#FFFFFF"; }
    static QColor bookPage() { return "#FFFDF6"; }
    static QColor gold() { return "#FFC83D"; }
    static QColor silver() { return "#C9D6DC"; }
    static QColor bronze() { return "#E9A06B"; }
    static QColor ribbon() { return "#F4694C"; }

    /// What the screen itself says: the elementary level speaks Korean, the middle level English.
    Q_INVOKABLE static QString text(const QString &korean, const QString &english)
    {
        return isMiddle() ? english : korean;
    }
    static QString skin() { return isMiddle() ? "mid" : "ele"; } ///< ends the names of drawings that come for both
    static QString fontFamily() { return "NanumGothic"; }
    static QFont font(int pixelSize, bool isBold = false)
    {
        QFont font(fontFamily());
        font.setPixelSize(pixelSize);
        font.setBold(isBold);
        return font;
    }
    static double outline() { return 1.5; }
    static int touch() { return 44; } ///< the least width and height that a finger hits
    static int lip() { return isMiddle() ? 3 : 4; } ///< how far a tile stands out
    static int tileRadius() { return isMiddle() ? 8 : 12; }
    static int sheetRadius() { return isMiddle() ? 14 : 22; }
    static int popupRadius() { return isMiddle() ? 18 : 26; }

private:
    static bool isMiddle() { return Const::isMiddle(); }
    static QColor byLevel(const char *elementary, const char *middle) { return isMiddle() ? middle : elementary; }
};
