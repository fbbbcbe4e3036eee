#include "panels/BugReport.h"
#include "panels/DictionaryMobile.h"
#include "panels/FontSize.h"
#include "panels/KXPoint.h"
#include "panels/KrEnDictionary.h"
#include "panels/Question.h"
#include "panels/SettingPanel.h"

#include "globals/AppSkinInfo.h"
#include "globals/CodeManager.h"
#include "popups/Shown.h"
#include "records/TestStudy.h"
#include "support/MovedClock.h"
#include "support/SoundPlatform.h"

#include <QSet>

#include <gtest/gtest.h>

namespace
{

QSet<QString> coloursOf(const QImage &picture)
{
    QSet<QRgb> colours;
    QRgb last = 0;
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            if (last != picture.pixel(x, y)) // there are a million
                colours.insert(last = picture.pixel(x, y));
        }
    }
    QSet<QString> names;
    for (const QRgb colour : std::as_const(colours))
        names.insert(QColor(colour).name());
    return names;
}

} // namespace

TEST(PanelLook, EveryPanelTakesTheColoursOfTheSkinTable)
{
    meetSoundPlatform();
    AppSkinInfo::instance().loadSkinXml(R"(<skin><skins level_cd="ELE"><main><top_area lw_bg_color="#1a2b3c">
        <common title_bg_color="#5a1e3c" title_color="#ffe9a8" title_bottom_line_color="#c05080" row_bg_color="#24333f"
            row_color="#ddf0c8" row_top_line_color="#456070" row_bottom_line_color="#708090"/>
        </top_area></main></skins></skin>)");
    const QSet<QString> title{"#5a1e3c", "#ffe9a8", "#c05080"};
    const QSet<QString> row{"#24333f", "#ddf0c8"};
    const QSet<QString> ofLevel{"#0a5660", "#eff8f7"}; // the line below a title, and a row
    const TestStudy study("MVC MVCCU/VCCU");
    AppGlobalInfos::getInstance().setCodeManager(std::make_unique<CodeManager>());
    DictionaryMobile english;
    KrEnDictionary korean;
    FontSize fontSize;
    KXPoint points;
    Question question;
    BugReport fault;
    SettingPanel setting;
    points.initData();
    const struct {
        const char *view;
        QObject &panel;
        QSet<QString> colours;
    } cases[] = {{"DictionaryMobileView", english, title + QSet<QString>{"#1a2b3c"}},
        {"KrEnDictionaryView", korean, title + QSet<QString>{"#1a2b3c"}}, {"FontSizeView", fontSize, title + row},
        {"KXPointView", points, title + row + QSet<QString>{"#456070", "#708090"}},
        {"QuestionView", question, title + row + QSet<QString>{"#456070"}}, {"BugReportView", fault, title + row},
        {"SettingView", setting, title + QSet<QString>{"#24333f"}}};
    for (const auto &[view, panel, colours] : cases) {
        // so large that also thin letters have their full colour somewhere
        Shown window(QString("id: stage; property var panel; %1 { panel: stage.panel; scale: 1.45; "
                             "transformOrigin: Item.TopLeft }")
                         .arg(view),
            {{"panel", QVariant::fromValue(&panel)}}, "panels");
        const QSet<QString> shown = coloursOf(window.picture());
        EXPECT_EQ(colours - shown, QSet<QString>()) << view;
        EXPECT_EQ(shown & ofLevel, QSet<QString>()) << view;
    }
}
