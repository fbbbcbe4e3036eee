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

void Question::askChoices(QueryCallback callback)
{
    QuestionQuery::getMyTutorList(std::move(callback), user().userRawid);
}

void Question::insert(QueryCallback callback, const LinkedHashMap<> &tutor)
{
    const ContentsEntity &contents = *LearningManager::current()->currentContents()->contentsEntity();
    const QString note = "도서명 : " + contents.bookName + "\n회차명 : " + contents.title.value() + "\n\n" + text;
    QuestionQuery::InsertQuestion(std::move(callback), user().userRawid, user().userType ? value(*user().userType) : "",
        tutor.text("tutor_rawid"), tutor.text("tutor_type_cd"), title, note);
}
