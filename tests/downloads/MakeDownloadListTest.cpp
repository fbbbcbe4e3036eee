#include "downloads/MakeDownloadList.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

struct MakeDownloadListTest : testing::Test {
    void write(const QString &name, const QString &text)
    {
        const QString path = folder.filePath(name);
        QDir().mkpath(path.section('/', 0, -2));
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(text.toUtf8());
    }
    MakeDownloadList list() const { return {folder.filePath("list"), folder.filePath("copy"), folder.path(), {"MID"}}; }
    QStringList due() const
    {
        QStringList rows;
        for (const auto &row : list().makeList())
            rows.append(row.job + row.path);
        return rows;
    }

    QTemporaryDir folder;
};

const QString Text = QStringLiteral("# job|path|version\r\n"
                                    "appskin_xml|/images/appskin.xml|1\r\n"
                                    "short|/line\r\n"
                                    "\r\n"
                                    "skin|/images/{0}/a.png|7|ignored\r\n"
                                    "skin|/images/b.png|\r\n");

} // namespace

TEST_F(MakeDownloadListTest, NamesWhatIsNewOrChangedOrMissing)
{
    EXPECT_EQ(due(), QStringList());
    const QStringList all{"appskin_xml/images/appskin.xml", "skin/images/MID/a.png", "skin/images/b.png"};
    write("list", Text);
    EXPECT_EQ(due(), all);
    for (const char *name : {"images/appskin.xml", "images/MID/a.png", "images/b.png"})
        write(name, "x");
    EXPECT_EQ(due(), all); // until the list is applied
    list().apply({});
    EXPECT_FALSE(QFile::exists(folder.filePath("list")));

    write("list", QString(Text).replace("|7|", "|8|"));
    EXPECT_EQ(due(), QStringList("skin/images/MID/a.png"));
    // nothing is due: the list goes, and the copy still knows the row that it lacks
    write("list", QString(Text).remove("skin|/images/b.png|\r\n"));
    EXPECT_EQ(due(), QStringList());
    EXPECT_FALSE(QFile::exists(folder.filePath("list")));
    write("list", Text);
    EXPECT_EQ(due(), QStringList());
    write("list", Text);
    QFile::remove(folder.filePath("images/b.png"));
    write("images/MID/a.png", "");
    EXPECT_EQ(due(), QStringList({"skin/images/MID/a.png", "skin/images/b.png"}));
}

TEST_F(MakeDownloadListTest, AFileThatFailedIsAskedForAgainAlsoWhenItsOldFormIsThere)
{
    for (const char *name : {"images/appskin.xml", "images/MID/a.png", "images/b.png"})
        write(name, "old");
    write("list", Text);
    list().apply({"/images/MID/a.png"});
    write("list", Text);
    EXPECT_EQ(due(), QStringList("skin/images/MID/a.png"));
}
