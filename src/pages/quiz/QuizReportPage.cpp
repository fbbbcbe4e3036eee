/*
 * Shows a copy of the report data and turns it into a printable document. The constructor sends
 * off up to two queries whose answers fill in the class and unit names later and emit
 * headChanged(). rows() flattens the answers and marks where a step begins; the screen and
 * printout() both build on it, so they show the same order and headings. printReport() hands the
 * finished document to m_job.
 */
#include "pages/quiz/QuizReportPage.h"

#include "content/GetScriptInfoDataQuery.h"
#include "controls/Look.h"
#include "foundation/UtilApi.h"
#include "records/ClassQuery.h"
#include "records/LearningManager.h"

#include <QTextDocument>

namespace quiz
{

QuizReportPage::QuizReportPage(const reportDataEntity &data)
    : m_data(data)
{
    // Makes a callback for one field, given as a pointer to member, so both queries share the
    // code. The inner lambda copies its captures because it runs after the constructor has
    // returned.
    const auto take = [this](QString reportDataEntity::*name, const char *column, const char *failure) {
        return QueryCallback(this, [this, name, column, failure](const QueryResultEntity &result) {
            if (result.hasFailed())
                UtilApi::tracelog("QUIZ", failure);
            m_data.*name = result.text(column);
            Q_EMIT headChanged();
        });
    };
    const UserStudyHomeworkInfo &record = *LearningManager::current()->currentUserStudyInfo();
    // Without an id there is no query, and the name stays as the data brought it; the same holds
    // for the unit below.
    if (!Const::homeWorkRawid.isEmpty()) {
        ClassQuery::getClassNameByHomeworkRawid(
            take(&reportDataEntity::className, "class_name", "학급 이름 가져오기 실패"), Const::homeWorkRawid);
    }
    if (!record.contentsRawid.isEmpty()) {
        GetScriptInfoDataQuery::getContentsUnitNameByRawid(
            take(&reportDataEntity::unitName, "title", "단원 명 가져오기 실패"), record.contentsRawid);
    }
}

QVariantList QuizReportPage::rows() const
{
    QVariantList rows;
    QString heading;
    for (const QuizAnswer &answer : m_data.answers) {
        const QString step = m_data.stepName(answer.number);
        // exchange() stores the current step and returns the one before. Steps A, A, B give the
        // headings A, empty, B. Answers of a step must lie together, or its heading appears again.
        const bool isNew = std::exchange(heading, step) != step;
        rows.append(QVariantMap{{"heading", isNew ? step : QString()}, {"number", answer.number},
            {"isRight", answer.isRight}, {"question", answer.question}, {"correctAnswer", answer.correctAnswer},
            {"userAnswer", answer.userAnswer}});
    }
    return rows;
}

void QuizReportPage::printReport()
{
    // The document is a snapshot: a name that arrives after this call is not in it.
    m_job.start(printout());
}

std::unique_ptr<QTextDocument> QuizReportPage::printout() const
{
    // All values go into one arg() call, which replaces the places in a single pass, so a "%1"
    // inside a name is left alone. That is why the score is made a string first. Names are
    // escaped, so "<" or "&" in them prints as text.
    QString text = QStringLiteral("<table width='100%' cellpadding='6'>"
                                  "<tr><td>%1</td><td>%2</td><td align='right'><b>%3점</b></td></tr>"
                                  "<tr><td colspan='3'>%4 · %5</td></tr></table>")
                       .arg(className().toHtmlEscaped(), userName().toHtmlEscaped(), QString::number(score()),
                           bookName().toHtmlEscaped(), unitName().toHtmlEscaped());
    text += "<table width='100%' cellpadding='6'>";
    for (const QVariant &entry : rows()) {
        const QVariantMap row = entry.toMap();
        // Reads a field as text ready for HTML; the number, an int in the map, becomes a string
        // here, too.
        const auto escaped = [&row](const char *name) { return row.value(name).toString().toHtmlEscaped(); };
        // Only the first row of a step has a heading, which gets a table row of its own across all
        // three columns.
        if (const QString heading = escaped("heading"); !heading.isEmpty())
            text += "<tr><td colspan='3'><h3>[" + heading + "]</h3></td></tr>";
        const bool isRight = row.value("isRight").toBool();
        text += QStringLiteral("<tr><td>%1</td><td><b style='color:%2'>%3</b></td>"
                               "<td>%4<br>정답 : %5<br>학생 : %6</td></tr>")
                    .arg(escaped("number"), (isRight ? Look::right() : Look::wrong()).name(), isRight ? "O" : "X",
                        escaped("question"), escaped("correctAnswer"), escaped("userAnswer"));
    }
    // The caller owns the document. Nothing is printed here, so it can also be built on its own.
    auto document = std::make_unique<QTextDocument>();
    document->setDefaultFont(Look::font(18));
    document->setHtml(text + "</table>");
    return document;
}

} // namespace quiz
