#include "study/StudyLines.h"

#include "globals/AppGlobalInfos.h"
#include "globals/ComingFiles.h"
#include "media/SoundFile.h"
#include "records/LearningManager.h"
#include "study/ScriptWalk.h"

#include <QDateTime>
#include <QFileInfo>
#include <QUrl>

#include <algorithm>

namespace
{

/// Of a sound in milliseconds; 0 without one. Pages ask line by line, so it is not read again until it changes.
double lengthOf(const QString &sound)
{
    static std::pair<QString, QDateTime> known;
    static double length = 0;
    const std::pair file(sound, QFileInfo(sound).lastModified());
    if (std::exchange(known, file) != file)
        length = SoundFile::open(sound).length();
    return length;
}

void completeTimes(QList<StudyLine> &lines)
{
    QList<double> starts;
    for (const StudyLine &line : lines) {
        if (line.start >= 0)
            starts.append(line.start);
    }
    std::ranges::sort(starts);
    double formerEnd = 0;
    for (StudyLine &line : lines) {
        if (!(line.start >= 0)) {
            line.start = formerEnd;
            line.end = std::max(formerEnd, line.end);
        } else if (!(line.end >= line.start)) {
            const auto next = std::ranges::upper_bound(starts, line.start);
            line.end = next != starts.end() ? *next : lengthOf(line.sound);
            if (line.end == 0)
                line.end = -1; // the page may open before its sound is there
        }
        if (line.end != line.start) // a title may also have "0,0"
            formerEnd = std::max(line.start, line.end);
    }
}

} // namespace

bool StudyLine::canBeHeard() const
{
    return start >= 0 && end != start && (ComingFiles::instance().isComing(sound) || start < lengthOf(sound));
}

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
        const bool isMp3 = hasMp3Times && (text->mp3StartTime || text->mp3EndTime);
        const auto start = isMp3 ? text->mp3StartTime : text->givenStartTime();
        const auto end = isMp3 ? text->mp3EndTime : text->givenEndTime();
        lines.append({text, QString::number(lines.size()), sound, start.value_or(-1) * 1000, end.value_or(-1) * 1000});
    }
    completeTimes(lines);
    return lines;
}

QString StudyLines::pictureOf(const DefaultStudyInfo &step)
{
    const QString path = AppGlobalInfos::getFullPathOfSentence(step.imgFileName());
    return !step.imgFileName().isEmpty() && QFile::exists(path) ? QUrl::fromLocalFile(path).toString() : QString();
}
