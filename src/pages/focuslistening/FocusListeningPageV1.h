#pragma once

#include "listening/QuizView.h"
#include "pages/focuslistening/FocusListeningSettings.h"
#include "pages/focuslistening/ListeningPage.h"

namespace focuslistening
{

/// Each sentence is heard while a line runs below its words, and waits until the learner goes on. What he has passed he
/// may hear again.
class FocusListeningPageV1 : public focuslistening::ListeningPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    /// How many sentences, from the first on, can be heard again.
    Q_PROPERTY(int doneCount MEMBER m_doneCount NOTIFY changed FINAL)
    /// The sentence at hand was heard as often as it should be.
    Q_PROPERTY(bool isHeard MEMBER m_isHeard NOTIFY changed FINAL)
    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)
    Q_PROPERTY(double speed MEMBER m_speed NOTIFY changed FINAL)
    Q_PROPERTY(int repeat MEMBER m_repeat NOTIFY changed FINAL)
    Q_PROPERTY(bool hasKeyWords READ hasKeyWords CONSTANT FINAL)
    Q_PROPERTY(bool isSpecialBlank MEMBER m_isSpecialBlank NOTIFY changed FINAL)
    Q_PROPERTY(QuizView *quizView READ quizView CONSTANT FINAL)

public:
    explicit FocusListeningPageV1(const FocusListeningSettings &settings);

    QUrl view() const override { return viewIn("focuslistening", "FocusListeningView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override { return informationOfStep(); }
    DownloadJobs downloadImagesInfo() const override { return filesOfPage({"focus_listening_v2.mp3"}); }

    int doneCount() const { return m_doneCount; }
    bool isHeard() const { return m_isHeard; }
    static bool hasKeyWords();
    QuizView *quizView() { return &m_quizView; }

    /// Takes the points of the sentence at hand and goes on.
    Q_INVOKABLE void confirm();
    void previousSentence() override;
    void nextSentence() override;
    /// The sentence at hand is heard once more, with its Korean text.
    Q_INVOKABLE void translate();
    Q_INVOKABLE void replay(int sentence);
    Q_INVOKABLE void changeSpeed(double speed);
    Q_INVOKABLE void changeRepeat(int repeat);
    Q_INVOKABLE void selectKeyWords(bool areBlank);
    void nextStudy() override { invokeEndStudy(); }

private:
    void beginScript() override;
    void finishScript() override;
    void stop() override;
    void goTo(int sentence);
    void play(int lineDelayMs);
    void soundEnded();
    void drawLine(int sentence);
    void endLine();
    void saveHistory(int sentence);

    int m_points;
    int m_repeat;
    bool m_isSpecialBlank;
    double m_speed = 1;
    int m_doneCount = 0;
    int m_plays = 0; ///< of the sentence at hand
    bool m_isHeard = false;
    bool m_isKoreanUsed = false;
    Turn m_line; ///< the one that runs
    QuizView m_quizView;
};

} // namespace focuslistening
