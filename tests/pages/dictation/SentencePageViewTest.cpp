#include "foundation/Chance.h"
#include "pages/dictation/DictationComposition2Page.h"
#include "pages/dictation/SentencePageDriver.h"
#include "records/TestStudy.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"

using namespace dictation;

using SentencePageViewTest = PageTest;

TEST_F(SentencePageViewTest, TheNotebookHoldsSentencesOfAnyLengthBelowTheirQuestion)
{
    Chance::seed(5);
    for (const int clauses : {1, 4, 9}) {
        SCOPED_TRACE(clauses);
        const TestStudy study{"MDC MDTCP/DTCP"};
        const auto step = std::make_shared<DefaultStudyInfo>();
        step->contentsEntity = study->currentContents()->contentsEntity();
        step->kxTexts =
            makeSentences({QString("Nobody can see his accomplishments from here, ").repeated(clauses) + "sir."});
        DictationComposition2Page page({}, DictationCompositionTypeEnums::Composition);
        page.setStepCode("DTCP");
        page.setStudyStepEntity(step);
        page.setLearningStepHistory(study.history("DTCP"));
        PageWindow window(page);
        page.startStudy();
        window.picture();
        const QQuickItem &notebook = *window.item("bc_Example");
        EXPECT_GT(notebook.y(), 150);
        for (const QQuickItem *part : window.item("word")->parentItem()->childItems()) {
            const QRectF place = part->mapRectToItem(&notebook, part->boundingRect());
            EXPECT_TRUE(place.left() >= 28 && place.right() <= notebook.width() - 28)
                << place.left() << ' ' << place.right();
        }

        page.pickStudyType("TYPING");
        window.picture();
        EXPECT_GT(notebook.y(), 150);
        EXPECT_GE(window.item("ttaTyping")->height(), window.item("ttaTyping")->property("textHeight").toDouble());
    }
}
