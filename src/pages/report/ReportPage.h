#pragma once

#include "study/StudyPageGroup.h"

namespace report
{

/// What the learner has earned, and how his class did. No step of a contents leads here.
class ReportPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the shell makes it")

public:
    QUrl view() const override { return viewIn("report", "ReportView"); }
    QString stepCode() const override { return "ReportPage"; }
    void startStudy(int = -1) override { }
    void endStudy(EndStudyEvent &) override { }

    Q_INVOKABLE void endClicked();
};

} // namespace report
