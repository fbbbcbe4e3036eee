/*
 * Measures opening and decoding a long MP3, the delay before a sound is heard, and the load of ten
 * voices at once. main makes the song itself: a computed wave goes through WaveWriter into a file,
 * and the lame program, which has to be installed, encodes it. The measurements then share that
 * one song.
 */
#include "Timing.h"

#include "media/SoundFile.h"
#include "media/SoundPlayer.h"
#include "media/WaveWriter.h"

#include <QCoreApplication>
#include <QFile>
#include <QProcess>
#include <QTemporaryDir>

#include <cmath>

namespace
{

constexpr int Seconds = 300;

/// A tone that glides up and down, so that the encoder has something to do.
QString makeSong(const QTemporaryDir &folder)
{
    std::vector<float> samples(Seconds * SoundSource::Rate);
    for (size_t i = 0; i < samples.size(); ++i)
        samples[i] = float(0.5 * std::sin(double(i) * (0.05 + 0.03 * std::sin(double(i) / 20'000))));
    WaveWriter writer;
    writer.writeWAVEHeader();
    writer.addSamples(samples);
    // Comes after the last samples and before the bytes are taken.
    writer.finalize();
    QFile file(folder.filePath("song.wav"));
    file.open(QIODevice::WriteOnly);
    file.write(writer.m_waveBytes);
    // Closing flushes the file, so that lame reads all of it.
    file.close();
    const QString song = folder.filePath("song.mp3");
    // 300 s at 128 kbit/s make about 4.8 MB.
    QProcess::execute("lame", {"--silent", "-b", "128", file.fileName(), song});
    return song;
}

/// How long after the call the first frame of a stretch is heard.
double millisecondsToFirstFrame(SoundPlayer &player, const QString &path)
{
    constexpr double From = 200'000;
    return medianMicroseconds(11, [&] {
        player.play(path, From, From + 1000);
        // Polls for at most 1 ms at a time, so the waiting itself adds little to the delay.
        while (player.position() <= From)
            QCoreApplication::processEvents(QEventLoop::AllEvents, 1);
    }) / 1000;
}

/// Reads as the mixer does, 10 ms at a time.
void mix(std::vector<Voice> voices, int seconds)
{
    // A hundredth of a second: at a rate of 48,000 it would be 480 frames, and 10 s take 1,000
    // rounds.
    std::vector<Frame> frames(SoundSource::Rate / 100);
    for (int i = 0; i < seconds * 100; ++i) {
        for (Voice &voice : voices)
            voice.advance(qint64(frames.size()), frames.data());
    }
}

} // namespace

int main(int argc, char **argv)
{
    QCoreApplication application(argc, argv);
    const QTemporaryDir folder;
    const QString song = makeSong(folder);
    const SoundFile file = SoundFile::open(song);

    const double open = medianMicroseconds(11, [&] { SoundFile::open(song); });
    std::printf("open %d s of MP3             %8.1f ms\n", Seconds, open / 1000);
    const double decode = medianMicroseconds(5, [&] {
        const auto sound = file.read();
        // Fetches each position, so that work done on access is counted too.
        for (qint64 i = 0; i < sound->length(); ++i)
            sound->at(i);
    });
    std::printf("decode %d s of MP3           %8.1f ms\n", Seconds, decode / 1000);

    SoundPlayer player;
    std::printf("first frame of a new file     %8.1f ms after the call\n", millisecondsToFirstFrame(player, song));
    // Relies on the song that the line above has left in the player, so the order of the two
    // matters.
    std::printf("first frame of a loaded file  %8.1f ms after the call\n", millisecondsToFirstFrame(player, {}));

    constexpr int Mixed = 10;
    const double tenSounds = medianMicroseconds(5, [&] {
        std::vector<Voice> voices;
        // The voices begin at 0, 10,000 and so on up to 90,000, each in another part of the song.
        // Reading the file for each is inside the measured time.
        for (int i = 0; i < 10; ++i)
            voices.emplace_back(file.read(), Playback{.from = i * 10'000.0});
        mix(std::move(voices), Mixed);
    });
    // Computing time over sounding time: 50,000 microseconds for 10 s of sound print as 0.50 %.
    std::printf("ten sounds at once            %8.2f %% of one core\n", tenSounds / 1e6 / Mixed * 100);
}
