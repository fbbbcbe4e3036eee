#include "pages/script/ListeningOriginalPage.h"

#include "foundation/Const.h"

namespace script
{

namespace
{

} // namespace

ListeningOriginalPage::ListeningOriginalPage(const ScriptViewSettings &settings)
    : m_settings(settings)
    , m_script(settings)
{
    connect(&m_walk, &ScriptWalk::arrived, this, &ListeningOriginalPage::start);
    connect(&m_script, &ListeningOriginalControl::endStudyNextStep, this, &ListeningOriginalPage::invokeEndStudy);
    connect(&m_script, &ListeningOriginalControl::searchWord, this, &ListeningOriginalPage::searchWord);
    connect(&m_script, &ListeningOriginalControl::printChanged, this, &ListeningOriginalPage::invokeTopMainMenuControl);
    connect(m_script.player(), &ScriptPlayer::sentenceLeft, this, &ListeningOriginalPage::record);
}

void ListeningOriginalPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    const int count = ScriptWalk::isListening() ? ScriptWalk::countQuestions(*history)
                                                : history->countQuestions(StudyLines::questionIds(lines()));
    history->setQuestions(count, 100 * count);
}

const DefaultStudyInfo &ListeningOriginalPage::text() const
{
    return dynamic_cast<const DefaultStudyInfo &>(*studyStepEntity());
}

std::optional<SPGInformation> ListeningOriginalPage::information() const
{
    return Const::isMiddle() ? SPGInformation{.mainText = "Let’s Start Listen.",
               .subText = "Try to understand the contents by listening carefully to the audio.",
               .soundUrl = directionPath(direction())}
                             : SPGInformation{.mainText = "듣기학습을 시작합니다.",
                                 .subText = "원어민 음성을 집중해서 들으며 , \n내용을 파악해 보세요.",
                                 .soundUrl = directionPath(direction())};
}

QString ListeningOriginalPage::direction() const
{
    return Const::isMiddle() ? "listen_mid.mp3" : "listen_ele.mp3";
}

StudyPageGroup::DownloadJobs ListeningOriginalPage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void ListeningOriginalPage::startStudy(int)
{
    if (learningStepHistory()->selectedQuestCount == 0) {
        start(); // who stays finds the way on
        return invokeEndStudy();
    }
    m_walk.seekOpen(*learningStepHistory());
    m_walk.begin();
    start();
}

void ListeningOriginalPage::endStudy(EndStudyEvent &)
{
    m_walk.end();
    m_script.endStudyset();
}

void ListeningOriginalPage::runCommand(SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::ScriptNext)
        m_walk.scriptNext();
    m_script.runCommand(command);
    StudyPageGroup::runCommand(command);
}

/// A text whose step has no lines of its own is that of all scripts.
QList<StudyLine> ListeningOriginalPage::lines() const
{
    if (ScriptWalk::isListening())
        return StudyLines::ofScript(m_walk.index());
    QList<StudyLine> lines =
        StudyLines::ofStep(text(), {m_settings.isMp3Timed ? text().contentsEntity->studyTypeCode : "MF"});
    if (lines.isEmpty())
        return StudyLines::ofScripts();
    for (int i = 0; i < lines.size(); ++i)
        lines[i].questionId = ScriptWalk::questionId(0, i);
    return lines;
}

void ListeningOriginalPage::start()
{
    m_lines = lines();
    m_script.clearBoards();
    m_script.start(m_lines, ScriptWalk::isListening() ? QString() : StudyLines::pictureOf(text()));
}

/// The first record of a sentence stands.
void ListeningOriginalPage::record(int sentence)
{
    const auto &history = learningStepHistory();
    const QString &id = m_lines.at(sentence).questionId;
    if (!history->isDoneQuest(id))
        history->addUserAnswer(id, history->createUserAnswer());
    history->updateLastQuestId(QString::number(sentence + 1));
    invokeProcess();
}

} // namespace script
