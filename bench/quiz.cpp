/*
 * Measures a quiz page with 80 pictures: how soon it opens, how soon the last picture is there,
 * and how fast it scrolls. The pictures are written to files and shared out among the questions of
 * a loaded script. The page is started before its view is made, so the timed step is only the
 * change to the script. The pictures load while the event loop runs, which is why opening and
 * waiting are timed apart and added up.
 */
#include "Frames.h"
#include "Timing.h"

#include "pages/listeningquiz/QuizContainerPage.h"
#include "study/TestScripts.h"

#include <QGuiApplication>
#include <QTemporaryDir>

using listeningquiz::QuizContainerPage;

namespace
{

constexpr int Questions = 20;
constexpr int Examples = 4;

/// Drawn with many colours, as a photograph.
QString savePicture(const QTemporaryDir &folder, int number)
{
    QImage picture(400, 400, QImage::Format_RGB32);
    for (int y = 0; y < picture.height(); ++y) {
        // The number changes how fast the hue turns from row to row, so the pictures differ. For x
        // = 10, y = 5 and number 3 the hue is 25, the saturation 128 + 15 = 143 and the value 254.
        // Saturation stays within 128 to 255 and value within 156 to 255.
        for (int x = 0; x < picture.width(); ++x)
            picture.setPixelColor(x, y, QColor::fromHsv((x + y * number) % 360, 128 + (x ^ y) % 128, 255 - y / 4));
    }
    const QString path = folder.filePath(QString::number(number) + ".jpg");
    picture.save(path);
    return "file://" + path;
}

constexpr const char *PageView = R"(
    import learningtools.pages.listeningquiz
    Item {
        id: window; property QuizContainerPage page; width: 995; height: 692
        QuizContainerView { page: window.page; anchors.fill: parent }
    })";

// The grid has 40 rows of 200, so 300 steps of 12 stay inside it. The search by name looks only
// below the root, so for this view scrolling falls back to the root, which is the list itself.
constexpr const char *BareView = R"(
    Flickable {
        id: list; objectName: "quizList"; property var pictures
        clip: true; width: 923; height: 576; contentHeight: grid.height
        Grid {
            id: grid; columns: 2
            Repeater {
                model: list.pictures
                Image { required property string modelData; source: modelData; asynchronous: true
                    width: 200; height: 200; sourceSize { width: 400; height: 400 } }
            }
        }
    })";

// Walks the whole tree of items. One without a source property counts as nothing, so only those
// that load something are asked for their status.
int loading(const QQuickItem &item)
{
    constexpr int Loading = 2; // as an Image has it
    int count = item.property("source").isValid() && item.property("status").toInt() == Loading;
    for (const QQuickItem *child : item.childItems())
        count += loading(*child);
    return count;
}

// Asynchronous pictures report their end through the event loop, so it has to run here. One that
// fails leaves the loading state too, so it does not hold up the loop. The last draw brings the
// pictures into the frame.
double untilPicturesAreShown(Frames &frames)
{
    return medianMicroseconds(1, [&] {
        while (loading(frames.root()) > 0)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        frames.draw();
    });
}

} // namespace

/// A script with 20 questions, each with four pictures to choose from. Bare is a column of the same pictures.
int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    QGuiApplication application(argc, argv);
    const QTemporaryDir folder;
    QStringList pictures;
    for (int i = 0; i < Questions * Examples; ++i)
        pictures.append(savePicture(folder, i));

    TestAcademy academy;
    const TestStudy study("MLIQUIZ MLIQUIZ/LIQUIZ", StudyTypeEnum::LC);
    study->currentContents()->setStudyUnit(loadScripts(academy, {1, Questions}));
    const auto &quizzes = study->currentContents()->studyUnit().scriptList().last()->quizList;
    for (int i = 0; i < Questions; ++i) {
        // Each question takes the next four files: question 2 gets pictures 8 to 11. The empty
        // texts give it as many examples as pictures.
        quizzes.at(i)->picList = pictures.mid(i * Examples, Examples);
        quizzes.at(i)->exampleList = QStringList(Examples, "");
    }

    QuizContainerPage page({});
    page.setStepCode("LIQUIZ");
    page.setLearningStepHistory(study.history("LIQUIZ"));
    page.startStudy();
    Frames frames(PageView, {{"page", QVariant::fromValue(&page)}});
    const double open = medianMicroseconds(1, [&] {
        page.nextScript();
        frames.draw();
    });
    const double shown = untilPicturesAreShown(frames);

    // Kept outside the timed call, as the view is still needed for the waiting and the scrolling.
    // Its constructor draws a frame, so this time ends with a drawn view like the page's.
    std::unique_ptr<Frames> bare;
    const double bareOpen = medianMicroseconds(1, [&] {
        bare = std::make_unique<Frames>(BareView, QVariantMap{{"pictures", pictures}});
    });
    const double bareShown = untilPicturesAreShown(*bare);
    report("a script with 80 pictures opens", open, bareOpen);
    report("  its last picture is shown", open + shown, bareOpen + bareShown);
    report("  a frame while it scrolls", scrolling(frames, "quizList"), scrolling(*bare, "quizList"));
}
