/*
 * Builds scripts with predictable sounds and turns what a listening page did into short strings
 * that a test can compare. giveScripts() comes first, since open() starts the page on the unit
 * that is set up by then. A test moves the clock until a sentence sounds, then reads the points
 * from the step history and the plays from the journal.
 */
#pragma once

#include "media/SoundJournal.h"
#include "pages/focuslistening/ListeningPage.h"
#include "study/PageTest.h"
#include "study/TestScripts.h"
#include "support/TestSounds.h"

using focuslistening::ListeningPage;

/// Scripts whose sentences take a second each.
struct ListeningPageTest : PageTest {
    /// So many sentences for each script.
    void giveScripts(const QList<int> &counts, StudyTypeEnum type = StudyTypeEnum::LC)
    {
        study->currentContents()->contentsEntity()->studyType = type;
        study->currentContents()->setStudyUnit(loadScripts(academy, QList<int>(counts.size(), 1)));
        // The loaded scripts supply only the frame; sound and sentences are replaced. Sentence i
        // runs from second i to i + 1, which lets heard() get the index back from a start time.
        // With 10'000 ms of sound and one digit per play, a script can have ten sentences at most.
        for (int script = 0; script < counts.size(); ++script) {
            KXScript &given = *unit().scriptList().at(script);
            given.mp3LocalPath = makeSound("script.mp3", 10'000);
            given.kxTextListDictation.clear();
            for (int i = 0; i < counts.at(script); ++i) {
                const auto line = std::make_shared<KXText>();
                line->setTextEN("Ann's number " + QString::number(i) + ".");
                line->setTextENSpecificBlank("Ann's ______ " + QString::number(i) + ".");
                line->setTextKR("앤");
                line->setStartTime(i);
                line->setEndTime(i + 1);
                given.kxTextListDictation.append(line);
            }
        }
    }
    void makeHomework() { study->learningOptions().optionType = LearningOptions::HomeworkLearningOption; }
    KXStudyUnit &unit() const { return study->currentContents()->studyUnit(); }

    template <class Page> void open(Page &page, const QString &step)
    {
        page.setStepCode(step);
        page.setLearningStepHistory(study.history(step));
        // The listeners have to be in place before startStudy(), because a page without sentences
        // ends while it is being opened.
        page.listen(SPGCommandEvent::SPGCommands, &page, [this](const SPGCommandEvent &event) {
            completions += event.command.commandEnums == SPGCommandEnums::CompleteAnimation;
        });
        follow(page);
        page.startStudy();
    }
    bool comesTo(const ListeningPage &page, int sentence)
    {
        // Both conditions are needed, so that a mark on a paused or waiting sentence does not
        // count.
        return clock.advanceUntil([&] { return page.isSounding() && page.marked() == sentence; }, 10'000);
    }
    /// The questions with their points: "0.0=5 0.1=5+2".
    QString records(const QString &step) const
    {
        // "0.0=2+2k" reads: script 0, sentence 0, 2 points at first, 2 more from repeating, Korean
        // used.
        QStringList records;
        for (const auto &question : study.history(step)->stepQuestions().values()) {
            const UserAnswer &answer = *question->firstAnswer();
            records.append(QStringLiteral("%1=%2").arg(question->qId).arg(answer.kxLearingPoint()));
            if (answer.retryKXpoint() > 0)
                records.last() += "+" + QString::number(answer.retryKXpoint());
            records.last() += answer.koreanUse == "T" ? "k" : "";
        }
        return records.join(' ');
    }
    /// Which sentences were heard, in their order.
    QString heard() const
    {
        QString heard;
        for (const PlayedSound &sound : journal.sounds()) {
            // Effects are left out by their file name; a play that starts at 2000 ms becomes the
            // digit 2.
            if (sound.file.endsWith("script.mp3"))
                heard += QString::number(qRound(sound.from / 1000));
        }
        return heard;
    }

    TestAcademy academy;
    const TestStudy study{"MLIFOLI MLIFOLI/LIFOLI\nMLISHLI MLISHLI/LISHLI", StudyTypeEnum::LC};
    const SoundJournal journal;
    int completions = 0;
};
