#pragma once

#include "content/StudyStepEntity.h"

/// One line that a page lets the learner hear and study.
struct StudyLine {
    std::shared_ptr<KXText> text;
    QString questionId; ///< what its answers are recorded under
    QString sound; ///< the file that holds it
    double start = -1, end = -1; ///< within the sound, in milliseconds

    /// Else nobody can hear it.
    bool hasTimes() const { return start >= 0 && end > start; }
};

/// The lines of a step, whether they are those of a script or of the step's own data.
namespace StudyLines
{

/// Those that are studied sentence by sentence, or all that the script has.
QList<StudyLine> ofScript(int script, bool onlyDictation = true);
/// Those of all scripts, each with the sound of its own.
QList<StudyLine> ofScripts();

/// A line that is given no end is heard until another one begins, the last one to the end of the sound. In contents of
/// these study type codes the MP3 may have times of its own.
QList<StudyLine> ofStep(const DefaultStudyInfo &step, const QStringList &mp3TimesOf = {});
/// Under which their answers are recorded.
QStringList questionIds(const QList<StudyLine> &lines);
/// The address of the step's picture; empty while it is not on the device.
QString pictureOf(const DefaultStudyInfo &step);

} // namespace StudyLines
