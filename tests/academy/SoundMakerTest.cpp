#include "voice/SoundMaker.h"

#include "media/SoundFile.h"
#include "server/AcademyFolder.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

#include <cmath>

namespace
{

const QString Voice = academyFolder() + "/voice";

struct Stretch {
    double start;
    double end;
};

/// Where a finished file sounds, with at least 0.3 seconds of silence between.
std::vector<Stretch> stretches(const QString &path)
{
    constexpr int Step = SoundSource::Rate / 200;
    std::vector<Stretch> found;
    const auto sound = SoundFile::open(path).read();
    for (qint64 i = 0; i < sound->length(); i += Step) {
        float peak = 0;
        for (qint64 k = i; k < i + Step; ++k)
            peak = std::max(peak, std::abs(sound->at(k).left));
        const double time = double(i) / SoundSource::Rate;
        if (peak < 0.0015)
            continue;
        if (found.empty() || time - found.back().end > 0.3)
            found.push_back({time, time});
        found.back().end = time + double(Step) / SoundSource::Rate;
    }
    return found;
}

struct Academy {
    SoundMaker::Report make(const QMap<QString, SoundRecipe> &recipes)
    {
        return SoundMaker(Voice + "/instruments", folder.path()).make(recipes);
    }
    QString file(const QString &path) const { return folder.path() + path; }

    const QTemporaryDir folder;
};

} // namespace

TEST(SoundMaker, SaysOfEachSentenceWhenItIsHeardInTheFinishedFile)
{
    Academy academy;
    const auto recipe =
        SoundRecipe::reading({"The magpie sat on the roof.", "Why?", "It was looking for its friends."});
    EXPECT_EQ(academy.make({{"/a/story.mp3", recipe}}).problems, QStringList());

    const QStringList times = SoundMaker(Voice + "/instruments", academy.folder.path()).times("/a/story.mp3");
    const auto heard = stretches(academy.file("/a/story.mp3"));
    ASSERT_EQ(times.size(), 3);
    ASSERT_EQ(heard.size(), 3);
    for (int i = 0; i < 3; ++i) {
        // what is faint at either end belongs to it
        EXPECT_NEAR(times.at(i).section(',', 0, 0).toDouble(), heard[i].start - 0.02, 0.03);
        EXPECT_NEAR(times.at(i).section(',', 1, 1).toDouble(), heard[i].end + 0.02, 0.03);
    }
}

TEST(SoundMaker, MakesAgainOnlyWhatChangedOrWentMissing)
{
    Academy academy;
    QMap<QString, SoundRecipe> recipes{
        {"/click.mp3", SoundRecipe::parse("wood G5")},
        {"/letter.mp3", SoundRecipe::parse("\"Bee.\"")},
        {"/word.mp3", SoundRecipe::reading({"ice cream"})},
    };
    EXPECT_EQ(academy.make(recipes).made, 3);
    EXPECT_EQ(academy.make(recipes).made, 0);
    recipes["/word.mp3"] = SoundRecipe::reading({"ice"});
    EXPECT_EQ(academy.make(recipes).made, 1);
    QFile::remove(academy.file("/click.mp3"));
    EXPECT_EQ(academy.make(recipes).made, 1);
}

TEST(SoundMaker, NamesWhatCannotBeHeardAndGoesOnWithTheRest)
{
    Academy academy;
    const SoundMaker::Report report = academy.make({
        {"/a.mp3", SoundRecipe::reading({"?"})},
        {"/b.mp3", SoundRecipe::parse("kazoo C4")},
        {"/c.mp3", SoundRecipe::reading({"\") (system \"touch " + academy.folder.filePath("trap") + "\") (\""})},
        {"/d.mp3", SoundRecipe::reading({"the café’s “crème” – and/or tea"})},
    });
    EXPECT_EQ(report.made, 2);
    ASSERT_EQ(report.problems.size(), 2);
    EXPECT_TRUE(report.problems.at(0).startsWith("/a.mp3"));
    EXPECT_TRUE(report.problems.at(1).startsWith("/b.mp3"));
    EXPECT_FALSE(QFile::exists(academy.folder.filePath("trap"))) << "a text ran as a program";
    EXPECT_GT(stretches(academy.file("/d.mp3")).back().end, 1.5);
}
