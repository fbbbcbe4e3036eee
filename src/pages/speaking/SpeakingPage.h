#pragma once

#include "pages/speaking/Attempt.h"
#include "study/StudyPageGroup.h"

namespace speaking
{

/// What all pages have in common on which the learner's speech is judged. Where three recordings in a row can't be made
/// or judged, the learner is told, and the step is passed over.
class SpeakingPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each step has a page of its own")
    Q_PROPERTY(speaking::Attempt *attempt READ attempt CONSTANT FINAL)

public:
    SpeakingPage();

    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    Attempt *attempt() { return &m_attempt; }

protected:
    /// What is to be said now is to be said from its beginning, and that counts as the same try: something came
    /// between.
    virtual void sayAgain() = 0;
    /// The learner hears that he wasn't understood, and then says the same again.
    void tellFailure(const QString &text);
    /// How long he may take for a sentence that lasts so long, both in milliseconds.
    static int patienceFor(double length, int times = 2);
    /// Calls on him to begin.
    static DownloadData startCue();

    Attempt m_attempt;

private:
    void passOver();
};

} // namespace speaking
