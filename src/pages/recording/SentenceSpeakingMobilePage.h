#pragma once

#include "pages/recording/RecordingPage.h"
#include "pages/recording/SentenceSpeakingSettings.h"
#include "study/ScriptWalk.h"

namespace recording
{

/// The learner hears each sentence and then records it himself, once or several times.
class SentenceSpeakingMobilePage : public recording::RecordingPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(ScriptWalk *walk READ walk CONSTANT FINAL)
    Q_PROPERTY(bool canHearAgain READ canHearAgain NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool hasKorean READ hasKorean CONSTANT FINAL)
    /// "EN", "KR", "EK" for both, or "NONE": only the lengths of the words are seen.
    Q_PROPERTY(QString caption READ caption WRITE setCaption NOTIFY captionChanged FINAL)

public:
    explicit SentenceSpeakingMobilePage(const SentenceSpeakingSettings &settings);

    QUrl view() const override { return viewIn("recording", "SentenceSpeakingView"); }
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    ScriptWalk *walk() { return &m_walk; }
    bool canHearAgain() const { return phase() == Listening || phase() == Ready || phase() == Heard; }
    bool hasKorean() const;
    const QString &caption() const { return m_caption; }
    void setCaption(const QString &caption);

    /// The native speaker says the sentence again.
    Q_INVOKABLE void hearAgain();

Q_SIGNALS:
    void captionChanged();

private:
    QList<StudyLine> findLines() const override;
    int countSentences() const override;
    void ask() override;
    int timeToSpeak() const override;
    QString questionText(const KXText &text) const override { return text.textEN(); }
    std::shared_ptr<UserAnswer> makeAnswer(int points, const QString &recordUrl) const override;
    void finished() override;

    ScriptWalk m_walk;
    QString m_caption;
};

} // namespace recording
