/*
 * Makes the wanted sounds, writes their times to one file and sums up the run. The folders give a
 * list of recipes, the maker turns these into sounds, and only then is it asked for the times of
 * each text. Problems with single sounds are gathered and printed after the times are written,
 * while a Refusal ends the run at once. Both end in exit code 1.
 */
#include "server/AcademyFolder.h"
#include "server/Database.h"
#include "voice/SoundMaker.h"
#include "voice/WantedSounds.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QSaveFile>

#include <cstdio>

namespace
{

/// The class server reads this file when it makes its database.
void writeTimes(const SoundMaker &maker, const QStringList &sounds, const QString &path)
{
    // The text goes to a temporary file that takes the place of the old one only at the commit, so
    // a throw before it leaves the old times as they were.
    QSaveFile file(path);
    if (!file.open(QIODevice::WriteOnly))
        throw Refusal(path + ": " + file.errorString());
    for (const QString &sound : sounds)
        file.write((QStringList(sound) + maker.times(sound)).join('\t').toUtf8() + '\n');
    if (!file.commit())
        throw Refusal(path + ": " + file.errorString());
}

/// False when a sound is missing in the end.
bool makeSounds(const QString &data)
{
    const WantedSounds wanted(academyFolder() + "/voice/sounds", academyFolder() + "/data");
    const SoundMaker maker(academyFolder() + "/voice/instruments", data + "/files");
    const SoundMaker::Report report = maker.make(wanted.recipes);
    writeTimes(maker, wanted.texts, data + "/sound.times");
    for (const QString &problem : report.problems)
        std::fprintf(stderr, "%s\n", qUtf8Printable(problem));
    // The line is left open here because main adds the elapsed time and the line end.
    std::printf("%d sounds made, %d unchanged", report.made, report.kept);
    return report.problems.isEmpty();
}

} // namespace

int main(int argc, char **argv)
{
    const QCoreApplication application(argc, argv);
    QCommandLineParser parser;
    parser.setApplicationDescription("Makes the academy's voices and sounds.");
    parser.addHelpOption();
    parser.addOption({"data", "Folder of the class server's database and files.", "DIR"});
    parser.process(application);
    // showHelp ends the process, so the folder is known to be given from here on.
    if (!parser.isSet("data"))
        parser.showHelp(1);

    try {
        QElapsedTimer clock;
        clock.start();
        const bool isWhole = makeSounds(parser.value("data"));
        std::printf(", %.1f s\n", double(clock.elapsed()) / 1000);
        return isWhole ? 0 : 1;
    } catch (const Refusal &refusal) {
        std::fprintf(stderr, "makevoices: %s\n", refusal.what());
        return 1;
    }
}
