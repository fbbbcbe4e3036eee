#pragma once

#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "panels/SidePanel.h"
#include "popups/Popup.h"

/// The size of the texts on the page, of which a tutor chooses one.
class FontSize : public SidePanel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(QList<double> sizes READ sizes CONSTANT FINAL)
    Q_PROPERTY(double fontSize READ fontSize NOTIFY fontSizeChanged FINAL)

public:
    using SidePanel::SidePanel;

    QUrl view() const override { return Popup::viewIn("panels", "FontSizeView"); }

    static QList<double> sizes()
    {
        return {Const::FONT_SIZE_SAMLL, Const::FONT_SIZE_NORMAL, Const::FONT_SIZE_BIG, Const::FONT_SIZE_VARYBIG,
            Const::FONT_SIZE_VARYBIG2, Const::FONT_SIZE_VARYBIG3};
    }
    double fontSize() const { return m_fontSize; }

    Q_INVOKABLE void choose(double size)
    {
        click();
        m_fontSize = size;
        Q_EMIT fontSizeChanged();
        Q_EMIT chosen(size);
        Q_EMIT Close();
    }

Q_SIGNALS:
    void fontSizeChanged();
    /// Also when it was the current one.
    void chosen(double size);

private:
    double m_fontSize = Const::FONT_SIZE_NORMAL;
};
