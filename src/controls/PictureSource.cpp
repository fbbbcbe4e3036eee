#include "controls/PictureSource.h"

#include "downloads/PictureList.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Log2File.h"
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
    void setUrl(const QUrl &url) { m_picture.setUrl(url); }

private:
    PictureSource &m_picture;
};

void PictureSource::setFile(const QString &file)
{
    if (file == m_file)
        return;
    m_file = file;
    setUrl({});
    m_arriving.reset();
    if (!file.isEmpty()) {
        const AppDirInfoExtend &layout = AppDirInfoExtend::instance();
        const QString place = QString(file).replace("{level}", layout.skinName());
        const bool isOfInterface = !place.startsWith('/');
        const auto size = isOfInterface ? PictureList::minimumSizeOf(place) : 1;
        if (!size)
            Log2File::getInstance().logging(this, Log2File::WARN, "no list declares {0}", place);
        m_arriving = std::make_unique<ArrivingFile>(*this);
        FileWatcher::instance().addSetterBy(
            m_arriving.get(), "url", isOfInterface ? layout.clientData() + '/' + place : place, size.value_or(1));
    }
    Q_EMIT fileChanged();
}

void PictureSource::setUrl(const QUrl &url)
{
    if (url == m_url)
        return;
    m_url = url;
    Q_EMIT urlChanged();
}

#include "PictureSource.moc"
