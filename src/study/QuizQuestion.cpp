#include "study/QuizQuestion.h"

#include <QImageReader>

QuizQuestion::QuizQuestion(std::shared_ptr<KXQuiz> quiz, char firstLabel)
    : m_quiz(std::move(quiz))
    , m_layout(layoutOf(*m_quiz))
{
    if (m_layout == QuizTypeExampleEnum::QUIZ_TYPE5)
        return;
    for (int i = 0; i < m_quiz->choiceCount(); ++i) {
        auto *example = new QuizExample(this);
        example->label = QChar::fromLatin1(char(firstLabel + i));
        example->fullText = m_quiz->exampleList.value(i);
        example->isTextShown = m_quiz->quizType == QuizTypeEnum::O;
        if (m_layout == QuizTypeExampleEnum::QUIZ_TYPE4)
            example->picture = m_quiz->picList.at(i);
        m_examples.append(example);
    }
}

/// A picture that can't be read yet takes no room beside the examples.
QuizTypeExampleEnum QuizQuestion::layoutOf(const KXQuiz &quiz)
{
    using enum QuizTypeExampleEnum;
    if (quiz.quizType == QuizTypeEnum::S)
        return QUIZ_TYPE5;
    if (quiz.picList.isEmpty())
        return QUIZ_TYPE1;
    if (quiz.picList.size() > 1)
        return QUIZ_TYPE4;
    QImageReader reader(quiz.picList.first());
    reader.setDecideFormatFromContent(true);
    const QSize size = reader.size();
    return size.height() > size.width() ? QUIZ_TYPE2 : QUIZ_TYPE3;
}

void QuizQuestion::setTitle(const QString &title)
{
    m_title = title;
    Q_EMIT titleChanged();
}

void QuizQuestion::setMark(bool isRight)
{
    m_mark = isRight ? "O" : "X";
    Q_EMIT markChanged();
}

void QuizQuestion::light(int position)
{
    for (int i = 0; i < m_examples.size(); ++i)
        m_examples.at(i)->set(&QuizExample::isChosen, i == position);
}

QString QuizQuestion::solutionLabel() const
{
    return m_quiz->answerIndex < m_examples.size() ? m_examples.at(m_quiz->answerIndex)->label : QString();
}
