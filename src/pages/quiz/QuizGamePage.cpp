/*
 * Brings the game's view to the screen, hands it the study data and turns its calls into entries
 * of m_record. startStudy() gathers the texts and begins the record; what the loader delivers goes
 * through show() to the view, which answers with handleApplicationComplete(). That sets m_objSub,
 * and from then on startGame(), updateScore(), reportQuiz() and endApp() have an effect. Loading
 * that fails or takes too long ends in handleLoadError(), where the learner can ask for a download
 * instead.
 */
#include "pages/quiz/QuizGamePage.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Log2File.h"
#include "globals/AppGlobalInfos.h"
#include "popups/InfomationPopup.h"

#include <limits>

namespace quiz
{

namespace
{

// Covers the loading and the building of the view together; a second try gets the full time again.
constexpr int LoadCheckMs = 15'000;

} // namespace

QuizGamePage::QuizGamePage(bool isHomework)
    : m_isHomework(isHomework)
{
    connect(&m_loader, &QuizGameModule::loaded, this, &QuizGamePage::show);
    connect(&m_loader, &QuizGameModule::failed, this, &QuizGamePage::handleLoadError);
}

void QuizGamePage::startStudy(int)
{
    m_words = {};
    for (const WordEntity &word : LearningManager::current()->currentContents()->wordList())
        m_words.add(word.englishWord, word.koreaWord);
    m_sentences = {};
    const StudyStepEntity &data = *studyStepEntity();
    for (const auto &line : data.haveaKrText ? data.kxTexts : KXTextList())
        m_sentences.add(line->textEN(), line->textKR());
    begin();
    // begin() found neither sentences nor words, so the step ends before anything is loaded.
    if (m_record.itemCount() == 0)
        return invokeEndStudy();
    show({});
    // Must come before loadFile(), which can report a failure before it returns. handleLoadError()
    // then ends this watch; started afterwards, it would run on and ask the learner a second time.
    awaitModule();
    m_loader.loadFile();
}

/// The game asks as many questions whatever there is, and some of it again.
void QuizGamePage::begin()
{
    // Sentences take precedence over words. They give 8 + 6 + 6 + 5 = 25 questions in four rounds;
    // words alone give 20 in the first round and leave the other three at 0.
    if (!m_sentences.english.isEmpty())
        m_record.begin({8, 6, 6, 5}, m_isHomework ? 290 : 41);
    else if (!m_words.english.isEmpty())
        m_record.begin({20}, m_isHomework ? 100 : 20);
    else
        m_record.begin({}, 0);
}

void QuizGamePage::endStudy(EndStudyEvent &event)
{
    m_loader.stop();
    m_loadCheck.next();
    m_gameSound.noReturnStop();
    // The pointer is cleared before the call, so whatever the game calls during its release finds
    // m_objSub null and changes neither record nor study.
    if (QObject *game = m_objSub) {
        m_objSub = nullptr; // it is heard no more
        QMetaObject::invokeMethod(game, "release");
    }
    QuizPage::endStudy(event);
}

void QuizGamePage::show(const QUrl &module)
{
    m_module = module;
    Q_EMIT moduleChanged();
}

void QuizGamePage::awaitModule()
{
    m_loadCheck.next();
    m_loadCheck.later(LoadCheckMs, [this] { handleLoadError(); });
}

void QuizGamePage::handleLoadError()
{
    // The download is stopped first, so that nothing late can bring a view while the question is
    // open.
    m_loader.stop();
    m_loadCheck.next();
    // A game's address follows from its digest, so the same game comes back under the same one;
    // the empty address in between makes that a change.
    show({});
    askForAnotherTry();
}

void QuizGamePage::askForAnotherTry()
{
    auto *question = new InfomationPopup(m_turn.owner());
    question->_infoTitle = "네트웍 상태가 좋지 않습니다.";
    question->_infoText = "재접속하시겠습니까?";
    connect(question, &Popup::closed, this, [this, question](bool isConfirmed) {
        // Declining leaves the page without a game. Agreeing goes to the download, not to the file
        // again, and another failure leads back to this question.
        question->deleteLater();
        if (!isConfirmed)
            return;
        awaitModule();
        m_loader.loadFromFallback();
    });
    question->open(Popup::Owner::LearningArea);
}

void QuizGamePage::handleApplicationComplete(QObject *application)
{
    // A QML function with an untyped parameter has this signature in the meta-object; the index is
    // -1 where it is missing.
    if (application->metaObject()->indexOfMethod("setParent(QVariant)") < 0)
        return handleLoadError();
    Log2File::getInstance().logging(this, Log2File::INFO, "The quiz game is there");
    m_objSub = application;
    // The data and m_objSub are in place before the game gets to know the page, since it can call
    // back as soon as it has it.
    giveData();
    QMetaObject::invokeMethod(m_objSub, "setParent", Q_ARG(QVariant, QVariant::fromValue<QObject *>(this)));
    m_loadCheck.next();
    invokePrintTop();
}

void QuizGamePage::giveData()
{
    const LearningManager &study = *LearningManager::current();
    const UserEntity &user = *AppGlobalInfos::getInstance().currentUser();
    const ContentsEntity &contents = *study.currentContents()->contentsEntity();
    m_objSub->setProperty("m_isUser", user.userType == UserTypeEnum::Student);
    m_objSub->setProperty("m_isHomework", m_isHomework);
    m_objSub->setProperty("m_nKxpoint", std::numeric_limits<double>::quiet_NaN()); // nobody has a use for it
    m_objSub->setProperty("m_strAcedemy_rawid", user.academyRawid);
    m_objSub->setProperty(
        "m_strClass_rawid", m_isHomework ? study.currentUserStudyInfo()->classRawid : contents.classRawId);
    m_objSub->setProperty("m_strUser_rawid", user.userRawid);
    m_objSub->setProperty("m_strContent_rawid", contents.rawId);
    // The English and Korean lists run in parallel: TranslatedTexts adds to both or to neither, so
    // one count serves for both.
    m_objSub->setProperty("m_arrWordEng", m_words.english);
    m_objSub->setProperty("m_arrWordKor", m_words.korean);
    m_objSub->setProperty("m_nWordCount", m_words.english.size());
    m_objSub->setProperty("m_arrSentenceEng", m_sentences.english);
    m_objSub->setProperty("m_arrSentenceKor", m_sentences.korean);
    m_objSub->setProperty("m_nSentenceCount", m_sentences.english.size());
}

void QuizGamePage::startGame()
{
    // Begins the record anew, so the time spent on loading is not charged to the first round.
    if (m_objSub)
        begin();
}

void QuizGamePage::updateScore(int nQuestion, int nKxpointHW, int nKxpointSS, double)
{
    if (!m_objSub)
        return;
    m_record.answer(nQuestion, nKxpointHW > 0 && nKxpointSS > 0, nKxpointHW);
    invokeProcess();
}

void QuizGamePage::reportQuiz(const QVariantList &m_arrQuizOX, const QVariantList &m_arrQuestion,
    const QVariantList &m_arrRightAnswer, const QVariantList &m_arrUserAnswer)
{
    if (!m_objSub || m_arrQuizOX.isEmpty())
        return;
    // Only the length of m_arrQuizOX is used. A shorter list beside it yields empty texts, and
    // describe() passes over numbers without an answer.
    for (int i = 0; i < m_arrQuizOX.size(); ++i)
        m_record.describe(i + 1, m_arrQuestion.value(i).toString(), m_arrRightAnswer.value(i).toString(),
            m_arrUserAnswer.value(i).toString());
    // Comes after the texts, because complete() saves them. With 24 of 25 answered, nothing is
    // saved here.
    if (m_record.isComplete())
        m_record.complete();
}

void QuizGamePage::endApp()
{
    if (m_objSub && m_record.isComplete())
        invokeEndStudy();
}

void QuizGamePage::playSound(const QString &name)
{
    if (m_objSub)
        m_gameSound.play(AppDirInfoExtend::instance().dataGameAsset() + '/' + name + ".mp3");
}

} // namespace quiz
