/*
 * Collects the pictures named in the *.pictures lists and in the recipe book, pairs each with a
 * written or guessed recipe, and draws them into a folder. The constructor does the collecting;
 * make() then works on many pictures at once through const methods. For each picture it looks for
 * the current stamp in the existing file, and only where that is missing or the file is too small
 * does fileOf() paint it, as PNG or, with several frames, as GIF.
 */
#include "art/PictureMaker.h"

#include "art/FilesIn.h"
#include "art/GifFile.h"
#include "art/PictureFile.h"
#include "art/PictureGuess.h"
#include "art/PicturePainter.h"
#include "downloads/PictureList.h"

#include <QCryptographicHash>
#include <QDir>
#include <QFile>
#include <QMutex>
#include <QRegularExpression>
#include <QSaveFile>
#include <QThreadPool>

#include <algorithm>

namespace
{

/// Raise it when the same recipes are to look otherwise: all pictures are then drawn anew.
constexpr char Version[] = "3";
const QString Home = QStringLiteral("/data/studytools/learningtools/");

QByteArray contentOf(const QString &path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

QByteArray hashOf(const QByteArray &bytes)
{
    return QCryptographicHash::hash(bytes, QCryptographicHash::Sha1).toHex();
}

QString written(const QString &path, const QByteArray &bytes)
{
    QDir().mkpath(QFileInfo(path).path());
    // QSaveFile writes beside the target and replaces it on commit, so a failed write leaves the
    // old picture as it was. An empty result means success.
    QSaveFile file(path);
    if (file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size() && file.commit())
        return {};
    return path + ": " + file.errorString();
}

} // namespace

PictureMaker::PictureMaker(const QString &sources)
    : m_sources(QDir(sources).absolutePath()) // else all pages are one to unfetched()
    , m_symbols({sources + "/src", sources + "/academy/art"})
    , m_recipes({sources + "/src", sources + "/academy/art"})
{
    // Symbols and recipes must be loaded by now, since declare() asks both. That rests on the
    // order of the members in the class.
    for (const QString &list : filesIn({sources + "/academy", sources + "/src"}, "*.pictures"))
        for (const DeclaredPicture &picture : PictureList::parse(QString::fromUtf8(contentOf(list))))
            declare(picture.folder, picture.name, picture.minimumSize);
    for (const auto &[folder, name] : m_recipes.ownPictures())
        declare(folder, name, 1);
}

void PictureMaker::declare(const QString &folder, const QString &name, int minimumSize)
{
    m_declared.append({folder, name});
    QString recipe = m_recipes.find(folder, name);
    const bool guessed = recipe.isEmpty();
    if (guessed)
        recipe = guessedRecipe(name, m_symbols);
    recipe.prepend("state:" + Recipe::stateOf(name) + u' ');

    const bool levels = folder.contains("{level}");
    // A folder with {level} yields two pictures, one under ELE and one under MID; any other yields
    // a single one with an empty level.
    for (const QString &level : levels ? QStringList{"ELE", "MID"} : QStringList{QString()}) {
        const QString path = QString(folder).replace("{level}", level) + u'/' + name;
        const auto known = m_indexes.constFind(path);
        // The same path declared twice stays one picture: the first recipe holds, and the larger
        // minimum size wins.
        if (known != m_indexes.constEnd()) {
            int &size = m_pictures[*known].minimumSize;
            size = std::max(size, minimumSize);
            continue;
        }
        m_indexes.insert(path, m_pictures.size());
        m_pictures.append({path, level, recipe, minimumSize, guessed});
    }
}

QStringList PictureMaker::problems() const
{
    QStringList problems = m_symbols.problems();
    for (const QString &recipe : m_recipes.idle(m_declared))
        problems += recipe + ": no picture has the name of this recipe";
    return problems + unfetched();
}

/// The lists of a page are fetched with that page alone, all others at the start. Of a name that is put together, only
/// the beginning is known.
QStringList PictureMaker::unfetched() const
{
    QStringList atStart;
    QMap<QString, QStringList> withPage;
    const QDir pages(m_sources + "/src/pages");
    const auto pageOf = [&pages](const QString &path) {
        // "pages/quiz/Main.qml" belongs to "quiz". A path outside pages begins with "..", and the
        // empty page given for it stands for what is fetched at the start.
        const QString page = pages.relativeFilePath(path).section('/', 0, 0);
        return page == ".." ? QString() : page;
    };
    for (const QString &list : filesIn({m_sources + "/src"}, "*.pictures")) {
        const QString page = pageOf(list);
        for (const DeclaredPicture &picture : PictureList::parse(QString::fromUtf8(contentOf(list))))
            (page.isEmpty() ? atStart : withPage[page]).append(picture.folder + '/' + picture.name);
    }

    // Stops at a % as well: "images/num_%1.png" gives "images/num_", and one fetched picture that
    // begins so is enough.
    static const QRegularExpression shown("\"(images/[^\"%]*)");
    QStringList problems;
    for (const char *sources : {"*.qml", "*.cpp", "*.h"}) {
        for (const QString &path : filesIn({pages.path()}, sources)) {
            const QString text = QString::fromUtf8(contentOf(path));
            const QStringList fetched = atStart + withPage.value(pageOf(path));
            for (const auto &match : shown.globalMatch(text)) {
                const QString name = match.captured(1);
                const auto isIt = [&name](const QString &picture) { return picture.startsWith(name); };
                if (std::none_of(fetched.begin(), fetched.end(), isIt))
                    problems += name + ": shown by pages/" + pageOf(path) + ", but no list fetches it there";
            }
        }
    }
    return problems;
}

QImage PictureMaker::paint(const Picture &picture, QStringList *problems, double share) const
{
    Recipe recipe = Recipe::parse(Recipe::atMoment(picture.recipe, share), picture.level == "MID");
    const Skin &skin = Skin::named(recipe.skin.isEmpty() ? picture.level : recipe.skin);
    const QImage image = PicturePainter::paint(recipe, skin, m_symbols);
    if (problems)
        for (const QString &problem : recipe.problems)
            *problems += picture.path + ": " + problem;
    return image;
}

QByteArray PictureMaker::stampOf(const Picture &picture) const
{
    // The drawings of the symbols count too, so that a changed symbol renews the pictures that
    // show it. The minimum size is left out because isUpToDate() compares it by itself.
    return hashOf(
        Version + picture.level.toUtf8() + picture.recipe.toUtf8() + m_symbols.drawingsIn(picture.recipe).toUtf8());
}

QByteArray PictureMaker::fileOf(const Picture &picture, const QByteArray &stamp, QStringList &problems) const
{
    const Recipe recipe = Recipe::parse(Recipe::atMoment(picture.recipe, 1), picture.level == "MID");
    if (recipe.frameCount == 1)
        return PictureFile::encoded(paint(picture, &problems), stamp, picture.minimumSize);
    QList<QImage> frames;
    // Five frames are painted at 0, 0.25, 0.5, 0.75 and 1. A single frame has returned above, so
    // the divisor is not 0 here. Problems are taken from the first frame only, or the same ones
    // would be told again for each frame.
    for (int i = 0; i < recipe.frameCount; ++i)
        frames += paint(picture, i == 0 ? &problems : nullptr, double(i) / (recipe.frameCount - 1));
    return GifFile::encoded(frames, recipe.frameMs, recipe.repeats, stamp).leftJustified(picture.minimumSize, 0);
}

PictureMaker::Report PictureMaker::make(const QString &folder) const
{
    Report report;
    report.problems = problems();
    QMutex mutex;
    QThreadPool pool;
    // The tasks hold references to the report and the mutex, so waitForDone() must come before the
    // return. Painting and writing run outside the lock; only the counting and the gathering of
    // problems go one at a time.
    for (const Picture &picture : m_pictures)
        pool.start([&] {
            const QString path = folder + (picture.path.startsWith(u'/') ? QString() : Home) + picture.path;
            const QByteArray stamp = stampOf(picture);
            const bool upToDate = PictureFile::isUpToDate(path, stamp, picture.minimumSize);
            QStringList problems;
            if (!upToDate) {
                const QString failure = written(path, fileOf(picture, stamp, problems));
                if (!failure.isEmpty())
                    problems += failure;
            }
            const QMutexLocker lock(&mutex);
            ++(upToDate ? report.kept : report.drawn);
            report.problems += problems;
        });
    pool.waitForDone();
    // The tasks end in no fixed order, which would otherwise show in the report.
    report.problems.sort();
    return report;
}
