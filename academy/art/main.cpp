/*
 * Does one of three jobs from the command line: a sheet of symbols, a sheet of pictures, or
 * drawing the pictures into a folder. The options are tried in that order and the first one set
 * decides, so "out" has no effect beside a sheet. Each job works on one PictureMaker, built from
 * the folder of sources. A sheet that can't be saved gives exit code 1; problems with pictures are
 * printed as lines and leave the code as it is.
 */
#include "art/ContactSheet.h"
#include "art/PictureMaker.h"
#include "art/Skin.h"

#include <QCommandLineParser>
#include <QElapsedTimer>
#include <QGuiApplication>
#include <QMap>
#include <QPainter>
#include <QRegularExpression>

#include <cstdio>

namespace
{

void say(const QString &line)
{
    std::fprintf(stdout, "%s\n", qPrintable(line));
}

/// The pictures whose path fits, each on its level's own ground.
QList<LabelledPicture> picturesLike(const PictureMaker &maker, const QString &pattern)
{
    // An empty pattern becomes "**" and fits any path.
    const auto wanted = QRegularExpression::fromWildcard(
        '*' + pattern + '*', Qt::CaseInsensitive, QRegularExpression::UnanchoredWildcardConversion);
    QList<LabelledPicture> pictures;
    QStringList problems;
    for (const PictureMaker::Picture &picture : maker.pictures()) {
        if (!wanted.match(picture.path).hasMatch())
            continue;
        // The spaces make it a word of its own inside the recipe, so neither "bars" nor a "bar" at
        // the very beginning counts.
        const bool onBar = picture.recipe.contains(" bar ");
        const QColor ground = Skin::named(picture.level).colour(onBar ? u"frame" : u"mist");
        pictures.append(
            {maker.paint(picture, &problems), picture.level + u' ' + picture.path.section(u'/', -1), ground});
    }
    // Problems gather while the pictures are painted and are told together afterwards.
    for (const QString &problem : problems)
        say(problem);
    return pictures;
}

QList<LabelledPicture> symbolsLike(const SymbolStock &symbols, const QString &pattern)
{
    QList<LabelledPicture> pictures;
    for (const QString &name : symbols.names()) {
        // Unlike the pattern for pictures, this is plain text and heeds case; an empty one fits
        // each name.
        if (!name.contains(pattern))
            continue;
        const int size = name.startsWith("icon-") ? 48 : 140;
        QImage image(size, size, QImage::Format_ARGB32_Premultiplied);
        // A new QImage holds whatever was in memory, and symbols leave parts of it uncovered.
        image.fill(Qt::transparent);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        symbols.draw(&painter, name, image.rect());
        // The painter must let go of the image before the list takes its copy.
        painter.end();
        pictures.append({image, name, Skin::named(u"ELE").colour(u"sky")});
    }
    return pictures;
}

void nameGuessed(const PictureMaker &maker)
{
    QMap<QString, QStringList> names;
    // Guessed pictures of the level "MID" are passed over. The rest are grouped by folder:
    // "images/common/a" puts "a" under "images/common", and the map lists the folders in sorted
    // order.
    for (const PictureMaker::Picture &picture : maker.pictures())
        if (picture.guessed && picture.level != "MID")
            names[picture.path.section(u'/', 0, -2)] += picture.path.section(u'/', -1);
    for (auto folder = names.begin(); folder != names.end(); ++folder)
        say("no recipe in " + folder.key() + ": " + folder->join(u' '));
}

} // namespace

int main(int argc, char *argv[])
{
    // Qt chooses its platform while the application object is built, so this has to come first.
    // Offscreen lets the tool run without a display; a platform that is already set stays.
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);

    QCommandLineParser parser;
    parser.setApplicationDescription("Draws the academy's pictures from their recipes.");
    parser.addHelpOption();
    parser.addOptions({
        {"sources", "Folder that holds src/ and academy/.", "folder", "."},
        {"out", "Draws what is missing or changed into this folder of the class server's files.", "folder"},
        {"sheet", "Shows the pictures whose path contains the pattern, on one sheet.", "file"},
        {"symbols", "Shows the stock of symbols, on one sheet.", "file"},
    });
    parser.addPositionalArgument("pattern", "What a sheet shows.", "[pattern]");
    parser.process(application);

    const PictureMaker maker(parser.value("sources"));
    // Without a pattern this is an empty string, so a sheet shows everything.
    const QString pattern = parser.positionalArguments().value(0);
    if (parser.isSet("symbols"))
        return contactSheet(symbolsLike(maker.symbols(), pattern)).save(parser.value("symbols")) ? 0 : 1;
    if (parser.isSet("sheet"))
        return contactSheet(picturesLike(maker, pattern)).save(parser.value("sheet")) ? 0 : 1;
    // showHelp() ends the process, so "out" is set from here on.
    if (!parser.isSet("out"))
        parser.showHelp(1);

    QElapsedTimer clock;
    clock.start();
    const PictureMaker::Report report = maker.make(parser.value("out"));
    for (const QString &problem : report.problems)
        say(problem);
    nameGuessed(maker);
    say(QStringLiteral("%1 pictures drawn, %2 unchanged, %3 ms")
            .arg(report.drawn)
            .arg(report.kept)
            .arg(clock.elapsed()));
    return 0;
}
