/*
 * Makes the films listed in the academy's own folder for the class server whose folder is given as
 * "data". Films already up to date are counted apart.
 */
#include "films/FilmMaker.h"
#include "server/AcademyFolder.h"
#include "server/Database.h"

#include <QCommandLineParser>
#include <QGuiApplication>

#include <cstdio>

int main(int argc, char **argv)
{
    const QGuiApplication application(argc, argv);
    QCommandLineParser parser;
    parser.setApplicationDescription("Makes the academy's films.");
    parser.addHelpOption();
    parser.addOption({"data", "Folder of the class server's database and files.", "DIR"});
    parser.process(application);
    if (!parser.isSet("data"))
        parser.showHelp(1);

    try {
        const FilmMaker maker(academyFolder() + "/art/symbols", parser.value("data"));
        const QList<Film> films = readFilms(academyFolder() + "/films/films");
        qsizetype made = 0;
        // The first Refusal ends the run. Films made before it stay, and the next run finds them
        // unchanged.
        for (const Film &film : films)
            made += maker.make(film) ? 1 : 0;
        std::printf("%lld films made, %lld unchanged\n", made, films.size() - made);
        return 0;
    } catch (const Refusal &refusal) {
        std::fprintf(stderr, "makefilms: %s\n", refusal.what());
        return 1;
    }
}
