/*
 * Keeps the sound settings in one INI file in the application's storage folder and supplies a
 * standard for what isn't there. Getters go through stored() and setters through keep(), both on
 * the one QSettings object that store() opens at first use.
 */
#include "foundation/Const.h"

#include "foundation/Storage.h"

#include <QSettings>

namespace
{

QSettings &store()
{
    // Never deleted, so settings can still be read and written while static objects are being
    // destroyed.
    static auto *store =
        new QSettings(applicationStorageFolder() + QStringLiteral("/KXLearingTool.ini"), QSettings::IniFormat);
    return *store;
}

/// The file holds texts, so values come back by the type that the accessor names.
template <typename T> T stored(const char *key, const T &standard)
{
    const QVariant value = store().value(QString::fromLatin1(key));
    // A missing key and an empty text both give the standard, so an empty test result that was
    // saved reads back as "fail".
    return value.isValid() && !value.toString().isEmpty() ? value.value<T>() : standard;
}

void keep(const char *key, const QVariant &value)
{
    store().setValue(QString::fromLatin1(key), value);
    store().sync();
}

// These names are what files on disk hold: with another spelling, even of
// "sound_device_check_tiem", a saved value would no longer be found.
constexpr char SpeakerVolume[] = "speak_volume";
constexpr char MicVolume[] = "mic_volume";
constexpr char MicDeviceIndex[] = "mic_device_index";
constexpr char SpeakerDeviceActivity[] = "speaker_device_activity";
constexpr char SoundDeviceTestResult[] = "sound_device_test_result";
constexpr char SoundDeviceCheckTime[] = "sound_device_check_tiem";

} // namespace

double Const::speakerVolume()
{
    return stored(SpeakerVolume, 0.5);
}

void Const::setSpeakerVolume(double volume)
{
    keep(SpeakerVolume, volume);
}

double Const::micVolume()
{
    // The standard also sets the type that is read: 50 instead of 50.0 would make this an int.
    return stored(MicVolume, 50.0);
}

void Const::setMicVolume(double gain)
{
    keep(MicVolume, gain);
}

int Const::micDeviceIndex()
{
    return stored(MicDeviceIndex, -1);
}

void Const::setMicDeviceIndex(int index)
{
    keep(MicDeviceIndex, index);
}

bool Const::speakerDeviceActivity()
{
    return stored(SpeakerDeviceActivity, false);
}

void Const::setSpeakerDeviceActivity(bool active)
{
    keep(SpeakerDeviceActivity, active);
}

QString Const::soundDeviceTestResult()
{
    return stored(SoundDeviceTestResult, QStringLiteral("fail"));
}

void Const::setSoundDeviceTestResult(const QString &result)
{
    keep(SoundDeviceTestResult, result);
}

QDateTime Const::soundDeviceCheckTime()
{
    return stored(SoundDeviceCheckTime, Clock::instance().now());
}

void Const::setSoundDeviceCheckTime(const QDateTime &time)
{
    keep(SoundDeviceCheckTime, time);
}

KXLearningToolConstant &KXLearningToolConstant::instance()
{
    static auto *instance = new KXLearningToolConstant;
    return *instance;
}
