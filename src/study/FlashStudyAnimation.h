#pragma once

#include "media/WebView.h"
#include "study/WebAnimations.h"

/// The web view of a page's animations. It lies where the study area is on this screen, over all else.
class FlashStudyAnimation : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(WebAnimations *animations MEMBER m_animations REQUIRED)

public:
    using QQuickItem::QQuickItem;

    static QRect place(QSize screen, bool isMenuShown);

protected:
    void componentComplete() override;

private:
    void load();

    WebAnimations *m_animations = nullptr;
    WebView m_view;
};
