#pragma once

#include "downloads/ControlUtilApi.h"

#include <QList>

/// The recordings that announce quizzes by their number and answers by their letter. All contents share them.
class ScriptQuizManager
{
public:
    ScriptQuizManager()
    {
        for (const char *name : {"1", "2", "3", "4", "a", "b", "c", "d", "e", "q1"})
            m_first.append(sound(name));
        for (int number = 2; number <= 60; ++number)
            m_second.append(sound('q' + QString::number(number)));
    }

    /// Needed before the study starts.
    const QList<DownloadData> &scruptQuizSoundFirstFile() const { return m_first; }
    const QList<DownloadData> &scruptQuizSoundSecondFile() const { return m_second; }

private:
    static DownloadData sound(const QString &name)
    {
        return ControlUtilApi::makeDownloadDataForCommonSound("scriptquiz/" + name + ".mp3");
    }

    QList<DownloadData> m_first, m_second;
};
