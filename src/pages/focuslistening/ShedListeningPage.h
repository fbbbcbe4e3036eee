#pragma once

#include "pages/focuslistening/ListeningPage.h"

namespace focuslistening
{

/// Each script is heard from its first sentence to its last, and earns points once the learner says that he is done.
class ShedListeningPage : public focuslistening::ListeningPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// The script was heard to its end.
    Q_PROPERTY(bool canFinish READ canFinish NOTIFY changed FINAL)
    Q_PROPERTY(bool showsKorean READ showsKorean NOTIFY changed FINAL)

public:
    ShedListeningPage();

    QUrl view() const override { return viewIn("focuslistening", "ShedListeningView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override { return filesOfPage({Direction}); }

    bool canFinish() const { return m_wasHeard && !isFinished(); }
    bool showsKorean() const { return m_showsKorean; }

    /// Pauses and goes on; where nothing sounds, the script begins anew.
    Q_INVOKABLE void play();
    /// The way leads only on.
    void previousSentence() override { Q_EMIT changed(); }
    void nextSentence() override;
    Q_INVOKABLE void toggleKorean();
    Q_INVOKABLE void finish();
    void nextStudy() override;

private:
    static inline const QString Direction = QStringLiteral("shed_listening_v1.mp3");

    void beginScript() override;
    void hearFrom(int sentence);

    bool m_wasHeard = false;
    bool m_showsKorean = false;
};

} // namespace focuslistening
