#pragma once

#include "study/QuizQuestion.h"

/// A question about a script that is heard. The learner's choice goes into its quiz: the first one, or, when a wrong
/// answer is solved again, the second. Nothing tells whether the first one is right.
class QuizControls : public QuizQuestion
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    Q_PROPERTY(bool isEnabled MEMBER m_isEnabled NOTIFY stateChanged FINAL)
    Q_PROPERTY(bool hasSpeaker READ hasSpeaker NOTIFY stateChanged FINAL)
    Q_PROPERTY(bool speakerEnabled MEMBER m_speakerEnabled NOTIFY stateChanged FINAL)
    /// One of its sounds is heard.
    Q_PROPERTY(bool isSounding MEMBER m_isSounding NOTIFY stateChanged FINAL)
    /// Empty for learners.
    Q_PROPERTY(QString correctLabel READ correctLabel NOTIFY titleChanged FINAL)

public:
    explicit QuizControls(std::shared_ptr<KXQuiz> quizData);

    bool isClickExample = true; ///< whether the examples can be chosen
    bool replay = true; ///< whether the speaker repeats the question; it always does when it is solved again
    bool wrongExamlpleSelect = false; ///< a wrong answer is solved again
    bool wrongNotModify = false; ///< the second choice is final
    bool multiExampleSelect = false; ///< a press on an example changes nothing

    /// A question that is already solved takes no presses.
    void setEnabled(bool isEnabled) { set(m_isEnabled, isEnabled); }
    void setSpeakerEnabled(bool isEnabled) { set(m_speakerEnabled, isEnabled); }
    void setQuizSpeakerVisible(bool isVisible) { set(m_isSpeakerVisible, isVisible); }
    void isSoundButtonClicked(bool playing) { set(m_isSounding, playing); }
    /// Lights what was chosen before the learner went elsewhere.
    void showChoice() { light(wrongExamlpleSelect ? quiz().userCheckIndex2 : quiz().userCheckIndex); }
    /// The answer view shows the question and all examples, and tells tutors the answer.
    void showExamples(bool show);
    /// Judges the second choice, shows the right example and takes no other choice from then on.
    void correctOK();

    void choose(int position) override;
    Q_INVOKABLE void pressSpeaker();

    bool hasSpeaker() const { return m_isSpeakerVisible && (quiz().isCanPlay || quiz().isExampleCanPlay); }
    QString correctLabel() const;

Q_SIGNALS:
    void examClickEvent();
    void examWrongClickEvent();
    /// The learner wants to hear the quiz at this place of its script again.
    void questionSoundEvent(int scriptQuizindex);
    void stateChanged();

private:
    void set(bool &flag, bool value);

    bool m_isAnswerShown = false;
    bool m_isEnabled = true;
    bool m_speakerEnabled = true;
    bool m_isSpeakerVisible = true;
    bool m_isSounding = false;
};
