#include "study/QuizControls.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"

namespace
{

bool maySeeAnswers()
{
    const UserEntity *user = AppGlobalInfos::getInstance().currentUser();
    return Const::templeteVersion == "DEVELOP"
        || (user && (user->userType != UserTypeEnum::Student || user->isDebug || user->isAdmin));
}

} // namespace

QuizControls::QuizControls(std::shared_ptr<KXQuiz> quizData)
    : QuizQuestion(std::move(quizData), 'A')
{
    showExamples(false);
}

void QuizControls::showExamples(bool show)
{
    m_isAnswerShown = show;
    for (QuizExample *example : examples())
        example->set(&QuizExample::isTextShown, show || quiz().quizType == QuizTypeEnum::O);
    setTitle(QString::number(number()) + ". " + (show || quiz().isQuizDisplay ? quiz().question.trimmed() : QString()));
}

void QuizControls::choose(int position)
{
    if (!isClickExample || !m_isEnabled || position < 0 || position >= examples().size())
        return;
    if (wrongExamlpleSelect) {
        if (wrongNotModify)
            return;
        record().userCheckIndex2 = position;
        light(position);
        Q_EMIT examWrongClickEvent();
    } else if (!multiExampleSelect) {
        record().userCheckIndex = position;
        record().correct = position == quiz().answerIndex ? "T" : "F";
        light(position);
        Q_EMIT examClickEvent();
    }
}

void QuizControls::correctOK()
{
    const bool isRight = quiz().userCheckIndex2 == quiz().answerIndex;
    for (int i = 0; i < examples().size(); ++i) {
        const bool isSolution = i == quiz().answerIndex;
        examples().at(i)->set(&QuizExample::isDimmed, hasPictures() && !isSolution);
        examples().at(i)->set(&QuizExample::isSolution, !isRight && isSolution);
    }
    setMark(isRight);
    wrongNotModify = true;
    isClickExample = false;
}

void QuizControls::pressSpeaker()
{
    if (replay || wrongExamlpleSelect)
        Q_EMIT questionSoundEvent(quiz().scriptQuizindex);
}

QString QuizControls::correctLabel() const
{
    if (!m_isAnswerShown || !maySeeAnswers())
        return {};
    return "정답 : " + solutionLabel() + (quiz().pictureCount == 0 ? " , " + quiz().answerText : QString());
}

void QuizControls::set(bool &flag, bool value)
{
    flag = value;
    Q_EMIT stateChanged();
}
