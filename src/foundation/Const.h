#pragma once

#include "foundation/DateTimeApi.h"
#include "foundation/FoundationEnums.h"

#include <QObject>

/// Constants and switches of the run, and the sound settings that the device keeps.
class Const
{
public:
    static constexpr double FONT_SIZE_SAMLL = 22;
    static constexpr double FONT_SIZE_NORMAL = 24;
    static constexpr double FONT_SIZE_BIG = 26;
    static constexpr double FONT_SIZE_VARYBIG = 28;
    static constexpr double FONT_SIZE_VARYBIG2 = 32;
    static constexpr double FONT_SIZE_VARYBIG3 = 36;

    static inline double SCALE_X = 1;
    static inline double SCALE_Y = 1;
    static inline double BONUS_POINT_AT_COMPLETE_HOMEWORK = 150;
    static inline double BONUS_POINT_AT_COMPLETE_LEARINGSTUDY = 20;
    /// The server's clock.
    static inline SyncDate syncDate{Clock::instance().now()};
    static inline QString templeteVersion = QStringLiteral("RELEASE");
    static inline BusinessEnums businessEnum = BusinessEnums::KX;
    static inline bool isClickStudyMenu = true;
    static inline LevelCodeEnums levelCodeEnum = LevelCodeEnums::Elementary;
    static inline MachineEnums machineEnum = MachineEnums::PC;
    static inline QString homeWorkRawid;
    static inline double effectVolume = 0;
    static inline bool isMute = false;
    /// While set, no learning history and no homework row are saved.
    static inline bool isUseSecondsServer = false;
    static inline bool isOpenDictionary = false;
    /// While set, a request to quit is refused.
    static inline bool isCheckUpEnd = false;

    static QString levelCode() { return value(levelCodeEnum); }
    static bool isMiddle() { return levelCodeEnum == LevelCodeEnums::Middle; }

    /// Kept on the device; every setter writes at once.
    static double speakerVolume();
    static void setSpeakerVolume(double volume);
    static double micVolume();
    static void setMicVolume(double gain);
    static int micDeviceIndex();
    static void setMicDeviceIndex(int index);
    static bool speakerDeviceActivity();
    static void setSpeakerDeviceActivity(bool active);
    static QString soundDeviceTestResult();
    static void setSoundDeviceTestResult(const QString &result);
    static QDateTime soundDeviceCheckTime();
    static void setSoundDeviceCheckTime(const QDateTime &time);
};

/// The size of the study body, which layouts bind to, and the volumes for the settings panels.
class KXLearningToolConstant : public QObject
{
    Q_OBJECT
    Q_PROPERTY(double bodyWidth MEMBER bodyWidth NOTIFY bodySizeChanged)
    Q_PROPERTY(double bodyHeight MEMBER bodyHeight NOTIFY bodySizeChanged)

public:
    static KXLearningToolConstant &instance();

    static double speakerVolume() { return Const::speakerVolume(); }
    static void setSpeakerVolume(double volume) { Const::setSpeakerVolume(volume); }
    static double micVolume() { return Const::micVolume(); }
    static void setMicVolume(double gain) { Const::setMicVolume(gain); }

    double bodyWidth = 970;
    double bodyHeight = 612;

Q_SIGNALS:
    void bodySizeChanged();
};
