#include "voice/Instruments.h"

#include "server/Database.h"
#include "voice/Program.h"

#include <QFile>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QTextStream>

#include <cmath>

namespace
{

double frequencyOf(const QString &note)
{
    static const QRegularExpression form("^([A-G])([#b]?)(\\d)$");
    static const QHash<QString, int> steps{{"C", 0}, {"D", 2}, {"E", 4}, {"F", 5}, {"G", 7}, {"A", 9}, {"B", 11}};
    const auto match = form.match(note);
    if (!match.hasMatch())
        throw Refusal("not a note: " + note);
    const int sharp = match.captured(2) == "#" ? 1 : match.captured(2) == "b" ? -1 : 0;
    const int fromA4 = steps.value(match.captured(1)) + sharp + 12 * (match.captured(3).toInt() - 4) - 9;
    return 440 * std::pow(2, fromA4 / 12.0);
}

/// Puts the note's frequency, or a multiple of it, where a sound has a number in braces.
QString tuned(QString sound, double frequency)
{
    static const QRegularExpression place(R"(\{([\d.]+)\})");
    for (auto match = place.match(sound); match.hasMatch(); match = place.match(sound))
        sound.replace(match.capturedStart(), match.capturedLength(),
            QString::number(frequency * match.captured(1).toDouble(), 'f', 1));
    return sound;
}

} // namespace

Instruments::Instruments(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        throw Refusal(path + ": " + file.errorString());
    QString instrument;
    for (QTextStream lines(&file); !lines.atEnd();) {
        const QString line = lines.readLine();
        if (line.startsWith(' '))
            m_sounds[instrument].append(line.trimmed());
        else if (!line.isEmpty() && !line.startsWith('#'))
            instrument = line.trimmed();
    }
}

Recording Instruments::play(const QString &instrument, const QStringList &notes, double every) const
{
    const QStringList sounds = soundsOf(instrument);
    if (sounds.isEmpty())
        throw Refusal("no such instrument: " + instrument);
    Recording recording;
    QHash<QString, Recording> played;
    for (qsizetype i = 0; i < notes.size(); ++i) {
        for (const QString &note : notes.at(i).split(',')) {
            if (note == "-")
                continue;
            if (!played.contains(note))
                played.insert(note, play(sounds, note));
            recording.mix(played[note], double(i) * every);
        }
    }
    return recording;
}

Recording Instruments::play(const QStringList &sounds, const QString &note) const
{
    const QTemporaryDir folder;
    Recording recording;
    for (const QString &sound : sounds) {
        const QString file = folder.filePath("note.wav");
        runProgram("sox",
            QStringList{"-R", "-n", "-r", "44100", "-c", "1", "-e", "float", "-b", "32", file}
                + tuned(sound, frequencyOf(note)).split(' '));
        recording.mix(Recording::read(file), 0);
    }
    return recording;
}
