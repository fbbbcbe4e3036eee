#pragma once

#include "listening/ListeningOriginalControl.h"
#include "study/ScriptWalk.h"
#include "study/StudyPageGroup.h"

namespace script
{

/// A whole script or text is heard. Each sentence counts once it was heard or passed over; there are no points.
class ListeningOriginalPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(ListeningOriginalControl *script READ script CONSTANT FINAL)

public:
    explicit ListeningOriginalPage(const ScriptViewSettings &settings = {});

    QUrl view() const override { return viewIn("script", "ScriptPageView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    ListeningOriginalControl *script() { return &m_script; }

protected:
    /// With the script at hand, or the text.
    virtual void start();

private:
    /// The file that the start notice plays.
    virtual QString direction() const;
    const DefaultStudyInfo &text() const;
    QList<StudyLine> lines() const;
    void record(int sentence);

    const ScriptViewSettings m_settings;
    ScriptWalk m_walk;
    QList<StudyLine> m_lines;
    ListeningOriginalControl m_script;
};

} // namespace script
