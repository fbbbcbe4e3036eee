#pragma once

#include "panels/FormPanel.h"

/// What does not work, as whoever uses the application tells it.
class BugReport : public FormPanel
{
    Q_OBJECT

public:
    BugReport();

    QUrl view() const override;

protected:
    void askChoices(QueryCallback callback) override;
    QString choiceOf(const LinkedHashMap<> &row) const override { return row.text("name"); }
    void insert(QueryCallback callback, const LinkedHashMap<> &type) override;
    Words missing() const override { return {"유형, 내용은", "필수 입력입니다."}; }
    Words thanks() const override
    {
        return {"버그신고가 접수되었습니다.", "채택이 되어 수정이 된 건에\n대해 50포인트를 적립해\n드립니다."};
    }
};
