/*
 * Runs one study page against servers of its own, all inside this process and a temporary folder.
 * main links the academy's files there, starts the film, class and speech servers, picks a user
 * and contents that fit the page, and hands them to the bench as a start link. The QML view then
 * shows the bench, and either the user or a script works it. A Refusal on the way ends the program
 * with 1.
 */
#include "foundation/Log2File.h"
#include "foundation/Storage.h"
#include "globals/AppGlobalInfos.h"
#include "media/ANEWavRecorder.h"
#include "media/Microphone.h"
#include "pagebench/PageBench.h"
#include "pagebench/Script.h"
#include "server/ClassServer.h"
#include "server/Database.h"
#include "server/RecordServer.h"
#include "server/StreamServer.h"

#include <QApplication>
#include <QCommandLineParser>
#include <QDir>
#include <QFile>
#include <QQmlApplicationEngine>
#include <QTemporaryDir>

namespace
{

// The values that fill the start link. "-1" stands where there is no homework or essay.
struct Sample {
    QString user;
    QString contents;
    QString homework;
    QString essay = "-1";
};

/// Who studies the step where. The report is that of a homework, for its ranking, and essays come with one.
Sample sampleOf(const QString &page, const QString &level, const QString &academy)
{
    // Any level but "MID" counts as elementary for the fixed samples. The query below takes the
    // level as given, so an unknown one finds no row and is refused.
    const bool isMiddle = level == "MID";
    if (page == "ReportPage")
        return isMiddle ? Sample{"haeun", "3000", "9011"} : Sample{"minjun", "2000", "9005"};
    if (page == "ESSAY")
        return isMiddle ? Sample{"haeun", "3000", "9011", "9501"} : Sample{"minjun", "1000", "9001", "9501"};
    if (page.startsWith("Flash") && !isMiddle)
        return {"minjun", "2000", "-1"}; // it has web animations
    Database database(academy, Database::Access::ReadOnly);
    // Takes the lowest RAWID whose released template names the step. The quotation marks belong to
    // the searched text: STEPCD="VC" does not match a template that has STEPCD="VCCU". The level
    // fills the first "?" and the step the second.
    Statement contents(database,
        "select c.RAWID from CONTENTS_MST c"
        " join BOOK_MST b on b.COMPANY_CD = c.CATEGORY_CD and b.SERIES_CD = c.SUB_CATEGORY_CD"
        " and b.BOOK_CD = c.UNIT_LEVEL"
        " join LEVEL_GROUP_MST g on g.CW_LEVEL_CD = b.CW_LEVEL_CD and g.LEVEL_GROUP_CD = ?"
        " join TEMPLETE_MST t on t.STUDY_TYPE_CD = c.STUDY_TYPE and t.LEVEL_GROUP_CD = g.LEVEL_GROUP_CD"
        " and t.VERSION = 'RELEASE' and instr(t.TEMPLETE_XML, ?) > 0"
        " order by c.RAWID",
        {level, "STEPCD=\"" + PageBench::stepOf(page) + '"'});
    if (!contents.next())
        throw Refusal("no contents of the level " + level + " has the step " + page);
    return {isMiddle ? "haeun" : "minjun", contents.text(0), "-1"};
}

/// A homework of this step alone; its row of the sample is changed to it.
QString giveHomework(const Sample &sample, const QString &step, const QString &academy)
{
    // Must be a homework of the same user as the sample, since both go into the start link
    // together.
    const QString homework = sample.user == "haeun" ? "9011" : "9001";
    const QString flow =
        "<HOMEWORK><FLOW SMODE=\"Normal\"><LOGICALSTEP USE_YN=\"Y\"><PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"" + step
        + "\"/></LOGICALSTEP></FLOW></HOMEWORK>";
    Database database(academy, Database::Access::ReadWrite);
    Statement(database, "update USER_HOMEWORK_TRX set CONTENTS_RAWID = ?, OPT_HOMEWORK = ? where RAWID = ?",
        {sample.contents, flow, homework})
        .next();
    return homework;
}

/// How well somebody speaks: every word has its score, from 20 to 99.
QList<int> scoresOf(const QString &, const QStringList &words)
{
    QList<int> scores;
    // The remainder is 0 to 79: a hash of 165 leaves 5 and gives 25. It depends on the word alone,
    // so a word scores the same each time, and there are as many scores as words.
    for (const QString &word : words)
        scores.append(20 + int(qHash(word) % 80));
    return scores;
}

} // namespace

/// Shows one study page with the data of the sample academy. FOLDER holds the academy's files, as academy/make lays
/// them out.
int main(int argc, char **argv)
{
    QApplication application(argc, argv);
    application.setApplicationName("learningtools pagebench");
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addPositionalArgument("FOLDER", "The academy's files.");
    parser.addPositionalArgument(
        "PAGE", "The code of a step, such as VCCU, or ReportPage, FlashListeningPage, FlashListeningOriginalPage.");
    const QCommandLineOption level("level", "ELE or MID.", "LEVEL", "ELE");
    const QCommandLineOption contents("contents", "Other contents than the first that has the step.", "N");
    const QCommandLineOption homework("homework", "Studies the step as a homework.");
    const QCommandLineOption script("script", "What to do, such as \"press btnNext; save /tmp/a.png\".", "SCRIPT");
    const QCommandLineOption option("option", "An option of the step, such as word_type=CU.", "NAME=VALUE");
    parser.addOptions({level, contents, homework, script, option});
    parser.process(application);
    const QStringList arguments = parser.positionalArguments();
    // showHelp() ends the process, so the code below can count on both arguments.
    if (arguments.size() != 2)
        parser.showHelp(1);

    // a class server and an empty device of its own, so that several benches stand side by side
    const QTemporaryDir academy;
    // The storage settings point into the temporary folder before the servers and the bench are
    // built, so that these do not start with the folders of another run.
    applicationStorageSetting.set(academy.filePath("device/storage"));
    documentsSetting.set(academy.filePath("device/documents"));
    Log2File::getInstance().isTold = true;
    // Links spare copying the films and sounds. academy.db is not among them: it lies in the
    // temporary folder, so what giveHomework changes there does not reach FOLDER.
    for (const QFileInfo &entry : QDir(arguments.first()).entryInfoList({"files", "films", "sound.times"}))
        QFile::link(entry.absoluteFilePath(), academy.filePath(entry.fileName()));
    try {
        // Port 0 lets the system choose a free one, so the address can be read only once the
        // server stands. The class server needs it next, which fixes the order of these lines.
        const StreamServer films(academy.filePath("films"), QHostAddress::LocalHost, 0);
        streamServer.set(films.address());
        const ClassServer server({.folder = academy.path(), .streamAddress = films.address()});
        const RecordServer recognition(academy.filePath("speech"), QHostAddress::LocalHost, 0, scoresOf);
        recognitionServerPort.set(recognition.serverPort());
        if (parser.isSet(script)) // nobody sits there who speaks
            microphoneFolderSetting.set(academy.filePath("files/data/contents/study/VC"));
        // The class server stands before this line, and the database is looked for in its folder.
        Sample sample = sampleOf(arguments.last(), parser.value(level), academy.filePath("academy.db"));
        if (parser.isSet(contents))
            sample.contents = parser.value(contents);
        // Comes after the choice of contents, because giveHomework writes sample.contents into the
        // homework's row.
        if (parser.isSet(homework))
            sample.homework = giveHomework(sample, arguments.last(), academy.filePath("academy.db"));

        PageBench bench(arguments.last(), parser.values(option));
        // Without a script, application.exec() below then returns 1.
        QObject::connect(&bench, &PageBench::exitWanted, &application, [] { QCoreApplication::exit(1); });
        // The port fills %1 first. The other values go in together, so a "%3" inside one of them
        // is not replaced in turn. %2 stands twice, for u and w.
        bench.start(QString("hub://start?h=127.0.0.1&p=%1&t=S&u=%2&w=%2&s=KX&i=&c=%3&k=%4&e=%5&l=%6")
                        .arg(server.port())
                        .arg(sample.user, sample.contents, sample.homework, sample.essay, parser.value(level)));
        // Declared after the bench and the servers, so it is destroyed before them, and the view
        // does not outlive the bench it is bound to.
        QQmlApplicationEngine engine;
        engine.addImportPath("qrc:/qt/qml");
        // Has to come before load(), which creates the view with these properties.
        engine.setInitialProperties({{"bench", QVariant::fromValue(&bench)}});
        engine.load(QUrl("qrc:/qt/qml/learningtools/pagebench/PageBenchView.qml"));
        auto &window = *qobject_cast<QQuickWindow *>(engine.rootObjects().value(0));
        // A picture is reported at its second look, so one that needs less than a second to come
        // is not named.
        Clock::instance().every(1'000, &window, [&] {
            if (!bench.isLoading())
                tellMissingPictures(window);
        });
        // With a script, exec() is not called: the loops inside runScript handle the events of the
        // window, the timer and the servers.
        if (!parser.isSet(script))
            return application.exec();
        return runScript(parser.value(script), *bench.pages(), window) ? 0 : 1;
    } catch (const Refusal &refusal) {
        qCritical("%s", refusal.what());
        return 1;
    }
}
