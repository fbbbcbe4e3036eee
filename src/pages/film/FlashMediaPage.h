#pragma once

#include "media/CustomVideoPlayer.h"
#include "study/StudyPageGroup.h"
#include "study/Turn.h"

namespace film
{

/// A lecture is watched, and counts at its end.
class FlashMediaPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(CustomVideoPlayer *player READ player CONSTANT FINAL)
    Q_PROPERTY(bool isFinished READ isFinished NOTIFY finished FINAL)

public:
    FlashMediaPage();

    QUrl view() const override { return viewIn("film", "FlashMediaView"); }
    bool isFullScreen() const override { return m_isFullScreen; }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    CustomVideoPlayer *player() { return &m_player; }
    bool isFinished() const { return learningStepHistory() && learningStepHistory()->progressRate() >= 100; }

    Q_INVOKABLE void toggleFullScreen();
    /// Asks whether to leave the study.
    Q_INVOKABLE void endClicked();

Q_SIGNALS:
    void finished();
    /// The player has stopped behind the last picture.
    void ended();

private:
    void open();
    void retry();
    void count();

    CustomVideoPlayer m_player;
    bool m_isFullScreen = false;
    bool m_hasBegun = false;
    int m_retries = 0;
    Turn m_waiting; ///< for the lecture to begin
};

} // namespace film
