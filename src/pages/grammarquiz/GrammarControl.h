#pragma once

#include "study/QuizQuestion.h"

namespace grammarquiz
{

/// A question of the grammar quiz, which takes one answer: a choice, or a text. It judges the answer at once, and a
/// second later tells the right one and why, as far as the learner may know it yet.
class GrammarControl : public QuizQuestion
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    Q_PROPERTY(QString scriptLine READ scriptLine CONSTANT FINAL)
    Q_PROPERTY(bool isTyped READ isTyped CONSTANT FINAL)
    /// No right answer has Korean in it.
    Q_PROPERTY(bool isEnglish READ isEnglish CONSTANT FINAL)
    Q_PROPERTY(QString typedText READ typedText NOTIFY answered FINAL)
    Q_PROPERTY(bool isAnswered READ isAnswered NOTIFY answered FINAL)
    /// Empty until the learner may know it.
    Q_PROPERTY(QString correctText READ correctText NOTIFY revealed FINAL)
    Q_PROPERTY(QString description READ description NOTIFY revealed FINAL)

public:
    /// `displayScript`: the passage to which the question belongs.
    GrammarControl(std::shared_ptr<KXQuiz> quizData, QString displayScript, bool isHomework, bool isResolve);

    const QString &scriptLine() const { return m_scriptLine; }
    bool isTyped() const { return layout() == QuizTypeExampleEnum::QUIZ_TYPE5; }
    bool isEnglish() const { return !quiz().acceptsKorean(); }
    const QString &typedText() const { return m_typedText; }
    bool isAnswered() const { return m_isAnswered; }
    QString correctText() const;
    QString description() const;

    void choose(int position) override;
    /// Judges what was typed. An empty field is no answer.
    Q_INVOKABLE void check(const QString &text);
    /// The numbers choose. False for a key that is none of the question's business.
    Q_INVOKABLE bool pressKey(int key, bool withControl);

Q_SIGNALS:
    /// After a choice; `userCorrect` is the text of the example.
    void examClickEvent(bool isRight, const QString &userCorrect);
    /// After a typed answer.
    void grammarQuestionCorrect(bool isRight, const QString &userCorrect);
    void answered();
    void revealed();

private:
    void judge(bool isRight);

    const bool m_isHomework;
    const bool m_isResolve;
    QString m_scriptLine;
    QString m_typedText;
    bool m_isAnswered = false;
    bool m_isRevealed = false;
    bool m_isCorrectHidden = false; ///< a homework's wrong answer can still be solved again
};

} // namespace grammarquiz
