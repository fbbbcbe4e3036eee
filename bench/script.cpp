/*
 * Times how long a script page takes to open with a long text, and then a frame while it scrolls.
 * The same sentence, as often, in a plain Flickable gives the figures to compare with. Both scenes
 * stay alive after opening, because the scrolling is measured on them.
 */
#include "Frames.h"
#include "Timing.h"

#include "pages/script/ListeningOriginalPage.h"
#include "records/TestStudy.h"

#include <QGuiApplication>

namespace
{

constexpr int Sentences = 200;

constexpr const char *PageView = R"(
    import learningtools.pages.script
    Item {
        id: window; property ListeningOriginalPage page; width: 995; height: 692
        ScriptPageView { page: window.page; anchors.fill: parent }
    })";

// The Repeater makes all 200 texts at once, also those outside the visible 510 pixels.
constexpr const char *BareView = R"(
    Flickable {
        clip: true; width: 923; height: 510; contentHeight: column.height
        Column {
            id: column
            Repeater {
                model: 200
                Text { text: "Sora opened her new yellow umbrella and started to walk home."; font.pixelSize: 24 }
            }
        }
    })";

} // namespace

/// A text of 200 sentences. Bare is a column of as many texts.
int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    QGuiApplication application(argc, argv);

    const TestStudy study("MLIOR MLIOR/LIOR", StudyTypeEnum::Reading);
    const auto text = std::make_shared<DefaultStudyInfo>();
    for (int i = 0; i < Sentences; ++i) {
        text->kxTexts.append(std::make_shared<KXText>());
        text->kxTexts.last()->setTextEN("Sora opened her new yellow umbrella and started to walk home.");
    }
    script::ListeningOriginalPage page;
    page.setStepCode("LIOR");
    page.setStudyStepEntity(text);
    page.setLearningStepHistory(study.history("LIOR"));
    // Declared after the page, so the view that refers to the page is destroyed first.
    Frames frames(PageView, {{"page", QVariant::fromValue(&page)}});
    // Measured once, as a second start would not be a first opening. The view exists already, so
    // this covers the start and one drawing.
    const double open = medianMicroseconds(1, [&] {
        page.startStudy();
        frames.draw();
    });
    std::unique_ptr<Frames> bare;
    // Here the making of the whole scene is inside the measured time.
    const double bareOpen = medianMicroseconds(1, [&] { bare = std::make_unique<Frames>(BareView, QVariantMap()); });
    report("a text of 200 sentences opens", open, bareOpen);
    report("  a frame while it scrolls", scrolling(frames, "mainScroll"), scrolling(*bare));
}
