import QtQuick
import learningtools.pages.quiz

FocusScope {
    id: view

    required property ReadingQuizPage page
    readonly property QuizStep step: page.step
    readonly property QuizReportPage report: page.report

    function show() {
        if (report)
            content.setSource("QuizReportView.qml", { page: page, report: report })
        else if (step)
            content.setSource(step.view + ".qml", { page: page, step: step })
    }

    focus: true
    onStepChanged: show()
    onReportChanged: show()

    Loader { id: content; focus: true; anchors.fill: parent }
}
