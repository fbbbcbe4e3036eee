#include "content/GetEssayDataQuery.h"
#include "foundation/Const.h"
#include "link/SQLExecutor.h"
#include "pages/essay/EssayPage.h"
#include "popups/Shown.h"
#include "records/TestStudy.h"
#include "server/AcademyDatabase.h"
#include "study/PageArea.h"
#include "study/PageTest.h"
#include "study/PageWindow.h"
#include "support/ScriptedServer.h"
#include "support/TestAcademy.h"

#include <QDir>
#include <QGuiApplication>
#include <QInputMethodEvent>

using essay::EssayPage;

namespace
{

/// The essay of the sample academy's student, who is to write 10 letters.
struct Essay : PageTest {
    Essay()
    {
        academy.change("update WRITING_USER_TRX set MIN_TEXT_LENGTH = 10, WRITING = 'I' || char(13, 10) || 'swim' "
                       "where RAWID = 9501");
        GetEssayDataQuery::getEssayInfo(
            {&owner, [this](const QueryResultEntity &result) { assignment->setData(result.rowset.first()); }}, "9501");
        EXPECT_TRUE(waitUntil([this] { return !assignment->rawid.isEmpty(); }));
        open();
    }
    void open()
    {
        page = std::make_unique<EssayPage>(assignment);
        page->setStudyStepEntity(text);
        page->setLearningStepHistory(history);
        page->listen(LearningEvent::STUDY_PROGRESS, page.get(), [this](LearningEvent &) { ++progresses; });
        follow(*page);
        page->startStudy();
    }
    /// What the learner is told, once nothing is under way any more.
    QString told()
    {
        waitUntil([] { return !EssaySending::getInstance().isUnderWay(); });
        for (Popup *popup : PopupLayer::instance().popups()) {
            if (const auto *information = qobject_cast<InfomationPopup *>(popup)) {
                const QString message = information->_infoText;
                popup->close();
                return message;
            }
        }
        return notice();
    }
    QString kept()
    {
        return academy.value("select WRITING || '/' || WRITING_YN from WRITING_USER_TRX where RAWID = 9501");
    }

    TestAcademy academy;
    const TestStudy study{"ESSAYL ESSAY/ESSAY"};
    const std::shared_ptr<LearningStepHistory> history = study.history("ESSAY");
    const std::shared_ptr<DefaultStudyInfo> text = std::make_shared<DefaultStudyInfo>();
    const std::shared_ptr<EssayEntity> assignment = std::make_shared<EssayEntity>();
    QObject owner;
    std::unique_ptr<EssayPage> page;
    int progresses = 0;
};

/// Some requests don't arrive at the academy, and some replies don't come back.
struct EssayOnABadLine : Essay, testing::WithParamInterface<const char *> {
    EssayOnABadLine()
    {
        SQLExecutor::getInstance().setServerInfo({"127.0.0.1", line.serverPort()});
        if (GetParam() == QStringLiteral("KeepsOnlyTheDay"))
            academy.change("create trigger cut after update of WRITING on WRITING_USER_TRX begin"
                           " update WRITING_USER_TRX set WRITING_DT = trunc(WRITING_DT),"
                           " WRITING = rtrim(replace(WRITING, '\n', '\r\n')) where RAWID = 9501; end");
    }
    /// The tutor has sent back what was handed in yesterday, or today.
    void sendBack(const QString &writingYn = "Y", const char *handedInAt = "sysdate - 1")
    {
        academy.change(
            "update WRITING_USER_TRX set WRITING_YN = ?, WRITING_DT = " + QString(handedInAt) + " where RAWID = 9501",
            {writingYn});
        assignment->writingYn = writingYn;
        EssaySending::getInstance().begin(std::make_shared<EssayEntity>());
        open();
    }

    int missing = 0; ///< so many of the next requests
    int lost = 0; ///< so many of the next replies
    AcademyDatabase database{QDir(academy.filesFolder()).filePath("../academy.db")};
    ScriptedServer line{[this](QTcpSocket &socket, const KXMessage &request) {
        if (missing > 0) {
            --missing;
            return socket.close();
        }
        const QByteArray reply = database.answer(request, clock.now()).getBytes();
        if (lost > 0) {
            --lost;
            socket.close();
        } else {
            socket.write(reply);
        }
    }};
};

} // namespace

TEST_F(Essay, SaysHowLongThereIsTime)
{
    const struct {
        int day;
        const char *label;
    } cases[] = {{1, "(1일 지남)"}, {2, "(0일 지남)"}, {3, "(0일 남음)"}, {5, "(2일 남음)"}};
    for (const auto &[day, label] : cases) {
        assignment->subjectDate = QDate(2026, 3, day).startOfDay();
        EXPECT_EQ(page->expiryDate(), label);
    }
    assignment->subjectDate = {};
    EXPECT_EQ(page->expiryDate(), "");
    EXPECT_EQ(page->todayDate(), "2026년 03월 02일");
    EXPECT_EQ(page->checkWritingStatus(), "영작중");
}

TEST_F(Essay, IsSavedAndHandedInOnce)
{
    page->text = "";
    page->submit();
    EXPECT_EQ(told(), "내용이 없습니다.");
    page->text = "I <swim>.";
    page->submit();
    EXPECT_EQ(told(), "글자 수가 최소한 10자 이상 되어야 합니다.");
    page->save();
    EXPECT_FALSE(page->canSend());
    EXPECT_TRUE(page->isWritable());
    page->submit(); // while it is being saved
    EXPECT_EQ(told(), "저장하였습니다.");
    EXPECT_EQ(kept(), "I [swim]./N");

    page->text = "I swim far.";
    page->submit();
    EXPECT_FALSE(page->isWritable());
    page->submit();
    waitUntil([this] { return progresses > 0; });
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(ends, 0);
    EXPECT_EQ(told(), "제출하였습니다.");
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(progresses, 1);
    EXPECT_EQ(kept(), "I swim far./Y");
    open();
    EXPECT_FALSE(page->isWritable() || page->canSend());
    EXPECT_EQ(page->text, "I swim far.");
    EXPECT_EQ(page->checkWritingStatus(), "영작완료");
}

TEST_F(Essay, StaysOpenWhenTheServerRefusesIt)
{
    academy.change("update WRITING_USER_TRX set RAWID = 1 where RAWID = 9501");
    page->text = "I swim far.";
    page->submit();
    EXPECT_EQ(told(), "저장이 되지 않았습니다.");
    EXPECT_TRUE(page->isWritable() && page->canSend());
    EXPECT_EQ(history->progressRate(), 0);
    academy.change("update WRITING_USER_TRX set RAWID = 9501 where RAWID = 1");
    page->submit();
    EXPECT_EQ(told(), "제출하였습니다.");
    EXPECT_EQ(kept(), "I swim far./Y");
}

TEST_F(Essay, IsNotLostWhenTheLearnerLeaves)
{
    const EssaySending &sending = EssaySending::getInstance();
    PageWindow(*page).picture();
    end(*page);
    EXPECT_FALSE(sending.isUnderWay()) << "nothing was written";
    page->text = "I swim far";
    page->save();
    page->text = "I swim far away";
    end(*page);
    page.reset();
    EXPECT_EQ(told(), "");
    EXPECT_EQ(kept(), "I swim far away/N") << "the newest text comes last";

    open();
    page->submit();
    end(*page);
    page.reset();
    EXPECT_EQ(told(), "");
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_FALSE(sending.isUnsaved());
}

TEST_F(Essay, IsSavedQuietlyWhileItIsWritten)
{
    EssaySending &sending = EssaySending::getInstance();
    page->setProperty("text", "I swim");
    clock.advance(15'000);
    EXPECT_EQ(told(), "");
    EXPECT_EQ(kept(), "I swim/N");

    page->setProperty("text", "I swim far.");
    sending.saveRest();
    EXPECT_TRUE(sending.isUnderWay() && page->canSend());
    page->submit();
    EXPECT_FALSE(page->isWritable());
    EXPECT_EQ(told(), "제출하였습니다.");
    EXPECT_EQ(kept(), "I swim far./Y");
}

TEST_F(Essay, StaysAsAnotherDeviceHasHandedItIn)
{
    int overtaken = 0;
    QObject::connect(&EssaySending::getInstance(), &EssaySending::overtaken, page.get(), [&] { ++overtaken; });
    academy.change("update WRITING_USER_TRX set WRITING = 'I fly.', WRITING_YN = 'Y' where RAWID = 9501");
    page->text = "I swim far.";
    page->submit();
    EXPECT_EQ(told(), "");
    EXPECT_EQ(overtaken, 1);
    EXPECT_EQ(kept(), "I fly./Y");
    EXPECT_FALSE(EssaySending::getInstance().isUnsaved());
}

INSTANTIATE_TEST_SUITE_P(TheServer, EssayOnABadLine, testing::Values("KeepsAll", "KeepsOnlyTheDay"),
    [](const auto &server) { return std::string(server.param); });

TEST_P(EssayOnABadLine, IsHandedInWhenOnlyTheReplyIsLost)
{
    page->text = "I swim\nfar. ";
    lost = 1;
    page->submit();
    EXPECT_EQ(told(), "제출하였습니다.");
    EXPECT_EQ(history->progressRate(), 100);
}

TEST_P(EssayOnABadLine, IsWrittenNoFurtherWhenItHadArrivedAfterAll)
{
    for (const bool wasSentBack : {false, true}) {
        SCOPED_TRACE(wasSentBack);
        if (wasSentBack) {
            history->clearStepQuestion();
            sendBack();
        }
        page->text = "I swim far.";
        lost = 2;
        page->submit();
        EXPECT_EQ(told(), "저장이 되지 않았습니다.");
        page->setProperty("text", "I swim far. Or not.");
        clock.advance(15'000);
        EXPECT_EQ(told(), "제출하였습니다.");
        EXPECT_EQ(kept(), "I swim far./Y");
        EXPECT_EQ(page->text, "I swim far.");
        EXPECT_FALSE(page->isWritable());
    }
}

TEST_P(EssayOnABadLine, IsHandedInAnewWithAnotherText)
{
    page->text = "I swim far.";
    lost = 2;
    page->submit();
    EXPECT_EQ(told(), "저장이 되지 않았습니다.");
    page->text = "I swim far. Or not.";
    lost = 1;
    page->submit();
    EXPECT_EQ(told(), "제출하였습니다.");
    EXPECT_EQ(kept(), "I swim far. Or not./Y");
}

TEST_P(EssayOnABadLine, IsNotHandedInBecauseADraftHasTheSameText)
{
    for (const auto &sentBack : std::initializer_list<std::function<void()>>{
             [] {}, [this] { sendBack(); }, [this] { sendBack("N", "trunc(sysdate)"); }}) {
        sentBack();
        page->text = "I swim far.";
        page->save();
        EXPECT_EQ(told(), "저장하였습니다.");
        missing = 1;
        page->submit();
        EXPECT_EQ(told(), "저장이 되지 않았습니다.");
        EXPECT_EQ(history->progressRate(), 0);
    }
}

TEST_F(Essay, LeadsOnWhoComesBackBeforeItIsHandedIn)
{
    page->text = "I swim far.";
    page->submit();
    end(*page);
    open();
    EXPECT_EQ(told(), "제출하였습니다.");
    EXPECT_EQ(ends, 1);
}

TEST_F(Essay, IsHandedInLaterWhenTheLearnerHasNotHeardThatItFailed)
{
    academy.change("update WRITING_USER_TRX set RAWID = 1 where RAWID = 9501");
    page->text = "I swim far.";
    page->submit();
    end(*page);
    page.reset();
    EXPECT_EQ(told(), "");
    EXPECT_TRUE(EssaySending::getInstance().isUnsaved());
    academy.change("update WRITING_USER_TRX set RAWID = 9501 where RAWID = 1");
    clock.advance(15'000);
    EXPECT_EQ(told(), "");
    EXPECT_EQ(kept(), "I swim far./Y");
}

TEST_F(Essay, IsWrittenInEnglishByHand)
{
    page->text = "";
    PageWindow window(*page);
    window.pressIn("UserText");
    QObject *area = QGuiApplication::focusObject();
    const auto compose = [&](const QString &composed, const QString &committed) {
        QInputMethodEvent event(composed, {});
        event.setCommitString(committed);
        QCoreApplication::sendEvent(area, &event);
        window.pressIn("UserText");
    };
    window.type("I'm 9!");
    window.key(Qt::Key_Return, "\n");
    compose("wi", "");
    compose("", "win");
    const QString written = "I'm 9!\nwin";
    EXPECT_EQ(page->text, written);
    compose("ㅎ", "");
    compose("", "한");
    compose("", "text from a clipboard");
    compose("a suggested text", "");
    compose("", "a suggested text");
    window.key(Qt::Key_V, "v", Qt::ControlModifier);
    EXPECT_NE(QGuiApplication::focusObject(), area) << "the dictionary helps";
    EXPECT_EQ(page->text, written);
}

TEST_F(Essay, KeepsEveryWordThatIsSeenWhateverAKeyboardMakesOfIt)
{
    const struct {
        const char *composed;
        const char *committed;
        const char *kept;
    } cases[] = {
        {"infact", "in fact ", "in fact "},
        {"thankyuo", "thank you", "thank you"},
        {"gonna", "going to", "going to"},
        {"dont", "don't", "don't"},
        {"im", "I’m", "I’m"},
        {"I swim", "I swim", "I swim"},
        {"swim", "a text from its clipboard", "swim"},
        {"swim", "수영", "swim"},
    };
    PageWindow window(*page);
    for (const auto &[composed, committed, kept] : cases) {
        page->setProperty("text", "");
        window.pressIn("UserText");
        QObject *area = QGuiApplication::focusObject();
        for (int letters = 1; letters <= QString(composed).size(); ++letters) {
            QInputMethodEvent typed(QString(composed).first(letters), {});
            QCoreApplication::sendEvent(area, &typed);
        }
        QInputMethodEvent correction;
        correction.setCommitString(committed);
        QCoreApplication::sendEvent(area, &correction);
        window.pressIn("btnSave");
        EXPECT_EQ(told(), "저장하였습니다.");
        EXPECT_EQ(this->kept(), QString(kept) + "/N") << composed;
    }
}

TEST_F(Essay, IsLeftBeforeItIsSavedWhereAKeyboardWouldCoverTheButtons)
{
    Const::machineEnum = MachineEnums::MOBILE;
    PageWindow window(*page);
    window.pressIn("UserText");
    const QObject *area = QGuiApplication::focusObject();
    window.pressIn("btnSave");
    EXPECT_EQ(told(), "저장하였습니다.");
    window.picture();
    EXPECT_NE(QGuiApplication::focusObject(), area);
}

TEST_F(Essay, HasItsDictionaryInAWindowThatIsMovedAside)
{
    assignment->withHomeworkYn = "N"; // the essay takes the whole width
    open();
    Shown screen("PageArea { objectName: 'area'; x: 285; y: 60; width: 995; height: 692 }", {}, "study");
    auto &area = dynamic_cast<PageArea &>(*screen.item("area"));
    area.setPage(page.get());
    const LayerWindow &window = *page->dictionaryWindow();
    screen.pressIn("btnDic");
    EXPECT_EQ(QRectF(window.position(), window.size()), QRectF(305, 160, 436, 516));

    screen.press(500, 190);
    for (int i = 1; i <= 10; ++i)
        screen.hover(500 + 20 * i, 190 - 5 * i);
    screen.release(700, 140);
    EXPECT_NEAR(window.position().x(), 505, 25);
    EXPECT_NEAR(window.position().y(), 110, 10);
    screen.press(700, 140);
    screen.hover(900, 140);
    screen.hover(5000, 140);
    screen.release(5000, 140);
    EXPECT_EQ(window.position().x(), 1280 - 436) << "it can be taken back";

    clock.advance(500);
    screen.click(400, 400);
    EXPECT_FALSE(window.isOpen());
    screen.type("!");
    EXPECT_TRUE(page->text.contains('!')) << "the same press has gone into the essay";
    area.setPage(nullptr);
}
