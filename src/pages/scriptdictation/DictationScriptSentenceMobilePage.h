#pragma once

#include "pages/scriptdictation/DictationSettings.h"
#include "pages/scriptdictation/SentenceMobileControl.h"
#include "study/ScriptWalk.h"
#include "study/StudyLines.h"
#include "study/StudyPageGroup.h"

#include <QQmlListProperty>

namespace scriptdictation
{

/// Dictation of a whole script, which is heard and filled in, submitted and judged; what is wrong is then asked
/// sentence by sentence. Dictation of sentences is the latter alone.
class DictationScriptSentenceMobilePage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(QString stepCode READ stepCode CONSTANT FINAL)
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool isScriptStudy READ isScriptStudy CONSTANT FINAL)
    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)
    Q_PROPERTY(bool isListening READ isListening CONSTANT FINAL)
    Q_PROPERTY(ScriptWalk *walk READ walk CONSTANT FINAL)
    /// "PERFECT", "PASS" or "FAIL", while the learner is told so.
    Q_PROPERTY(QString result READ result NOTIFY phaseChanged FINAL)
    /// The learner may go to another sentence.
    Q_PROPERTY(bool canMove READ canMove NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool isReminded MEMBER m_isReminded NOTIFY remindedChanged FINAL)

    Q_PROPERTY(QQmlListProperty<scriptdictation::SentenceMobileControl> rows READ shownRows NOTIFY rowsChanged FINAL)
    /// The sentence that is heard, and the one to keep in sight.
    Q_PROPERTY(int sentence MEMBER m_sentence NOTIFY sentenceChanged FINAL)
    Q_PROPERTY(int shownRow MEMBER m_shownRow NOTIFY sentenceChanged FINAL)
    Q_PROPERTY(bool isPaused MEMBER m_isPaused NOTIFY pausedChanged FINAL)

    Q_PROPERTY(int passRate READ passRate CONSTANT FINAL)
    Q_PROPERTY(int passCount READ passCount CONSTANT FINAL)
    Q_PROPERTY(int userRate READ userRate NOTIFY scoreChanged FINAL)
    Q_PROPERTY(int listeningCount MEMBER m_listeningCount NOTIFY scoreChanged FINAL)

    /// In percent; -1 = the key words, where the contents has them.
    Q_PROPERTY(int blankPercent READ blankPercent WRITE setBlankPercent NOTIFY rowsChanged FINAL)
    Q_PROPERTY(bool hasKeyWords READ hasKeyWords CONSTANT FINAL)
    Q_PROPERTY(int repeatCount READ repeatCount WRITE setRepeatCount NOTIFY repeatCountChanged FINAL)

public:
    enum Phase {
        Opening, ///< a notice says how it goes
        Ready,
        Listening,
        Heard, ///< the learner hears it again or submits it
        Passed,
        Failed,
        Testing,
        Finished,
        Perfect, ///< finished without a mistake, after one hearing
    };
    Q_ENUM(Phase)

    explicit DictationScriptSentenceMobilePage(const DictationSettings &settings);

    QUrl view() const override { return viewIn("scriptdictation", "DictationView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override { return informationOfStep(); }
    DownloadJobs downloadImagesInfo() const override
    {
        return filesOfPage({"dictation_script_sentence.mp3"}, "scriptdictation");
    }
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    Phase phase() const { return m_phase; }
    bool isScriptStudy() const { return m_settings.isScriptStudy; }
    bool isHomework() const { return m_settings.isHomework; }
    static bool isListening() { return ScriptWalk::isListening(); }
    ScriptWalk *walk() { return &m_walk; }
    QString result() const;
    bool canMove() const;
    const QList<SentenceMobileControl *> &rows() const { return m_rows; }
    int sentence() const { return m_sentence; }
    int passRate() const { return m_settings.passRate; }
    int passCount() const { return m_settings.passCount; }
    /// Blanks filled in right, in percent; of a resumed script when it was passed.
    int userRate() const;
    int blankPercent() const { return m_settings.blankPercent; }
    void setBlankPercent(int percent);
    static bool hasKeyWords();
    int repeatCount() const { return m_settings.repeatCount; }
    void setRepeatCount(int count);

    Q_INVOKABLE void skipOpening();
    Q_INVOKABLE void start();
    Q_INVOKABLE void togglePlay();
    Q_INVOKABLE void previousScript();
    Q_INVOKABLE void nextScript();
    Q_INVOKABLE void previousSentence() { moveSentence(-1); }
    Q_INVOKABLE void nextSentence() { moveSentence(1); }
    /// Where the learner looks for what is missing himself.
    Q_INVOKABLE void openBlank(int row, int blank);
    Q_INVOKABLE void closeBlank();
    Q_INVOKABLE void choose(int row, int choice);
    Q_INVOKABLE void hearAgain();
    Q_INVOKABLE void submit();
    /// The ways on from PASS and from FAIL.
    Q_INVOKABLE void nextPage();
    Q_INVOKABLE void rePlayPage();
    Q_INVOKABLE void studyAgain();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void phaseChanged();
    void remindedChanged();
    void rowsChanged();
    void sentenceChanged();
    void pausedChanged();
    void scoreChanged();
    void repeatCountChanged();
    void earned(int points);

private:
    QQmlListProperty<SentenceMobileControl> shownRows() { return {this, &m_rows}; }
    QList<StudyLine> linesOfStep() const;
    bool isRecorded(int sentence) const;
    SentencePoints points() const { return isHomework() && !m_isAnew ? HomeworkPoints : SelfStudyPoints; }
    void leave();
    void arrive();
    void makeRows();
    void recallPass();
    void getReady();
    void remindLater();
    void play();
    void playAfterEffects();
    void heard();
    void listenFromStart();
    void moveSentence(int direction);
    int openSentence() const;
    void ask(int sentence);
    void offer(int row, int blank);
    void offerNextEmptyBlank(int row);
    void judge(bool isCorrect);
    void completeSentence();
    void block(int seconds);
    void recordPassed();
    void record(int sentence, int points);
    void finish(Phase phase = Finished);
    void setPhase(Phase phase);
    void setSentence(int sentence);
    void setPaused(bool isPaused);

    DictationSettings m_settings;
    ScriptWalk m_walk;
    QList<StudyLine> m_lines;
    QList<SentenceMobileControl *> m_rows;
    Phase m_phase = Ready;
    int m_sentence = 0;
    int m_shownRow = 0;
    int m_repeats = 0; ///< of the sentence at hand
    int m_wrongInARow = 0;
    bool m_isResumed = false; ///< a homework of which some sentences are recorded
    bool m_isAnew = false; ///< all of it is asked again, for the points of self-study
    bool m_isPaused = false;
    bool m_isReminded = false;

    int m_listeningCount = 1;
    int m_blankCount = 0; ///< when the script was submitted
    int m_correctCount = 0;
    int m_formerRate = 0; ///< with which a resumed script was passed
    int m_userPassRate = 0; ///< of the last script that was passed
    int m_userPassCount = 0;
};

} // namespace scriptdictation
