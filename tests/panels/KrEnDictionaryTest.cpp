#include "panels/KrEnDictionary.h"

#include "popups/PopupLayer.h"
#include "support/MovedClock.h"
#include "support/SoundPlatform.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct KoreanDictionary : testing::Test {
    KoreanDictionary() { meetSoundPlatform(); }
    void search(const QString &text)
    {
        panel.text = text;
        panel.pressSearch();
    }
    bool finds(const QStringList &words)
    {
        return waitUntil(
            [&] {
                QStringList found;
                for (const QVariant &row : panel.found())
                    found.append(row.toMap().value("word").toString());
                return found == words;
            },
            5000);
    }

    TestAcademy academy;
    KrEnDictionary panel;
};

} // namespace

TEST_F(KoreanDictionary, ListsWordsByTheirMeaningAndExplainsTheChosenOne)
{
    academy.change("update dic_ek_mean_mst set main_mean = '둥지 <새>' where main_mean = '둥지'");
    search("둥");
    ASSERT_TRUE(finds({"nest", "nest"}));
    EXPECT_EQ(panel.found().first().toMap().value("meaning"), "둥지 <새>");
    panel.displayDetailWordInfo(0);
    search("없는 말"); // which finds nothing, and takes nothing away
    EXPECT_EQ(panel.wordText(), "■ 명사   nest");
    EXPECT_EQ(panel.meanText(), "둥지 <새>");
    EXPECT_TRUE(panel.found().isEmpty());
    const auto detail = [this] { return panel.property("detailInfo").toString(); };
    EXPECT_TRUE(waitUntil([&] { return detail() == "- 둥지 <새>\n- 둥지를 틀다\n"; }, 5000)) << qPrintable(detail());

    search("할인");
    ASSERT_TRUE(finds({"discount", "discount"}));
    EXPECT_EQ(detail() + panel.wordText(), "");
}

TEST_F(KoreanDictionary, ShowsOnlyWhatWasAskedLastAndKeepsItWhenNothingIsFound)
{
    search("둥");
    search("한국");
    ASSERT_TRUE(finds({"Korea"}));
    search("");
    search("없는 말");
    ASSERT_TRUE(waitUntil([] { return !PopupLayer::instance().popups().isEmpty(); }));
    EXPECT_EQ(
        PopupLayer::instance().popups().last()->property("topText"), "없는 말에 해당하는 \n영단어를 찾을 수 없습니다.");
    EXPECT_TRUE(finds({"Korea"}));
}
