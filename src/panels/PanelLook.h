#pragma once

#include "controls/Look.h"
#include "globals/AppSkinInfo.h"

/// Colours of the top bar and the side panels, which the academy's skin table has.
class PanelLook : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QColor barText READ barText CONSTANT)
    Q_PROPERTY(QColor ground READ ground CONSTANT)
    Q_PROPERTY(QColor title READ title CONSTANT)
    Q_PROPERTY(QColor titleText READ titleText CONSTANT)
    Q_PROPERTY(QColor titleLine READ titleLine CONSTANT)
    Q_PROPERTY(QColor row READ row CONSTANT)
    Q_PROPERTY(QColor rowText READ rowText CONSTANT)
    Q_PROPERTY(QColor rowNumber READ rowNumber CONSTANT)
    Q_PROPERTY(QColor rowTopLine READ rowTopLine CONSTANT)
    Q_PROPERTY(QColor rowBottomLine READ rowBottomLine CONSTANT)

public:
    using QObject::QObject;

    static QColor barText() { return AppSkinInfo::colour("top_area", "title_color", Look::paper()); }
    static QColor ground() { return AppSkinInfo::colour("top_area", "lw_bg_color", Look::mist()); } ///< where no row is
    static QColor title() { return common("title_bg_color", Look::frame()); }
    static QColor titleText() { return common("title_color", Look::paper()); }
    static QColor titleLine() { return common("title_bottom_line_color", Look::deep()); }
    static QColor row() { return common("row_bg_color", Look::mist()); }
    static QColor rowText() { return common("row_color", Look::ink()); }
    /// A large one, in the colour of the titles if that can be read on a row.
    static QColor rowNumber()
    {
        constexpr int Readable = 100;
        return std::abs(qGray(title().rgb()) - qGray(row().rgb())) < Readable ? rowText() : title();
    }
    static QColor rowTopLine() { return common("row_top_line_color", Look::line()); }
    static QColor rowBottomLine() { return common("row_bottom_line_color", Look::line()); }

private:
    static QColor common(const QString &attribute, const QColor &standard)
    {
        return AppSkinInfo::colour("top_area/common", attribute, standard);
    }
};
