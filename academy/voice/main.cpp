#include "server/Database.h"
#include "voice/SoundMaker.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QElapsedTimer>

#include <cstdio>

int main(int argc, char **argv)
{
    const QCoreApplication application(argc, argv);
    QCommandLineParser parser;
    parser.setApplicationDescription("Makes the academy's voices and sounds.");
    parser.addHelpOption();
    parser.addOption({"data", "Folder of the class server's database and files.", "DIR"});
    parser.process(application);
    if (!parser.isSet("data"))
        parser.showHelp(1);

    try {
        QElapsedTimer clock;
        clock.start();
        const SoundMaker maker(
            ACADEMY_FOLDER "/voice/instruments", parser.value("data") + "/files/data/studytools/learningtools");
        QMap<QString, SoundRecipe> recipes;
        const auto lines = readSoundRecipes(ACADEMY_FOLDER "/voice/sounds");
        for (const auto &[path, line] : lines.asKeyValueRange())
            recipes.insert(path, SoundRecipe::parse(line));
        const SoundMaker::Report report = maker.make(recipes);
        for (const QString &problem : report.problems)
            std::fprintf(stderr, "%s\n", qUtf8Printable(problem));
        std::printf("%d sounds made, %d unchanged, %.1f s\n", report.made, report.kept, double(clock.elapsed()) / 1000);
        return report.problems.isEmpty() ? 0 : 1;
    } catch (const Refusal &refusal) {
        std::fprintf(stderr, "makevoices: %s\n", refusal.what());
        return 1;
    }
}
