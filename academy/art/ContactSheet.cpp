/*
 * Lays pictures out in rows on one white sheet 1600 pixels wide, each on its own ground colour
 * with its name beneath. A first pass only measures and gathers one place per picture, because the
 * sheet's height must be known before it can be created; a second pass paints by the same index.
 */
#include "art/ContactSheet.h"

#include <QPainter>

#include <algorithm>

namespace
{

constexpr int kWidth = 1600;
constexpr int kGap = 12;
constexpr int kLabel = 16;

} // namespace

QImage contactSheet(const QList<LabelledPicture> &pictures)
{
    QFont font("NanumGothic");
    font.setPixelSize(11);
    const QFontMetrics metrics(font);
    QList<QRect> places;
    QPoint corner(0, 0);
    int rowHeight = 0;
    for (const LabelledPicture &picture : pictures) {
        const QSize size(std::max(picture.image.width(), metrics.horizontalAdvance(picture.name)) + kGap,
            picture.image.height() + kLabel + kGap);
        // A picture wider than the sheet does not break the row when it already stands at the
        // left, which would leave an empty row; it is cut off at the right edge.
        if (corner.x() > 0 && corner.x() + size.width() > kWidth) {
            corner = QPoint(0, corner.y() + rowHeight);
            rowHeight = 0;
        }
        places += QRect(corner, size);
        corner.rx() += size.width();
        rowHeight = std::max(rowHeight, size.height());
    }

    QImage sheet(kWidth, corner.y() + rowHeight, QImage::Format_RGB32);
    sheet.fill(Qt::white);
    QPainter painter(&sheet);
    painter.setFont(font);
    for (qsizetype i = 0; i < pictures.size(); ++i) {
        const LabelledPicture &picture = pictures.at(i);
        const QRect &place = places.at(i);
        painter.fillRect(place, picture.ground);
        painter.drawImage(place.topLeft() + QPoint(kGap / 2, kGap / 2), picture.image);
        painter.setPen(picture.ground.lightness() < 128 ? Qt::white : Qt::black);
        painter.drawText(place.left() + kGap / 2, place.bottom() - 4, picture.name);
    }
    return sheet;
}
