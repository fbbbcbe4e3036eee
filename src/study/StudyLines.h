#pragma once

#include "content/StudyStepEntity.h"

/// One line that a page lets the learner hear and study.
struct StudyLine {
    std::shared_ptr<KXText> text;
    QString questionId; ///< what its answers are recorded under
    QString sound; ///< the file that holds it
    double start = -1, end = -1; ///< within the sound, in milliseconds; -1: nowhere, or at its end

    /// Else nobody knows where it is heard.
    bool hasTimes() const { return start >= 0 && end > start; }
    /// How long a native speaker takes for it, in milliseconds, or may take.
    double length() const { return hasTimes() ? end - start : 4000; }
    /// Whether its sound has it, or will once it is there. Nobody is asked by ear what can't be heard.
    bool canBeHeard() const;
};

/// The lines of a step, whether they are those of a script or of the step's own data.
namespace StudyLines
{

/// Those that are studied sentence by sentence, or all that the script has.
QList<StudyLine> ofScript(int script, bool onlyDictation = true);
/// Those of all scripts, each with the sound of its own.
QList<StudyLine> ofScripts();

/// A line that is given no end is heard until the nearest later start, or to the end of the sound. One that is given no
/// start begins where the one before it ends; without an end, too, such as a title, it has no length and is heard
/// nowhere. In contents of these study type codes the MP3 may have times of its own.
QList<StudyLine> ofStep(const DefaultStudyInfo &step, const QStringList &mp3TimesOf = {});
/// Under which their answers are recorded.
QStringList questionIds(const QList<StudyLine> &lines);
/// The address of the step's picture; empty while it is not on the device.
QString pictureOf(const DefaultStudyInfo &step);

} // namespace StudyLines
