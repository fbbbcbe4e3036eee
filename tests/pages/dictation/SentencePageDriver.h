#pragma once

#include "pages/dictation/SentencePage.h"
#include "support/MovedClock.h"

/// Sentences of a second each, with their translations "우리말 0", "우리말 1" …
inline KXTextList makeSentences(const QStringList &sentences)
{
    KXTextList lines;
    for (const QString &sentence : sentences) {
        const auto line = std::make_shared<KXText>();
        line->setTextEN(sentence);
        line->setTextKR("우리말 " + QString::number(lines.size()));
        line->setStartTime(double(lines.size()));
        line->setEndTime(double(lines.size() + 1));
        lines.append(line);
    }
    return lines;
}

/// What each question has earned, "0:20 1:12+5": retry points stand behind the plus.
inline QString pointsOf(const LearningStepHistory &history)
{
    QStringList points;
    for (const auto &question : history.stepQuestions().values()) {
        const UserAnswer &answer = *question->firstAnswer();
        points.append(question->qId + ':' + QString::number(answer.kxLearingPoint()));
        if (answer.retryKXpoint() > 0)
            points.last() += '+' + QString::number(answer.retryKXpoint());
    }
    return points.join(' ');
}

/// Answers the sentences of a page as a learner does.
struct SentencePageDriver {
    dictation::SentencePage &page;
    MovedClock &clock;
    bool isRestless = false; ///< presses everything whenever nothing is asked

    void pick(bool isRight) const
    {
        const QStringList &examples = page.selectExample()->acExample();
        const int answer = int(examples.indexOf(page.blankSentence()->selectedWord()));
        page.pick(isRight ? answer : (answer + 1) % int(examples.size()));
    }
    void answerSentence() const
    {
        for (qsizetype open = page.blankSentence()->answers().count(QString()); open > 0; --open)
            pick(true);
    }
    /// Until something is asked, or all is over; false when that does not come.
    bool wait(int limitMs = 10'000) const
    {
        for (int waited = 0; waited < limitMs; waited += 100) {
            if (page.phase() == page.Answering || page.phase() == page.Over)
                return true;
            if (isRestless)
                pressEverything();
            clock.advance(100);
        }
        return false;
    }
    void pressEverything() const
    {
        for (int place = 0; place < 4; ++place) {
            page.pick(place);
            page.selectBlank(place);
        }
        for (const int key : {Qt::Key_F1, Qt::Key_1, Qt::Key_Left})
            page.pressKey(key);
        page.typed(true);
        page.typed(false);
        page.pickStudyType("TYPING");
        page.pickBlankPercent(20);
        page.retry();
        page.nextStudy();
        for (dictation::SpeechBubble *bubble : page.chat()->bubbles())
            page.replay(bubble);
    }
};
