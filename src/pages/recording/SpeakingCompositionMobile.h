#pragma once

#include "pages/recording/RecordingPage.h"
#include "records/LearningOptions.h"

/// The port from which the record server plays recordings, over HTTP.
inline Setting<int> recordPlaybackPort{"record_playback_port", 80};

namespace recording
{

/// The learner reads a sentence in Korean and says it in English. Some of its words help him.
class SpeakingCompositionMobile : public recording::RecordingPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// How many of the words are shown, in percent, as the teacher has written it.
    Q_PROPERTY(QString blankRate READ blankRate WRITE setBlankRate NOTIFY hintChanged FINAL)
    Q_PROPERTY(QString hint READ hint NOTIFY hintChanged FINAL)

public:
    explicit SpeakingCompositionMobile(const LearningOptions &options);

    QUrl view() const override { return viewIn("recording", "SpeakingCompositionView"); }
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;

    const QString &blankRate() const { return m_blankRate; }
    void setBlankRate(const QString &rate);
    const QString &hint() const { return m_hint; }

Q_SIGNALS:
    void hintChanged();

private:
    void ask() override;
    /// What has no translation is read as it is.
    QString questionText(const KXText &text) const override { return text.hasKorean() ? text.textKR() : text.textEN(); }
    QString soundOf(const StudyLine &line) const override;
    void finished() override;
    void drawHint();

    QString m_blankRate = "40";
    QString m_hint;
};

} // namespace recording
