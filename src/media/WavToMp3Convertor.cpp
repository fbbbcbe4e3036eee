#include "media/WavToMp3Convertor.h"

#include "foundation/Log2File.h"
#include "media/MP3Header.h"
#include "media/SoundSource.h"

#include <filesystem>

namespace
{

/// 0 when the file can't be read.
int sampleRateOf(const QString &path)
{
    MP3Header header;
    return header.readMP3Information(path) ? header.intFrequency : 0;
}

/// At no moment is there no file, or half a one, at this path.
void replaceFile(const QString &path, const QString &copy)
{
    std::error_code failure;
    std::filesystem::rename(copy.toStdU16String(), path.toStdU16String(), failure);
    if (failure)
        Log2File::getInstance().error("WavToMp3Convertor", QString::fromStdString(failure.message()));
}

} // namespace

void WavToMp3Convertor::run()
{
    if (const QString program = EncoderRun::program(); !program.isEmpty())
        QProcess::startDetached(program, {m_option, m_input, m_output});
}

void WavToMp3Convertor::change(const QString &path, std::function<void()> call)
{
    const int rate = sampleRateOf(path);
    if (rate == 0 || rate >= SoundSource::Rate || EncoderRun::program().isEmpty())
        return call();
    const QStringList options{"--resample", "44.1"};
    m_run = std::make_unique<EncoderRun>(path, QStringLiteral("CHANGED.mp3"), options, [=, this](bool succeeded) {
        if (succeeded && sampleRateOf(m_run->copy()) >= SoundSource::Rate)
            replaceFile(path, m_run->copy());
        call();
    });
}
