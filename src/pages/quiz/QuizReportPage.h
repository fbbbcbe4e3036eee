#pragma once

#include "pages/quiz/reportDataEntity.h"
#include "study/PrintJob.h"

#include <QVariantList>

namespace quiz
{

/// All questions of a quiz with their answers, on the screen and on paper.
class QuizReportPage : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    Q_PROPERTY(QString className READ className NOTIFY headChanged FINAL)
    Q_PROPERTY(QString userName READ userName CONSTANT FINAL)
    Q_PROPERTY(int score READ score CONSTANT FINAL)
    Q_PROPERTY(QString bookName READ bookName CONSTANT FINAL)
    Q_PROPERTY(QString unitName READ unitName NOTIFY headChanged FINAL)
    /// Each with `heading` (empty but at the beginning of a step), `number`, `isRight`, `question`, `correctAnswer` and
    /// `userAnswer`.
    Q_PROPERTY(QVariantList rows READ rows CONSTANT FINAL)

public:
    /// Asks the server for the names of the class and the unit.
    explicit QuizReportPage(const reportDataEntity &data);

    const QString &className() const { return m_data.className; }
    const QString &userName() const { return m_data.userName; }
    int score() const { return m_data.score; }
    const QString &bookName() const { return m_data.bookName; }
    const QString &unitName() const { return m_data.unitName; }
    QVariantList rows() const;

    Q_INVOKABLE void printReport();
    std::unique_ptr<QTextDocument> printout() const;

Q_SIGNALS:
    void headChanged();

private:
    reportDataEntity m_data;
    PrintJob m_job;
};

} // namespace quiz
