#include "Timing.h"

#include "records/LearningHistoryDocument.h"
#include "records/TestStudy.h"

#include <QXmlStreamReader>

/// A long learning history, 5,000 answers in ten steps: written for a save, and read back at the next start. Bare is a
/// reader that walks the same text as XML.
int main()
{
    const QString steps = "VCCU VCVW VCMS VOEK VOKE VOTP LIQUIZ LRLU TRLT GRQUIZ";
    QString menu = "MVC";
    for (const QString &step : steps.split(' '))
        menu += " M" + step + "/" + step;
    const TestStudy study(menu);
    for (const QString &step : steps.split(' ')) {
        const auto history = study.history(step);
        history->selectedQuestCount = 500;
        for (int i = 0; i < 500; ++i)
            history->modifyUserAnswer(QString::number(i),
                history->createUserAnswer(
                    {.points = 5, .userId = "minjun", .correct = "T", .answer = "The magpie climbs the long stair."}));
    }

    const QString text = LearningHistoryDocument::geteringHistoryData(*study).xmlData;
    const double bare = medianMicroseconds(21, [&] {
        QXmlStreamReader reader(text);
        while (!reader.atEnd())
            reader.readNext();
    });
    const double written = medianMicroseconds(21, [&] { LearningHistoryDocument::geteringHistoryData(*study); });
    const double read = medianMicroseconds(21, [&] {
        if (LearningHistoryDocument::restoreHistoryData(text, *study)->root->kxpoint() != 25'000)
            qFatal("the history is not whole");
    });
    report("5,000 answers written", written, bare);
    report("5,000 answers read back", read, bare);
    report("5,000 answers written and read back", written + read, bare);
}
