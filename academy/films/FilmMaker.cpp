/*
 * Turns a text file of films into FLV files by painting frames and piping them to ffmpeg together
 * with the sound. readFilms() gives the list; make() compares a stamp of the film's ingredients
 * with the one inside the existing file and goes on only when they differ. The frames are then
 * timed by the sentences of the sound and handed over as one run of PNG images. Failures travel up
 * as Refusal.
 */
#include "films/FilmMaker.h"

#include "art/PicturePainter.h"
#include "server/AcademyFolder.h"
#include "server/Database.h"
#include "voice/Program.h"
#include "voice/SoundMaker.h"

#include <QBuffer>
#include <QCryptographicHash>
#include <QDir>

namespace
{

constexpr int FramesPerSecond = 8;

QByteArray contentOf(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        throw Refusal(path + ": " + file.errorString());
    return file.readAll();
}

} // namespace

QList<Film> readFilms(const QString &file)
{
    QList<Film> films;
    QString ground;
    for (const QString &line : QString::fromUtf8(contentOf(file)).split('\n')) {
        const QString text = line.simplified();
        if (text.isEmpty() || text.startsWith('#'))
            continue;
        // The raw line is asked, since simplified() has taken the indentation away. "a /b sky"
        // begins film "a" with sound "/b" and ground "sky"; an indented "tree" then gives the
        // picture "sky + tree", and an indented "+ sun" makes that "sky + tree + sun".
        if (!line.startsWith(' ')) {
            films.append({text.section(' ', 0, 0), text.section(' ', 1, 1), {}});
            ground = text.section(' ', 2);
        } else if (films.isEmpty() || (text.startsWith('+') && films.last().pictures.isEmpty()))
            throw Refusal(file + ": this belongs to nothing: " + text);
        else if (text.startsWith('+'))
            films.last().pictures.last() += ' ' + text;
        else
            films.last().pictures.append(ground.isEmpty() ? text : ground + " + " + text);
    }
    return films;
}

FilmMaker::FilmMaker(const QString &symbols, QString data)
    : m_symbols({symbols})
    , m_data(std::move(data))
{
}

bool FilmMaker::make(const Film &film) const
{
    const QString path = m_data + "/films/" + film.path;
    const QByteArray stamp = stampOf(film);
    constexpr int Beginning = 4096; // holds what the file says of itself
    QFile made(path);
    // ffmpeg has put the stamp into the file as its comment, so the film itself tells what it was
    // made from.
    if (made.open(QIODevice::ReadOnly) && made.read(Beginning).contains(stamp))
        return false;

    QDir().mkpath(QFileInfo(path).path());
    // The film gets its real name only once it is finished. As ".part" tells ffmpeg nothing about
    // the format, the arguments name it.
    const QString unfinished = path + ".part";
    const QString rate = QString::number(FramesPerSecond);
    // players jump to whole pictures, of which there is one each second, and find them by the index
    runProgram("ffmpeg",
        {"-v", "error", "-y", "-f", "image2pipe", "-framerate", rate, "-i", "-", "-i", m_data + "/files" + film.sound,
            "-c:v", "libx264", "-pix_fmt", "yuv420p", "-g", rate, "-c:a", "aac", "-b:a", "64k", "-f", "flv",
            "-flvflags", "add_keyframe_index", "-metadata", "comment=" + stamp, unfinished},
        framesOf(film));
    // QFile::rename() doesn't replace a file that exists.
    QFile::remove(path);
    if (!QFile::rename(unfinished, path))
        throw Refusal(path + " can't be written");
    return true;
}

QByteArray FilmMaker::stampOf(const Film &film) const
{
    const QString recipes = film.pictures.join('\n');
    QCryptographicHash hash(QCryptographicHash::Sha1);
    hash.addData(recipes.toUtf8());
    // The drawings and the content of the sound count beside the recipes, so a redrawn symbol or a
    // new recording makes the film anew although its text stayed the same.
    hash.addData(m_symbols.drawingsIn(recipes).toUtf8());
    hash.addData(contentOf(m_data + "/files" + film.sound));
    return hash.result().toHex();
}

QByteArray FilmMaker::framesOf(const Film &film) const
{
    const QStringList times = SoundMaker(academyFolder() + "/voice/instruments", m_data + "/files").times(film.sound);
    // One picture for each sentence; the loop below uses the same index for both.
    if (times.size() != film.pictures.size())
        throw Refusal(
            QString("%1 has %2 pictures for %3 sentences").arg(film.path).arg(film.pictures.size()).arg(times.size()));
    QByteArray frames;
    QString shown;
    QByteArray last;
    double start = 0;
    int count = 0;
    for (qsizetype i = 0; i < times.size(); ++i) {
        // a picture stays until the next sentence begins
        const double end = i + 1 < times.size() ? times.at(i + 1).section(',', 0, 0).toDouble()
                                                : times.at(i).section(',', 1).toDouble() + 1;
        // The count runs on across sentences, so rounding doesn't add up. With the times "0.5,2"
        // and "3,5" the first picture gets frames 0 to 23, from the very beginning until 3 s, and
        // the second gets 24 to 47, until one second after its end.
        for (; count < end * FramesPerSecond; ++count) {
            const double time = double(count) / FramesPerSecond;
            // The part of the picture's time that has passed, from 0 to just below 1: at 4.5 s in
            // a picture from 3 to 6 it is 0.5.
            const QString now = Recipe::atMoment(film.pictures.at(i), std::max(0.0, time - start) / (end - start));
            // Painting is needed only when the recipe's text changes, but the pipe takes an image
            // for each frame, so the last one is added again.
            if (now != shown)
                last = frame(now);
            shown = now;
            frames += last;
        }
        start = end;
    }
    return frames;
}

QByteArray FilmMaker::frame(const QString &text) const
{
    Recipe recipe = Recipe::parse(text, false);
    const QImage image = PicturePainter::paint(recipe, Skin::named(u"ELE"), m_symbols);
    if (!recipe.problems.isEmpty())
        throw Refusal(text + ": " + recipe.problems.join(", "));
    QByteArray bytes;
    QBuffer buffer(&bytes);
    // PNG loses nothing; a high number here means less compression and thus less time.
    constexpr int Quickly = 90;
    buffer.open(QIODevice::WriteOnly);
    image.save(&buffer, "PNG", Quickly);
    return bytes;
}
