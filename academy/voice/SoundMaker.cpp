#include "voice/SoundMaker.h"

#include "server/Database.h"
#include "voice/Mp3File.h"
#include "voice/Speaker.h"

#include <QCryptographicHash>
#include <QDir>
#include <QMutex>
#include <QRegularExpression>
#include <QStandardPaths>
#include <QThreadPool>

namespace
{

/// Raise it when the same recipes are to sound otherwise: all sounds are then made anew.
constexpr char Version[] = "2";
constexpr double UsualLoudness = -18;
constexpr double SilenceAfterSpeech = 0.06;
constexpr double Shortest = 0.2; ///< players drop files of a frame or two

void requirePrograms()
{
    for (const char *program : {"festival", "espeak-ng", "sox", "lame"}) {
        if (QStandardPaths::findExecutable(program).isEmpty())
            throw Refusal(QString("the program %1 is not installed").arg(program));
    }
}

/// What a sound file says of itself: a stamp of what it was made from, and the times of its texts.
QRegularExpressionMatch markIn(const QString &path)
{
    static const QRegularExpression mark("made (\\w+)((?: [\\d.]+,[\\d.]+)*);");
    constexpr int LongestTag = 64 * 1024;
    QFile file(path);
    return mark.match(file.open(QIODevice::ReadOnly) ? QString::fromLatin1(file.read(LongestTag)) : QString());
}

} // namespace

SoundMaker::SoundMaker(const QString &instruments, const QString &folder)
    : m_folder(folder)
    , m_instruments(instruments)
{
}

SoundMaker::Report SoundMaker::make(const QMap<QString, SoundRecipe> &recipes) const
{
    Report report;
    QList<QList<Sound>> batches;
    constexpr qsizetype Whole = 600; // letters; a few seconds' work, so that all processors end at about the same time
    qsizetype letters = Whole;
    for (const auto &[path, recipe] : recipes.asKeyValueRange()) {
        if (isUpToDate({path, recipe})) {
            ++report.kept;
            continue;
        }
        if (letters >= Whole) {
            batches.emplaceBack();
            letters = 0;
        }
        batches.last().append({path, recipe});
        letters += recipe.text.size();
        ++report.made;
    }

    if (!batches.isEmpty())
        requirePrograms();
    QMutex mutex;
    QThreadPool pool;
    for (const QList<Sound> &batch : batches) {
        pool.start([&] {
            const QStringList problems = make(batch);
            const QMutexLocker lock(&mutex);
            report.problems += problems;
        });
    }
    pool.waitForDone();
    report.made -= int(report.problems.size());
    report.problems.sort();
    return report;
}

QStringList SoundMaker::times(const QString &path) const
{
    return markIn(m_folder + path).captured(2).split(' ', Qt::SkipEmptyParts);
}

bool SoundMaker::isUpToDate(const Sound &sound) const
{
    return markIn(m_folder + sound.first).captured(1) == stampOf(sound.second);
}

QByteArray SoundMaker::stampOf(const SoundRecipe &recipe) const
{
    QString made = recipe.text;
    for (const SoundRecipe::Part &part : recipe.parts)
        made += m_instruments.soundsOf(part.instrument).join('\n');
    return QCryptographicHash::hash(Version + made.toUtf8(), QCryptographicHash::Sha1).toHex();
}

QStringList SoundMaker::make(const QList<Sound> &sounds) const
{
    QStringList texts;
    for (const Sound &sound : sounds) {
        for (const SoundRecipe::Part &part : sound.second.parts)
            texts.append(part.speech);
    }
    try {
        QList<Recording> speech = Speaker::speak(texts);
        for (const Sound &sound : sounds) {
            const qsizetype count = sound.second.parts.size();
            make(sound, speech.first(count));
            speech.remove(0, count);
        }
        return {};
    } catch (const Refusal &refusal) {
        if (sounds.size() == 1)
            return {sounds.first().first + ": " + refusal.what()};
    }
    // one that can't be made must not keep the others from being made
    QStringList problems;
    for (const Sound &sound : sounds)
        problems += make(QList{sound});
    return problems;
}

void SoundMaker::make(const Sound &sound, QList<Recording> &&speech) const
{
    const auto &[path, recipe] = sound;
    Recording whole;
    QString mark = "made " + stampOf(recipe);
    for (const SoundRecipe::Part &part : recipe.parts) {
        Recording heard = speech.takeFirst();
        if (part.speech.isEmpty())
            heard = m_instruments.play(part.instrument, part.notes, part.every).trimmed();
        if (heard.isEmpty())
            throw Refusal("nothing is heard of \"" + part.speech + '"');
        heard.amplify(UsualLoudness + part.level - heard.loudness());
        const double start = recipe.areSentences ? whole.length() + part.at : part.at;
        whole.mix(heard, start);
        if (!part.speech.isEmpty())
            mark += QString(" %1,%2").arg(start, 0, 'f', 2).arg(start + heard.length(), 0, 'f', 2);
    }
    if (recipe.loop > 0)
        whole.loop(recipe.loop);
    else if (!recipe.parts.last().speech.isEmpty())
        whole.extend(whole.length() + SilenceAfterSpeech);
    whole.extend(Shortest);
    whole.amplify(std::min(0.0, UsualLoudness - whole.loudness()));
    whole.fitPeaks();
    writeMp3(whole, m_folder + path, mark + ';');
}
