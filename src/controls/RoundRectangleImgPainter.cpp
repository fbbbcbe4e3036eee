#include "controls/RoundRectangleImgPainter.h"

#include <algorithm>
#include <span>

namespace
{

/// How much of the first and the last piece fits; what is too short for both shows a part of each.
std::pair<int, int> ends(int total, int first, int last)
{
    if (first + last <= total)
        return {first, last};
    const int part = total * first / (first + last);
    return {part, total - part};
}

/// Fills a place with a piece, whose pattern starts at a point that may lie outside.
void fill(QPainter &surface, const QRect &place, const QImage &piece, QPoint start)
{
    if (place.isEmpty() || piece.isNull())
        return;
    surface.setBrushOrigin(start);
    surface.fillRect(place, piece);
}

} // namespace

void RoundRectangleImgPainter::imgLoader(std::function<void()> callback)
{
    const QStringList paths = drawType == RoundDrawTypeEnum::imgCut8
        ? QStringList{tlImg, ttImg, trImg, rtImg, brImg, btImg, blImg, ltImg}
        : QStringList{leftImg, centerImg, rightImg};
    m_callback = std::move(callback);
    m_arriving.clear();
    for (const QString &path : paths) {
        m_arriving.push_back(std::make_unique<PictureSource>());
        m_arriving.back()->setFile(path);
        // queued, because taking the pieces ends those who bring them
        connect(m_arriving.back().get(), &PictureSource::urlChanged, this, &RoundRectangleImgPainter::takePieces,
            Qt::QueuedConnection);
    }
    takePieces();
}

void RoundRectangleImgPainter::imgLoader(const QJSValue &callback)
{
    imgLoader([callback] { callback.call(); });
}

void RoundRectangleImgPainter::takePieces()
{
    const auto isThere = [](const auto &piece) { return !piece->url().isEmpty(); };
    if (m_arriving.empty() || !std::all_of(m_arriving.begin(), m_arriving.end(), isThere))
        return;
    const std::span<QImage> pieces = m_arriving.size() == m_frame.size() ? std::span<QImage>(m_frame) : m_strip;
    for (size_t i = 0; i < pieces.size(); ++i) {
        const QImage picture(m_arriving.at(i)->url().toLocalFile());
        if (!picture.isNull())
            pieces[i] = picture;
    }
    m_arriving.clear();
    std::exchange(m_callback, nullptr)(); // which may load the next pieces
}

void RoundRectangleImgPainter::Paint(double width, double height, QPainter &surface) const
{
    if (drawType == RoundDrawTypeEnum::imgCut8)
        paintFrame(int(width), int(height), surface);
    else
        paintStrip(int(width), surface);
}

void RoundRectangleImgPainter::paintFrame(int width, int height, QPainter &surface) const
{
    const auto &[tl, tt, tr, rt, br, bt, bl, lt] = m_frame;
    const auto [tlWidth, trWidth] = ends(width, tl.width(), tr.width());
    const auto [blWidth, brWidth] = ends(width, bl.width(), br.width());
    const auto [tlHeight, blHeight] = ends(height, tl.height(), bl.height());
    const auto [trHeight, brHeight] = ends(height, tr.height(), br.height());
    const int right = width - rt.width();
    const int bottom = height - bt.height();

    fill(surface, {0, 0, tlWidth, tlHeight}, tl, {});
    fill(surface, {tlWidth, 0, width - tlWidth - trWidth, tt.height()}, tt, {tlWidth, 0});
    fill(surface, {width - trWidth, 0, trWidth, trHeight}, tr, {width - tr.width(), 0});
    fill(surface, {right, trHeight, rt.width(), height - trHeight - brHeight}, rt, {right, trHeight});
    fill(surface, {width - brWidth, height - brHeight, brWidth, brHeight}, br,
        {width - br.width(), height - br.height()});
    fill(surface, {blWidth, bottom, width - blWidth - brWidth, bt.height()}, bt, {blWidth, bottom});
    fill(surface, {0, height - blHeight, blWidth, blHeight}, bl, {0, height - bl.height()});
    fill(surface, {0, tlHeight, lt.width(), height - tlHeight - blHeight}, lt, {0, tlHeight});
}

void RoundRectangleImgPainter::paintStrip(int width, QPainter &surface) const
{
    const auto &[left, center, right] = m_strip;
    const auto [leftWidth, rightWidth] = ends(width, left.width(), right.width());

    fill(surface, {0, 0, leftWidth, left.height()}, left, {});
    fill(surface, {leftWidth, 0, width - leftWidth - rightWidth, center.height()}, center, {leftWidth, 0});
    fill(surface, {width - rightWidth, 0, rightWidth, right.height()}, right, {width - right.width(), 0});
}
