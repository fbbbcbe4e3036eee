/*
 * A translation homework is played in two sittings, first by picking choices and then by typing,
 * and the stored progress is read at the end. Both sittings use one Screen and so one academy,
 * which is how the second can start at the third sentence. The factory replaced between them makes
 * a hardware keyboard report itself as present, and the second sitting is then found on
 * TranslationPageNew instead of TranslationPage.
 */
#include "journeys/Screen.h"
#include "media/native/NativeContext.h"
#include "pages/translation/TranslationPage.h"
#include "pages/translation/TranslationPageNew.h"
#include "popups/PopupLayer.h"

#include <gtest/gtest.h>

using namespace translation;

namespace
{

struct Keyboard : NativeContext {
    Keyboard()
    {
        offer("checkHWKeyboard", [](const QVariantList &) { return true; });
    }
};

// The cast is made on a reference, so a study of another kind throws instead of giving null.
// sentence() serves as an index into kxTexts, so the page must stand on a sentence when this is
// called.
QString translationOf(const SentencePage &page)
{
    return dynamic_cast<const DefaultStudyInfo &>(*page.studyStepEntity()).kxTexts.at(page.sentence())->textKR();
}

} // namespace

TEST(Translation, AHomeworkIsLeftInTheMiddleAndFinishedOnAKeyboard)
{
    Screen screen;
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9001",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="TRLT"><OPTIONS>
            <OPTION id="translation_type" value="TN"/><OPTION id="typing_mach" value="100"/></OPTIONS>
            </PHYSICALSTEP></LOGICALSTEP></FLOW></HOMEWORK>)"});
    const Screen::Call call{.homework = "9001"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    const auto &choice = screen.page<TranslationPage>();
    for (int sentence = 0; sentence < 2; ++sentence) {
        ASSERT_TRUE(screen.waitFor([&] { return choice.isChoosing() && choice.sentence() == sentence; }));
        // The button names count from 1 while indexOf() counts from 0: a translation at index 2
        // presses "choice3". A translation that is not offered gives "choice0".
        ASSERT_TRUE(screen.press("choice" + QString::number(choice.choices().indexOf(translationOf(choice)) + 1)));
    }
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    NativeContext::replaceFactory([](const QString &id) -> std::unique_ptr<NativeContext> {
        return id.endsWith("ANEHWKeyboard") ? std::make_unique<Keyboard>() : nullptr;
    });
    screen.study(call);
    const auto &typed = screen.page<TranslationPageNew>();
    ASSERT_TRUE(screen.waitFor([&] { return typed.sentence() == 2; }));
    while (!typed.isFinished() && !testing::Test::HasFatalFailure()) {
        // Kept before sending, because the page moves on by itself afterwards. The last sentence
        // has no successor, so the wait below also ends on isFinished().
        const int sentence = typed.sentence();
        screen.type(translationOf(typed));
        ASSERT_TRUE(screen.press("btnSend"));
        ASSERT_TRUE(screen.waitFor([&] { return typed.isFinished() || typed.sentence() > sentence; }));
    }
    ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); })); // the splash
    ASSERT_TRUE(screen.press("ibeNextStep"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(screen.academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"), "100");
}
