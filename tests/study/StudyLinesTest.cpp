#include "study/StudyLines.h"
#include "study/PageTest.h"

#include <QFile>

using StudyLinesTest = PageTest;

TEST_F(StudyLinesTest, ALineWithoutItsEndIsHeardUntilTheNextOneBegins)
{
    const QString sound = giveSound(10'000);
    DefaultStudyInfo step;
    step.contentsEntity = std::make_shared<ContentsEntity>();
    step.contentsEntity->mp3URL = {"/data/text.mp3"};
    step.contentsEntity->studyTypeCode = "MF";
    const auto heard = [&](const QStringList &times, const QString &mp3Times = {}) {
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
        for (const StudyLine &line : StudyLines::ofStep(step, {"MF"}))
            spans.append(QStringLiteral("%1-%2").arg(std::round(line.start)).arg(std::round(line.end)));
        return spans.join(' ');
    };
    EXPECT_EQ(heard({"0,1", "2,4"}), "0-1000 2000-4000") << "an end after a second may be meant";
    EXPECT_EQ(heard({"0", "2,", "4,0"}), "0-2000 2000-4000 4000-10000");
    EXPECT_EQ(heard({"5", "0", "5"}), "5000-10000 0-5000 5000-10000");
    EXPECT_EQ(heard({"", ","}), "0-1000 0-0") << "nobody knows when they begin";
    EXPECT_EQ(heard({"0,2"}, "3"), "3000-10000");
    QFile::remove(sound);
    EXPECT_EQ(heard({"0", "2"}), "0-2000 2000-0");
}
