#pragma once

#include "study/StudyPageGroup.h"

namespace second
{

class Rules : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the test makes it")
    Q_PROPERTY(QString text READ text CONSTANT FINAL)

public:
    QUrl view() const override { return QUrl("qrc:/qt/qml/learningtools/twins/second/Card.qml"); }
    QString text() const;
    void startStudy(int = -1) override { }
};

} // namespace second
