/*
 * Puts the native speaker's voice before each recording: ask() plays the line and only then lets
 * the learner record. In a listening study the lines come from the script at which m_walk stands,
 * otherwise from the step itself. Each arrival at a script loads its lines through begin(), and
 * the answers are marked with the script's number.
 */
#include "pages/recording/SentenceSpeakingMobilePage.h"

#include "foundation/Const.h"
#include "records/LearningManager.h"
#include "records/StepAnswers.h"
#include "study/ScriptQuizNumbers.h"

namespace recording
{

namespace
{

QString direction()
{
    return Const::isMiddle() ? "Sentence Recording.mp3" : "speaking_sentence_v1.mp3";
}

} // namespace

SentenceSpeakingMobilePage::SentenceSpeakingMobilePage(const SentenceSpeakingSettings &settings)
    : RecordingPage({"SentenceSpeaking", "SentenceSpeaking"}, settings.isHomework, settings.recordingCount)
    , m_caption(settings.caption)
{
    // In a homework the script is taken up behind what is recorded already; in self-study it
    // begins at its first sentence.
    connect(&m_walk, &ScriptWalk::arrived, this, [this] { begin(isHomework()); });
}

std::optional<SPGInformation> SentenceSpeakingMobilePage::information() const
{
    if (!Const::isMiddle())
        return SPGInformation{.mainText = "문장 녹음하기를 시작합니다",
            .subText = "원어민 음성을 잘 듣고 녹음버튼을 눌러 자신의 음성을 녹음하세요.\n"
                       "음성을 들어 보고 재녹음 할 수 있습니다.",
            .soundUrl = directionPath(direction())};
    return SPGInformation{.mainText = "Let’s start Sentence Recording.",
        .subText = "Listen to the native’s voice and record your own voice\n"
                   "by using record button. You can listen to your\nrecoding and re-record.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs SentenceSpeakingMobilePage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void SentenceSpeakingMobilePage::startStudy(int startIndex)
{
    // The walk must have its place before the base class starts, because findLines() asks it for
    // the index of the script.
    m_walk.seekOpen(*learningStepHistory());
    m_walk.begin();
    RecordingPage::startStudy(startIndex);
}

void SentenceSpeakingMobilePage::endStudy(EndStudyEvent &event)
{
    RecordingPage::endStudy(event);
    m_walk.end();
}

void SentenceSpeakingMobilePage::runCommand(SPGCommand &command)
{
    RecordingPage::runCommand(command);
    if (command.commandEnums == SPGCommandEnums::ScriptNext && ScriptWalk::isListening())
        m_walk.scriptNext();
}

QList<StudyLine> SentenceSpeakingMobilePage::findLines() const
{
    return ScriptWalk::isListening() ? StudyLines::ofScript(m_walk.index()) : RecordingPage::findLines();
}

int SentenceSpeakingMobilePage::countSentences() const
{
    return ScriptWalk::isListening() ? ScriptWalk::countQuestions(*learningStepHistory())
                                     : RecordingPage::countSentences();
}

bool SentenceSpeakingMobilePage::hasKorean() const
{
    return ScriptWalk::isListening() ? LearningManager::current()->studyType() == StudyTypeEnum::LC
                                     : studyStepEntity()->haveaKrText;
}

void SentenceSpeakingMobilePage::setCaption(const QString &caption)
{
    m_caption = caption;
    Q_EMIT captionChanged();
}

void SentenceSpeakingMobilePage::ask()
{
    setPhase(Listening);
    // record() refuses while the phase is Listening, so the learner can't record over the native
    // speaker. leave() stops this sound when the sentence is left early.
    m_sound.playLine(line().sound, line().start, line().end, [this] { setPhase(Ready); });
}

void SentenceSpeakingMobilePage::hearAgain()
{
    // Not while recording or listening back. From Heard the phase goes through Listening to Ready,
    // so submit() then needs a new recording.
    if (!canHearAgain())
        return;
    click();
    leave();
    ask();
}

int SentenceSpeakingMobilePage::timeToSpeak() const
{
    // Twice as long as the native speaker: a line from 12000 to 15500 gives 7000 ms. Without a
    // usable end the words are counted instead, and record() still applies its minimum to either
    // result.
    return line().end > line().start ? 2 * qRound(line().end - line().start) : RecordingPage::timeToSpeak();
}

std::shared_ptr<UserAnswer> SentenceSpeakingMobilePage::makeAnswer(int points, const QString &recordUrl) const
{
    // The derived type is needed for quizNumber, which is filled only in a listening study.
    const auto answer =
        learningStepHistory()->createUserAnswer<SentenceSpeakingUserAnswer>({.points = points, .recordURL = recordUrl});
    if (ScriptWalk::isListening()) {
        ScriptQuizNumbers quizzes;
        quizzes.setScript(m_walk.number());
        answer->quizNumber = quizzes.text();
    }
    return answer;
}

void SentenceSpeakingMobilePage::finished()
{
    // Sent after the phase has become Finished, so whoever handles it finds the page at its end.
    SPGCommand command(SPGCommandEnums::CompleteAnimation);
    invokeCommand(command);
}

} // namespace recording
