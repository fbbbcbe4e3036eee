#pragma once

#include "media/CustomVideoPlayer.h"
#include "pages/film/VodSettings.h"
#include "study/Passes.h"
#include "study/StudyLines.h"
#include "study/StudyPageGroup.h"
#include "study/Turn.h"
#include "study/WrappedWords.h"

namespace film
{

/// A film is watched, in a homework several times over, while its script keeps step with it.
class VodListeningVDPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(CustomVideoPlayer *player READ player CONSTANT FINAL)
    /// The script, line by line: what stands first, and what below it, if anything.
    Q_PROPERTY(QStringList firstTexts READ firstTexts NOTIFY captionChanged FINAL)
    Q_PROPERTY(QStringList secondTexts READ secondTexts NOTIFY captionChanged FINAL)

    Q_PROPERTY(int sentence MEMBER m_sentence NOTIFY sentenceChanged FINAL)
    /// The same texts of the sentence at hand, large.
    Q_PROPERTY(WrappedWords *firstWords READ firstWords CONSTANT FINAL)
    Q_PROPERTY(WrappedWords *secondWords READ secondWords CONSTANT FINAL)

    Q_PROPERTY(QStringList captions READ captions CONSTANT FINAL)
    Q_PROPERTY(QString caption READ caption NOTIFY captionChanged FINAL)
    Q_PROPERTY(bool isScriptShown MEMBER m_isScriptShown NOTIFY scriptToggled FINAL)
    /// The film's own caption.
    Q_PROPERTY(bool isCaptionShown READ isCaptionShown NOTIFY captionChanged FINAL)

    Q_PROPERTY(int repeatsLeft READ repeatsLeft NOTIFY sentenceChanged FINAL)
    Q_PROPERTY(bool isFinished READ isFinished NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY phaseChanged FINAL)

public:
    explicit VodListeningVDPage(const VodSettings &settings);

    QUrl view() const override { return viewIn("film", "VodListeningView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;

    CustomVideoPlayer *player() { return &m_player; }
    QStringList firstTexts() const;
    QStringList secondTexts() const;
    int sentence() const { return m_sentence; }
    WrappedWords *firstWords() { return &m_firstWords; }
    WrappedWords *secondWords() { return &m_secondWords; }
    QStringList captions() const;
    QString caption() const { return value(m_caption); }
    bool isCaptionShown() const { return !m_isScriptShown && m_caption != VodTextTypeEnum::BL; }
    int repeatsLeft() const { return m_passes.repeats() - m_passes.pass() + 1; }
    bool isFinished() const { return m_phase == Phase::Finished; }
    /// The film cannot be played, at least for now.
    bool hasFailed() const { return m_player.state() == "playbackError"; }

    Q_INVOKABLE void playPause();
    /// Back to the first sentence, where the film waits.
    Q_INVOKABLE void stop();
    Q_INVOKABLE void toggleScript();
    Q_INVOKABLE void selectCaption(const QString &caption);
    Q_INVOKABLE void previousSentence();
    Q_INVOKABLE void nextSentence();
    /// The sentence once more from its start.
    Q_INVOKABLE void playSentence();
    /// From the end.
    Q_INVOKABLE void studyAgain();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void sentenceChanged();
    void captionChanged();
    void scriptToggled();
    void phaseChanged();

private:
    enum class Phase { Waiting, Watching, Finished };

    QString firstText(const StudyLine &line) const;
    QString secondText(const StudyLine &line) const;
    bool isLast() const { return m_sentence + 1 == m_lines.size(); }
    void begin();
    void show(int sentence);
    void showWords();
    void videoPlay();
    void follow(double time);
    void filmEnded();
    void endRepeat();
    void record();
    void setPhase(Phase phase);

    const VodSettings m_settings;
    CustomVideoPlayer m_player;
    QList<StudyLine> m_lines;
    Passes m_passes;
    bool m_isFirstAnswer = true; ///< of this visit
    int m_sentence = 0;
    double m_time = 0; ///< where the film was last, in seconds; 0 until it begins
    WrappedWords m_firstWords, m_secondWords;
    VodTextTypeEnum m_caption;
    bool m_isScriptShown = false;
    Phase m_phase = Phase::Waiting;
    Turn m_end; ///< of the step, with its splash
};

} // namespace film
