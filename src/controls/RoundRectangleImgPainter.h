#pragma once

#include "controls/PictureSource.h"
#include "foundation/Enums.h"

#include <QImage>
#include <QJSValue>
#include <QPainter>

#include <array>
#include <functional>
#include <vector>

enum class RoundDrawTypeEnum { imgCut8, imgCut3 };
template <> struct EnumTexts<RoundDrawTypeEnum> {
    using enum RoundDrawTypeEnum;
    static constexpr EnumText<RoundDrawTypeEnum> all[]{{imgCut8, u"imgCut8"}, {imgCut3, u"imgCut3"}};
};

/// Paints a frame of four corners and four edges, or a strip of two ends and a middle, at any size. Edges and middles
/// are tiled, never stretched. A frame's inside stays empty, and a strip keeps the height of its pictures.
class RoundRectangleImgPainter : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString drawType READ drawTypeText WRITE setDrawTypeText)
    Q_PROPERTY(QString tlImg MEMBER tlImg)
    Q_PROPERTY(QString ttImg MEMBER ttImg)
    Q_PROPERTY(QString trImg MEMBER trImg)
    Q_PROPERTY(QString rtImg MEMBER rtImg)
    Q_PROPERTY(QString brImg MEMBER brImg)
    Q_PROPERTY(QString btImg MEMBER btImg)
    Q_PROPERTY(QString blImg MEMBER blImg)
    Q_PROPERTY(QString ltImg MEMBER ltImg)
    Q_PROPERTY(QString leftImg MEMBER leftImg)
    Q_PROPERTY(QString centerImg MEMBER centerImg)
    Q_PROPERTY(QString rightImg MEMBER rightImg)

public:
    using QObject::QObject;

    RoundDrawTypeEnum drawType = RoundDrawTypeEnum::imgCut8;
    /// Pieces, as Picture.file; nothing is loaded until imgLoader is called.
    QString tlImg, ttImg, trImg, rtImg, brImg, btImg, blImg, ltImg;
    QString leftImg, centerImg, rightImg;

    /// Loads the pieces of the draw type and calls back when all are there. Until then it paints those that it had; a
    /// piece that never comes leaves it so, and another call takes the place of this one.
    void imgLoader(std::function<void()> callback);
    Q_INVOKABLE void imgLoader(const QJSValue &callback);
    void Paint(double width, double height, QPainter &surface) const;

private:
    QString drawTypeText() const { return value(drawType); }
    void setDrawTypeText(const QString &text) { drawType = Convert<RoundDrawTypeEnum>(text).value_or(drawType); }
    void takePieces();
    void paintFrame(int width, int height, QPainter &surface) const;
    void paintStrip(int width, QPainter &surface) const;

    std::vector<std::unique_ptr<PictureSource>> m_arriving;
    std::function<void()> m_callback;
    /// In the order of the paths above.
    std::array<QImage, 8> m_frame;
    std::array<QImage, 3> m_strip;
};
