#include "media/SoundFile.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QFile>

#include <cmath>

namespace
{

qint64 firstLoudFrame(SoundSource &sound)
{
    for (qint64 i = 0; i < sound.length(); ++i) {
        if (std::abs(sound.at(i).left) > 0.25)
            return i;
    }
    return -1;
}

} // namespace

TEST(SoundFile, PlaysAtItsOwnTimeAndVolumeWhateverItsForm)
{
    struct Case {
        const char *name;
        int rate;
        int channels;
        QStringList options;
    };
    const Case cases[]{
        {"stereo.wav", 44'100, 2, {}},
        {"low.wav", 16'000, 1, {}},
        {"plain.mp3", 44'100, 2, {}},
        {"low.mp3", 22'050, 1, {}},
        {"high.mp3", 48'000, 2, {}},
        {"variable.mp3", 44'100, 1, {"-V2"}},
    };
    for (const Case &one : cases) {
        SCOPED_TRACE(one.name);
        const SoundFile file =
            SoundFile::open(makeSound(QString::fromLatin1(one.name), 2000, one.rate, one.channels, one.options));
        ASSERT_TRUE(file);
        EXPECT_NEAR(file.length(), 2000, 70) << "an encoder adds silence that low rates can't name";
        const auto sound = file.read();
        EXPECT_NEAR(firstLoudFrame(*sound), 44'100, one.rate < 44'100 ? 2500 : 30);
        float peak = 0;
        for (qint64 i = 50'000; i < 60'000; ++i) {
            peak = std::max(peak, sound->at(i).left);
            ASSERT_EQ(sound->at(i).left, sound->at(i).right);
        }
        EXPECT_NEAR(peak, 0.5, 0.03);
    }
}

TEST(SoundFile, AFewDamagedBytesMakeNoHoursOfSound)
{
    const QString path = makeSound("damaged.wav", 1000);
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::ReadWrite));
    file.seek(24); // how many frames make a second
    file.write(QByteArray("\1\0\0\0", 4));
    file.close();
    EXPECT_FALSE(SoundFile::open(path));
}

TEST(SoundFile, SoundsTheSameWhetherReachedOrJumpedTo)
{
    const SoundFile file =
        SoundFile::open(makeSound("jump.mp3", 4000, 44'100, 2, {"-b", "32", "-m", "m", "--resample", "44.1"}));
    const auto reached = file.read();
    std::vector<Frame> all;
    for (qint64 i = 0; i < reached->length(); ++i)
        all.push_back(reached->at(i));
    for (const qint64 start : {170'000, 100'000, 3, 99'000}) {
        const auto jumped = file.read();
        jumped->at(176'000);
        for (qint64 i = start; i < start + 3000; ++i)
            ASSERT_NEAR(jumped->at(i).left, all[i].left, 1e-4) << i;
    }
}

TEST(SoundFile, RefusesWhatHoldsNoSoundAndPlaysRoundDamage)
{
    const auto write = [](const char *name, const QByteArray &bytes) {
        const QString path = makeSound(QString::fromLatin1(name), 0);
        QFile file(path);
        file.open(QIODevice::WriteOnly);
        file.write(bytes);
        return path;
    };
    QFile whole(makeSound("whole.mp3", 4000));
    whole.open(QIODevice::ReadOnly);
    const QByteArray good = whole.readAll();

    EXPECT_FALSE(SoundFile::open("/nowhere/sound.mp3"));
    EXPECT_FALSE(SoundFile::open({}));
    EXPECT_FALSE(SoundFile::open(write("empty.bin", {})));
    EXPECT_FALSE(SoundFile::open(write("text.bin", "Not found: the page that you look for")));
    EXPECT_FALSE(SoundFile::open(write("list.bin", "#EXTM3U\n#EXTINF:1,\n" + whole.fileName().toUtf8() + '\n')));
    EXPECT_TRUE(SoundFile::open(write("cut.bin", good.left(good.size() / 2))));

    QByteArray damaged = good;
    damaged.replace(good.size() / 4, 4000, QByteArray(4000, 'x'));
    const SoundFile file = SoundFile::open(write("damaged.bin", damaged));
    ASSERT_TRUE(file);
    EXPECT_GT(firstLoudFrame(*file.read()), 0);
}
