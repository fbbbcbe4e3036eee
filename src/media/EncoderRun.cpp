#include "media/EncoderRun.h"

#include "foundation/AppDirInfoExtend.h"

#include <QFileInfo>
#include <QStandardPaths>

QString EncoderRun::program()
{
    return QStandardPaths::findExecutable(mp3EncoderSetting());
}

EncoderRun::EncoderRun(const QString &source, const QString &copyName, QStringList options, Call call)
    : m_folder(AppDirInfoExtend::instance().tmp() + QStringLiteral("/encoder-XXXXXX"))
    , m_copy(m_folder.filePath(copyName))
    , m_call(std::move(call))
    , m_process(new QProcess)
{
    m_hold.emplace();
    connect(m_process, &QProcess::finished, this,
        [this](int code, QProcess::ExitStatus status) { finish(status == QProcess::NormalExit && code == 0); });
    connect(
        m_process, &QProcess::errorOccurred, this,
        [this](QProcess::ProcessError error) {
            if (error == QProcess::FailedToStart)
                finish(false);
        },
        Qt::QueuedConnection);
    m_process->setStandardOutputFile(QProcess::nullDevice());
    m_process->setStandardErrorFile(QProcess::nullDevice());
    if (m_folder.isValid()) {
        // an absolute path is never taken for an option
        m_process->start(program(), options << QFileInfo(source).absoluteFilePath() << m_copy);
    } else {
        QMetaObject::invokeMethod(
            this, [this] { finish(false); }, Qt::QueuedConnection);
    }
}

EncoderRun::~EncoderRun()
{
    // who hears of its end may begin the next run, so it can't die at once
    m_process->disconnect();
    m_process->kill();
    m_process->deleteLater();
}

void EncoderRun::finish(bool succeeded)
{
    m_hold.reset();
    const Call call = m_call;
    call(succeeded);
}
