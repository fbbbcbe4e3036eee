#include "foundation/AppDirInfoExtend.h"

#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "foundation/SafePath.h"
#include "foundation/Storage.h"

#include <QDir>
#include <QFile>

QString AppDirInfo::dataSoundsDirection() const
{
    return AppDirInfoExtend::instance().dataSoundsDirection();
}

QString AppDirInfo::dataStudySentence() const
{
    return AppDirInfoExtend::instance().dataStudySentences();
}

QString AppDirInfo::xdataStudySentences() const
{
    return applicationStorageFolder() + QStringLiteral("/data/study/sentences");
}

AppDirInfoExtend &AppDirInfoExtend::instance()
{
    static AppDirInfoExtend instance;
    return instance;
}

AppDirInfoExtend::AppDirInfoExtend()
    : m_clientRoot(applicationStorageFolder())
    , m_skinName(Const::levelCode())
{
    if (Const::machineEnum == MachineEnums::MOBILE) {
        const bool isJW = Const::businessEnum == BusinessEnums::JW;
        m_clientRoot =
            documentsFolder() + (isJW ? QStringLiteral("/.JWLearningTools") : QStringLiteral("/.KXLearningTools"));
    }
}

bool AppDirInfoExtend::setSkinName(const QString &name)
{
    if (name == m_skinName)
        return true;
    m_skinName = name;
    return initializeDirectory();
}

bool AppDirInfoExtend::initializeDirectory() const
{
    const QStringList folders{clientData(), m_clientRoot + QStringLiteral("/mycloud"), log(), tmp(), dataImages(),
        dataSounds(), dataStudy(), dataPrograms(), dataStudyScript(), dataStudySentences(), dataStudyWords(),
        dataImagesCommon(), dataImagesMain(), dataImagesUI()};
    for (const QString &folder : folders) {
        if (!QDir().mkpath(folder)) {
            Log2File::getInstance().error("AppDirInfoExtend", QStringLiteral("cannot create ") + folder);
            return false;
        }
    }
    if (Const::machineEnum != MachineEnums::MOBILE)
        return true;
    QFile noMedia(clientData() + QStringLiteral("/.nomedia")); // keeps the platform's media scanner out
    return noMedia.open(QIODevice::WriteOnly);
}

QString AppDirInfoExtend::getFullPathOfSentence(const QString &name) const
{
    return pathBelow(dataStudySentences(), name);
}

QString AppDirInfoExtend::getFullPathOfWord(const QString &name) const
{
    return pathBelow(dataStudyWords(), safeFileName(name));
}

QString AppDirInfoExtend::getFullPathOfScript(const QString &name) const
{
    return pathBelow(dataStudyScript(), name);
}

QString AppDirInfoExtend::getFullPathOfSoundScriptQuiz(const QString &name) const
{
    return pathBelow(dataSoundsScriptQuiz(), name.toLower());
}
