#pragma once

#include "pages/reading/ReadingReview.h"
#include "pages/reading/ReadingSentence.h"
#include "pages/reading/ReadingSettings.h"
#include "pages/reading/ReadingSpeedResult.h"
#include "study/StudyPageGroup.h"

#include <QQmlListProperty>

namespace reading
{

/// A text that is read aloud at the native speaker's pace: a line runs below the words and waits at every second
/// sentence until its medal is taken. A card then compares the times, and the text can be heard again.
class ReadingPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(QString title READ title CONSTANT FINAL)
    /// Where the text's picture lies; empty without one.
    Q_PROPERTY(QString picture MEMBER m_picture NOTIFY textChanged FINAL)
    Q_PROPERTY(QQmlListProperty<reading::ReadingSentence> sentences READ shownSentences NOTIFY textChanged FINAL)
    /// The one that is read; at the end the number of all.
    Q_PROPERTY(int sentence MEMBER m_sentence NOTIFY sentenceChanged FINAL)
    Q_PROPERTY(QString time READ time NOTIFY timeChanged FINAL)
    Q_PROPERTY(bool isOvertime READ isOvertime NOTIFY timeChanged FINAL)
    Q_PROPERTY(bool canFinish MEMBER m_canFinish NOTIFY canFinishChanged FINAL)
    Q_PROPERTY(reading::ReadingSpeedResult *speedResult MEMBER m_speedResult NOTIFY speedResultChanged FINAL)
    /// None before the text has been read.
    Q_PROPERTY(reading::ReadingReview *review MEMBER m_review NOTIFY reviewChanged FINAL)

public:
    explicit ReadingPage(const ReadingSettings &settings);

    QUrl view() const override { return viewIn("reading", "ReadingView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void pauseStudy() override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    const QList<ReadingSentence *> &sentences() const { return m_sentences; }
    int sentence() const { return m_sentence; }
    QString title() const;
    /// What is left of the native speaker's time, or what it was exceeded by.
    QString time() const;
    bool isOvertime() const { return m_finishTime <= 0; }
    bool canFinish() const { return m_canFinish; }
    ReadingSpeedResult *speedResult() const { return m_speedResult; }
    ReadingReview *review() const { return m_review; }

    Q_INVOKABLE void takeMedal(reading::ReadingSentence *sentence);
    Q_INVOKABLE void finish();

Q_SIGNALS:
    void textChanged();
    void sentenceChanged();
    void timeChanged();
    void canFinishChanged();
    void speedResultChanged();
    void reviewChanged();

private:
    QQmlListProperty<ReadingSentence> shownSentences() { return {this, &m_sentences}; }
    const DefaultStudyInfo &data() const;
    int firstSentence() const;
    void showText();
    void layOutText();
    WordFlow flow(double width) const;
    void goOnFrom(int sentence);
    void sweep();
    void leaveSentence();
    void offerMedal(int sentence);
    void saveHistory(int points);
    void countDown();
    void stop();
    int bonus(int band) const;
    void ReplayPage();
    void goNextReview();
    void setSentence(int sentence);
    void setCanFinish(bool canFinish);
    void setSpeedResult(ReadingSpeedResult *card);
    void setReview(ReadingReview *review);

    const ReadingSettings m_settings;
    QString m_picture;
    QList<ReadingSentence *> m_sentences;
    int m_sentence = 0;
    double m_target = 1; ///< how long the native speaker reads, in seconds
    double m_finishTime = 1; ///< what is left of that; less than 0 in overtime
    int m_step = 1; ///< how far the line runs at a time
    bool m_canFinish = false;
    bool m_wasReplayed = false;
    ReadingSpeedResult *m_speedResult = nullptr;
    ReadingReview *m_review = nullptr;
    Turn m_sweep;
    Turn m_countDown;
};

} // namespace reading
