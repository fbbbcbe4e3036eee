#pragma once

#include "content/KXQuiz.h"
#include "foundation/Enums.h"

#include <QObject>
#include <QQmlListProperty>
#include <QtQml/qqmlregistration.h>

#include <memory>

/// How the examples of a question stand on the page.
enum class QuizTypeExampleEnum {
    QUIZ_TYPE1, ///< texts
    QUIZ_TYPE2, ///< texts at the right of a picture
    QUIZ_TYPE3, ///< texts below a picture
    QUIZ_TYPE4, ///< pictures, two in a row
    QUIZ_TYPE5, ///< none: the answer is typed
};
template <> struct EnumTexts<QuizTypeExampleEnum> {
    using enum QuizTypeExampleEnum;
    static constexpr EnumText<QuizTypeExampleEnum> all[]{{QUIZ_TYPE1, u"TYPE1"}, {QUIZ_TYPE2, u"TYPE2"},
        {QUIZ_TYPE3, u"TYPE3"}, {QUIZ_TYPE4, u"TYPE4"}, {QUIZ_TYPE5, u"TYPE5"}};
};

/// One of the answers to choose from: a letter or number with a text or a picture.
class QuizExample : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("its question has it")
    Q_PROPERTY(QString label MEMBER label CONSTANT FINAL)
    /// As Picture.file.
    Q_PROPERTY(QString picture MEMBER picture CONSTANT FINAL)
    Q_PROPERTY(QString text READ text NOTIFY changed FINAL)
    Q_PROPERTY(bool isChosen MEMBER isChosen NOTIFY changed FINAL)
    Q_PROPERTY(bool isSolution MEMBER isSolution NOTIFY changed FINAL)
    Q_PROPERTY(bool isDimmed MEMBER isDimmed NOTIFY changed FINAL)

public:
    using QObject::QObject;

    /// Only what is shown.
    QString text() const { return isTextShown ? fullText : QString(); }
    /// Changes one of the flags below.
    void set(bool QuizExample::*flag, bool value)
    {
        this->*flag = value;
        Q_EMIT changed();
    }

    QString label;
    QString picture;
    QString fullText;
    bool isTextShown = true;
    bool isChosen = false;
    bool isSolution = false; ///< named as the right one, after a wrong answer
    bool isDimmed = false;

Q_SIGNALS:
    void changed();
};

/// A question with its picture and up to some five examples, whatever becomes of the learner's choice. Pictures that
/// are missing or damaged leave their place empty.
class QuizQuestion : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    /// Among all questions of the contents, from 1.
    Q_PROPERTY(int number READ number CONSTANT FINAL)
    Q_PROPERTY(QString title READ title NOTIFY titleChanged FINAL)
    /// The one that belongs to the whole question, as Picture.file.
    Q_PROPERTY(QString picture READ picture CONSTANT FINAL)
    Q_PROPERTY(bool isPictureAbove READ isPictureAbove CONSTANT FINAL)
    Q_PROPERTY(bool hasPictures READ hasPictures CONSTANT FINAL)
    Q_PROPERTY(QQmlListProperty<QuizExample> examples READ shownExamples CONSTANT FINAL)
    /// "O", "X", or empty while nothing has been judged.
    Q_PROPERTY(QString mark READ mark NOTIFY markChanged FINAL)

public:
    const KXQuiz &quiz() const { return *m_quiz; }
    QuizTypeExampleEnum layout() const { return m_layout; }
    int number() const { return m_quiz->quizIndex + 1; }
    const QString &title() const { return m_title; }
    QString picture() const { return m_quiz->picList.size() == 1 ? m_quiz->picList.first() : QString(); }
    bool isPictureAbove() const { return m_layout != QuizTypeExampleEnum::QUIZ_TYPE2; }
    bool hasPictures() const { return m_layout == QuizTypeExampleEnum::QUIZ_TYPE4; }
    const QList<QuizExample *> &examples() const { return m_examples; }
    const QString &mark() const { return m_mark; }

    Q_INVOKABLE virtual void choose(int position) = 0;

Q_SIGNALS:
    void titleChanged();
    void markChanged();

protected:
    /// The examples are labelled from `firstLabel` on.
    QuizQuestion(std::shared_ptr<KXQuiz> quiz, char firstLabel);

    KXQuiz &record() { return *m_quiz; }
    void setTitle(const QString &title);
    void setMark(bool isRight);
    /// Lights the example, and no other.
    void light(int position);
    /// The number or letter of the right example.
    QString solutionLabel() const;

private:
    QQmlListProperty<QuizExample> shownExamples() { return {this, &m_examples}; }
    static QuizTypeExampleEnum layoutOf(const KXQuiz &quiz);

    const std::shared_ptr<KXQuiz> m_quiz;
    const QuizTypeExampleEnum m_layout;
    QList<QuizExample *> m_examples;
    QString m_title;
    QString m_mark;
};
