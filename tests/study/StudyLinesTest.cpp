#include "study/StudyLines.h"

#include "globals/ComingFiles.h"
#include "study/PageTest.h"

#include <QFile>

using StudyLinesTest = PageTest;

TEST_F(StudyLinesTest, FindsWhereLinesAreHeardWhoseTimesAreNotAllGiven)
{
    const QString sound = giveSound(10'000);
    DefaultStudyInfo step;
    step.contentsEntity = std::make_shared<ContentsEntity>();
    step.contentsEntity->mp3URL = {"/data/text.mp3"};
    step.contentsEntity->studyTypeCode = "MF";
    QString canBeHeard;
    const auto heard = [&](const QStringList &times, const QString &mp3Times = {}) {
        canBeHeard.clear();
        step.kxTexts.clear();
        for (const QString &time : times) {
            const auto line = std::make_shared<KXText>();
            line->setTextEN("It snows.");
            line->parseTime(time);
            if (!mp3Times.isEmpty())
                line->parseMP3Tiime(mp3Times);
            step.kxTexts.append(line);
        }
        QStringList spans;
        for (const StudyLine &line : StudyLines::ofStep(step, {"MF"})) {
            spans.append(QStringLiteral("%1-%2").arg(std::round(line.start)).arg(std::round(line.end)));
            canBeHeard += line.canBeHeard() ? "+" : "-";
        }
        return spans.join(' ');
    };
    EXPECT_EQ(heard({"0,1", "2,4"}), "0-1000 2000-4000") << "an end after a second may be meant";
    EXPECT_EQ(heard({"0", "2,", "4,0"}), "0-2000 2000-4000 4000-10000");
    EXPECT_EQ(heard({"2", "5", "0", "5"}), "2000-5000 5000-10000 0-2000 5000-10000") << "in whatever order";
    EXPECT_EQ(canBeHeard, "++++");
    EXPECT_EQ(heard({"", "0,2", ",", "2,x", "4,6", ""}), "0-0 0-2000 2000-2000 2000-4000 4000-6000 6000-6000");
    EXPECT_EQ(canBeHeard, "-+-++-") << "a title lies between its neighbours";
    EXPECT_EQ(heard({"", ","}), "0-0 0-0");
    EXPECT_EQ(heard({",2", ",", ",4", "0,0", ",6"}), "0-2000 2000-2000 2000-4000 0-0 4000-6000");
    EXPECT_EQ(canBeHeard, "+-+-+") << "an end alone is enough";
    EXPECT_EQ(heard({"0,2"}, "3"), "3000-10000");
    EXPECT_EQ(heard({"0,2"}, ",3"), "0-3000");
    EXPECT_EQ(heard({"0,2"}, ","), "0-0");
    heard({"8,12", "12,14"});
    EXPECT_EQ(canBeHeard, "+-") << "the sound is too short";
    ComingFiles::instance().add(sound);
    EXPECT_TRUE(StudyLines::ofStep(step).last().canBeHeard()) << "a longer one is on its way";
    ComingFiles::instance().settle(sound);
    QFile::remove(sound);
    EXPECT_EQ(heard({"0", "2"}), "0-2000 2000--1") << "until its end, once it is there";
    EXPECT_EQ(canBeHeard, "--");
}
