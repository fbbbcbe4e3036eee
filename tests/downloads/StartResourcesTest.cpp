#include "downloads/StartResources.h"

#include "downloads/LearningStartChecker.h"
#include "downloads/downloadMainResourceList.h"
#include "foundation/AppDirInfoExtend.h"
#include "support/FileServer.h"
#include "support/MovedClock.h"

#include <QDirIterator>
#include <QFile>

#include <gtest/gtest.h>

namespace
{

struct StartResourcesTest : testing::Test {
    StartResourcesTest() { setList("appskin_xml|/images/appskin.xml|1\r\nskin|/images/{0}/a.png|1\r\n"); }

    void setList(const QByteArray &list)
    {
        server.contents.insert(AppDirInfoExtend::instance().serverAppHome() + "/app_resource_list_v2", list);
    }

    /// A run of the application, until nothing is left to fetch.
    void start()
    {
        server.asked.clear();
        DownloadManager manager({"127.0.0.1", server.serverPort()});
        StartResources resources(manager);
        bool isLast = false;
        manager.listen<DownloadEvent>(DownloadEvent::DownLoadEventResult, &manager, [&](DownloadEvent &event) {
            isLast = isLast || (event.jobId == "program_list2" && event.downloadEnum == DownloadEnum::JOB_FINISH);
        });
        resources.fetch();
        ASSERT_TRUE(waitUntil([&] { return isLast && manager.arrJobId().isEmpty(); }));
        EXPECT_TRUE(LearningStartChecker::getInstnace().isReadyComplete());
    }

    QStringList asked() const
    {
        QStringList files;
        for (const QString &path : server.asked)
            files.append(path.section('/', -1));
        files.removeAll("app_resource_list_v2");
        return files;
    }

    FileServer server;
};

} // namespace

TEST_F(StartResourcesTest, AllFilesComeOverABadConnectionAndLaterOnlyWhatChanged)
{
    server.breaksAtEvery = 7;
    start();
    const AppDirInfoExtend &layout = AppDirInfoExtend::instance();
    QSet<QString> fetched;
    for (QDirIterator found(layout.clientData(), QDir::Files, QDirIterator::Subdirectories); found.hasNext();) {
        QFile file(found.next());
        const QString serverPath = layout.serverAppHome() + file.fileName().mid(layout.clientData().size());
        if (file.fileName().contains(".ver"))
            continue;
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        EXPECT_EQ(file.readAll(), FileServer::contentOf(serverPath)) << qPrintable(serverPath);
        fetched.insert(serverPath);
    }
    EXPECT_EQ(fetched.size(), 534);
    for (const DownloadData &file : downloadMainResourceList::getDownloadGameFileList())
        EXPECT_TRUE(fetched.contains(file.SERVER_PATH)) << qPrintable(file.SERVER_PATH);

    start();
    EXPECT_EQ(asked(), QStringList());
    setList("appskin_xml|/images/appskin.xml|1\r\nskin|/images/{0}/a.png|2\r\n");
    start();
    EXPECT_EQ(asked(), QStringList("a.png"));
    start();
    EXPECT_EQ(asked(), QStringList());
}

TEST_F(StartResourcesTest, AListedJobIsFetchedWholeWhereverItsRowsStand)
{
    start();
    setList("skin|/images/a.png|1\r\nappskin_xml|/images/appskin.xml|2\r\nskin|/images/c.png|1\r\n");
    start();
    for (const char *name : {"a.png", "appskin.xml", "c.png"})
        EXPECT_EQ(asked().count(name), 1) << name;
}

TEST_F(StartResourcesTest, AListedFileThatFailedIsAskedForAtTheNextStart)
{
    const QString picture = AppDirInfoExtend::instance().serverAppHome() + "/images/ELE/a.png";
    start();
    setList("skin|/images/{0}/a.png|2\r\n");
    server.missing = {picture};
    start();
    server.missing.clear();
    start();
    EXPECT_EQ(asked(), QStringList("a.png"));
}
