#include "study/FlashStudyAnimation.h"

#include "foundation/Const.h"

#include <QQuickWindow>

#include <array>
#include <optional>

namespace
{

/// Screens on which the study area lies elsewhere than its scale says.
struct Exception {
    QSize screen;
    bool isMenuShown;
    std::optional<double> x, y, width, height;
};

QList<Exception> exceptions()
{
    const double sx = Const::SCALE_X;
    const double sy = Const::SCALE_Y;
    return {{{1280, 1024}, false, {}, 80 * sy + 100, {}, {}},
        {{1366, 768}, false, 200, 85, 910 * (sx + 0.05), 570 * (sy + 0.04)},
        {{1360, 768}, false, 200, 85, 910 * (sx + 0.05), 570 * (sy + 0.04)},
        {{1280, 1024}, true, {}, 104 * sy + 115, {}, {}}, {{1366, 768}, true, 365, 100, {}, {}},
        {{1360, 768}, true, 365, 100, {}, {}}, {{1440, 900}, true, 350, {}, {}, {}},
        {{1600, 900}, true, 400, 96, {}, {}}, {{1600, 1024}, true, 385, 140, {}, {}},
        {{1600, 1200}, true, 385, 225, {}, {}}};
}

} // namespace

QRect FlashStudyAnimation::place(QSize screen, bool isMenuShown)
{
    const double sx = Const::SCALE_X;
    const double sy = Const::SCALE_Y;
    QRectF place = isMenuShown ? QRectF(305 * sx, 104 * sy, 975 * (sx - 0.03), 612 * (sy - 0.04))
                               : QRectF(130 * sx, 80 * sy, 980 * (sx + 0.05), 612 * (sy + 0.04));
    for (const Exception &exception : exceptions()) {
        if (exception.screen == screen && exception.isMenuShown == isMenuShown) {
            place = QRectF(exception.x.value_or(place.x()), exception.y.value_or(place.y()),
                exception.width.value_or(place.width()), exception.height.value_or(place.height()));
        }
    }
    return {int(place.x()), int(place.y()), int(place.width()), int(place.height())};
}

void FlashStudyAnimation::componentComplete()
{
    QQuickItem::componentComplete();
    connect(m_animations, &WebAnimations::loading, this, &FlashStudyAnimation::load);
    load();
}

void FlashStudyAnimation::load()
{
    m_view.close();
    if (m_animations->address().isEmpty() || !window())
        return;
    const QRect area = place(window()->size(), Const::isClickStudyMenu);
    m_view.init(this, area.x(), area.y(), area.width(), area.height());
    m_view.setURL(m_animations->address());
}
