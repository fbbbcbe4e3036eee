#include "study/ScriptQuizManager.h"

#include <gtest/gtest.h>

TEST(ScriptQuizManager, FetchesTheFirstQuizAndTheLettersFirst)
{
    const ScriptQuizManager sounds;
    QStringList first;
    for (const DownloadData &file : sounds.scruptQuizSoundFirstFile())
        first.append(file.LOCAL_PATH.section("/sounds/scriptquiz/", 1));
    EXPECT_EQ(first.join(' '), "1.mp3 2.mp3 3.mp3 4.mp3 a.mp3 b.mp3 c.mp3 d.mp3 e.mp3 q1.mp3");
    const QList<DownloadData> &second = sounds.scruptQuizSoundSecondFile();
    EXPECT_EQ(second.size(), 59);
    EXPECT_TRUE(second.first().LOCAL_PATH.endsWith("/q2.mp3"));
    EXPECT_TRUE(second.last().LOCAL_PATH.endsWith("/q60.mp3"));
}
