/*
 * Walks the learner through the sentences of a text, and leaves to subclasses how each is
 * translated and what it earns. show() selects a sentence and calls the subclass's begin(); the
 * outcome is saved with record(), and goOn() shows the next sentence or calls finish(). m_sentence
 * is the shared position that current(), play() and record() work from, so a sentence has to be
 * recorded before goOn() moves on.
 */
#include "pages/translation/SentencePage.h"

#include "controls/Look.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/StepAnswers.h"

namespace translation
{

namespace
{

} // namespace

SentencePage::SentencePage(bool isHomework)
    : m_isHomework(isHomework)
{
    m_sound.player().setSpeed(true);
}

const DefaultStudyInfo &SentencePage::text() const
{
    // The cast is to a reference, so a step of another type throws std::bad_cast.
    return dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity());
}

bool SentencePage::hasSound() const
{
    return text().contentsEntity->studyType != StudyTypeEnum::WritingStudy;
}

/// Nobody can translate a sentence whose translation is not known.
void SentencePage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    m_lines = StudyLines::ofStep(text(), {"MF", "MFX"});
    // Has to come before the counting, or the question count and the maximum points would include
    // lines that are not shown.
    erase_if(m_lines, [](const StudyLine &line) { return !line.text->hasKorean(); });
    const int count = history->countQuestions(StudyLines::questionIds(m_lines));
    history->setQuestions(count, maxPoints(count));
}

void SentencePage::startStudy(int)
{
    if (m_lines.isEmpty())
        return invokeEndStudy();
    // The sentence objects are made once; a later start keeps them and only works out the position
    // again.
    if (m_sentences.isEmpty()) {
        for (const StudyLine &line : std::as_const(m_lines))
            m_sentences.append(new Sentence(line, Look::font(24), {.width = 820, .gap = 12, .lineGap = 4}, this));
        Q_EMIT sentencesChanged();
    }
    // With sentences 0 and 1 answered and 2 open, those two are listed with their saved text and
    // the study resumes at 2. With all answered the index is 0, so none is listed here.
    const int first = firstOpen();
    for (Sentence *sentence : m_sentences.first(first))
        list(*sentence, savedText(*sentence));
    show(first);
}

/// Who has done all begins anew.
int SentencePage::firstOpen() const
{
    for (int i = 0; i < m_sentences.size(); ++i) {
        if (!learningStepHistory()->isDoneQuest(m_sentences.at(i)->line.questionId))
            return i;
    }
    return 0;
}

QString SentencePage::savedText(const Sentence &sentence) const
{
    const auto question = learningStepHistory()->getStepQuestion(sentence.line.questionId);
    // A missing question or an answer of another type gives an empty text.
    const auto *answer = question ? dynamic_cast<TranslationNewUserAnswer *>(question->firstAnswer()) : nullptr;
    return answer ? answer->userTxt : QString();
}

void SentencePage::pauseStudy()
{
    m_sound.stop();
    setPlaying(false);
}

void SentencePage::endStudy(EndStudyEvent &)
{
    pauseStudy();
}

void SentencePage::show(int sentence)
{
    m_turn.next();
    m_sentence = sentence;
    m_isFinished = false;
    // Comes last, as it works on the position set above. No signal is emitted here; a subclass
    // gets one by calling play().
    begin();
}

void SentencePage::play()
{
    if (hasSound()) {
        const StudyLine &line = current().line;
        const QString path = line.sound == m_sound.player().filePath() ? QString() : line.sound; // a file is read once
        m_sound.playLine(path, line.start, line.end, [this] { setPlaying(false); });
    }
    setPlaying(hasSound());
}

void SentencePage::hear(int sentence)
{
    // Moves the position without show(), so begin() does not run and the page stays finished.
    m_sentence = sentence;
    play();
}

void SentencePage::setPlaying(bool isPlaying)
{
    // Emits even for an unchanged value: finish() and hear() rely on that to announce the members
    // they have set.
    m_isPlaying = isPlaying;
    Q_EMIT changed();
}

void SentencePage::previousSentence()
{
    click();
    // On the first sentence the position stays 0 and that sentence begins anew.
    show(qMax(0, m_sentence - 1));
}

void SentencePage::nextSentence()
{
    click();
    passOver();
    goOn();
}

void SentencePage::goOn()
{
    if (isLast())
        finish();
    else
        show(m_sentence + 1);
}

void SentencePage::finish()
{
    m_turn.next();
    m_isFinished = true;
    pauseStudy();
}

void SentencePage::studyAgain()
{
    click();
    // Only the list is emptied. The recorded answers stay, so isDone() still holds for them in the
    // new round.
    for (Sentence *sentence : std::as_const(m_sentences))
        sentence->unlist();
    show(0);
}

void SentencePage::nextStudy()
{
    click();
    invokeEndStudy();
}

void SentencePage::record(int points, const QString &correct, const QString &typed, int hints)
{
    const auto answer = learningStepHistory()->createUserAnswer<TranslationNewUserAnswer>(
        {.points = points, .userId = userId(), .correct = correct});
    answer->textEn = current().english();
    answer->textKr = current().korean();
    answer->userTxt = typed;
    answer->userHintCount = hints;
    const auto question = learningStepHistory()->createStepQuestion(current().line.questionId);
    question->addUserAnswer(answer);
    learningStepHistory()->addStepQuestion(question);
    list(current(), typed);
    invokeProcess();
}

} // namespace translation
