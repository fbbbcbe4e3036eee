#pragma once

#include <QList>
#include <QString>

#include <QStringList>
#include <optional>

/// One picture that a screen shows: where it lies below the application's server folder and below the local data
/// folder, and how many bytes it must have before it is shown.
struct DeclaredPicture {
    QString folder; ///< such as "images/main/{level}"; {level} stands for "ELE" or "MID"
    QString name;
    int minimumSize;
};

/// Whoever shows pictures declares them once, in a text file ending in ".pictures" beside its code. The downloads, the
/// binding and the picture maker all read that list:
///
///     # the top bar
///     images/main/{level}
///         bg_topbar.png 1000
///         btn_unit_{off,ovr,on}.png 500
///         loading_{01..12}_v2.png 500
///
/// A line without indentation names the folder of the lines below it, or several. Braces stand for each of their
/// alternatives, in order. The number is the minimum size in bytes, 1 when it is missing.
namespace PictureList
{

QList<DeclaredPicture> parse(const QString &text);
/// All lists of the rooms that run, by their paths without the ending.
QStringList names();
/// The list of a room by its path without the ending: "pages/reading/reading".
QList<DeclaredPicture> read(const QString &name);
/// From how many bytes on a picture is shown, by its path such as "images/main/ELE/bg_topbar.png" in any built-in list;
/// none for a picture that nobody declares.
std::optional<int> minimumSizeOf(const QString &path);
/// A name or folder with each of the alternatives in its braces; "{level}" stays.
QStringList expanded(const QString &pattern);
/// What stands between braces, one by one: "off,on" or "01..12".
QStringList alternatives(const QString &group);

} // namespace PictureList
