/*
 * Drives the page that shows all sentences of a script. start clears the former set through
 * endStudyset, makes a SentenceControl for each line and hands them to the player; the other
 * methods then change captions, ticks, font and print on that set. Sentences and print are first
 * replaced, then signalled, and the former objects deleted later, so that the views can let go of
 * them. Font size and blanked key words are kept here and outlast a script.
 */
#include "listening/ListeningOriginalControl.h"

#include "controls/Look.h"
#include "records/LearningManager.h"
#include "study/ScriptWalk.h"

#include <algorithm>

namespace
{

constexpr double TextWidth = 478; ///< beside a picture
constexpr double PictureWidth = 312;

const ContentsEntity &contents()
{
    // A current contents entity must exist before this is called.
    return *LearningManager::current()->currentContents()->contentsEntity();
}

} // namespace

ListeningOriginalControl::ListeningOriginalControl(const ScriptViewSettings &settings)
    : m_settings(settings)
{
}

void ListeningOriginalControl::start(const QList<StudyLine> &lines, const QString &picture, int sentence)
{
    endStudyset();
    m_picture = picture;
    // Without a picture the text takes over its room: 478 + 312 = 790.
    const WordFlow flow{.width = picture.isEmpty() ? TextWidth + PictureWidth : TextWidth, .lineGap = 12};
    for (const StudyLine &line : lines) {
        m_sentences.append(new SentenceControl(line, Look::font(m_fontSize), flow, this));
        // The choice was perhaps made on an earlier script, so new sentences have to take it over.
        if (m_isSpecialBlank)
            m_sentences.last()->blankKeyWords(true);
    }
    selectCaption("ENG");
    // Rebuilds the quizzes, which still belong to the former script.
    m_quizView.getDirection();
    Q_EMIT started();
    Q_EMIT ticked();
    m_player.start(m_sentences, sentence, m_settings.playsThrough && contents().studyTypeCode == "TR");
}

void ListeningOriginalControl::endStudyset()
{
    // The player must be done with the sentences before they are deleted.
    m_player.end();
    setPrint(nullptr);
    // The list is empty before the signal goes out, so views that read it then find no sentence
    // about to be deleted.
    const QList<SentenceControl *> former = std::exchange(m_sentences, {});
    Q_EMIT started();
    for (SentenceControl *sentence : former)
        sentence->deleteLater(); // after their views
}

void ListeningOriginalControl::clearBoards()
{
    m_pictureBoard.drawClear();
    m_textBoard.drawClear();
    m_quizView.board()->drawClear();
}

void ListeningOriginalControl::runCommand(const SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::StudyPause) {
        m_player.play();
    } else if (command.commandEnums == SPGCommandEnums::ChangeFontSize) {
        // Remembered so that the sentences of later scripts get the same size.
        m_fontSize = command.data.toInt();
        for (SentenceControl *sentence : std::as_const(m_sentences))
            sentence->words()->setFont(Look::font(m_fontSize));
    }
    // The boards and the quizzes get every command, also those handled above.
    m_pictureBoard.runCommand(command);
    m_textBoard.runCommand(command);
    m_quizView.runCommand(command);
}

bool ListeningOriginalControl::isAllTicked() const
{
    // An empty list counts as all ticked.
    return std::ranges::all_of(m_sentences, &SentenceControl::isTicked);
}

void ListeningOriginalControl::tick(SentenceControl *sentence)
{
    sentence->tick(!sentence->isTicked);
    Q_EMIT ticked();
}

void ListeningOriginalControl::tickAll()
{
    // With 3 of 5 sentences ticked, all 5 become ticked; with all 5 ticked, all lose their tick.
    const bool isTicked = !isAllTicked();
    for (SentenceControl *sentence : std::as_const(m_sentences))
        sentence->tick(isTicked);
    Q_EMIT ticked();
}

void ListeningOriginalControl::stop()
{
    m_player.stop();
    if (!m_settings.isResetByStop)
        return;
    selectCaption("ENG");
    // Without this check tickAll would untick the sentences when all are ticked already.
    if (!isAllTicked())
        tickAll();
}

QStringList ListeningOriginalControl::captions() const
{
    // These study types offer two captions, whatever the settings list.
    if (m_settings.withoutKorean.contains(contents().studyType))
        return {"ENG", "BLANK"};
    return m_settings.captions;
}

void ListeningOriginalControl::selectCaption(const QString &caption)
{
    m_caption = caption;
    Q_EMIT captionChanged();
}

bool ListeningOriginalControl::hasKeyWords()
{
    return contents().hasKeyWords();
}

void ListeningOriginalControl::selectKeyWords(bool areBlank)
{
    m_isSpecialBlank = areBlank;
    for (SentenceControl *sentence : std::as_const(m_sentences))
        sentence->blankKeyWords(areBlank);
    Q_EMIT captionChanged();
}

bool ListeningOriginalControl::isOfScript()
{
    return ScriptWalk::isListening();
}

/// At the middle level scripts are repeated sentence by sentence, on another page.
bool ListeningOriginalControl::hasRepeats()
{
    return !isOfScript() || !Const::isMiddle();
}

bool ListeningOriginalControl::hasSentencePage() const
{
    return m_settings.hasSentencePage;
}

bool ListeningOriginalControl::canPrint() const
{
    return m_settings.canPrint && contents().categoryCode == "AP" && contents().subCategoryCode == "APJR"
        && Const::machineEnum != MachineEnums::MOBILE;
}

void ListeningOriginalControl::togglePrint()
{
    // On opening the print, play is called only while the player is playing; on closing, only
    // while it is paused. Otherwise the player is left as it is.
    if (m_print ? m_player.isPaused() : m_player.isPlaying())
        m_player.play();
    if (m_print)
        return setPrint(nullptr);
    KXTextList texts;
    for (const SentenceControl *sentence : std::as_const(m_sentences))
        texts.append(sentence->line.text);
    setPrint(new TextListPrintControl(texts, this));
}

void ListeningOriginalControl::setPrint(TextListPrintControl *print)
{
    // The new value is in place before printChanged, so views read the right one. Setting the
    // present value again, such as none when nothing is printed, has no effect.
    TextListPrintControl *former = std::exchange(m_print, print);
    if (former == print)
        return;
    Q_EMIT printChanged();
    if (former)
        former->deleteLater(); // after its view
}

void ListeningOriginalControl::goToSentencePage()
{
    // Has to be read first, since endStudyset ends the player.
    const int sentence = m_player.sentence();
    endStudyset();
    m_quizView.hide();
    Q_EMIT changeListeningMode(sentence);
}

void ListeningOriginalControl::goToNextStudy()
{
    // This is the player's stop and not the control's own, so caption and ticks are not reset.
    m_player.stop();
    Q_EMIT endStudyNextStep();
}
