/*
 * Makes one small film from a spoken text and two pictures, decodes it and checks when it is made
 * again. The academy's own films are not made here; their list is compared with the spoken texts,
 * the symbols and the rows that name a film. The first test needs ffmpeg, and its sound has to be
 * made before the film that uses it.
 */
#include "films/FilmMaker.h"

#include "art/PicturePainter.h"
#include "server/AcademyFolder.h"
#include "server/Database.h"
#include "server/Passage.h"
#include "voice/SoundMaker.h"

#include <QProcess>
#include <QRegularExpression>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

/// The colours in the middle of a film, one for each second.
QStringList coloursIn(const QString &path)
{
    QProcess decoder;
    // One frame a second, shrunk to a single pixel, leaves three bytes for each second of film.
    decoder.start(
        "ffmpeg", {"-v", "error", "-i", path, "-vf", "fps=1,scale=1:1", "-f", "rawvideo", "-pix_fmt", "rgb24", "-"});
    decoder.waitForFinished();
    const QByteArray pixels = decoder.readAllStandardOutput();
    QStringList colours;
    // Red and blue are compared with each other, because compression does not keep the exact
    // values.
    for (qsizetype i = 0; i + 2 < pixels.size(); i += 3)
        colours += uchar(pixels.at(i)) > uchar(pixels.at(i + 2)) ? "red" : "blue";
    return colours;
}

} // namespace

TEST(FilmMaker, ShowsEachPictureWhileItsSentenceIsReadAndWorksOnlyWhenSomethingChanged)
{
    const QTemporaryDir folder;
    const SoundMaker voice(academyFolder() + "/voice/instruments", folder.filePath("files"));
    // Two sentences for the two pictures below: the long one is read over red, the short one over
    // blue.
    const QMap<QString, SoundRecipe> sounds{
        {"/a.mp3", SoundRecipe::reading({"This long sentence takes at least three whole seconds to read.", "Blue."})}};
    ASSERT_EQ(voice.make(sounds).problems, QStringList());

    const FilmMaker maker(academyFolder() + "/art/symbols", folder.path());
    Film film{"SUN/a.flv", "/a.mp3", {"box 64x36 fill:#FF0000", "box 64x36 fill:#0000FF"}};
    EXPECT_TRUE(maker.make(film));
    // Nothing has changed since the film was made, so there is no work.
    EXPECT_FALSE(maker.make(film));
    const QStringList colours = coloursIn(folder.filePath("films/SUN/a.flv"));
    EXPECT_GE(colours.count("red"), 3);
    EXPECT_GE(colours.count("blue"), 1);
    EXPECT_EQ(colours.last(), "blue");

    film.pictures.first() = "box 64x36 fill:#00FF00";
    EXPECT_TRUE(maker.make(film));
    // One picture is left for two sentences.
    film.pictures.removeLast();
    EXPECT_THROW(maker.make(film), Refusal) << "a sentence has no picture";
}

TEST(FilmMaker, EachSentenceOfTheAcademysFilmsHasAPictureThatCanBeDrawn)
{
    QMap<QString, qsizetype> sentences;
    // A film whose sound is not among these counts as having 0 sentences, so its pictures make the
    // test fail.
    for (const SpokenText &text : spokenTexts(academyFolder() + "/data"))
        sentences.insert(text.sound, text.sentences.size());
    const QList<Film> films = readFilms(academyFolder() + "/films/films");
    EXPECT_FALSE(films.isEmpty());
    const SymbolStock symbols({academyFolder() + "/art/symbols"});
    for (const Film &film : films) {
        EXPECT_EQ(film.pictures.size(), sentences.value(film.sound)) << qPrintable(film.path);
        for (QString picture : film.pictures) {
            // Parts such as ">12" or ">-3" are cut from this copy before it is parsed as a recipe.
            Recipe recipe = Recipe::parse(picture.remove(QRegularExpression(">-?\\d+")), false);
            PicturePainter::paint(recipe, Skin::named(u"ELE"), symbols);
            EXPECT_EQ(recipe.problems, QStringList()) << qPrintable(picture);
        }
    }
}

TEST(FilmMaker, MakesEveryFilmThatAContentsNames)
{
    QStringList made;
    for (const Film &film : readFilms(academyFolder() + "/films/films"))
        made.append(film.path);
    for (const WrittenRow &row : readRows(academyFolder() + "/data")) {
        // the application asks for these in another form than their rows say
        const QString named =
            row.values.get("STREAM_URL").replace(".wmv", ".flv") + row.values.get("STREAM_URL (film)");
        EXPECT_TRUE(named.isEmpty() || made.contains(named)) << qPrintable(named);
    }
}
