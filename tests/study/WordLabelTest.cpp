#include "support/Window.h"

#include <gtest/gtest.h>

TEST(WordLabel, StaysReadableWhateverAWordMeans)
{
    for (const char *word : {
             "(물건을) 되풀이하여 세다, 하나씩 차례로 헤아리다, 수를 알아보다",
             "가게,상점,매장,점포,작업장,공방,일터",
             "가나다라마바사아자차카타파하거너더러머버서어저처커터퍼허",
         }) {
        Window window(R"(
            import learningtools.study
            WordLabel {
                readonly property int shownSize: fontInfo.pixelSize
                fontSize: 72; width: 430; height: 200
            })",
            {{"word", word}});
        EXPECT_GE(window.root().property("shownSize").toInt(), 36) << word;
    }
}
