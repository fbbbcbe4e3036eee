#pragma once

#include "listening/ListeningOriginalControl.h"
#include "pages/midlistening/ListeningKXTextControlV1.h"
#include "study/ScriptWalk.h"
#include "study/StudyPageGroup.h"

namespace midlistening
{

/// The middle level listens to a script sentence by sentence, and at its end sees it all. Points come from sentences of
/// which parts were repeated. The learner can also hear the whole script in one go, and come back.
class FocusListeningMiddlePageV1 : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY changed FINAL)
    Q_PROPERTY(ScriptWalk *walk READ walk CONSTANT FINAL)
    Q_PROPERTY(QQmlListProperty<midlistening::ListeningKXTextControlV1> sentences READ shownSentences NOTIFY
            scriptChanged FINAL)
    /// The one at hand.
    Q_PROPERTY(int sentence MEMBER m_sentence NOTIFY changed FINAL)
    /// The last one that was at hand so far.
    Q_PROPERTY(int reached MEMBER m_reached NOTIFY changed FINAL)
    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)
    Q_PROPERTY(bool hasKeyWords READ hasKeyWords CONSTANT FINAL)
    Q_PROPERTY(bool isSpecialBlank MEMBER m_isSpecialBlank NOTIFY changed FINAL)
    Q_PROPERTY(bool hasKorean READ hasKorean CONSTANT FINAL)
    /// In the report.
    Q_PROPERTY(bool showsKorean MEMBER m_showsKorean NOTIFY changed FINAL)
    Q_PROPERTY(SegmentRepeater *repeater READ repeater CONSTANT FINAL)
    Q_PROPERTY(ListeningOriginalControl *script READ script CONSTANT FINAL)
    Q_PROPERTY(QuizView *quizView READ quizView CONSTANT FINAL)
    Q_PROPERTY(Board *board READ board CONSTANT FINAL)

public:
    enum Phase { Sentences, Report, WholeScript };
    Q_ENUM(Phase)

    /// With `isSpecialBlank` key words are blank.
    explicit FocusListeningMiddlePageV1(bool isSpecialBlank = false);

    QUrl view() const override { return viewIn("midlistening", "MidListeningView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override { return informationOfStep(); }
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    Phase phase() const { return m_phase; }
    ScriptWalk *walk() { return &m_walk; }
    const QList<ListeningKXTextControlV1 *> &sentences() const { return m_sentences; }
    int sentence() const { return m_sentence; }
    static bool isHomework();
    static bool hasKeyWords() { return ListeningOriginalControl::hasKeyWords(); }
    static bool hasKorean();
    SegmentRepeater *repeater() { return &m_repeater; }
    ListeningOriginalControl *script() { return &m_script; }
    QuizView *quizView() { return &m_quizView; }
    Board *board() { return &m_board; }

    /// Records the sentence at hand and goes on.
    Q_INVOKABLE void nextSentence();
    /// By the counter, which forfeits the points for repeating.
    Q_INVOKABLE void skipSentence();
    Q_INVOKABLE void previousSentence();
    Q_INVOKABLE void resetScript();
    Q_INVOKABLE void selectKeyWords(bool areBlank);
    Q_INVOKABLE void openWholeScript();
    Q_INVOKABLE void toggleKorean();
    Q_INVOKABLE void studyAgain();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void changed();
    void scriptChanged();
    void earned(int points);

private:
    QQmlListProperty<ListeningKXTextControlV1> shownSentences() { return {this, &m_sentences}; }
    const DefaultStudyInfo &text() const;
    QList<StudyLine> lines() const;
    void startScript();
    void makeSentences();
    void goTo(int sentence);
    void leave();
    void showReport();
    void award(ListeningKXTextControlV1 &sentence);
    void record(int sentence);
    void returnToSentence(int sentence);

    ScriptWalk m_walk;
    SegmentRepeater m_repeater;
    ListeningOriginalControl m_script;
    QuizView m_quizView;
    Board m_board;
    QList<ListeningKXTextControlV1 *> m_sentences;
    Phase m_phase = Sentences;
    int m_sentence = 0;
    int m_reached = 0;
    bool m_isSpecialBlank;
    bool m_showsKorean = false;
    bool m_isRetry = false;
};

} // namespace midlistening
