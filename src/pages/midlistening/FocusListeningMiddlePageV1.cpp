/*
 * Leads the learner through a text sentence by sentence: startScript() builds the sentences,
 * goTo() starts one, and nextSentence() records it and moves on until showReport(). m_phase tells
 * whether sentences, report or whole script are at hand. For the whole script the same lines go to
 * m_script, whose signals record each sentence left and lead back through returnToSentence().
 * m_sentence is the index both ways share; goTo() and startScript() call leave() first, so that
 * the old sentence stops before index or list changes.
 */
#include "pages/midlistening/FocusListeningMiddlePageV1.h"

#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/LearningManager.h"
#include "records/StepAnswers.h"

namespace midlistening
{

namespace
{

constexpr int HomeworkPoints = 5; ///< of a sentence
constexpr int Points = 2;

} // namespace

FocusListeningMiddlePageV1::FocusListeningMiddlePageV1(bool isSpecialBlank)
    : m_script({.hasSentencePage = true})
    , m_isSpecialBlank(isSpecialBlank)
{
    connect(&m_walk, &ScriptWalk::arrived, this, &FocusListeningMiddlePageV1::startScript);
    connect(m_script.player(), &ScriptPlayer::sentenceLeft, this, [this](int sentence) {
        // Keeps the index in step with the whole script, so that the page knows the last sentence
        // heard there.
        m_sentence = sentence;
        record(sentence);
    });
    connect(
        &m_script, &ListeningOriginalControl::changeListeningMode, this, &FocusListeningMiddlePageV1::returnToSentence);
    connect(&m_script, &ListeningOriginalControl::endStudyNextStep, this, &FocusListeningMiddlePageV1::invokeEndStudy);
    connect(&m_script, &ListeningOriginalControl::searchWord, this, &FocusListeningMiddlePageV1::searchWord);
}

bool FocusListeningMiddlePageV1::isHomework()
{
    return LearningManager::current()->learningOptions().isHomework();
}

bool FocusListeningMiddlePageV1::hasKorean()
{
    return LearningManager::current()->studyType() != StudyTypeEnum::EnglishListening;
}

const DefaultStudyInfo &FocusListeningMiddlePageV1::text() const
{
    // The cast is to a reference: a step entity of another type throws std::bad_cast.
    return dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity());
}

QList<StudyLine> FocusListeningMiddlePageV1::lines() const
{
    return ScriptWalk::isListening() ? StudyLines::ofScript(m_walk.index()) : StudyLines::ofStep(text());
}

void FocusListeningMiddlePageV1::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = ScriptWalk::isListening() ? ScriptWalk::countQuestions(*history)
                                                : history->countQuestions(StudyLines::questionIds(lines()));
    // Eight sentences are worth 40 points as homework and 16 otherwise.
    history->setQuestions(count, count * (isHomework() ? HomeworkPoints : Points));
}

StudyPageGroup::DownloadJobs FocusListeningMiddlePageV1::downloadImagesInfo() const
{
    return filesOfPage({Const::isMiddle() ? "focus_listening_mid.mp3" : "focus_listening.mp3"});
}

void FocusListeningMiddlePageV1::startStudy(int)
{
    if (learningStepHistory()->selectedQuestCount == 0) {
        showReport();
        invokeEndStudy(); // there is nothing to hear
        return;
    }
    m_walk.seekOpen(*learningStepHistory());
    m_walk.begin();
    startScript();
}

void FocusListeningMiddlePageV1::endStudy(EndStudyEvent &)
{
    m_walk.end();
    // The sentence at hand works with m_repeater, so it is stopped before the repeater is
    // unloaded.
    leave();
    m_repeater.unload();
    m_script.endStudyset();
}

void FocusListeningMiddlePageV1::runCommand(SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::ScriptNext)
        m_walk.scriptNext();
    // A pause reaches m_script only while the whole script is open; other commands reach it in
    // every phase.
    if (m_phase == WholeScript || command.commandEnums != SPGCommandEnums::StudyPause)
        m_script.runCommand(command);
    m_board.runCommand(command);
    m_quizView.runCommand(command);
    StudyPageGroup::runCommand(command);
}

void FocusListeningMiddlePageV1::startScript()
{
    leave();
    m_script.endStudyset();
    m_quizView.hide();
    m_board.drawClear();
    m_quizView.board()->drawClear();
    m_script.clearBoards();
    makeSentences();
    // Without lines there is no first sentence to take the sound from, so the report comes at
    // once.
    if (m_sentences.isEmpty()) {
        m_repeater.unload();
        showReport();
        return;
    }
    const QString &sound = m_sentences.first()->line.sound;
    m_sound.player().setFilePath(sound);
    m_repeater.load(sound);
    m_phase = Sentences;
    m_reached = 0;
    // Only homework in a listening unit resumes where the history left off, and not on a retry;
    // otherwise the script begins at its first sentence.
    goTo(isHomework() && !m_isRetry && ScriptWalk::isListening() ? m_walk.resumeAt(*learningStepHistory()) : 0);
}

void FocusListeningMiddlePageV1::makeSentences()
{
    // The old sentences are set aside, not deleted, because views may hold them until
    // scriptChanged() has gone out.
    const QList<ListeningKXTextControlV1 *> former = std::exchange(m_sentences, {});
    for (const StudyLine &line : lines()) {
        auto *sentence = new ListeningKXTextControlV1(line, m_sound, m_repeater, this);
        sentence->setSpecialBlank(m_isSpecialBlank);
        connect(sentence, &ListeningKXTextControlV1::rePeatStudy, this, [this, sentence] { award(*sentence); });
        m_sentences.append(sentence);
    }
    // The old index may lie beyond the end of the new list.
    m_sentence = 0;
    Q_EMIT scriptChanged();
    for (ListeningKXTextControlV1 *sentence : former)
        sentence->deleteLater(); // after their views
}

void FocusListeningMiddlePageV1::goTo(int sentence)
{
    leave();
    m_sentence = sentence;
    // Going back does not lower it: from sentence 4 to 3 it stays 4.
    m_reached = std::max(m_reached, sentence);
    m_sentences.at(sentence)->start();
    newQuestion();
    Q_EMIT changed();
}

void FocusListeningMiddlePageV1::leave()
{
    // The list is empty before the first script is built and for a script without lines.
    if (m_sentence < m_sentences.size())
        m_sentences.at(m_sentence)->stop();
}

void FocusListeningMiddlePageV1::award(ListeningKXTextControlV1 &sentence)
{
    // Set, not added: a homework sentence repeated twice before it is recorded still has 5 points.
    sentence.points = isHomework() && !m_isRetry ? HomeworkPoints : Points;
    sentence.isAreaRepeated = true;
    Q_EMIT earned(sentence.points);
}

/// The points of the first record stand; later ones are those of a retry.
void FocusListeningMiddlePageV1::record(int sentence)
{
    ListeningKXTextControlV1 &heard = *m_sentences.at(sentence);
    // Points and the repeat flag are taken out as they are recorded, so coming back to the
    // sentence records 0 and "F" unless its part is repeated again.
    const int points = std::exchange(heard.points, 0);
    const auto &history = learningStepHistory();
    const auto question = history->createStepQuestion(heard.line.questionId);
    question->qText = heard.line.text->textEN();
    history->addStepQuestion(question);
    const auto answer = history->createUserAnswer<FLMUserAnswer>({.points = points, .retryPoints = points});
    answer->areaRepeat = std::exchange(heard.isAreaRepeated, false) ? "T" : "F";
    history->addUserAnswer(heard.line.questionId, answer);
    invokeProcess();
}

void FocusListeningMiddlePageV1::nextSentence()
{
    // In the report or the whole script no sentence is open here, and going on would record one
    // again.
    if (m_phase != Sentences)
        return;
    click();
    record(m_sentence);
    if (m_sentence + 1 < m_sentences.size())
        goTo(m_sentence + 1);
    else
        showReport();
}

void FocusListeningMiddlePageV1::skipSentence()
{
    // Cleared before nextSentence() records it. The repeat flag stays, so the record can still say
    // "T".
    m_sentences.at(m_sentence)->points = 0;
    nextSentence();
}

void FocusListeningMiddlePageV1::previousSentence()
{
    click();
    if (m_sentence == 0) {
        // The index has not changed, but the signal makes the view read it again and set its
        // counter back.
        Q_EMIT changed(); // the counter has moved already
        return;
    }
    // Whoever goes back gives up the unrecorded points of this sentence; it is recorded with 0.
    m_sentences.at(m_sentence)->points = 0;
    record(m_sentence);
    goTo(m_sentence - 1);
}

void FocusListeningMiddlePageV1::showReport()
{
    leave();
    m_quizView.hide();
    m_phase = Report;
    Q_EMIT changed();
}

void FocusListeningMiddlePageV1::resetScript()
{
    click();
    startScript();
}

void FocusListeningMiddlePageV1::selectKeyWords(bool areBlank)
{
    m_isSpecialBlank = areBlank;
    for (ListeningKXTextControlV1 *sentence : std::as_const(m_sentences))
        sentence->setSpecialBlank(areBlank);
    Q_EMIT changed();
}

void FocusListeningMiddlePageV1::openWholeScript()
{
    click();
    leave();
    m_quizView.hide();
    m_phase = WholeScript;
    m_script.selectKeyWords(m_isSpecialBlank);
    // The script is given the sentence before the one at hand, which is -1 at the first.
    m_script.start(lines(), ScriptWalk::isListening() ? QString() : StudyLines::pictureOf(text()), m_sentence - 1);
    Q_EMIT changed();
}

void FocusListeningMiddlePageV1::returnToSentence(int sentence)
{
    m_phase = Sentences;
    // The choice of blanks may have changed in the whole script, so it is taken over for the
    // sentences here before one starts.
    selectKeyWords(m_script.isSpecialBlank());
    goTo(std::max(0, sentence)); // he may be back before the first one was heard
}

void FocusListeningMiddlePageV1::toggleKorean()
{
    click();
    m_showsKorean = !m_showsKorean;
    Q_EMIT changed();
}

void FocusListeningMiddlePageV1::studyAgain()
{
    // Must be set before the restart: startScript() then begins at sentence 0 even for homework,
    // and award() gives 2 points instead of 5.
    m_isRetry = true;
    resetScript();
}

void FocusListeningMiddlePageV1::nextStudy()
{
    click();
    invokeEndStudy();
}

} // namespace midlistening
