#include "controls/PictureSource.h"

#include "downloads/PictureList.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Log2File.h"
#include "foundation/UtilApi.h"
#include "globals/FileWatcher.h"

/// What the watcher gives one file to. A new file makes a new one, so an earlier file that comes late is not shown.
class ArrivingFile : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QUrl url READ url WRITE setUrl)

public:
    explicit ArrivingFile(PictureSource &picture)
        : m_picture(picture)
    {
    }
    const QUrl &url() const { return m_picture.url(); }
    void setUrl(const QUrl &url)
    {
        m_picture.m_isAwaited = false;
        m_picture.setUrl(url);
    }

private:
    PictureSource &m_picture;
};

void PictureSource::setFile(const QString &name)
{
    const QString file = QString(name).replace('\\', '/');
    if (keepsLast && file.isEmpty())
        return;
    if (file == m_file) {
        if (m_isAwaited)
            waitForFile();
        return;
    }
    m_file = file;
    stopWaiting();
    if (!keepsLast)
        setUrl({});
    if (!file.isEmpty())
        waitForFile();
    Q_EMIT fileChanged();
}

void PictureSource::replaceUrl(const QUrl &url)
{
    if (url.isEmpty())
        return;
    stopWaiting();
    setUrl(url);
}

void PictureSource::setWaitSeconds(int seconds)
{
    m_waitSeconds = seconds;
    if (m_isAwaited)
        waitForFile();
}

void PictureSource::logFailure() const
{
    UtilApi::tracelog("ERROR", "Image Loader IO ERROR", m_url.toString());
}

void PictureSource::waitForFile()
{
    const AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    const QString place = QString(m_file).replace("{level}", layout.skinName());
    const bool isOfInterface = !place.startsWith('/') && !place.startsWith("file://");
    const auto size = isOfInterface ? PictureList::minimumSizeOf(place) : 1;
    if (!size)
        Log2File::getInstance().logging(this, Log2File::WARN, "no list declares {0}", place);
    m_arriving = std::make_unique<ArrivingFile>(*this);
    m_isAwaited = true;
    SetterFileInfo binding(m_arriving.get(), "url", isOfInterface ? layout.clientData() + '/' + place : place,
        size.value_or(1), m_waitSeconds);
    FileWatcher &watcher = FileWatcher::instance();
    watcher.addSetter(binding);
    if (m_isAwaited) {
        connect(&watcher, &FileWatcher::filesCame, m_arriving.get(), [this, binding]() mutable {
            if (m_isAwaited)
                binding.callSetter();
        });
    }
}

void PictureSource::stopWaiting()
{
    m_arriving.reset();
    m_isAwaited = false;
}

void PictureSource::setUrl(const QUrl &url)
{
    if (url == m_url)
        return;
    m_url = url;
    Q_EMIT urlChanged();
}

#include "PictureSource.moc"
