/*
 * Builds small source trees in a temporary folder and lets PictureMaker turn them into picture
 * files. The .pictures lists say which pictures are wanted, the .art recipes how to draw them, and
 * the .svg files hold the symbols that recipes name. Tests change one of these, draw again, and
 * look at the number drawn, the pixels or the problems reported. The last test runs over the
 * recipes under SOURCES instead.
 */
#include "art/PictureMaker.h"

#include <QDir>
#include <QFileInfo>
#include <QImageReader>
#include <QSaveFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

// Makes the folders first, since opening a file does not. The text reaches its path with commit(),
// and an existing file is replaced whole.
void write(const QString &path, const QByteArray &text)
{
    QDir().mkpath(QFileInfo(path).path());
    QSaveFile file(path);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(text) == text.size() && file.commit());
}

// A complete little tree that draws without further files. Five pictures are declared: two
// buttons, the sun, and a title for each of the two levels.
struct Academy {
    Academy()
    {
        // A line without indent names a folder, the indented ones below it the pictures, each with
        // an optional least size in bytes. Braces stand for one picture per entry.
        write(sources + "/src/pages/quiz/quiz.pictures", "images/common\n  btn_play_{off,on}.png 5000\n  search.gif\n");
        write(sources + "/src/shell/frame.pictures", "images/main/{level}\n  title.png\n");
        // A recipe is found by folder and name without the ending. The bar in 10x10|20x10 parts
        // the value for ELE from the one for MID.
        write(sources + "/academy/art/recipes/quiz.art",
            "images/common\n  btn_play_*   tile 44x44 icon:play\n  search   symbol 40x40 sun\n"
            "images/main/{level}\n  title  box 10x10|20x10 fill:frame\n");
        drawSun("#FFC83D");
    }

    // Writes the same file with another colour in the sun alone; the play icon beside it stays as
    // it was.
    void drawSun(const QByteArray &colour)
    {
        write(sources + "/academy/art/symbols/sky.svg",
            "<svg xmlns=\"http://www.w3.org/2000/svg\"><g id=\"sun\"><circle cx=\"9\" cy=\"9\" r=\"9\" fill=\"" + colour
                + "\"/></g><g id=\"icon-play\"><path d=\"M0 0L9 9L0 18Z\" fill=\"#133341\"/></g></svg>");
    }

    // Makes a new PictureMaker each time, so changed sources are read afresh, and returns how many
    // pictures were really drawn.
    int draw() { return PictureMaker(sources).make(files).drawn; }
    QImage picture(const QString &path) const { return QImageReader(home + u'/' + path).read(); }

    // The paths below are built from this folder, so it must stay the first member.
    const QTemporaryDir folder;
    const QString sources = folder.filePath("sources");
    const QString files = folder.filePath("files");
    const QString home = files + "/data/studytools/learningtools";
};

} // namespace

TEST(PictureMaker, PutsEveryDeclaredPictureWhereItIsFetchedLargeEnoughToBeShown)
{
    Academy academy;
    EXPECT_EQ(academy.draw(), 5);
    EXPECT_EQ(academy.picture("images/common/btn_play_on.png").size(), QSize(44, 44));
    // The list asks for 5000 bytes at least, and a button this small has to reach them.
    EXPECT_GE(QFileInfo(academy.home + "/images/common/btn_play_on.png").size(), 5000);
    EXPECT_NE(academy.picture("images/common/btn_play_on.png"), academy.picture("images/common/btn_play_off.png"));
    EXPECT_EQ(academy.picture("images/common/search.gif").pixelColor(20, 20), QColor("#FFC83D"));
    EXPECT_EQ(academy.picture("images/main/ELE/title.png").size(), QSize(10, 10));
    EXPECT_EQ(academy.picture("images/main/MID/title.png").size(), QSize(20, 10));
    EXPECT_NE(academy.picture("images/main/ELE/title.png").pixelColor(5, 5),
        academy.picture("images/main/MID/title.png").pixelColor(5, 5));
}

TEST(PictureMaker, DrawsThePicturesOfContentsWithoutADeclaration)
{
    Academy academy;
    // No list names this folder; the recipe itself gives the ending. The braces on both sides go
    // in step, so sun_2 takes the second width and is 8x9.
    write(academy.sources + "/academy/art/recipes/story.art",
        "/data/contents/picture\n  sun_{1,2}.jpg  symbol {9,8}x9 sun\n");
    academy.draw();
    EXPECT_EQ(QImageReader(academy.files + "/data/contents/picture/sun_2.jpg").read().size(), QSize(8, 9));
}

TEST(PictureMaker, DrawsFilmsWhoseNumbersChange)
{
    Academy academy;
    write(academy.sources + "/src/pages/tower/tower.pictures", "images/ui/{ONE,TWO}\n  block.gif 3000\n");
    // Five frames in which the blue box slides down from 9 above the picture to cover it and back
    // again.
    write(academy.sources + "/src/pages/tower/tower.art",
        "images/ui/{ONE,TWO}\n  block  box 9x9 fill:#FF0000 film:5,40 + box 9x9 fill:#0000FF @0,-9>0>-9\n");
    // The five pictures of the fixture and one film each for ONE and TWO.
    EXPECT_EQ(academy.draw(), 7);
    EXPECT_EQ(academy.draw(), 0);
    QImageReader film(academy.home + "/images/ui/TWO/block.gif");
    QStringList colours;
    while (film.canRead())
        colours += film.read().pixelColor(4, 2).name();
    // In even steps the blue box stands at -9, -4.5, 0, -4.5 and -9. Halfway it still reaches down
    // to 4.5 and covers row 2, so just the first and last frames show red there.
    EXPECT_EQ(colours, QStringList({"#ff0000", "#0000ff", "#0000ff", "#0000ff", "#ff0000"}));
}

TEST(PictureMaker, FindsWhatAPageBringsInItsOwnFolder)
{
    Academy academy;
    const QString page = academy.sources + "/src/pages/bingo/";
    write(page + "bingo.pictures", "images/ui/BINGO/{level}\n  bomb.png\n");
    // The word skinned recolours the symbol by level: ELE keeps the drawn yellow, while MID gets a
    // green in its place.
    write(page + "bingo.art", "images/ui/BINGO/{level}\n  bomb  symbol 8x8 bomb skinned\n");
    write(page + "bingo.svg",
        "<svg xmlns=\"http://www.w3.org/2000/svg\"><g id=\"bomb\"><rect width=\"8\" height=\"8\" "
        "fill=\"#FFC83D\"/></g></svg>");
    EXPECT_TRUE(PictureMaker(academy.sources).make(academy.files).problems.isEmpty());
    EXPECT_EQ(academy.picture("images/ui/BINGO/ELE/bomb.png").pixelColor(4, 4), QColor("#FFC83D"));
    EXPECT_EQ(academy.picture("images/ui/BINGO/MID/bomb.png").pixelColor(4, 4), QColor("#4ADFC0"));

    // Recipes call a drawing by its id alone, whatever folder it lies in, so a second bomb is a
    // problem even in the file of another page.
    write(academy.sources + "/src/pages/quiz/quiz.svg",
        "<svg xmlns=\"http://www.w3.org/2000/svg\"><g id=\"bomb\"/></svg>");
    EXPECT_EQ(PictureMaker(academy.sources).make(academy.files).problems,
        QStringList(academy.sources + "/src/pages/quiz/quiz.svg: another drawing is called bomb"));
}

TEST(PictureMaker, DrawsAgainOnlyWhatChanged)
{
    Academy academy;
    academy.draw();
    EXPECT_EQ(academy.draw(), 0);

    academy.drawSun("#CF3F30");
    // Just search.gif uses the sun. The buttons take their icon from the same svg file and are
    // still left alone, so a change is judged by drawing, not by file.
    EXPECT_EQ(academy.draw(), 1);
    EXPECT_EQ(academy.picture("images/common/search.gif").pixelColor(20, 20), QColor("#CF3F30"));

    QFile::remove(academy.home + "/images/common/btn_play_on.png");
    write(academy.sources + "/src/shell/frame.pictures", "images/main/{level}\n  title.png 9000\n");
    // One button whose file is gone, and the title in two levels, whose least size is now 9000: 1
    // + 2 = 3.
    EXPECT_EQ(academy.draw(), 3);
}

TEST(PictureMaker, DrawsAndNamesWhatHasNoRecipe)
{
    Academy academy;
    write(academy.sources + "/src/pages/new.pictures",
        "images/ui/NEW\n  btn_hint_on_v2.png\n  box_{tl,loop,rt}.png 300\n");
    const PictureMaker maker(academy.sources);
    // Pictures with a recipe must not be marked as guessed, so the list has to hold the new names
    // and nothing else, in the order of their declaration.
    QStringList guessed;
    for (const PictureMaker::Picture &picture : maker.pictures())
        if (picture.guessed)
            guessed += picture.path;
    EXPECT_EQ(guessed,
        QStringList({"images/ui/NEW/btn_hint_on_v2.png", "images/ui/NEW/box_tl.png", "images/ui/NEW/box_loop.png",
            "images/ui/NEW/box_rt.png"}));
    // A guessed picture is drawn like the others and is not reported as a problem.
    EXPECT_TRUE(maker.make(academy.files).problems.isEmpty());
    EXPECT_FALSE(academy.picture(guessed.first()).isNull());
}

TEST(PictureMaker, TellsWhatARecipeGetsWrong)
{
    const struct {
        const char *recipe;
        const char *problem;
    } cases[] = {
        {"tile 44x44 icon:plya", "no icon plya"},
        {"tile 44x44 gp", "a tile knows no \"gp\""},
        {"tiel 44x44", "nothing is called \"tiel\""},
        {"tile icon:play", "the first thing has no size"},
        {"tile 44x44 \"A long label\"", "no room for \"A long label\""},
        {"box 9x9 fill:blau", "no colour blau"},
    };
    Academy academy;
    for (const auto &[recipe, problem] : cases) {
        // Replaces the fixture's recipes by a single one, read by a new PictureMaker in each
        // round. The check is for one message among the problems, so others may stand beside it.
        write(academy.sources + "/academy/art/recipes/quiz.art", QByteArray("images/common\n  search  ") + recipe);
        EXPECT_TRUE(PictureMaker(academy.sources)
                        .make(academy.files)
                        .problems.contains(QString("images/common/search.gif: ") + problem))
            << recipe;
    }
}

TEST(PictureMaker, NamesWhatWouldOnlyBeMissedOnTheScreen)
{
    Academy academy;
    write(academy.sources + "/academy/art/recipes/more.art", "images/common\n  serach   symbol 40x40 sun\n");
    // The first line puts its name together while running and is not reported. The second names a
    // whole picture that no list of this page holds. Quiz shows the same picture without a
    // complaint, since its own list fetches it.
    write(academy.sources + "/src/pages/cards/Cards.qml",
        "file: \"images/main/{level}/\" + name\nfile: \"images/common/search.gif\"");
    write(academy.sources + "/src/pages/quiz/Quiz.qml", "file: \"images/common/search.gif\"");
    // A relative path to the sources must lead to the same messages, with the page still called
    // pages/cards.
    for (const QString &sources : {academy.sources, QDir().relativeFilePath(academy.sources)})
        EXPECT_EQ(PictureMaker(sources).problems(),
            (QStringList{"images/common/serach: no picture has the name of this recipe",
                "images/common/search.gif: shown by pages/cards, but no list fetches it there"}))
            << qPrintable(sources);
}

TEST(PictureMaker, KnowsEverythingThatTheAcademysRecipesAskFor)
{
    const PictureMaker maker(SOURCES);
    // Starts with what is found without drawing; paint then adds to the same list, so the final
    // check covers both.
    QStringList problems = maker.problems();
    for (const PictureMaker::Picture &picture : maker.pictures())
        EXPECT_FALSE(maker.paint(picture, &problems).isNull()) << qPrintable(picture.path);
    EXPECT_TRUE(problems.isEmpty()) << qPrintable(problems.join(u'\n'));
}
