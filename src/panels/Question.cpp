#include "panels/Question.h"

#include "globals/AppGlobalInfos.h"
#include "panels/QuestionQuery.h"
#include "popups/Popup.h"
#include "records/LearningManager.h"

namespace
{

const UserEntity &user()
{
    return *AppGlobalInfos::getInstance().currentUser();
}

} // namespace

QUrl Question::view() const
{
    return Popup::viewIn("panels", "QuestionView");
}

QString Question::bookName()
{
    const LearningManager *study = LearningManager::current();
    return study ? study->currentContents()->contentsEntity()->bookName : QString();
}

QString Question::unitName()
{
    const LearningManager *study = LearningManager::current();
    return study ? study->currentContents()->contentsEntity()->title.value() : QString();
}

void Question::askChoices(QueryCallback callback)
{
    QuestionQuery::getMyTutorList(std::move(callback), user().userRawid);
}

void Question::insert(QueryCallback callback, const LinkedHashMap<> &tutor)
{
    const QString note = "도서명 : " + bookName() + "\n회차명 : " + unitName() + "\n\n" + text;
    QuestionQuery::InsertQuestion(std::move(callback), user().userRawid, user().userType ? value(*user().userType) : "",
        tutor.text("tutor_rawid"), tutor.text("tutor_type_cd"), title, note);
}
