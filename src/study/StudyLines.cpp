#include "study/StudyLines.h"

#include "globals/AppGlobalInfos.h"
#include "media/SoundFile.h"
#include "records/LearningManager.h"
#include "study/ScriptWalk.h"

#include <QFile>
#include <QUrl>

#include <algorithm>

namespace
{

void completeEnds(QList<StudyLine> &lines, const QString &sound)
{
    std::optional<double> soundEnd;
    for (auto line = lines.begin(); line != lines.end(); ++line) {
        if (!(line->end < line->start))
            continue;
        const auto next = std::find_if(line, lines.end(), [&](const auto &other) { return other.start > line->start; });
        if (next == lines.end() && !soundEnd)
            soundEnd = SoundFile::open(sound).length();
        line->end = next != lines.end() ? next->start : *soundEnd;
    }
}

} // namespace

QList<StudyLine> StudyLines::ofScript(int script, bool onlyDictation)
{
    const auto of = LearningManager::current()->currentContents()->studyUnit().scriptList().value(script);
    QList<StudyLine> lines;
    if (!of)
        return lines;
    for (const auto &text : onlyDictation ? of->kxTextListDictation : of->kxTextList) {
        const bool isHeard = text->isCanPlay;
        lines.append({text, ScriptWalk::questionId(script, int(lines.size())), of->mp3LocalPath,
            isHeard ? text->startTime() * 1000 : -1, isHeard ? text->endTime() * 1000 : -1});
    }
    return lines;
}

QStringList StudyLines::questionIds(const QList<StudyLine> &lines)
{
    QStringList ids;
    for (const StudyLine &line : lines)
        ids.append(line.questionId);
    return ids;
}

QList<StudyLine> StudyLines::ofScripts()
{
    const KXStudyUnit &unit = LearningManager::current()->currentContents()->studyUnit();
    QList<StudyLine> lines;
    for (int script = 0; script < unit.scriptCount(); ++script) {
        const QList<StudyLine> studied = ofScript(script);
        lines.append(studied.isEmpty() ? ofScript(script, false) : studied); // texts for reading have no dictation
    }
    return lines;
}

QList<StudyLine> StudyLines::ofStep(const DefaultStudyInfo &step, const QStringList &mp3TimesOf)
{
    const QString sound =
        step.mp3FileName().isEmpty() ? QString() : AppGlobalInfos::getFullPathOfSentence(step.mp3FileName());
    const bool hasMp3Times = mp3TimesOf.contains(step.contentsEntity->studyTypeCode);
    QList<StudyLine> lines;
    for (const auto &text : step.kxTexts) {
        const bool isMp3 = hasMp3Times && text->mp3StartTime;
        const auto start = isMp3 ? text->mp3StartTime : text->givenStartTime();
        const auto end = isMp3 ? text->mp3EndTime : text->givenEndTime();
        lines.append({text, QString::number(lines.size()), sound, start.value_or(0) * 1000,
            end.value_or(start ? -1 : 1) * 1000});
    }
    completeEnds(lines, sound);
    return lines;
}

QString StudyLines::pictureOf(const DefaultStudyInfo &step)
{
    const QString path = AppGlobalInfos::getFullPathOfSentence(step.imgFileName());
    return !step.imgFileName().isEmpty() && QFile::exists(path) ? QUrl::fromLocalFile(path).toString() : QString();
}
