#include "media/Mp3Resampler.h"

#include "foundation/Background.h"
#include "foundation/Log2File.h"
#include "media/SoundFile.h"
#include "media/WaveWriter.h"

#include <QFileInfo>

#include <array>

namespace
{

QByteArray samplesOf(const QString &path)
{
    const SoundFile file = SoundFile::open(path);
    if (!file)
        return {};
    const auto sound = file.read();
    QByteArray samples;
    samples.reserve(sound->length() * 2 * qsizetype(sizeof(qint16)));
    WaveWriter writer(2, 16, SoundSource::Rate, std::move(samples));
    for (qint64 i = 0; i < sound->length(); ++i) { // all of its frames would take twice the room of its samples
        const auto [left, right] = sound->at(i);
        writer.addSamples(std::array{left, right});
    }
    return std::move(writer.m_waveBytes);
}

} // namespace

void Mp3Resampler::start(const QString &srcFilePath)
{
    Log2File::getInstance().logging(this, Log2File::INFO, srcFilePath);
    m_run.reset();
    if (m_waveBytes.containsKey(srcFilePath))
        return dispatchEvent(Event(RESAMPLE_FINISH));
    if (!QFileInfo::exists(srcFilePath) || EncoderRun::program().isEmpty())
        return dispatchEvent(Event(RESAMPLE_ERROR));

    // only from this bit rate on has the copy room to say how much silence the encoder added
    const QStringList options{"--silent", "--resample", "16", "-m", "m", "-b", "48"};
    m_run = std::make_unique<EncoderRun>(srcFilePath, copyName(srcFilePath), options, [=, this](bool succeeded) {
        if (succeeded)
            decode(srcFilePath);
        else
            dispatchEvent(Event(RESAMPLE_ERROR));
    });
}

QString Mp3Resampler::copyName(const QString &source) const
{
    return QFileInfo(source).baseName()
        + (m_isRecord ? QStringLiteral("_RESAMPLE[%1].mp3").arg(m_index) : QStringLiteral("_RESAMPLE.mp3"));
}

void Mp3Resampler::decode(const QString &source)
{
    const auto work = [copy = m_run->copy()] { return samplesOf(copy); };
    inBackground(m_run.get(), work, [=, this](const QByteArray &samples) {
        if (samples.isEmpty())
            return dispatchEvent(Event(RESAMPLE_ERROR));
        m_waveBytes.put(source, samples);
        dispatchEvent(Event(RESAMPLE_FINISH));
    });
}
