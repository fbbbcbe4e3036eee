#include "globals/AppGlobalInfos.h"
#include "media/Microphone.h"
#include "media/SoundJournal.h"
#include "pages/recording/SentenceSpeakingMobilePage.h"
#include "pages/recording/SpeakingCompositionMobile.h"
#include "records/StepAnswers.h"
#include "server/RecordServer.h"
#include "server/StreamServer.h"
#include "study/PageTest.h"
#include "study/StagedPage.h"
#include "study/TestScripts.h"
#include "support/TestSounds.h"

#include <QDir>
#include <QRegularExpression>

using recording::RecordingPage;
using recording::SentenceSpeakingMobilePage;
using recording::SentenceSpeakingSettings;
using recording::SpeakingCompositionMobile;

namespace
{

/// Sentences of a second and a half each, whose sound is missing, and a learner who speaks.
struct RecordingTest : PageTest {
    RecordingTest()
    {
        QDir(folder.path()).mkdir("microphone");
        QFile::copy(makeSound("voice.wav", 4000), folder.filePath("microphone/voice.wav"));
        setMicrophone(true);
        recordServerPort.set(server.serverPort());
        study.record().recordServerIp = "127.0.0.1";
        study.record().homeworkRawid = "77";
        ContentsEntity &contents = *step->contentsEntity.value();
        contents.bookRawID = "120";
        contents.rawId = "345";
        step->kxTexts = linesOf({"I am here.|우리말", "You are there, too.|우리말", "They go.|우리말"}, 1.5);
    }

    void setMicrophone(bool isThere) { microphoneFolderSetting.set(isThere ? folder.filePath("microphone") : "/none"); }
    static LearningOptions homework(const QString &step, const QString &option = {}, const QString &value = {})
    {
        LearningOptions options(LearningOptionTypeEnums::HomeworkLearningOption);
        LinkedHashMap<QString, QString> own;
        if (!option.isEmpty())
            own.put(option, value);
        options.addOptions(step, own);
        return options;
    }
    template <class Page> std::unique_ptr<Page> open(std::unique_ptr<Page> page, const QString &stepCode)
    {
        page->setStepCode(stepCode);
        page->setStudyStepEntity(step);
        page->setLearningStepHistory(study.history(stepCode));
        follow(*page);
        page->startStudy();
        return page;
    }
    std::unique_ptr<SentenceSpeakingMobilePage> openSentences(const LearningOptions &options = LearningOptions())
    {
        return open(std::make_unique<SentenceSpeakingMobilePage>(SentenceSpeakingSettings::of(options)), "SPSR");
    }
    std::unique_ptr<SpeakingCompositionMobile> openComposition(const LearningOptions &options = LearningOptions())
    {
        return open(std::make_unique<SpeakingCompositionMobile>(options), "SPTR");
    }

    bool comesTo(const RecordingPage &page, RecordingPage::Phase phase)
    {
        return clock.advanceUntil([&] { return page.phase() == phase; }, 20'000);
    }
    /// Says the sentence at hand for a second.
    void say(RecordingPage &page)
    {
        ASSERT_TRUE(comesTo(page, RecordingPage::Ready));
        page.record();
        clock.advance(1000);
        page.stopRecording();
        ASSERT_TRUE(comesTo(page, RecordingPage::Heard));
    }
    void handIn(RecordingPage &page)
    {
        say(page);
        page.submit();
    }
    /// Each answer with its points and the address of its recording.
    QString recorded(const QString &stepCode) const
    {
        QStringList records;
        for (const auto &question : study.history(stepCode)->stepQuestions().values()) {
            const UserAnswer &answer = *question->firstAnswer();
            records.append(
                QStringLiteral("%1 %2 %3").arg(question->qId).arg(answer.kxLearingPoint()).arg(answer.recordURL));
        }
        return records.join('\n');
    }
    /// The recordings that were heard since this was last asked.
    QString heard()
    {
        const QList<PlayedSound> sounds = journal.sounds();
        QStringList names;
        for (const PlayedSound &sound : sounds.sliced(m_heard)) {
            if (sound.file.contains("_Sentence") || sound.file.startsWith("http"))
                names.append(sound.file.section('_', -1).section('.', 0, 0));
        }
        m_heard = sounds.size();
        return names.join(' ');
    }
    QString onServer(const QString &name) const { return server.pathOf("data/record/20260302/120_345_" + name); }

    const QTemporaryDir folder;
    const RecordServer server{folder.filePath("records"), QHostAddress::LocalHost, 0, {},
        [](const QString &file) { QFile::copy(file, file.chopped(3) + "mp3"); }};
    const TestStudy study{"MSP MSPSR/SPSR MSPTR/SPTR"};
    const std::shared_ptr<DefaultStudyInfo> step = std::make_shared<DefaultStudyInfo>();
    const SoundJournal journal;

private:
    qsizetype m_heard = 0;
};

} // namespace

TEST_F(RecordingTest, AHomeworkIsRecordedAsOftenAsAskedAndTakenUpAgain)
{
    const LearningOptions options = homework("SPSR", "record_cnt", "2");
    auto page = openSentences(options);
    handIn(*page);
    EXPECT_EQ(page->sentence(), 0) << "it is due once more";
    EXPECT_EQ(page->phase(), RecordingPage::Listening);
    page->nextSentence();
    page->setRecordingsDue(1);
    handIn(*page);
    EXPECT_EQ(page->sentence(), 1);
    EXPECT_EQ(recorded("SPSR"), "0 10 /data/record/20260302/120_345_77_SentenceSpeaking_0.mp3");
    handIn(*page);
    end(*page);

    page = openSentences(options);
    EXPECT_EQ(page->sentence(), 1);
    EXPECT_EQ(page->doneCount(), 1);
    for (int recording = 0; recording < 4; ++recording)
        handIn(*page);
    EXPECT_EQ(page->phase(), RecordingPage::Finished);
    EXPECT_EQ(study.history("SPSR")->progressRate(), 100);
    EXPECT_TRUE(clock.advanceUntil([&] { return QFile::exists(onServer("77_SentenceSpeaking_2.3gp")); }));
    page->nextStudy();
    EXPECT_EQ(ends, 1);

    page = openSentences(options);
    EXPECT_EQ(page->sentence(), 0) << "a finished step begins anew";
    EXPECT_EQ(page->doneCount(), 0);
    const QString answers = recorded("SPSR");
    const QString lost = onServer("77_SentenceSpeaking_1.3gp");
    QFile::remove(lost);
    clock.advance(24 * 3'600'000);
    page->nextSentence();
    EXPECT_EQ(page->sentence(), 1) << "any may be recorded again";
    handIn(*page);
    handIn(*page);
    EXPECT_TRUE(clock.advanceUntil([&] { return QFile::exists(lost); })) << "where the answer says that it is";
    EXPECT_EQ(recorded("SPSR"), answers);

    study.record().report = UserStudyHomeworkInfo::Report::Accepted;
    step->kxTexts += linesOf({"It is new.|우리말"});
    page = openSentences(options);
    EXPECT_EQ(study.history("SPSR")->progressRate(), 100) << "what was handed in stays done";
}

TEST_F(RecordingTest, NothingOfASentenceReachesTheNext)
{
    step->kxTexts.first()->setEndTime(2.9);
    const auto page = openSentences();
    page->record();
    EXPECT_EQ(page->phase(), RecordingPage::Listening) << "first the native speaker";
    ASSERT_TRUE(comesTo(*page, RecordingPage::Ready));
    page->record();
    clock.advance(5850);
    EXPECT_EQ(page->phase(), RecordingPage::Recording);
    clock.advance(50); // twice the sentence
    EXPECT_EQ(page->phase(), RecordingPage::Recorded);
    page->nextSentence();
    clock.advance(10'000);
    EXPECT_EQ(page->phase(), RecordingPage::Ready) << "he does not hear himself";
    EXPECT_EQ(heard(), "");

    page->record();
    clock.advance(4000);
    EXPECT_EQ(page->phase(), RecordingPage::Recording) << "short sentences take their time, too";
    page->previousSentence();
    clock.advance(10'000);
    EXPECT_EQ(page->phase(), RecordingPage::Ready);
    page->submit();
    EXPECT_EQ(recorded("SPSR"), "0 0 ");
    handIn(*page);
    EXPECT_EQ(recorded("SPSR"), "0 0 ") << "the first answer stays";

    // who is asked whether to quit says his sentence from the beginning
    ASSERT_TRUE(comesTo(*page, RecordingPage::Ready));
    page->record();
    SPGCommand stays(SPGCommandEnums::NotEnd);
    page->runCommand(stays);
    EXPECT_EQ(page->phase(), RecordingPage::Listening);
    EXPECT_EQ(page->sentence(), 1);
    end(*page);
    clock.advance(10'000);
    EXPECT_EQ(page->phase(), RecordingPage::Listening);
}

TEST_F(RecordingTest, ASecondPressDoesNotEndWhatHasOnlyJustBegun)
{
    const auto page = openSentences();
    StagedPage window(*page);
    ASSERT_TRUE(comesTo(*page, RecordingPage::Ready));
    window.pressIn("btnRecord");
    window.pressIn("btnRecordStop");
    EXPECT_EQ(page->phase(), RecordingPage::Recording);
    clock.advance(1000);
    window.pressIn("btnRecordStop");
    EXPECT_EQ(page->phase(), RecordingPage::Recorded);
}

TEST_F(RecordingTest, AllRecordingsAreHeardInTurnAndMissingOnesPassedOver)
{
    const auto page = openSentences();
    handIn(*page);
    ASSERT_TRUE(comesTo(*page, RecordingPage::Ready));
    page->nextSentence();
    handIn(*page);
    ASSERT_EQ(page->phase(), RecordingPage::Finished);
    heard();

    page->playAll();
    EXPECT_EQ(page->playing(), 0);
    page->playRecording(2);
    EXPECT_EQ(page->playing(), 0) << "one after the other";
    ASSERT_TRUE(clock.advanceUntil([&] { return !page->isPlayingAll(); }, 20'000));
    EXPECT_EQ(heard(), "0 2");

    page->playRecording(1);
    clock.advance(100);
    EXPECT_EQ(notice(), "저장된 음성파일이 없어 재생할 수 없습니다.");
    page->playRecording(2);
    clock.advance(5000);
    EXPECT_EQ(page->playing(), -1);
    page->playAll();
    page->studyAgain();
    clock.advance(5000);
    EXPECT_EQ(heard(), "2 0");
    EXPECT_EQ(page->doneCount(), 0);
}

TEST_F(RecordingTest, WithoutAMicrophoneTheStepIsPassedOverUntilOneIsThere)
{
    setMicrophone(false);
    const auto page = openSentences(homework("SPSR"));
    const auto history = study.history("SPSR");
    for (int recording = 0; recording < 3; ++recording) {
        EXPECT_EQ(history->studySkip, "");
        ASSERT_TRUE(comesTo(*page, RecordingPage::Ready));
        page->record();
        clock.advance(0);
        EXPECT_EQ(notice().left(3), recording < 2 ? "저장된" : "목소리");
    }
    EXPECT_EQ(history->studySkip, "T");
    EXPECT_EQ(ends, 1);
    setMicrophone(true);
    say(*page); // no other step was left
    EXPECT_EQ(history->studySkip, "");
}

TEST_F(RecordingTest, AHomeworkSaidInEnglishIsHeardAsTheServerHasIt)
{
    const StreamServer playback(server.pathOf("data"), QHostAddress::LocalHost, 0);
    recordPlaybackPort.set(playback.serverPort());
    // the server refuses the second one for good
    QDir().mkpath(onServer("77_SpeakingComposition_1.3gp/taken"));
    const auto page = openComposition(homework("SPTR", "speakingtranslation_blank_rate", "50"));
    EXPECT_EQ(page->hint().split(" / ").size(), 2) << "40 percent of three words at least";
    for (int sentence = 0; sentence < 3; ++sentence)
        handIn(*page);
    ASSERT_EQ(page->phase(), RecordingPage::Finished);
    EXPECT_EQ(recorded("SPTR").section('\n', 1, 1), "1 5 /data/record/20260302/120_345_77_SpeakingComposition_1.mp3");
    // the server makes its MP3 in its own time
    ASSERT_TRUE(waitUntil([&] {
        clock.advance(100);
        return QFile::exists(onServer("77_SpeakingComposition_2.mp3"));
    }));
    heard();
    page->playAll();
    ASSERT_TRUE(clock.advanceUntil([&] { return !page->isPlayingAll(); }, 20'000));
    EXPECT_EQ(heard(), "0 2");
}

TEST_F(RecordingTest, OneselfOneStudiesUnderOnesOwnName)
{
    step->kxTexts.last()->setTextKR({});
    const auto page = openComposition();
    EXPECT_EQ(page->questions(), QStringList({"우리말", "우리말", "They go."})) << "it has no translation";
    handIn(*page);
    const QString url = recorded("SPTR").section(' ', 2);
    EXPECT_TRUE(QRegularExpression("^/data/record/20260302/120_345_101_\\d+_SpeakingComposition_0\\.mp3$")
                    .match(url)
                    .hasMatch())
        << qPrintable(url);
    const QString hint = page->hint();
    page->setBlankRate("0");
    EXPECT_EQ(page->hint(), "");
    page->setBlankRate("20");
    EXPECT_EQ(page->hint().split(" / ").size(), 1) << "of four words";
}

TEST_F(RecordingTest, ScriptsAreRecordedOneByOne)
{
    TestAcademy academy;
    study->currentContents()->contentsEntity()->studyType = StudyTypeEnum::LC;
    study->currentContents()->setStudyUnit(loadScripts(academy, {1, 2}));
    auto page = openSentences();
    handIn(*page);
    ASSERT_EQ(page->phase(), RecordingPage::Finished);
    page->walk()->next();
    EXPECT_EQ(page->doneCount(), 0);
    handIn(*page);
    const auto question = study.history("SPSR")->getStepQuestion("1.0");
    const auto &answer = dynamic_cast<const SentenceSpeakingUserAnswer &>(*question->firstAnswer());
    EXPECT_EQ(answer.quizNumber, "Q2~Q3");
    EXPECT_TRUE(answer.recordURL.endsWith("_SentenceSpeaking_1_0.mp3"));
    EXPECT_EQ(study.history("SPSR")->progressRate(), 100);
}

TEST_F(RecordingTest, WithoutSentencesTheStepEndsAtOnce)
{
    step->kxTexts.clear();
    openSentences();
    EXPECT_EQ(ends, 1);
}
