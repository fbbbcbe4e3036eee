/*
 * Collects microphone samples in memory, reports their loudness as they arrive, and on stop() has
 * the derived class turn them into the bytes of a file. start() creates microphone and file
 * together and stop() drops both, so a null m_microphone means that nothing is being recorded.
 * Recognition runs apart from this: recognize() queues an upload and a question in m_recognitions
 * and reports the outcome when it comes.
 */
#include "media/native/NativeRecorder.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <span>

namespace
{

constexpr int LevelsPerSecond = 20; // a meter that lags by a tenth of a second seems not to hear

/// From 1 for silence to 13.
int levelOf(std::span<const float> samples)
{
    constexpr double Silence = -50; // decibels, as the next
    constexpr double Loud = -8;
    const double energy = std::inner_product(samples.begin(), samples.end(), samples.begin(), 0.0);
    // The floor of 1e-9 keeps a stretch of zeros from asking for the logarithm of 0; it gives -90
    // decibels, which counts as silence.
    const double decibels = 10 * std::log10(std::max(energy / double(samples.size()), 1e-9));
    // -50 decibels or less give 1, -8 or more give 13, and -29, halfway between, gives 1 + 6 = 7.
    return 1 + int(std::lround(12 * std::clamp((decibels - Silence) / (Loud - Silence), 0.0, 1.0)));
}

} // namespace

NativeRecorder::NativeRecorder()
{
    offer(QStringLiteral("stop"), [this](const QVariantList &) {
        stop();
        return QVariant();
    });
    offer(QStringLiteral("req_recognize"), [this](const QVariantList &arguments) {
        recognize(serverOf(arguments), arguments.value(2).toString(), arguments.value(3).toString(),
            arguments.value(4).toString());
        return true;
    });
}

ServerInfo NativeRecorder::serverOf(const QVariantList &arguments)
{
    return {arguments.value(0).toString(), quint16(arguments.value(1).toUInt())};
}

bool NativeRecorder::start(const QString &path, int rate)
{
    // A recording still under way is saved before its samples are cleared.
    stop();
    m_samples.clear();
    m_measured = 0;
    QFile::remove(path); // or what was said before would be sent when this recording fails
    m_file = std::make_unique<QSaveFile>(path);
    m_microphone = rate > 0 ? Microphone::open(rate) : nullptr;
    if (m_microphone) {
        connect(m_microphone.get(), &Microphone::heard, this, &NativeRecorder::hear);
        if (m_file->open(QIODevice::WriteOnly) && m_microphone->start())
            return true;
    }
    m_microphone.reset();
    m_file.reset();
    return false;
}

void NativeRecorder::stop()
{
    if (!m_microphone)
        return;
    m_microphone->stop();
    const QByteArray bytes = fileOf(m_samples, m_microphone->rate);
    // A QSaveFile that is dropped without commit() leaves nothing at the path, so a partly written
    // recording never appears there.
    if (!bytes.isEmpty() && m_file->write(bytes) == bytes.size())
        m_file->commit();
    m_microphone.reset();
    m_file.reset();
}

void NativeRecorder::recognize(
    const ServerInfo &server, const QString &words, const QString &filePath, const QString &uploadPath)
{
    KXMessage question(QStringLiteral("recognize"));
    question.put(QStringLiteral("words"), words);
    question.put(QStringLiteral("filePath"), uploadPath);
    m_recognitions.add({server, filePath, uploadPath, question, QStringLiteral("result")},
        [this](bool isAnswered, const QString &text) {
            const bool isRecognized = isAnswered && text.startsWith(QLatin1String("0\n"));
            report(isRecognized ? QStringLiteral("REQ_RECOGNIZE_SUCCESS") : QStringLiteral("REQ_RECOGNIZE_FAIL"), text);
        });
}

void NativeRecorder::hear(const std::vector<float> &samples)
{
    m_samples.insert(m_samples.end(), samples.begin(), samples.end());
    // At 16000 samples a second a stretch has 800. It must not be 0, or the loop would never end;
    // samples that don't fill a stretch wait for the next call.
    const std::size_t stretch = std::max(1, m_microphone->rate / LevelsPerSecond);
    for (; m_measured + stretch <= m_samples.size(); m_measured += stretch) {
        const int level = levelOf(std::span(m_samples).subspan(m_measured, stretch));
        report(QStringLiteral("VU_METER"), QString::number(level));
    }
}
