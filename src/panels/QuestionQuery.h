#pragma once

#include "link/QueryResultEntity.h"

/// Questions of a learner to his tutors.
class QuestionQuery
{
public:
    /// The tutors of the learner's classes, each once: "tutor_rawid", "tutor_name", "tutor_type_cd".
    static void getMyTutorList(QueryCallback callback, const QString &userRawid);
    static void InsertQuestion(QueryCallback callback, const QString &senderRawid, const QString &senderType,
        const QString &receiverRawid, const QString &receiverType, const QString &title, const QString &note);
};
