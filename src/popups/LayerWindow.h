#pragma once

#include "popups/Popup.h"

#include <QColor>
#include <QPointer>
#include <QQuickItem>
#include <QRectF>

enum class LayerWindowPosition { LEFT, RIGHT, TOP, BOTTOM, MIDDLE, AUTO };

/// A window beside the control that calls it up. What it shows is set by its user and stays from one opening to the
/// next. All places are in units of the stage.
class LayerWindow : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("opened by code")
    Q_PROPERTY(QPointF position READ position WRITE setPosition NOTIFY moved FINAL)
    Q_PROPERTY(QSizeF size READ size WRITE setSize NOTIFY moved FINAL)
    Q_PROPERTY(QUrl panelView READ panelView NOTIFY panelChanged FINAL)
    Q_PROPERTY(QObject *panel READ panel NOTIFY panelChanged FINAL)
    Q_PROPERTY(QColor backgroundColor MEMBER backgroundColor NOTIFY opened FINAL)
    Q_PROPERTY(int radius MEMBER radius NOTIFY opened FINAL)

public:
    using Popup::Popup;

    QUrl view() const override { return viewIn("popups", "LayerWindowView"); }
    bool covers(QPointF point) const override;
    bool takesKeys() const override { return isModal() || keepsKeys; }
    bool takesPressBeside() const override { return closesBeside; }

    /// What it shows: a panel and its view, which has a `required property` named "panel" and its own size. The panel
    /// stays its owner's; when it goes, the window is empty.
    void setPanel(QObject *panel, const QUrl &view);
    QObject *panel() const { return m_panel; }
    const QUrl &panelView() const { return m_panelView; }

    /// The control's place decides that of the window.
    void openBeside(const QRectF &control, bool isModal = false);
    Q_INVOKABLE void openAt(QQuickItem *control);

    QPointF position() const { return m_position; }
    /// Moves it until it is placed again.
    void setPosition(QPointF position);
    QSizeF size() const { return m_size; }
    /// Places it again, unless it was shifted.
    void setSize(QSizeF size);
    /// Moves it sideways. From now on it keeps its place when its size changes, as far as the stage has room.
    void shift(int x);
    /// Moves it as the learner's hand does, and no farther than he can take it back.
    void drag(QPointF way);

    LayerWindowPosition horizontalPosition = LayerWindowPosition::AUTO;
    LayerWindowPosition verticalPosition = LayerWindowPosition::AUTO;
    int horizontalGap = 0;
    int verticalGap = 0;
    /// A fixed corner; with either, nothing else decides.
    int absoluteX = NotSet;
    int absoluteY = NotSet;
    int radius = 10;
    bool closesBeside = false; ///< a press beside it closes it, and does nothing else
    bool keepsKeys = false; ///< what is typed is for its panel, also after a page has asked for the keys
    QColor backgroundColor = Qt::transparent;

    static constexpr int NotSet = -1;

Q_SIGNALS:
    void moved();
    void panelChanged();

private:
    void place();
    QPoint besideControl() const;

    QPointer<QObject> m_panel;
    QUrl m_panelView;
    QRect m_control;
    QPoint m_wanted; ///< may lie beside the stage
    bool m_isShifted = false;
    QPointF m_position;
    QSizeF m_size{0, 0};
};
