#pragma once

#include "controls/PictureSource.h"

/// The address of a film that a page shows. Films are animated pictures, and named without the ending of their files,
/// which stands only here.
class MovieFile : public PictureSource
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString film READ film WRITE setFilm NOTIFY fileChanged)

public:
    using PictureSource::PictureSource;

    QString film() const { return file().chopped(file().isEmpty() ? 0 : Ending.size()); }
    void setFilm(const QString &film) { setFile(film.isEmpty() ? film : film + Ending); }

private:
    static constexpr QLatin1String Ending{".gif"};
};
