#include "media/MicrophoneFolder.h"

#include "media/SoundFile.h"

#include <QDir>

#include <algorithm>

namespace
{

constexpr int StepMs = 20;

/// One recording hears one file, whoever records.
QString nextFile(const QString &folder)
{
    static qsizetype s_next = 0;
    const QFileInfoList files = QDir(folder).entryInfoList(QDir::Files, QDir::Name);
    return files.isEmpty() ? QString() : files.at(s_next++ % files.size()).filePath();
}

} // namespace

MicrophoneFolder::MicrophoneFolder(QString folder, int rate)
    : Microphone(rate)
    , m_folder(std::move(folder))
{
}

bool MicrophoneFolder::start()
{
    const SoundFile file = SoundFile::open(nextFile(m_folder));
    if (!file)
        return false;
    m_sound = file.read();
    m_start = Clock::instance().milliseconds();
    m_passed = 0;
    m_timer = Clock::instance().every(StepMs, this, [this] { catchUp(); });
    return true;
}

void MicrophoneFolder::stop()
{
    if (m_timer == 0)
        return;
    catchUp();
    Clock::instance().cancel(m_timer);
}

void MicrophoneFolder::catchUp()
{
    const qint64 due = (Clock::instance().milliseconds() - m_start) * rate / 1000;
    std::vector<float> samples;
    while (m_passed < due)
        samples.push_back(sampleAt(m_passed++));
    handOver(std::move(samples));
}

/// The mean of what the sound holds for this long; after its end silence.
float MicrophoneFolder::sampleAt(qint64 index)
{
    const qint64 first = index * SoundSource::Rate / rate;
    const qint64 end = std::max(first + 1, (index + 1) * SoundSource::Rate / rate);
    float sum = 0;
    for (qint64 i = first; i < end; ++i)
        sum += m_sound->at(i).left;
    return sum / float(end - first);
}
