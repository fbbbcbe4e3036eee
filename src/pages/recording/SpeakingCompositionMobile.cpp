/*
 * Has the learner say a sentence in English with nothing played beforehand; a hint of some of its
 * words can help. ask() draws the hint for each presentation and then leaves the base class to
 * record. At the end a homework is played from the record server where an address is stored, other
 * recordings from the local file.
 */
#include "pages/recording/SpeakingCompositionMobile.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Chance.h"
#include "foundation/Const.h"
#include "foundation/LocalDirectoryFileManager.h"
#include "records/LearningManager.h"

#include <algorithm>
#include <numeric>

namespace recording
{

namespace
{

QString direction()
{
    return Const::isMiddle() ? "Interpret.mp3" : "speaking_compostion_v1.mp3";
}

/// Some words of a sentence in their order, at least so many percent.
QString someWords(const QString &sentence, int percent)
{
    const QStringList words = sentence.split(' ');
    QList<int> places(words.size());
    std::iota(places.begin(), places.end(), 0);
    // The number left out is rounded down, so the number shown is rounded up: of 7 words at 40
    // percent, 60 * 7 / 100 = 4 go and 3 stay.
    places = Chance::shuffled(places).sliced((100 - percent) * words.size() / 100);
    // Shuffling chose the places; sorting puts the chosen words back in sentence order.
    std::ranges::sort(places);
    QStringList shown;
    for (const int place : places)
        shown.append(words.at(place));
    return shown.join(" / ");
}

} // namespace

SpeakingCompositionMobile::SpeakingCompositionMobile(const LearningOptions &options)
    : RecordingPage({"SentenceComposition", "SpeakingComposition"}, options.isHomework())
{
    const LearningOptions::StepOptions of = options.getStepOptions(StudyStepCodeEnum::SpeakingComposition);
    if (isHomework() && of.containsKey("speakingtranslation_blank_rate"))
        m_blankRate = of.get("speakingtranslation_blank_rate");
    m_sound.player().setIsServerPlay(isHomework());
}

std::optional<SPGInformation> SpeakingCompositionMobile::information() const
{
    if (!Const::isMiddle())
        return SPGInformation{.mainText = "해석보고 녹음하기를 시작합니다.",
            .subText = "한글 문장을 보고 영작하여 말해보세요. \n녹음 후 내 음성을 듣고 재녹음 할 수 있습니다.",
            .soundUrl = directionPath(direction())};
    return SPGInformation{.mainText = "Let’s start Interpret.",
        .subText = "By looking at the Korean translation, try to record in\n"
                   "full English sentence. Once you record it,\nyou can listen to it again and re-record.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs SpeakingCompositionMobile::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void SpeakingCompositionMobile::ask()
{
    // Drawn before the phase changes, so the hint belongs to the new sentence once the page is
    // Ready. The choice is random, so a repeated sentence can show other words.
    drawHint();
    RecordingPage::ask();
}

void SpeakingCompositionMobile::setBlankRate(const QString &rate)
{
    m_blankRate = rate;
    // In Finished the sentence lies behind the last line, and line() would reach outside the list.
    if (phase() != Finished)
        drawHint();
}

void SpeakingCompositionMobile::drawHint()
{
    // The rate is the share of words shown; a value not in the list counts as 40. At 0 the hint is
    // empty.
    const QString rate = QStringList{"60", "20", "0"}.contains(m_blankRate) ? m_blankRate : "40";
    m_hint = rate == "0" ? QString() : someWords(line().text->textEN(), rate.toInt());
    Q_EMIT hintChanged();
}

/// What other steps have recorded is no longer needed.
void SpeakingCompositionMobile::finished()
{
    // The recordings of this page end in 3gp and stay, since they can still be played in Finished.
    LocalDirectoryFileManager().deleteLocalFiles(AppDirInfoExtend::instance().tmp(), "wav");
}

/// What was said for a homework is heard as the teacher hears it.
QString SpeakingCompositionMobile::soundOf(const StudyLine &line) const
{
    const auto question = learningStepHistory()->getStepQuestion(line.questionId);
    const UserAnswer *answer = question ? question->firstAnswer() : nullptr;
    // Self-study, a sentence without an answer and an answer without an address fall back to the
    // local file.
    if (!isHomework() || !answer || answer->recordURL.isEmpty())
        return RecordingPage::soundOf(line);
    // The address starts with a slash, so its first part is empty and "data" is the second:
    // /data/record/day/x.mp3 becomes record/day/x.mp3.
    return QStringLiteral("http://%1:%2/%3")
        .arg(LearningManager::current()->currentUserStudyInfo()->recordServerIp)
        .arg(recordPlaybackPort())
        .arg(answer->recordURL.section('/', 2)); // without "/data/"
}

} // namespace recording
