#pragma once

#include "panels/FormPanel.h"

/// A student's question to one of his tutors.
class Question : public FormPanel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    /// What is studied.
    Q_PROPERTY(QString bookName READ bookName NOTIFY textChanged FINAL)
    Q_PROPERTY(QString unitName READ unitName NOTIFY textChanged FINAL)

public:
    using FormPanel::FormPanel;

    QUrl view() const override;
    static QString bookName();
    static QString unitName();

protected:
    void askChoices(QueryCallback callback) override;
    QString choiceOf(const LinkedHashMap<> &row) const override { return row.text("tutor_name") + " 선생님"; }
    bool isFilledIn() const override { return FormPanel::isFilledIn() && !title.trimmed().isEmpty(); }
    void insert(QueryCallback callback, const LinkedHashMap<> &tutor) override;
    Words missing() const override { return {"수신자, 제목, 내용은", "필수 입력입니다."}; }
    Words thanks() const override { return {"질문 내용이", "전송 되었습니다."}; }
};
