/*
 * Writes one recipe file and asks a RecipeBook for names in given folders. It pins down how
 * braces, stars, settings of a folder and the section for all folders work together, and that a
 * name without a match gives an empty recipe.
 */
#include "art/RecipeBook.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

TEST(RecipeBook, FindsTheRecipeOfEachNameInStepWithItsBraces)
{
    const QTemporaryDir folder;
    QFile file(folder.filePath("a.art"));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    // Braces of a name and its recipe go in step: tool3_off takes the second entry of both pairs
    // and becomes 26x3 with state:up. A recipe may go on in the next line.
    file.write("# a comment\n"
               "images/a\n"
               "    btn_{play,stop}_*   tile 44x44 icon:{play,stop}\n"
               "    digit{0..9}         text 33x62 \"{0..9}\" colour:{0..9}\n"
               "    tool{1,3}_{on,off}\n"
               "        + tile 44x44 + box 26x{1,3} state:{on,up}\n"
               "images/b  skin:MID\n"
               "    *_bg    sheet 9x9\n"
               "*\n"
               "    btn_{play,mute}_*    tile 20x20 icon:{play,mute}\n");
    // Closing writes out the buffered text before the book reads the file.
    file.close();

    // For btn_play_on both images/a and the star section match, and the folder's own recipe wins.
    // The name btn_mute_on falls through to the star. digit10 finds nothing, as the range covers
    // one digit.
    const struct {
        const char *folder;
        const char *name;
        const char *recipe;
    } cases[] = {
        {"images/a", "btn_stop_on_v2.png", "tile 44x44 icon:stop"},
        {"images/a", "digit7.png", "text 33x62 \"7\" colour:7"},
        {"images/a", "tool3_off.png", "tile 44x44 + box 26x3 state:up"},
        {"images/b", "page_bg.png", "sheet 9x9 skin:MID"},
        {"images/a", "btn_play_on.png", "tile 44x44 icon:play"},
        {"images/a", "btn_mute_on.png", "tile 20x20 icon:mute"},
        {"images/b", "btn_stop_on.png", ""},
        {"images/a", "digit10.png", ""},
    };
    const RecipeBook book({folder.path()});
    for (const auto &[place, name, recipe] : cases)
        EXPECT_EQ(book.find(place, name).simplified(), recipe) << name;
}
