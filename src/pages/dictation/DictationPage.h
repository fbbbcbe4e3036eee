/*
 * Declares the page that joins three parts: the walk says which script is on, the settings say
 * what answers earn and cost, and the bonus plan gives a factor for each sentence. The base class
 * calls the protected overrides while a sentence is answered, and they work on the score fields at
 * the end of the class.
 */
#pragma once

#include "pages/dictation/DictationSettings.h"
#include "pages/dictation/SentencePage.h"
#include "study/ScriptWalk.h"

namespace dictation
{

/// Dictation over the scripts of a listening contents.
class DictationPage : public dictation::SentencePage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(ScriptWalk *walk READ walk CONSTANT FINAL)
    Q_PROPERTY(bool hasKeyWords READ hasKeyWords CONSTANT FINAL)

public:
    explicit DictationPage(const DictationSettings &settings);

    QUrl view() const override { return viewIn("dictation", "DictationView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override { return informationOfStep(); }
    DownloadJobs downloadImagesInfo() const override { return filesOfPage({"dictation.mp3"}, "dictation/chat"); }
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    ScriptWalk *walk() { return &m_walk; }
    static bool hasKeyWords();
    // Counted from 1, while index() and goTo() count from 0.
    int number() const override { return index() + 1; }
    int count() const override { return int(lines().size()); }
    int repeat() const override { return m_repeat; }
    Q_INVOKABLE void setRepeat(int repeat);

protected:
    int takeWrong() override;
    int takeHint() override;
    int takeFinish() override;
    bool hasHintLeft() const override;
    int bonus() const override { return m_bonus; }

    void soundEnded() override;
    void passOver() override;
    void finished() override;
    void blockEnded() override;
    void record() override;
    void showAnswer() override;
    void goBack() override;
    void skip() override;
    void startAgain() override;

private:
    void startScript();
    void goTo(int sentence);

    // Stays as it was given; what may change during the study, such as the repeats, has a field of
    // its own.
    const DictationSettings m_settings;
    ScriptWalk m_walk;
    // Begun anew by startScript() for the sentences still to do.
    BonusPlan m_plan;
    bool m_isRetry = false; ///< the learner does a script once more
    int m_repeat;

    /// Of the sentence at hand.
    int m_bonus = 1;
    // May be negative between wrong clicks; takeFinish() lifts it to 0.
    int m_points = 0;
    // Kept beside m_points all the time; m_isRetry decides which of the two is reported.
    int m_retryPoints = 0;
    // From 1 up to m_repeat.
    int m_pass = 1;
    int m_hints = 0;
};

} // namespace dictation
